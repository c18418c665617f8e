/*
 * Plays the SQ_Gacha scene through its buttons and texts, with a server of its own behind it.
 * Visit opens the scene at one gacha and waits until it can be used; Ring presses a draw button,
 * agrees to the price and waits until the server has the draw on record. Tests prepare the server
 * with Change, SetTime or a planned answer, mostly before the scene asks for its data. Results are
 * checked on the screen and, through Ask, in the server's stored data.
 */
using System.Globalization;
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>The gate where lights are swung, as a player meets it.</summary>
public sealed class GachaWalk : IDisposable
{
    /// <summary>
    /// The test framework makes a new instance of the class for each test case, so no case sees the
    /// purse, clock or draws of another.
    /// </summary>
    readonly OwnServer server = new();

    public void Dispose() => server.Dispose();

    /// <summary>
    /// Waits for a draw button, then for the cover to go, then 40 steps more, so that the first tap
    /// of a test doesn't meet a page still in motion. The tests that come in with helped=true go
    /// straight to the buttons, while the tour below has to close the help first.
    /// </summary>
    Play Visit(string gacha) =>
        server.Play(null, "SQ_Gacha", $"draw={gacha}", "helped=true").UntilScene("SQ_Gacha").Until("Draw0").UntilGone("ChangeCover").Step(40);

    /// <summary>
    /// Runs the question inside Exclusively, with a new Player each time, so it reads what is
    /// stored now and not while the server is at work.
    /// </summary>
    T Ask<T>(Func<Player, T> question) => server.Game.Exclusively(() => question(new(server.Game.Store, OwnServer.First)));

    /// <summary>Presses, pays, and passes by whoever answers.</summary>
    Play Ring(Play play, string button)
    {
        // Must be counted before the tap. Afterwards the draw may already be on record, and the
        // wait below would have nothing to wait for.
        var before = Past.Count;
        play.Tap(button).Step(5);
        // A page that says it is free asks no question, and waiting for one would hang there. The
        // others ask first, and the draw goes out with the yes.
        if (!play.IsShown("お代はいりません"))
            play.UntilShows("ふりますか").Tap("はい");
        // A longer record proves that the server has made the draw; then PassDraw takes the play
        // past the show of prizes.
        return play.Until(() => Past.Count > before, "prizes").PassDraw();
    }

    List<PastDraw> Past => Ask(static player => player.Get<GachaBook>().Past);

    [Fact]
    public void Every_bell_can_be_looked_at_and_two_explain_themselves_once()
    {
        using var play = server.Play(scene: "SQ_Gacha").UntilScene("SQ_Gacha");
        // Seven gachas in a row, then the first two again, because Next goes round. The second one
        // brings its help on the first visit and must not on the second, hence true and later
        // false for the same text.
        foreach (var (shown, isExplained) in new[] { ("お代はいりません", false), ("えらべる招待状", true), ("03:59まで", false),
            ("の鐘", false), ("めぐり券", false), ("10000", false), ("100/100", true), ("お代はいりません", false), ("えらべる招待状", false) })
        {
            if (isExplained)
            {
                play.Until("Help/Scroll").Step(20);
                // The button to close shows once the help has been turned to its last page, so
                // this turns pages until it is there.
                while (!play.IsShown("Help/Close"))
                    play.Tap("Help/Right").Step(40);
                play.Tap("Help/Close").UntilGone("Help/Close");
            }
            // A slash can't stand in a file name, so "100/100" is saved as "gacha-100 100".
            play.UntilShows(shown).Step(40).Picture("gacha-" + shown.Replace('/', ' '));
            play.Tap("Banners/Next").Step(30);
        }
    }

    /// <summary>What is paid is gone from the right purse, and the page tells what is next.</summary>
    [Theory]
    [InlineData("daily01", "Draw0", 1, "50 500 10000 10 5", "あと0回")]
    [InlineData("standard01", "Draw0", 1, "47 500 10000 10 5", "109")]
    [InlineData("standard01", "Draw1", 11, "0 500 10000 10 5", "99")]
    [InlineData("standard01", "Draw2", 1, "50 470 10000 10 5", "109")]
    [InlineData("light04", "Draw3", 11, "50 0 10000 10 5", "03:59まで")]
    [InlineData("steps01", "Draw1", 11, "50 300 10000 10 5", "300")]
    [InlineData("ticket01", "Draw1", 11, "50 500 10000 0 5", "めぐり券")]
    [InlineData("copper01", "Draw1", 10, "50 500 0 10 5", "1000")]
    [InlineData("box01", "Draw1", 5, "50 500 10000 10 0", "95/100")]
    public void Every_bell_answers_and_is_paid_once(string gacha, string button, int prizes, string left, string shown)
    {
        // Gold and tickets are set, the rest is what a new player has: 500 silver, 10000 copper
        // and 5 of i00103. The expected strings count down from "50 500 10000 10 5".
        server.Change<Purse>(OwnServer.First, static purse => purse.Gold = 50);
        server.Change<ItemBox>(OwnServer.First, static box => box.Counts["itm50001"] = 10);
        using var play = Visit(gacha);
        Ring(play, button).UntilShows(shown);
        Assert.Equal(prizes, Past[0].Prizes.Count);
        var (purse, box) = Ask(static player => (player.Get<Purse>(), player.Get<ItemBox>()));
        // The order is gold, silver, copper, itm50001, i00103. A prize may itself be money or
        // tickets, so what was won is taken off again to leave the bare price: 10000 copper less
        // ten draws at 1000 must give 0 even if some copper came back.
        Assert.Equal(left,
            $"{purse.Gold} {purse.Silver - Won("S:")} {purse.Copper - Won("C:")} {box.Counts.GetValueOrDefault("itm50001") - Won("I:itm50001:")} {box.Counts.GetValueOrDefault("i00103")}");

        // Cuts the kind off the front and adds up the amounts: with "S:", the prize "S:300" counts
        // 300. For tickets the kind includes the item and its colon, so that just the amount
        // remains to be parsed.
        int Won(string kind) => Past[0].Prizes.Where(prize => prize.Info.StartsWith(kind, StringComparison.Ordinal))
            .Sum(prize => int.Parse(prize.Info[kind.Length..], CultureInfo.InvariantCulture));
    }

    /// <summary>Once a day, whichever coin pays, and again in the morning.</summary>
    [Fact]
    public void The_first_single_draw_of_a_day_costs_less()
    {
        using var play = Visit("standard01").Shows("1日1回");
        play.Picture("gacha-daily");
        // Draw0 and Draw1 are one and eleven for gold, Draw2 and Draw3 the same for silver. After
        // the silver draw at 30 the gold price goes from 3 back to 5 too, so both coins share the
        // one discount of the day.
        Assert.Equal(["3", "50", "30", "500"], Prices());
        Ring(play, "Draw2").UntilShows("109").Step(40);
        Assert.Equal(["5", "50", "50", "500"], Prices());
        Ring(play, "Draw2").UntilShows("108");
        // One second past 19:00 UTC, when the day of the game changes; the third draw is at 30
        // again.
        server.SetTime(new DateTimeOffset(2026, 5, 13, 19, 0, 1, TimeSpan.Zero), play);
        Ring(play, "Draw2").UntilShows("107");
        Assert.Equal(["S:30", "S:50", "S:30"], Past.Select(static draw => draw.Price));

        string[] Prices() => [.. Enumerable.Range(0, 4).SelectMany(place => play.Texts($"Draw{place}/Face/Paid"))];
    }

    /// <summary>Coins for ten, and one draw left.</summary>
    [Fact]
    public void The_last_draw_of_a_limit_can_be_had()
    {
        // Nine of ten draws are used up and one is left, while the purse could pay for ten. The
        // answer has to be planned before Visit, because the scene asks for the list as it opens.
        server.Game.Trouble.AnswerNext("/api/gacha/list",
            """{"status":"0","data":{"gacha_control":[{"gacha_control_id":"copper01","gacha_type":"normal","max_time":10,"term_times":9,"gacha":[{"step_no":1,"discount_type":"normal","count_1":1,"consume_item_info_1":"C:1000","gacha_weight_id_1":"gw_copper_x1"}]}]}}""");
        using var play = Visit("copper01");
        // The tap on Draw1 must open nothing that covers the page, or Draw0 couldn't be reached
        // and its question for one draw wouldn't come.
        play.Tap("Draw1").Step(30).Tap("Draw0").UntilShows("灯りを1回ふりますか");
    }

    [Fact]
    public void What_nobody_can_pay_stays_silent()
    {
        using var play = Visit("copper01");
        // Ten draws take all 10000 copper. Then Draw0 is tapped here and on the gacha before it,
        // and neither tap may bring up a question, which would be in the way of Record. The single
        // entry at the end shows that nothing was drawn in silence either.
        Ring(play, "Draw1").UntilGone("ChangeCover").Step(40).Tap("Draw0").Step(60)
            .Tap("Banners/Before").Step(90).Tap("Draw0").Step(60).Tap("Record").UntilShows("銅貨のめぐり会い");
        Assert.Single(Past);
    }

    [Fact]
    public void A_bell_whose_week_ends_gives_way_to_the_next()
    {
        // 19:00 UTC on the 17th is four in the morning of the 18th in Japan, which is why the page
        // names 5月18日.
        var end = new DateTimeOffset(2026, 5, 17, 19, 0, 0, TimeSpan.Zero);
        server.SetTime(end.AddMinutes(-5));
        using var play = Visit("light04").Shows("5月18日");
        server.SetTime(end.AddSeconds(2), play);
        // After the notice the page stands at the first gacha, the free one. Two steps on is the
        // place where light04 was, now with an end one week later.
        play.UntilShows("めぐり会いが新しくなりました").Tap("Paper/Close").UntilShows("お代はいりません").Tap("Banners/Next").Step(60).Tap("Banners/Next").UntilShows("5月25日");
    }

    [Fact]
    public void Who_may_come_is_told_with_a_voice_and_with_what_resounds()
    {
        using var play = Visit("light04");
        play.Tap("Featured").UntilShows("ガンテツ").Step(30).Heard();
        // The frame is dragged before the picture, and the button for the resonance is tapped
        // after that.
        play.Tap("Voice").Until(() => play.Heard().Length > 0, "a voice").Drag("Info/Frame", 0f, 600f).Step(40).Picture("gacha-info");
        play.Tap("共鳴を見る").UntilShows("石の共鳴").Picture("gacha-resonance");
    }

    [Fact]
    public void All_papers_can_be_read_and_back_puts_the_last_one_away()
    {
        using var play = Visit("steps01");
        play.Tap("Draw1").UntilShows("ふりますか").Step(20).Back()
            .Until(() => !play.Texts().Any(static text => text.Contains("ふりますか", StringComparison.Ordinal)), "the question gone").Step(20);
        // Each entry is the button, a node that proves the right paper is open, and a text on it.
        // The step sheet has no text to look for, so its node does the work. Each paper must close
        // with Back before the next button can be tapped.
        foreach (var (button, paper, text) in new[] { ("Featured", "Info/Frame", "ハルカゼ"), ("Record", "History/Frame", "まだ記録はありません"),
            ("StepPanel/Sheet", "Steps/Close", ""), ("Chances", "Board", "ひとつごとに"), ("Law", "Board", "お金はいただいていません") })
        {
            // Takes the part before the slash for the file name, so "StepPanel/Sheet" becomes
            // "gacha-paper-StepPanel".
            play.Tap(button).Until(paper).Step(40).Picture("gacha-paper-" + button.Split('/')[0]);
            play.Shows(text).Back().UntilGone(paper).Step(30);
        }
        // Sent away while it comes.
        play.Press("Law").Release().Step(2).Back().Step(40);
        // Two back from steps01 is standard01, which has a help. With the help open, Back closes
        // just that; the next Back leaves for SQ_MyPage.
        play.Tap("Banners/Before").Step(90).Tap("Banners/Before").Step(90).Tap("HelpButton").Until("Help/Close")
            .Step(40).Back().UntilGone("Help/Close").Step(30).Back().UntilScene("SQ_MyPage");
    }

    /// <summary>Thirty prizes a page.</summary>
    [Fact]
    public void What_came_is_on_record()
    {
        // Enough for three draws of eleven at 50 gold each.
        server.Change<Purse>(OwnServer.First, static purse => purse.Gold = 150);
        using var play = Visit("standard01");
        // What is refused for good is told once.
        server.Game.Trouble.AnswerNext("/api/gacha/history", """{"status":"errors.parameter.invalid"}""");
        // The refused answer is used up by this first tap, so the second one gets a real record,
        // which is still empty.
        play.Tap("Record").Until("Paper/Close").Step(20).Tap("Paper/Close").UntilGone("Paper/Close").Step(40);
        play.Tap("Record").UntilShows("まだ記録はありません").Tap("History/Frame/Close").UntilGone("History/Frame").Step(10);
        // The number on the page counts down from 110: 99, 88, 77. Waiting for it makes sure the
        // page is up to date before the next draw.
        for (var i = 1; i <= 3; i++)
            Ring(play, "Draw1").UntilShows((110 - 11 * i).ToString(CultureInfo.InvariantCulture));
        play.Tap("Record").UntilShows("/2").Step(40).Picture("gacha-history");
        // Kept for the last step, where the spot is tapped by position after two steps, when the
        // button itself may not be there to be found.
        var (right, up) = play.Place("Pages/Next");
        // 33 prizes leave three for the second page, and each of them names its draw as 10+1回.
        Assert.Equal(3, play.Tap("Pages/Next").Step(60).Texts("History").Count(static text => text == "10+1回"));
        // A quick finger turns the page before the record stands.
        play.Back().UntilGone("History/Frame").Step(20).Tap("Record").Step(2).TapIn("Canvas", right + 20f, up + 20f).Step(90).Back().UntilGone("History/Frame");
    }

    /// <summary>The next box can be had once the best is out, and comes by itself when nothing is left.</summary>
    [Fact]
    public void A_box_tells_what_is_left_and_makes_room_for_the_next()
    {
        // Both pieces of prize 2 are marked as drawn. That is enough to allow the next box, though
        // 98 of 100 are left in this one.
        server.Change<GachaBook>(OwnServer.First, static book => book.BoxOf("box01").Drawn = new() { [2] = 2 });
        using var play = Visit("box01");
        play.Tap("BoxPanel/List").Until("BoxList/Panel/Prizes").Step(40).Picture("gacha-box");
        play.Shows("大灯心").Back().Step(60).Shows("98/100").Tap("BoxPanel/Reset").UntilShows("つぎの箱を出しますか")
            .Tap("はい").UntilShows("新しい箱を出しました").Tap("Paper/Close").UntilShows("100/100");
    }

    /// <summary>Also when another draw has given way to the next meanwhile.</summary>
    [Fact]
    public void An_empty_box_makes_room_by_itself()
    {
        // Marks 95 prizes as drawn: 1 + 5 + 10 + 15 + 15 + 4 + 19 for the prizes named here, and 2
        // each for the other thirteen. The five left are just what Draw1 takes with the five
        // tickets of a new player.
        server.Change<GachaBook>(OwnServer.First,
            static book => book.BoxOf("box01").Drawn = Enumerable.Range(1, 20)
                .ToDictionary(static prize => (uint)prize, static prize => prize switch { 1 => 1, 3 => 5, 4 => 10, 5 or 6 => 15, 19 => 4, 20 => 19, _ => 2 }));
        using var play = Visit("box01").Shows("5/100");
        // Past this moment the weekly gacha changes too, so the page has to find its way back to
        // the box in a list that is no longer the same.
        server.SetTime(new DateTimeOffset(2026, 5, 17, 19, 0, 1, TimeSpan.Zero), play);
        Ring(play, "Draw1").UntilShows("箱が空になりました").Tap("Paper/Close").UntilShows("新しい箱を出しました").Tap("Paper/Close").UntilShows("100/100");
    }

    /// <summary>One, ten, and all that the tickets are good for: each with its price in sight.</summary>
    [Fact]
    public void Saved_tickets_open_many_wrappings_at_once()
    {
        // Only the client is told of 60 tickets; the store of the server stays as it was. That
        // will do, because the test ends at the question and draws nothing.
        server.Game.Trouble.AnswerNext("/api/itembox/list", """{"status":"0","data":{"item":[{"item_id":"i00103","cnt":60}]}}""");
        using var play = Visit("box01");
        // All three prices must lie in the same strip near the lower edge, between 20 and 60 up,
        // so none is pushed out of sight.
        Assert.All(["Draw0", "Draw1", "Draw2"], draw => Assert.InRange(play.Place(draw + "/Face/Paid").Y, 20f, 60f));
        play.Tap("Draw2").UntilShows("灯りを60回ふりますか");
    }

    /// <summary>The click that wakes the window counts.</summary>
    [Fact]
    public void A_look_at_another_window_leaves_the_page_as_it_was()
    {
        using var play = Visit("standard01");
        // The press comes while the game is still paused, and the release two steps after it
        // wakes. If the press got lost on waking, no question would open.
        play.Pause(true, isPutAway: false).Press("Draw2").Pause(false).Step(2).Release().UntilShows("ふりますか");
    }

    /// <summary>Back from the background, the page is brought up to date and lifts the curtain; not the one that the menu has asked for.</summary>
    [Fact]
    public void Who_has_chosen_from_the_menu_goes_there()
    {
        using var play = Visit("standard01").Tap("Menu").Until("Frame/Character").Step(30);
        // The tap follows Pause(false) without a step between, so the choice from the menu falls
        // together with the page's own update. The cover must still go away in the new scene.
        play.Pause(true).Step(2).Pause(false).TapIn("Frame/Character", 20f, 20f).UntilScene("SQ_CharacterList").UntilGone("ChangeCover");
    }

    [Fact]
    public void An_event_sends_its_visitors_to_its_bell_and_takes_them_back()
    {
        // This test needs an account further on, so it runs a second server and leaves the one of
        // the class alone.
        using var advanced = new OwnServer(AccountStart.Advanced);
        advanced.SetTime(new(2026, 5, 15, 3, 0, 0, TimeSpan.Zero));
        advanced.Change<ItemBox>(OwnServer.First, static box => box.Counts["itm50001"] = 1);
        using var play = advanced.Play(null, "SQ_QuestPage", "chapter=e01301").UntilQuestsListen().Step(40);
        // One ticket pays for one draw. Back then leads to the quest page the visitor came from,
        // where the test of the papers ends up at SQ_MyPage.
        play.Tap("Help/Close").UntilQuestsListen().Tap("めぐり会い").UntilScene("SQ_Gacha").UntilShows("めぐり券").Step(20)
            .Tap("Draw0").UntilShows("ふりますか").Tap("はい").PassDraw().UntilShows("めぐり券").Step(40).Back().UntilQuestsListen().Shows("ヌシカゲ・深やみ");
    }

    /// <summary>Whatever the page waits for can be lost, and is asked for again. What isn't built stays hidden meanwhile.</summary>
    [Theory]
    [InlineData("/api/gacha/list")]
    [InlineData("/api/gacha/boxcheck")]
    [InlineData("/api/itembox/list")]
    [InlineData("/sdk/GlimmetSupportSiteGetCommonTemplateURL")]
    public void A_lost_answer_is_asked_for_again(string path)
    {
        // Starts in the shop, so that the planned loss is set after the start of the game and hits
        // the request that SQ_Gacha makes, not an earlier one to the same path.
        using var play = server.Play(null, "SQ_Shop").UntilScene("SQ_Shop");
        server.Game.Trouble.DropNext(path);
        play.Go("SQ_Gacha").Until("Paper/Close").Step(12);
        // As long as the error is open the cover must hide the half-built page. Closing the error
        // sends the request again, and this time it is answered.
        Assert.True(play.IsShown("ChangeCover"));
        play.Tap("Paper/Close").Until("Draw0").UntilGone("ChangeCover");
    }

    [Fact]
    public void What_the_platform_refuses_for_good_leads_to_the_title()
    {
        using var play = server.Play(null, "SQ_Shop").UntilScene("SQ_Shop");
        server.RefuseNext("GlimmetSupportSiteGetCommonTemplateURL", "INVALID_PARAMETER");
        // A final refusal isn't asked for again: closing the paper leads to SQ_GameStart, unlike a
        // lost answer.
        play.Go("SQ_Gacha").Until("Paper/Close").Step(12).Tap("Paper/Close").UntilScene("SQ_GameStart");
    }
}
