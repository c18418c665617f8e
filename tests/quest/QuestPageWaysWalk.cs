/*
 * Plays the quest page as a player would, finding things by their text or object path, and checks
 * that detours, pauses, refusals and turning days leave a page that still listens. A test starts a
 * Play from an OwnServer on a device folder, then chains taps with waits; many also change the
 * stored player or move the clock while the page is open. Rest, CloseHelp and ToLastEvents hand
 * back a Play, so they fit inside such chains. xunit makes a new instance for each test, so the
 * folder and the server in the fields are not shared between tests. Clock times are UTC, and 19:00
 * there is four in the morning at UTC+9, when the game's day turns.
 */
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>The ways that branch off the quest page, and back.</summary>
public sealed class QuestPageWaysWalk : IDisposable
{
    /// <summary>
    /// The bottle is given by its path because it is a row of a scrolled list; the other names are
    /// the texts that the page shows.
    /// </summary>
    const string First = "坂の下の影", Bottle = "Oil/Frame/Body/Scroll/View/Content/0";

    readonly string device = Directory.CreateTempSubdirectory("tomoshibi-device-").FullName;
    readonly OwnServer server = new();

    public void Dispose()
    {
        // The server goes first, so that it no longer runs when the folder is deleted.
        server.Dispose();
        Directory.Delete(device, recursive: true);
    }

    /// <summary>
    /// Puts the game into the background for five steps and wakes it. The second wait is there for
    /// whatever the page begins within 20 steps after it first listens again; a tap without it
    /// could fall into a reload.
    /// </summary>
    static Play Rest(Play play) => play.Pause(true).Step(5).Pause(false).Step(5).UntilQuestsListen().Step(20).UntilQuestsListen();

    /// <summary>
    /// Closes the help if it is open and otherwise changes nothing, so a caller need not know
    /// whether an event has explained itself already. It waits for the page first, as the help
    /// could not be judged while the page is still opening.
    /// </summary>
    static Play CloseHelp(Play play) => play.UntilQuestsListen().IsShown("Help/Paper") ? play.Step(30).Back().Step(4).UntilQuestsListen() : play;

    [Fact]
    public void Quest_party_and_helper_are_the_same_after_other_scenes_and_a_rest()
    {
        using var play = server.Play(device, "SQ_QuestPage").UntilQuestsListen().Tap(First).UntilQuestsListen().Tap("助けをえらぶ").UntilQuestsListen();
        // Sortie/Right moves on to the second party, whose name is looked for at the end. The
        // rests fall on the list of helpers and on the list of people, the two places where a
        // choice is still open.
        Rest(play).Tap("ミオ").UntilQuestsListen().Tap("Sortie/Right").UntilQuestsListen().Tap("Cards/Leader/Select").UntilQuestsListen();
        Rest(play).Tap("ガンテツ").UntilQuestsListen().Step(20);
        play.Tap("Cards/Leader/Skills").UntilScene("SQ_CharacterInfo").Step(60).Back().UntilQuestsListen().Step(20).Picture("quest_party_again");
        // Intersect keeps the order of the texts on the cards and drops repeats, so this also
        // checks that the leader's name comes before the helper's.
        Assert.Equal(["ガンテツ", "ミオ"], play.Texts("Cards").Intersect(["ガンテツ", "ミオ"]));
        // The first Back closes the quest's details and has to leave the second party chosen; the
        // next one leaves the party for the list of quests.
        play.Shows("二番隊").Shows(First).Tap("Sortie/Quest/Info").UntilQuestsListen().Step(30)
            .UntilGone("もう一度").Back().Step(30).Shows("二番隊").Back().UntilQuestsListen().Shows(First);
    }

    [Fact]
    public void All_about_a_quest_closes_with_its_cross_and_with_a_tap_beside_it()
    {
        const string Paper = "QuestInfoDialogPrefab(Clone)/Frame/Paper";
        using var play = server.Play(device, "SQ_QuestPage").UntilQuestsListen();
        AskAbout().Tap("QuestInfoDialogPrefab(Clone)/Frame/Close").UntilGone(Paper);
        // The point 30, 30 lies in a corner of the canvas, beside the paper. Opening a quest
        // afterwards shows that the page takes taps again once the dialog is gone.
        AskAbout().TapIn("Canvas", 30f, 30f).UntilGone(Paper).Tap(First).UntilQuestsListen().Shows("助けをえらぶ");

        Play AskAbout() => play.Tap("Chapters/Frame/Scroll/View/Content/2/Line/Quest/Info").Until(Paper).UntilQuestsListen();
    }

    /// <summary>The quests below the notebook end with it.</summary>
    [Fact]
    public void The_menu_leads_on_from_a_helpers_notebook()
    {
        using var play = server.Play(device, "SQ_QuestPage").UntilQuestsListen().Tap(First).UntilQuestsListen().Tap("助けをえらぶ").UntilQuestsListen();
        // Back from the notebook returns to the helpers, whereas the menu in the next chain leaves
        // the quest page altogether, so that Back from the characters ends at SQ_MyPage.
        Read(play).Back().UntilGone("旅の手帳").UntilQuestsListen().Shows("ミオ");
        Read(play).Tap("Menu").Step(20).Tap("CommonMenu/Dialog/Frame/Character")
            .UntilScene("SQ_CharacterList").UntilShows("シズク").Back().UntilScene("SQ_MyPage").UntilShows("旅Lv");

        static Play Read(Play play) => play.Step(20).Tap("Helpers/Rows/Scroll/View/Content/1/Line/Info").UntilShows("旅の手帳").Step(60);
    }

    [Fact]
    public void Whoever_lacks_oil_pours_some_and_sets_out()
    {
        // The profile is changed during a first visit, which ends with this statement. The second
        // visit on the same device then begins with one point of oil, too little for the quest.
        using (server.Play(device, "SQ_QuestPage").UntilQuestsListen())
            server.Change<Profile>(OwnServer.First, static profile => profile.ActionPoints.Points = 1);
        using var play = server.Play(device, "SQ_QuestPage").UntilQuestsListen().Tap(First).Until(Bottle).Step(20);
        play.Tap(Bottle).UntilShows("油を30足しますか？").Tap("Right").UntilShows("油が30ふえました。").Tap("Paper/Close").UntilGone("Oil").UntilQuestsListen();
        play.Tap(First).UntilQuestsListen().Tap("Leave").PassStory().UntilScene("SQ_Battle", 60f);
        // One point and the 30 from the bottle make 31, and the quest takes 5, which leaves 26.
        Assert.Equal(26, play.Read<int>("SVO.user_data.quest_key.curr"));
    }

    [Fact]
    public void Every_event_opens_from_its_banner_and_explains_itself_once()
    {
        using var play = server.Play(device, "SQ_QuestPage").UntilQuestsListen();
        var seen = new List<string>();
        // Each list comes with its number of rows: 6 + 3 + 2 + 2 = 13, as many as the types
        // expected at the end. A new event needs both its row here and its type there.
        foreach (var (list, rows) in new[] { ("Plates/Events/Plate", 6), ("あつめもの", 3), ("仲間に会う", 2), ("Plates/Practice/Plate", 2) })
        {
            play.Tap(list).UntilQuestsListen().Step(20).Picture($"events_{rows}");
            for (var row = 0; row < rows; row++)
            {
                // Rows that have been scrolled stand for others than their names say. Three are seen at once.
                play.Step(20);
                // Rows are tapped by position: 206 apart, at heights 510, 304 and 98. Rows 3 to 5
                // take the same three places after the list has been dragged to its end. The help
                // must be closed here, or the Back below would close it instead of leaving the
                // event.
                CloseHelp((row < 3 ? play : ToLastEvents(play)).TapIn("Canvas", 800f, 510f - 206f * (row % 3))).Step(20);
                seen.Add(play.Read<string>("SVO.battle_quest_list_type")!);
                play.Back().UntilQuestsListen();
            }
        }
        // The types are sorted by ordinal value, so the order of the rows doesn't matter, but a
        // missing, doubled or unknown type does.
        Assert.Equal("C E1 E2 E3 E5 E6 G P P2 S T1 T2 T3", string.Join(' ', seen.Order(StringComparer.Ordinal)));
    }

    /// <summary>
    /// Drags twice, as a single drag may not reach the end, and lets the list come to rest before a
    /// row is tapped.
    /// </summary>
    static Play ToLastEvents(Play play) => play.Drag("Events/Frame", 0f, 500f).Step(30).Drag("Events/Frame", 0f, 500f).Step(40);

    [Fact]
    public void An_event_opens_while_one_looks_away_and_knows_its_gifts_after_other_scenes()
    {
        using var play = server.Play(device, "SQ_QuestPage").UntilQuestsListen().Tap("Plates/Events/Plate").UntilQuestsListen().Step(20);
        // Three steps after the tap the event is still opening, and the pause falls into just that
        // moment.
        CloseHelp(ToLastEvents(play).Tap("Events/Frame/Scroll/View/Content/5").Step(3).Pause(true).Pause(false))
            .Step(20).Tap("一座をさがせ").UntilQuestsListen().Tap("笛吹きは坂の下").UntilQuestsListen();
        // The gifts are asked for only after a visit to another scene, so the event must still
        // know them, or fetch them again, when the page has been rebuilt.
        play.Tap("Cards/Leader/Skills").UntilScene("SQ_CharacterInfo").Step(60).Back().UntilQuestsListen()
            .Step(20).Back().UntilQuestsListen().Tap("ごほうびを見る").UntilQuestsListen().Shows("銅貨 ×1000");
    }

    /// <summary>The player left an event for its counter, and follows one of its things to a quest of the story.</summary>
    [Fact]
    public void Where_a_thing_is_found_comes_before_where_the_player_was()
    {
        // This local server hides the field of the same name; the walk needs an account that is
        // far on.
        using var server = new OwnServer(AccountStart.Advanced);
        // The chapter given at the start opens the event directly, without the way through the
        // list.
        using var play = CloseHelp(server.Play(device, "SQ_QuestPage", "chapter=e02301")).Tap("交換所").UntilScene("SQ_Shop").UntilShows("夜払いの証").Step(90);
        play.Tap("夜払いの証").UntilShows("紫の火種").Step(60).Tap("紫の火種").UntilShows("いる数").Step(30);
        // The page has two places to return to, the event that was left for the shop and the quest
        // that was asked for. Seeing the story's quest means that the request won.
        play.Tap("Used/One").Tap("見つかる場所").UntilShows("旅の道").Tap("行く").UntilQuestsListen().Shows("坂の下の影");
    }

    [Fact]
    public void An_event_that_ends_below_its_help_leaves_a_way_home()
    {
        // The help is left open on purpose, and the game is paused while the event ends, so the
        // page learns of it only on waking.
        using var play = server.Play(device, "SQ_QuestPage", "chapter=e01101").Until("Help/Close").UntilQuestsListen().Step(30).Pause(true);
        server.SetTime(new(2026, 5, 17, 19, 2, 0, TimeSpan.Zero), play);
        // The list of events comes back below the help, which must still close with its own cross.
        play.Pause(false).UntilShows("あつめもの").UntilQuestsListen().Tap("Help/Close").UntilGone("Help/Close").UntilQuestsListen();
        // What has begun meanwhile leads to the first tab, and the one before can be chosen again.
        Assert.Equal(["あと", "2日"], play.Tap("仲間に会う").UntilQuestsListen().Texts("Events/Frame"));
        // Any scene other than the quest page will do; what counts is that Back still leads out.
        play.Back().Until(() => play.Scene != "SQ_QuestPage", "the way home");
    }

    [Theory]
    [InlineData("Return")]
    [InlineData("Leave")]
    public void Whoever_goes_on_from_his_party_in_an_event_that_has_ended_is_told(string way)
    {
        // Ten minutes before the event ends at 19:00. The party is opened in time, and the clock
        // passes the end while it is on the screen.
        server.SetTime(new(2026, 5, 16, 18, 50, 0, TimeSpan.Zero));
        using var play = CloseHelp(server.Play(device, "SQ_QuestPage", "chapter=e01002")).Tap("笛吹きは坂の下").UntilQuestsListen();
        server.SetTime(new(2026, 5, 16, 19, 2, 0, TimeSpan.Zero), play);
        Rest(play).Tap(way).UntilShows("この道は、もうとじてしまいました。").Tap("Paper/Close").UntilQuestsListen().Shows("あつめもの");
    }

    [Fact]
    public void Whoever_comes_back_from_the_exchange_to_an_event_that_has_ended_is_told_too()
    {
        server.SetTime(new(2026, 5, 16, 18, 50, 0, TimeSpan.Zero));
        using var play = CloseHelp(server.Play(device, "SQ_QuestPage", "chapter=e01002")).Tap("交換所").UntilScene("SQ_Shop").UntilShows("芝居の切符").Step(90);
        server.SetTime(new(2026, 5, 16, 19, 2, 0, TimeSpan.Zero), play);
        // The shop drops the event's wares by itself when the time is over; the player is told on
        // the way back to the quests.
        play.UntilGone("芝居の切符").Step(60).Back().UntilScene("SQ_QuestPage").UntilShows("この道は、もうとじてしまいました。").Tap("Paper/Close").UntilQuestsListen();
    }

    /// <summary>Some events run from Monday to Monday. On Sundays the list has the next week's, too.</summary>
    [Fact]
    public void Whoever_is_in_an_event_while_its_week_turns_stays_there()
    {
        const string Quest = "灯りの棚・ほの明かり";
        server.SetTime(new(2026, 5, 17, 18, 50, 0, TimeSpan.Zero));
        // Ten minutes are left at 18:50, and as some seconds have passed by now, the page shows 9.
        // At 19:02 the new week has seven days less two minutes, which reads as 6 days.
        using var play = CloseHelp(server.Play(device, "SQ_QuestPage", "chapter=e02001")).Shows("9分").Tap(Quest).UntilQuestsListen();
        server.SetTime(new(2026, 5, 17, 19, 2, 0, TimeSpan.Zero), play);
        Rest(play.Back().UntilQuestsListen()).Shows("6日").Tap(Quest).UntilQuestsListen().Tap("Leave").UntilScene("SQ_Battle", 60f);
    }

    [Fact]
    public void What_a_race_gives_can_be_read_while_its_week_turns()
    {
        using var server = new OwnServer(AccountStart.Advanced);
        server.SetTime(new(2026, 5, 17, 18, 50, 0, TimeSpan.Zero));
        using var play = CloseHelp(server.Play(device, "SQ_QuestPage", "chapter=e02301"));
        // The key ends with the day on which the week began. At 18:50 UTC the game's day is still
        // Sunday, and six days earlier is Monday. The 30 points are thus enough for a gift of the
        // week that is about to end.
        server.Change<EventBook>(OwnServer.First, book => book.Points[$"ev0023-{GameDay.Of(server.Now) - 6}"] = 30);
        Rest(play).Tap("ごほうびを見る").UntilQuestsListen().Shows("銅貨 ×1000").Until("Line/Given");
        server.SetTime(new(2026, 5, 17, 19, 2, 0, TimeSpan.Zero), play);
        // There is no rest here: the open list has to notice the new week by itself. The points
        // belong to the old week's key, so nothing counts as given any more.
        play.UntilShows("6日").UntilGone("Line/Given").UntilQuestsListen();
        Rest(play.Back().UntilQuestsListen());
        // The event's, and that of the race for some people alone.
        Assert.Equal(2, play.Texts().Count(static text => text == "6日"));
    }

    [Fact]
    public void Used_tickets_are_back_at_four_also_for_whoever_sits_there_waiting()
    {
        using var server = new OwnServer(AccountStart.Advanced);
        server.SetTime(new(2026, 5, 13, 18, 50, 0, TimeSpan.Zero));
        using var play = CloseHelp(server.Play(device, "SQ_QuestPage", "chapter=e01701"));
        // The day is set along with the count, because used tickets hold for one day. Both are
        // written as the game's day of the server's clock, not as the calendar's.
        server.Change<EventBook>(OwnServer.First, book => (book.TicketDay, book.TicketsUsed) = (GameDay.Of(server.Now), Events.MaxTickets));
        Rest(play).Shows("0/3");
        server.SetTime(new(2026, 5, 13, 19, 2, 0, TimeSpan.Zero), play);
        // Again without a rest, since the player just sits there. Opening the quest up to its
        // Leave button shows that the new tickets can be used.
        play.UntilShows("3/3").Tap("小銭の雨・ほの明かり").Until("Leave");
    }

    /// <summary>From Friday at four on the roads cost half the oil.</summary>
    [Theory]
    [InlineData("a00002", First, "3")]
    [InlineData("e02001", "灯りの棚・ほの明かり", "1")]
    public void Whoever_sits_there_as_the_festival_begins_reads_its_price_everywhere(string chapter, string quest, string price)
    {
        // Ten minutes before the festival, on Friday 15 May at UTC+9. The page is thus loaded with
        // the full price and has to replace it.
        server.SetTime(new(2026, 5, 14, 18, 50, 0, TimeSpan.Zero));
        using var play = CloseHelp(server.Play(device, "SQ_QuestPage", "chapter=" + chapter));
        server.SetTime(new(2026, 5, 14, 19, 2, 0, TimeSpan.Zero), play);
        Rest(play).Shows("50%引き").Tap(quest).UntilQuestsListen().Tap("Sortie/Quest/Info").Until("QuestInfoDialogPrefab(Clone)/Frame/Paper");
        // The last text of each cost is compared, once beside the party and once in the dialog, so
        // that the two can't tell different prices.
        Assert.Equal((price, price), (play.Texts("Sortie/Quest/Costs")[^1], play.Texts("QuestInfoDialogPrefab(Clone)/Frame/Body/Cost")[^1]));
    }

    [Fact]
    public void Whoever_sits_beside_his_party_as_the_festival_begins_reads_its_price_too()
    {
        server.SetTime(new(2026, 5, 14, 18, 50, 0, TimeSpan.Zero));
        using var play = server.Play(device, "SQ_QuestPage", "chapter=a00002").UntilQuestsListen().Tap(First).UntilQuestsListen().Step(20);
        server.SetTime(new(2026, 5, 14, 19, 2, 0, TimeSpan.Zero), play);
        // The quest costs 5 on other days, and half of it is rounded up to 3. The price is read
        // again after a new leader is chosen, since that draws the party anew.
        Assert.Equal("3", Rest(play).Texts("Sortie/Quest/Costs")[^1]);
        play.Tap("Cards/Leader/Select").UntilQuestsListen().Tap("ガンテツ").UntilQuestsListen().Step(20).Shows("50%引き");
        Assert.Equal("3", play.Texts("Sortie/Quest/Costs")[^1]);
    }

    /// <summary>It closed this morning and opens again tomorrow.</summary>
    [Fact]
    public void Whoever_comes_on_the_day_between_two_openings_sees_what_is_open()
    {
        // Noon on Sunday 17 May at UTC+9. The chapter asked for is closed, so the page has to fall
        // back to what is open instead of waiting for it.
        server.SetTime(new(2026, 5, 17, 3, 0, 0, TimeSpan.Zero));
        using var play = server.Play(device, "SQ_QuestPage", "chapter=e01001").UntilQuestsListen();
        play.Shows("稽古場");
    }

    [Fact]
    public void A_lord_takes_his_tickets_and_waits_for_the_next_fight()
    {
        using var server = new OwnServer(AccountStart.Advanced);
        // The items are put into the box during a first visit, and the second visit loads them
        // with everything else.
        using (server.Play(device, "SQ_QuestPage").UntilQuestsListen())
            server.Change<ItemBox>(OwnServer.First, static items => items.Counts["itm70003"] = 3);
        using var play = CloseHelp(server.Play(device, "SQ_QuestPage", "chapter=e01002"));
        play.Tap("ごほうびを見る").UntilQuestsListen().Step(20).Picture("event_rewards");
        play.Tap("主にいどむ").UntilQuestsListen().Tap("ハリボテ・ほの明かり").UntilQuestsListen().Tap("Leave").LetThemFight().UntilScene("SQ_QuestResult", 180f);
        // The points are told on two papers, one after the other, each with its own cross, and
        // then comes the question whether to follow the helper. Next can be tapped after that.
        play.UntilShows("あわせて100", 90f).Step(20).Tap("EventPoints/Close").Step(40).Tap("EventPoints/Close").UntilGone("EventPoints/Close")
            .UntilShows("フォローしますか").Tap("またこんど").UntilGone("またこんど").Tap("Next").UntilQuestsListen().Step(20).Picture("event_lord_again");
        play.Shows("ハリボテ・ほの明かり").Shows("ハリボテ・夕やみ");
    }

    /// <summary>A lord has five forms, the story around him two difficulties.</summary>
    [Fact]
    public void After_a_lords_fourth_form_the_event_still_has_its_quests()
    {
        // The difficulty asked for exists for the lord but not for the story, so a page that took
        // it over unchecked would show an empty list.
        using var play = CloseHelp(server.Play(device, "SQ_QuestPage", "chapter=e01001", "difficulty=4"));
        play.Shows("0/1");
    }

    [Theory]
    [InlineData("e01801", "ナギ、港を出る", "ヨイチの夜番")]
    [InlineData("e01701", "小銭の雨・ほの明かり", "2/3")]
    public void A_guest_sets_out_alone_and_a_ticket_is_torn(string chapter, string quest, string afterwards)
    {
        using var server = new OwnServer(AccountStart.Advanced);
        using var play = CloseHelp(server.Play(device, "SQ_QuestPage", "chapter=" + chapter)).Tap(quest).UntilQuestsListen();
        // What follows the battle differs between the two events, so stories are passed until the
        // quest page is back, however many there are. For e01701 the counter then reads 2/3, as
        // one of three tickets is gone.
        play.Tap("Leave").WinByThemselves().HurryThroughResult().Tap("Next").PassStoriesUntil(() => play.Scene == "SQ_QuestPage", "the way back");
        play.UntilQuestsListen().Shows(quest).Shows(afterwards);
    }

    [Fact]
    public void A_quest_for_one_kind_of_people_leaves_the_others_at_home()
    {
        using var play = CloseHelp(server.Play(device, "SQ_QuestPage", "chapter=e02001")).UntilShows("重灯だけ");
        play.Picture("quest_for_some");
        play.Tap("石の棚・ほの明かり").UntilQuestsListen().Step(90).Picture("party_for_some");
        // The first try is refused because the leader doesn't fit the quest. With one who fits,
        // the page merely warns that the others stay behind, and the player may set out.
        play.Tap("Leave").UntilShows("先頭に立てる仲間が決まっています").Step(20).Picture("leader_for_some");
        play.Tap("OK").Step(30).UntilQuestsListen().Tap("Cards/Leader/Select").UntilQuestsListen().Step(30).Picture("people_for_some");
        play.Tap("ガンテツ").UntilQuestsListen().Step(20).Tap("Leave").UntilShows("その仲間は休みます").Step(20).Tap("出発する").LetThemFight();
        // The two helpers in the party are sent as empty strings, not left out, so both places are
        // still there to be read.
        Assert.Equal(["c01630", "", ""], new[] { "leader", "sub1", "sub2" }.Select(place => play.Read<string>($"SVO.battle_party.{place}_chara_id")));
    }

    [Fact]
    public void Whoever_taps_before_the_list_has_come_after_an_error_gets_on()
    {
        using var server = new OwnServer(AccountStart.Advanced);
        // The answer is prepared before the game starts, as the page asks for these rewards while
        // it opens the chapter.
        server.Game.Trouble.AnswerNext("/api/pvpquest/eventrewardlist", """{"status":"errors.parameter.invalid"}""");
        using var play = server.Play(device, "SQ_QuestPage", "chapter=e02301").Until("Paper/Close", 60f).Step(20).Tap("Paper/Close");
        // Waits for the moment in which the list is being opened but isn't there yet, and taps
        // another tab then. The page has to listen again in spite of it.
        play.Until(() => play.Read<string>("SQ_QuestPageCtrl.Instance.NowMode") == "QUEST_EVENT_LIST_OPEN_LOOP", "a list on its way")
            .Step(2).TapIn("Plates/Practice/Plate", 60f, 30f).Step(4).UntilQuestsListen();
    }

    /// <summary>An event that the server doesn't know any more leads back to the others; a quest that can't begin after its story, to the party.</summary>
    [Fact]
    public void What_the_server_refuses_leaves_a_way_on()
    {
        using var play = server.Play(device, "SQ_QuestPage").UntilQuestsListen();
        play.Tap("Plates/Events/Plate").UntilQuestsListen().Step(20);
        ToLastEvents(play);
        // Prepared only now, when the list is open, so that the next request of this kind is the
        // one that the tapped event makes.
        server.Game.Trouble.AnswerNext("/api/quest/eventrewardlist", """{"status":"errors.parameter.invalid"}""");
        play.Tap("Events/Frame/Scroll/View/Content/5").Until("Paper/Close").Step(20).Tap("Paper/Close")
            .UntilQuestsListen().Step(20).Shows("あつめもの").Tap("Plates/Story/Plate").Step(4).UntilQuestsListen();
        play.Tap(First).UntilQuestsListen();
        foreach (var code in new[] { "shortitem", "chara_unavailable" })
        {
            // Two dollar signs make the doubled braces the place for the code and leave the single
            // ones to the JSON. The first round answers errors.battlestart.shortitem.
            server.Game.Trouble.AnswerNext("/api/quest/start", $$"""{"status":"errors.battlestart.{{code}}"}""");
            // Each refusal has to lead back to the same party, or the next round would find no
            // Leave button.
            play.Tap("Leave").PassStory().Until("Paper/Close", 30f).Step(20).Tap("Paper/Close").Step(30).UntilQuestsListen();
        }
        play.Tap("助けをえらぶ").UntilQuestsListen().Shows("ミオ");
    }
}
