using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>From the title's tap to the first scene of the day, with all that the device must fetch on the way.</summary>
public sealed class DataLoadWalk : IDisposable
{
    const string Question = "はじめますか", Depart = "旅に出る", Close = "Paper/Close";

    readonly string device = Directory.CreateTempSubdirectory("tomoshibi-device-").FullName;

    public void Dispose() => Directory.Delete(device, recursive: true);

    static Play ToDataLoad(Play play) =>
        play.UntilScene("SQ_Logo").Step(5).Tap("ButtonPlane").UntilScene("SQ_GameStart").Until("Start").Step(20).Tap("Buttons/Screen").UntilScene("SQ_DataLoad");

    static float Percent(Play play) =>
        play.Texts("Canvas/Bar").FirstOrDefault(static text => text.Contains('%')) is { } text ? float.Parse(text[..text.IndexOf('%')], System.Globalization.CultureInfo.InvariantCulture) : 0f;

    [Fact]
    public void A_fresh_device_fetches_everything_while_the_player_reads_and_the_second_start_goes_straight_through()
    {
        using var server = new OwnServer();
        using (var play = ToDataLoad(server.Play(device)))
        {
            play.UntilShows(Question);
            play.Picture("dataload-question");
            play.Tap("はい");
            for (var before = 0f; !play.Step().IsShown(Depart);)
            {
                var now = Percent(play);
                Assert.InRange(now, before, 100f);
                before = now;
            }
            play.Shows("お日さまの消えた日").Shows("ある朝").Tap("Words").Step().Shows("みんなは待ちました").Tap("Next").UntilShows("さいしょの灯り");
            play.Picture("dataload-book");
            play.Tap("MeetPeople").Until("ミオ").Step(12).Tap("Introduction/People/Pages/Right").Step(40);
            play.Picture("dataload-people");
            play.Tap("Introduction/People/Pages/Close").Step(12).Tap(Depart).UntilScene("SQ_LoginBonus");
        }

        using (var play = ToDataLoad(server.Play(device)))
            while (play.Step().Scene == "SQ_DataLoad")
                Assert.False(play.IsShown("Canvas/Bar/Status") && play.Texts("Canvas/Bar").Length > 0 && play.IsShown(Depart));
    }

    /// <summary>The line breaks at every step of one load; the game says so, and goes on from there.</summary>
    [Fact]
    public void A_broken_line_asks_and_goes_on()
    {
        using var server = new OwnServer();
        using var play = ToDataLoad(server.Play(device));
        var isAsked = false;
        foreach (var step in (string[])["/ziplist.json", "/ExternalResources_bg.zip", "/ArcList/Android/Android.json", "/zipAssetlist.json", "/Zip/Android/bg.json", "/api/resource/loadinglist", "/mov/"])
        {
            server.Game.Trouble.Cuts = path => path.Contains(step, StringComparison.Ordinal);
            if (play.IsShown(Close))
                play.Tap(Close).UntilGone(Close);
            play.Until(() =>
            {
                if (!isAsked && (isAsked = play.IsShown("はい")))
                    play.Step(12).Tap("はい");
                return play.IsShown(Close);
            }, $"a word about {step}", 60f).Step(12);
        }
        play.Picture("dataload-broken");
        server.Game.Trouble.Cuts = null;
        play.Tap(Close);
        play.Until(Depart, 60f);
    }
}
