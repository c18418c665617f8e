/*
 * Walks through the game against a server of its own, whose clock is set before play starts, and
 * checks the keeper by costume or by running animation. xUnit builds a new instance for each row,
 * so each hour has its own device folder and server, which Dispose takes down again.
 */
namespace Tomoshibi.Tests;

/// <summary>Who keeps a stall or the workshop dresses for the hour.</summary>
public sealed class KeeperWalk : IDisposable
{
    readonly string device = Directory.CreateTempSubdirectory("tomoshibi-device-").FullName;
    readonly OwnServer server = new();

    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(device, recursive: true);
    }

    [Theory]
    [InlineData("SQ_Accessory", 12, "cos0163002")]
    [InlineData("SQ_Accessory", 18, "c01630")]
    [InlineData("SQ_Shop", 18, "c01001")]
    [InlineData("SQ_Shop", 23, "cos0100102")]
    public void Keepers_dress_for_the_hour(string scene, int hour, string costume)
    {
        // The hour is Japanese time, and is set first so that the scene already opens at it.
        server.SetTime(new DateTimeOffset(2026, 5, 13, hour, 0, 0, TimeSpan.FromHours(9)));
        using var play = server.Play(device, scene).UntilScene(scene).UntilShows(scene == "SQ_Shop" ? "お店" : "技を見る").Step(90);
        play.Picture($"keeper-{costume}");
        Assert.Equal(costume, play.Read<string>("SVO.on_view_chara.costume_id"));
    }

    /// <summary>Whoever waits for late visitors closes her eyes now and then.</summary>
    [Theory]
    [InlineData("SQ_Shop")]
    [InlineData("SQ_Request")]
    public void Late_at_night_the_keeper_dozes(string scene)
    {
        server.SetTime(new DateTimeOffset(2026, 5, 13, 23, 0, 0, TimeSpan.FromHours(9)));
        using var play = server.Play(device, scene).UntilScene(scene).Until("Common/Menu").Step(90);
        // Dozing comes at no fixed moment, so the test looks before each 20 steps and gives up
        // after 1500 rounds, 30,000 steps.
        for (var looks = 0; !IsAsleep(); looks++)
        {
            Assert.True(looks < 1500, "awake for a quarter of an hour");
            play.Step(20);
        }

        bool IsAsleep() => Enumerable.Range(0, 4).Any(place => play.Read<string>($"IllustrationPlayer.PlayingTimelines.{place}") == "眠り");
    }
}
