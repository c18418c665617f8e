using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>From the first picture to the tap that starts, as a player meets it.</summary>
public sealed class TitleWalk : IDisposable
{
    const long First = 10001;

    readonly string device = Directory.CreateTempSubdirectory("tomoshibi-device-").FullName;

    public void Dispose() => Directory.Delete(device, recursive: true);

    /// <summary>The title listens once its buttons stand still.</summary>
    static Play Wait(Play play) => play.Until("Start").Step(10);

    static Play ToTitle(Play play) => play.UntilScene("SQ_Logo").Step(5).Tap("ButtonPlane").UntilScene("SQ_GameStart");

    [Fact]
    public void A_fresh_device_gets_an_account_and_keeps_it()
    {
        using var server = new OwnServer(AccountStart.New);
        using (var play = server.Play(device))
        {
            Wait(play.UntilScene("SQ_Logo").Until("GLIMMET").UntilScene("SQ_GameStart"));
            play.Shows("ID:000,000,010,001").Tap("Screen").UntilScene("SQ_NewPlayer");
        }

        server.Change<Profile>(First, static profile => profile.Tutorials[8001] = 26);
        using (var play = ToTitle(server.Play(device)))
            Wait(play).Shows("ID:000,000,010,001").Tap("Screen").UntilScene("SQ_DataLoad");
        Assert.Equal(1L, server.Game.Store.One("SELECT COUNT(*) FROM account"));
    }
}
