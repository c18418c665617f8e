using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>From the title's tap to the first scene of the day, with all that the device must fetch on the way.</summary>
public sealed class DataLoadWalk : IDisposable
{
    readonly string device = Directory.CreateTempSubdirectory("tomoshibi-device-").FullName;

    public void Dispose() => Directory.Delete(device, recursive: true);

    static Play ToDataLoad(Play play) => play.UntilScene("SQ_Logo").Step(5).Tap("ButtonPlane").UntilScene("SQ_GameStart").Until("Start").Step(12).Tap("Screen").UntilScene("SQ_DataLoad");

    [Fact]
    public void A_fresh_device_fetches_everything_while_the_player_reads()
    {
        using var server = new OwnServer();
        using (var play = ToDataLoad(server.Play(device)))
        {
            play.UntilShows("はじめますか");
            play.Picture("dataload-question");
            play.Tap("はい").Step(10);
            play.Picture("dataload-begin");
            play.Until("旅に出る", 120f).Step(10);
            play.Picture("dataload-end");
            play.Tap("MeetPeople").Until("ミオ").Step(12);
            play.Picture("dataload-people");
            play.Tap("Right").Step(40);
            play.Picture("dataload-people2");
            play.Tap("Introduction/People/Pages/Close").Step(12).Tap("旅に出る").UntilScene("SQ_LoginBonus");
        }
    }
}
