/*
 * Checks that reading a profile, changing it and storing it again keeps JSON members which the
 * Profile class doesn't know, at the top (Lamp) as well as inside a nested object (Scent).
 */
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

public sealed class StoreTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("tomoshibi-store-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void What_a_newer_version_has_added_outlives_an_older_one()
    {
        using var store = new Store(Path.Combine(folder, "players.db"));
        store.Write(1, nameof(Profile), """{"Name":"ほたる","ActionPoints":{"Points":3,"Scent":"rain"},"Lamp":[7]}""");
        var player = new Player(store, 1);
        var profile = player.Get<Profile>();
        // The changed number proves that the profile was really written anew; otherwise the
        // unknown members would survive simply because nothing was stored.
        profile.ActionPoints.Points--;
        player.Set(profile);

        var written = store.Read(1, nameof(Profile));
        Assert.Contains("\"Points\":2", written, StringComparison.Ordinal);
        Assert.Contains("\"Scent\":\"rain\"", written, StringComparison.Ordinal);
        Assert.Contains("\"Lamp\":[7]", written, StringComparison.Ordinal);
    }
}
