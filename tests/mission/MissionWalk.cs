using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>Missions are done by playing, paid once, and begin anew each day.</summary>
public sealed class MissionWalk : IDisposable
{
    readonly string device = Directory.CreateTempSubdirectory("tomoshibi-device-").FullName;
    readonly OwnServer server = new(AccountStart.Advanced);

    public MissionWalk()
    {
        using var play = server.Play(device, "SQ_Party").UntilScene("SQ_Party");
    }

    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(device, recursive: true);
    }

    [Fact]
    public void Looks()
    {
        using var play = server.Play(device, "SQ_DailyMission").UntilScene("SQ_DailyMission").Until("Rows/Sheet/List").Step(60);
        play.Picture("missions", always: true);
        play.Tap("Choice/Banner").Step(20).Picture("missions-lists", always: true);
    }
}
