/*
 * Plays the request page in a running game against an OwnServer, from choosing a request to
 * meeting whoever returns. Choose leads to the departure page, SeeOff sends the person out, and
 * Meet taps through the result until the Welcome button shows. Rest waits until the page can be
 * used again and belongs after each way back to it. Time passes when a test sets the server's
 * clock, and special situations are made by changing the server's stored data or its answers.
 */
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

public sealed class RequestWalk : IDisposable
{
    /// <summary>
    /// The tests add hours to this fixed moment, so a request's length does not depend on when they
    /// run.
    /// </summary>
    static readonly DateTimeOffset noon = new(2026, 5, 13, 12, 0, 0, TimeSpan.FromHours(9));
    /// <summary>
    /// xUnit makes a new instance for each test, so each has its own device folder. Plays started
    /// within one test share it, as a restarted program would.
    /// </summary>
    readonly string device = Directory.CreateTempSubdirectory("tomoshibi-device-").FullName;

    /// <summary>
    /// Runs after the test method has ended, when its using variables have already closed the game
    /// and the server.
    /// </summary>
    public void Dispose() => Directory.Delete(device, true);

    /// <summary>
    /// The scene alone is not enough: the cover must be gone and the choice visible before a tap
    /// can count.
    /// </summary>
    internal static Play Rest(Play play) => play.UntilScene("SQ_Request").UntilGone("ChangeCover").UntilShows("依頼をえらぶ").Step(60);

    /// <summary>Taps until everything is seen.</summary>
    internal static Play Meet(Play play)
    {
        play.Until("Result/Screen");
        // The result text must still be closed when the screen appears. The steps that follow let
        // it open.
        Assert.False(play.Read<bool>("RequestResultTextCtrl.m_IsOpen"));
        return Unpack(play.Step(60));
    }

    static Play Unpack(Play play)
    {
        // How many taps are needed depends on what was brought. Whatever is in front goes first:
        // the Next button, then a new item's dialog, otherwise the screen itself. The limit of 20
        // keeps a stuck page from looping forever.
        for (var taps = 0; taps < 20 && !play.IsShown("Welcome"); taps++)
            play.Tap(new[] { "Production/Next", "NewItemDialogPrefab(Clone)/Tap" }.FirstOrDefault(play.IsShown) ?? "Result/Screen").Step(40);
        return play;
    }

    /// <summary>
    /// Stops before departure, so the caller can still go back, take a picture or be told the
    /// warning.
    /// </summary>
    internal static Play Choose(Play play, string kind, string request, string person) =>
        play.Tap("依頼をえらぶ").UntilShows("どんな依頼？").Step(40).Tap(kind).UntilShows(request).Step(40)
            .Tap(request).UntilShows("だれにお願いする？").Step(40).Tap(person).UntilShows("出発！").Step(40);

    /// <summary>What it means to send somebody out is told once.</summary>
    static Play Learn(Play play) =>
        play.UntilShows("戦いに出られません").Tap("TouchScreen").UntilShows("隊にいる人なら").Tap("TouchScreen").Step(60);

    internal static Play SeeOff(Play play)
    {
        play.Tap("Go").UntilShows("行ってきます").Step(40).Picture("requests-out");
        return Rest(play.Tap("Skip").UntilShows("ようすを見る"));
    }

    /// <summary>After the game was put away.</summary>
    static bool IsWelcomed(Play play)
    {
        // Empties the record of sounds, so that what was heard before the pause does not count.
        play.Heard();
        return Array.Exists(play.Pause(true).Pause(false).Step(150).Heard(), static sound => sound.StartsWith("v99", StringComparison.Ordinal));
    }

    [Fact]
    public void Somebody_goes_out_is_met_goes_again_and_is_called_back()
    {
        using var server = new OwnServer(AccountStart.Advanced);
        server.SetTime(noon);
        using var play = Rest(server.Play(device, "SQ_Request"));
        Choose(play, "さがしもの", "花屋の鍵", "ミオ");
        // Two steps back, from departure to the people and on to the list, must leave the page fit
        // for another choice.
        play.Back().UntilShows("だれにお願いする？").Step(40).Back().UntilShows("浜辺の瓶").Step(40).Picture("requests-list");
        play.Tap("浜辺の瓶").UntilShows("だれにお願いする？").Step(40).Tap("Top/Sort").Until("Decide").Step(30)
            .Tap("Decide").UntilGone("Decide").Step(30).Back().UntilShows("浜辺の瓶").Step(40);
        play.Tap("浜辺の瓶").UntilShows("だれにお願いする？").Step(40).Tap("ベニオ").UntilShows("出発！").Step(40).Picture("requests-depart");
        SeeOff(play).Picture("requests-away");
        // The greeting is heard when nothing lies over the page. The same pause with the errand's
        // dialog open, a few lines below, must stay silent.
        Assert.True(IsWelcomed(play.Step(150)));
        play.Tap("ようすを見る").UntilShows("がんばってくれています").Tap("すぐ帰ってもらう").UntilShows("馬車を出せます").Step(20);
        Assert.False(IsWelcomed(play));
        // The clock passes the end of the errand while its dialog is open, and the page has to
        // offer the meeting without being entered again.
        server.SetTime(noon.AddHours(2.1), play);
        play.UntilShows("むかえる").Step(30).Picture("requests-back");
        Meet(play.Tap("むかえる")).Picture("requests-parcel");

        // Going again leads straight to departure, without choosing kind, request and person anew.
        SeeOff(play.Tap("もう一度").UntilShows("出発！").Step(40));
        play.Tap("ようすを見る").UntilShows("がんばってくれています").Tap("すぐ帰ってもらう").UntilShows("馬車を出せます").Step(20).Picture("requests-coach");
        // A paid coach ends the errand at once, and the result is met like that of an ordinary
        // return.
        Rest(Meet(play.Tap("銀貨をつかう").UntilShows("馬車を出しますか").Tap("はい")).Tap("Welcome"));

        SeeOff(Choose(play, "つきそい", "ほたるの引っこし", "ソラ"));
        // Reading the sounds here leaves just those of the next tap for the assertion.
        play.Tap("ようすを見る").UntilShows("がんばってくれています").Heard();
        // Only the button sounds, not the question.
        Assert.Single(play.Tap("呼びもどす").UntilShows("おみやげはもらえません").Heard());
        // Calling somebody back brings no result screen, so Meet has no place here.
        play.Tap("はい").UntilGone("ようすを見る");
        Rest(play).Back().UntilScene("SQ_MyPage");
    }

    /// <summary>Somebody else was there before, and has told nothing.</summary>
    [Fact]
    public void A_story_is_heard_before_the_same_person_goes_again()
    {
        using var server = new OwnServer(AccountStart.Advanced);
        // The key is the request type followed by the request's id, the same rt00001 and 05 that
        // the errand below names.
        server.Change<Deeds>(OwnServer.First, static deeds => deeds.Requests["rt0000105"] = 1);
        server.Change<RequestBook>(OwnServer.First, static book => book.Errands.Add(new() { No = 1, Slot = 1, Type = "rt00001", Id = "05", Group = "c01001" }));
        // What she brings is new only if the player has none, so the page waits until it knows. A broken line is told of once.
        server.Game.Trouble.Cuts = static path => path is "/api/accessory/list" or "/api/itembox/list" or "/api/request/list";
        using var play = server.Play(device, "SQ_Request").UntilShows("とぎれて").Step(90);
        // While the lists are missing, the button for meeting her must be held back.
        Assert.DoesNotContain("むかえる", play.Texts());
        server.Game.Trouble.Cuts = null;
        Assert.DoesNotContain("NEW", Meet(Rest(play.Back()).Tap("むかえる")).Texts());
        // The story stands between the wish to go again and the departure page, and it asks for
        // one reply on the way.
        play.Tap("もう一度").UntilShows("お名前、", 40f).Tap("Skip").Tap("そっと").Tap("Skip").UntilShows("出発！", 40f).Step(40).Picture("requests-again");
        SeeOff(play);
    }

    /// <summary>
    /// Nothing was brought, and the page stays usable. Before that, whoever sends somebody out for the first time is told what it means,
    /// and whoever comes home while the player thinks about calling him back is there.
    /// </summary>
    [Fact]
    public void Somebody_comes_back_without_having_done_it()
    {
        using var server = new OwnServer(AccountStart.Advanced);
        server.SetTime(noon);
        server.Play(device, "SQ_Party").UntilScene("SQ_Party").Dispose();
        // Without this entry the warning counts as not yet told, and Learn has something to wait
        // for.
        server.Change<Profile>(OwnServer.First, static profile => profile.Tutorials.Remove((int)TutorialManager.CATEGORY.REQUEST_WARNING));
        using var play = Rest(server.Play(device, "SQ_Request"));
        SeeOff(Learn(Choose(play, "さがしもの", "浜辺の瓶", "ベニオ")));
        play.Tap("ようすを見る").UntilShows("がんばってくれています").Tap("呼びもどす").UntilShows("おみやげはもらえません");
        // The question about calling him back is still open when his time runs out.
        server.SetTime(noon.AddHours(2.1), play);
        // Must be in place before the tap that fetches the result. Rewards are empty and trust
        // stays at level 1, so nothing is there to unpack or cheer.
        server.Game.Trouble.AnswerNext("/api/request/pickup",
            """{"status":"0","data":{"success_degree":"failure","gold_coin_before":0,"silver_coin_before":0,"copper_coin_before":0,"pickup_reward":[],"reward_order":[],"chara":{"chara_id":"c00440","trust_level_before":1,"trust_level_after":1,"trust_exp_table":[0,100,200]}}}""");
        // Meet is passed by, since the picture needs the opened result text. Unpack then does the
        // rest.
        play.UntilShows("むかえる").Step(30).Tap("むかえる").Until("Result/Screen").Step(100).Picture("requests-failed");
        Rest(Unpack(play).Tap("Welcome")).Back().UntilScene("SQ_MyPage");
    }

    /// <summary>
    /// From the first lesson to the return that home tells of, with a story on the way,
    /// a proposal, a purse without gold, and a program that was closed.
    /// </summary>
    [Fact]
    public void New_players_learn_what_requests_are()
    {
        using var server = new OwnServer();
        server.SetTime(noon);
        using (var first = server.Play(device, "SQ_Party"))
            first.UntilScene("SQ_Party");
        server.Change<Profile>(OwnServer.First, static profile =>
        {
            profile.Tutorials.Remove((int)TutorialManager.CATEGORY.REQUEST);
            profile.Tutorials.Remove((int)TutorialManager.CATEGORY.REQUEST_WARNING);
        });
        // Rest would not do here, because the lesson with its Dots lies over the page.
        using (var play = server.Play(device, "SQ_Request").UntilScene("SQ_Request").Until("Dots").Step(60))
        {
            play.Picture("requests-lesson");
            Learn(Choose(play.Back().Step(60), "とどけもの", "あつあつの弁当", "アカリ"));
            SeeOff(play).Tap("Story").UntilShows("まだ、").Tap("Skip").Tap("ひと口どうぞ").Tap("Skip");
            Rest(play.UntilShows("ようすを見る", 40f));
            // A story that has been heard is no longer offered for the same errand.
            Assert.False(play.IsShown("Side/Story"));
            server.SetTime(noon.AddHours(1.1), play);
            Rest(Meet(play.UntilShows("むかえる").Tap("むかえる")).Tap("Welcome")).Back().UntilScene("SQ_MyPage");

            play.UntilShows("灯り祭りのしたく").Tap("Board/Close").UntilShows("引きつぎ").Tap("Paper/Close")
                .UntilShows("いい", 40f).Step(20).Tap("Skip").Until("Replies").Step(20).Picture("requests-proposal");
            // The proposal already names its request, so accepting it opens the departure page
            // directly.
            SeeOff(play.Tap("おねがいする").Tap("Skip").UntilScene("SQ_Request").UntilShows("出発！").Step(60));
            // The purse has no gold. After declining, the errand goes on and can end by itself
            // later.
            play.Tap("ようすを見る").UntilShows("がんばってくれています").Tap("すぐ帰ってもらう").UntilShows("馬車を出せます").Step(20)
                .Tap("金貨をつかう").UntilShows("馬車を出しますか").Tap("はい").UntilShows("金貨が足りません").Tap("いいえ").Step(30);
        }
        // The game is closed by now, so the time passes on the server alone. The next start on the
        // same device has to tell of the return.
        server.SetTime(noon.AddHours(10));
        using var later = server.Play(device, "SQ_MyPage").UntilShows("灯り祭りのしたく").Tap("Board/Close").UntilShows("ただいま").Step(20);
        later.Picture("requests-home", always: true);
    }
}
