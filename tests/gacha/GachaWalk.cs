using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>The gate where lights are swung, as a player meets it.</summary>
public sealed class GachaWalk : IDisposable
{
    readonly string device = Directory.CreateTempSubdirectory("tomoshibi-device-").FullName;
    readonly OwnServer server = new();

    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(device, recursive: true);
    }

    [Fact]
    public void Every_bell_can_be_looked_at()
    {
        using var play = server.Play(device, "SQ_Gacha").UntilScene("SQ_Gacha");
        play.UntilShows("お代はいりません").Step(60);
        for (var i = 0; i < 7; i++)
        {
            if (play.IsShown("Help/Pages/Help/Scroll"))
            {
                play.Picture($"gacha-help-{i}", always: true);
                while (!play.IsShown("Help/Close"))
                    play.Tap("Help/Right").Step(40);
                play.Tap("Help/Close").Step(30);
            }
            play.Picture($"gacha-{i}", always: true);
            play.Tap("Banners/Next").Step(90);
        }
    }
}
