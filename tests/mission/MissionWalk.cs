/*
 * Plays the mission page as a player would, by tapping through the scenes against a server of its
 * own. Helpers wait for the page to settle, receive a reward, close its slip and switch the list.
 * They return the Play, so steps are chained in the order they happen on the screen. What the
 * server has stored is checked through server.Change, and days pass by setting the server's clock.
 */
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>Missions are done by playing, paid once, and begin anew each day.</summary>
public sealed class MissionWalk : IDisposable
{
    /// <summary>
    /// Each test gets a new directory as its device, so nothing saved by one game is found by the
    /// next.
    /// </summary>
    readonly string device = Directory.CreateTempSubdirectory("tomoshibi-device-").FullName;
    readonly OwnServer server = new();

    /// <summary>
    /// The server stops before the directory goes. The tests have ended their Play by then through
    /// using.
    /// </summary>
    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(device, recursive: true);
    }

    /// <summary>
    /// The scene counts as ready when the first row has its words. The further steps let movement
    /// end before something is tapped or pictured.
    /// </summary>
    static Play Settle(Play play) => play.UntilScene("SQ_DailyMission").Until("Content/0/Line/Words").Step(60);

    static Play Receive(Play play, string text) => play.Tap("受けとる").UntilShows(text).Step(30);
    static Play Close(Play play) => play.Tap("Received/Slip/Close").UntilGone("Received/Slip").Step(90);

    /// <summary>
    /// Opens the choice of lists and taps the row whose name begins with the given text. It waits
    /// until the choice has gone, since it would lie over the page.
    /// </summary>
    internal static Play ShowList(Play play, string row) =>
        play.Tap("Choice/Banner").Until("Dropdown List").Step(12).Tap(row + "/Face").UntilGone("Dropdown List").Step(60);

    /// <summary>
    /// Change is used here for reading: the rewards are copied out while the server hands over the
    /// box.
    /// </summary>
    List<string> Presents()
    {
        var rewards = new List<string>();
        server.Change<PresentBox>(OwnServer.First, box => rewards.AddRange(box.Waiting.Select(static present => present.Reward)));
        return rewards;
    }

    /// <summary>
    /// One swing in the morning counts for the day, for the journey and for the first seven;
    /// each is paid once, and the day begins anew while the page is open.
    /// </summary>
    [Fact]
    public void What_is_done_is_paid_in_every_list_that_asks_for_it()
    {
        using var play = Settle(server.Play(device, "SQ_DailyMission", "list=daily"));
        // Empties the box, so that the lists compared below hold just what the missions pay.
        server.Change<PresentBox>(OwnServer.First, static box => box.Waiting.Clear());
        play.Picture("missions");
        // The row's button leads to the place where the mission is done. The draw is free, and
        // "あと0回" shows that it has been used.
        play.Tap("Content/4/Line/Go").UntilScene("SQ_Gacha").UntilShows("お代はいりません").Step(60).Tap("Draw0").PassDraw().UntilShows("あと0回").Step(60);
        // Back through the menu, so the page is built anew and has to show the mission as reached.
        Settle(play.Tap("Menu").Until("CommonMenu/Dialog/Frame").Step(10).Tap("めあて")).Picture("missions-reached");

        Receive(play, "銅貨 ×500 が、").Picture("missions-reward");
        // The result is dropped: this takes the sounds so far, so that the stamp heard below
        // belongs to closing the slip.
        play.Heard();
        Close(play).Picture("missions-received");
        Assert.Contains("stamp", play.Heard());
        Assert.Equal(["C:500"], Presents());

        // The same draw also reached a step of the journey. After its reward the next step of the
        // series takes the row, which is what the second wait looks for.
        ShowList(play, "Item 2: ");
        Receive(play, "ごほうびです").Tap("Received/Slip/Close").UntilGone("Received/Slip").Step(45).Picture("missions-next");
        play.UntilShows("灯火亭に3日来る").Step(60).Picture("missions-series");
        Assert.Equal(["C:500", "C:1000"], Presents());

        // The third list that counted the draw, received here with the button for everything. It
        // holds one reward, worth another 1000 C.
        play.Tap("旅").Step(60).Picture("missions-seven");
        play.Tap("All").UntilShows("ごほうびを1こもらいました。").Picture("missions-all");
        play.Tap("Paper/Close").Step(90);
        Assert.Equal(["C:500", "C:1000", "C:1000"], Presents());

        // The daily list has to be in view before the clock moves. Three minutes past four it must
        // show the new end and lose its 1/1 without being opened again.
        ShowList(play.Tap("毎日").Step(60), "Item 1: ").Shows("1/1");
        server.SetTime(new(2026, 5, 14, 4, 3, 0, TimeSpan.FromHours(9)), play);
        play.UntilShows("5月15日 04:00まで").UntilGone("1/1").Step(60).Picture("missions-morning");
    }

    /// <summary>All rewards can be looked at before; a title is the player's at once.</summary>
    [Fact]
    public void A_title_is_received_and_the_next_step_follows()
    {
        // This account is further on, with a title ready to be received, so the test runs a second
        // server on the same device directory.
        using var advanced = new OwnServer(AccountStart.Advanced);
        using var play = Settle(advanced.Play(device, "SQ_DailyMission", "list=achievement"));
        play.Tap("Content/1/Line/Info").UntilShows("十一夜めの返事").Picture("missions-info");
        // Asked for once more: "back" does nothing before it comes.
        play.Back().TapIn("Content/1/Line/Info", 30f, 30f).Back().Step(40).Shows("十一夜めの返事").Back().UntilGone("Rewards/Frame").Step(12);
        // The title is shown with its own text rather than as a present, and the next step follows
        // once the slip is gone.
        play.Tap("Content/1/Line/Go").UntilShows("称号をもらいました").Shows("村は、ずっと待っていた。").Step(30).Picture("missions-title");
        play.Back().UntilGone("Received/Slip").UntilShows("物語の道を10本ひらく").Step(60).Picture("missions-next-title");
        advanced.Change<TitleBook>(OwnServer.First, static book => Assert.Contains("aw0009", book.Owned));
    }

    /// <summary>Whoever comes with an achievement is introduced, once the story that has opened is told.</summary>
    [Fact]
    public void Somebody_joins_with_a_story()
    {
        using var play = Settle(server.Play(device, "SQ_DailyMission", "list=achievement"));
        const string Reward = """{"reward_type":"chara","chara_id":"c00210","got_method":"new","present":true}""", Story = """{"scenario_id":"c0057001"}""";
        // Both answers are laid ready before the tap: one brings a new character together with an
        // opened story, the other accepts that the story was read.
        server.Game.Trouble.AnswerNext("/api/achievement/receive", $$"""{"status":"0","data":{"incentive":[{{Reward}}],"chara_story_open":[{{Story}}] } }""");
        server.Game.Trouble.AnswerNext("/api/chara/csread", """{"status":"0","data":{}}""");
        // The story comes first, and the introduction of the new character follows it.
        play.Tap("受けとる").Until("Skip", 40f).Step(60).PassStory().UntilShows("トキワ", 30f).Step(60).Picture("missions-met");
        // Taps through the introduction, on the button where there is one and otherwise on the
        // picture. After eight rounds it gives up, so a page that hangs fails at the next wait
        // instead of looping for ever.
        for (var i = 0; i < 8 && !play.IsShown("Received/Slip"); i++)
            (play.IsShown("つぎへ") ? play.Tap("つぎへ") : play.TapIn("Canvas", 600f, 300f)).Step(45);
        play.UntilShows("仲間のページでまた読めます。").Picture("missions-joined");
        Close(play).UntilShows("受けとりずみ");
    }

    /// <summary>Its category then shows those that go on.</summary>
    [Fact]
    public void An_event_ends_while_the_page_is_open()
    {
        using var play = Settle(server.Play(device, "SQ_DailyMission", "list=daily"));
        // The event's category is chosen while the event still runs, then left for the daily list.
        ShowList(play.Tap("イベント").Step(60), "Item 3: ").Shows("最後の一通をとどける").Tap("毎日").Step(60);
        // The new end of the daily list shows that the page has noticed the new day. Opening the
        // event tab again must then show another event's mission, not an empty list.
        server.SetTime(new(2026, 5, 16, 4, 3, 0, TimeSpan.FromHours(9)), play);
        play.UntilShows("5月17日 04:00まで").Step(60).Tap("イベント").UntilShows("座員を6人見つける");
    }

    /// <summary>An event's own missions are a tap away from its quests, and so are the quests again.</summary>
    [Fact]
    public void An_event_shows_its_missions()
    {
        using var play = server.Play(device, "SQ_QuestPage").UntilQuestsListen().Tap("イベント").UntilQuestsListen();
        // The event lies far down, so the list is dragged twice before its banner is tapped. Its
        // help opens by itself and has to be closed before the quests take taps.
        play.Drag("Events/Frame", 0f, 500f).Step(30).Drag("Events/Frame", 0f, 500f).Step(40).Tap("5/Line/Banner")
            .Until("Help/Right").Step(20).Tap("Help/Right").Until("Help/Close").Step(20).Tap("Help/Close").UntilQuestsListen();
        Settle(play.Tap("Tasks")).Shows("座員を6人見つける").Picture("missions-event");
        // Going back must lead to the quests of the same event, not to the start of the quest
        // page.
        play.Back().UntilScene("SQ_QuestPage").UntilShows("一座をさがせ");
    }
}
