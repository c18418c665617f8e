/*
 * Plays the gacha calls of the client's GachaProxy against the server of a PlayerSession and
 * compares both ends: what the client then holds in SVO, and what the server has stored, read
 * through Player. A test usually seeds the first player's purse or items, calls Refresh or Draw,
 * and then asserts. Find reads the list that the last Refresh brought in, so a change on the
 * server shows there after another Refresh. Where a call should be refused, the expected error
 * code goes to session.Until in place of a result. Two tests leave the proxy aside and hold the
 * printed chances against PrizeTable.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Tomoshibi.Backend;
using Tomoshibi.Content;

namespace Tomoshibi.Tests;

/// <summary>The game's own calls against the server's bells.</summary>
public sealed partial class GachaServerTests : Stage
{
    static readonly Dictionary<CurrencyType, int> usual = [];

    /// <summary>
    /// Group 1 is the prize, group 2 the number that opens the next b element; nothing but plain
    /// text may stand between the two. A piece like data-prize="S:300"&gt;x&lt;b&gt;1.5 gives
    /// "S:300" and "1.5".
    /// </summary>
    [GeneratedRegex("""data-prize="([^"]+)">[^<]*<b>([\d.]+)""")]
    private static partial Regex Chance { get; }

    /// <summary>
    /// Takes three values from one attribute and the text behind it: the name of a prize table, a
    /// rarity in digits, and the printed percentage.
    /// </summary>
    [GeneratedRegex("""data-chance="(\w+):(\d+)">([\d.]+)<""")]
    private static partial Regex Promise { get; }

    /// <summary>
    /// Gives null when the gacha isn't in the list, whatever the exclamation mark suggests; the
    /// test of days and steps relies on that.
    /// </summary>
    static GachaGroupVO Find(string gacha) => SVO.m_GachaList.Find(group => group.gacha_control_id == gacha)!;
    static Player First(PlayerSession session) => new(session.Server.Store, 1);

    static void Refresh(PlayerSession session)
    {
        GachaProxy.GachaList(usual);
        session.Until(GachaProxy.m_GachaList);
    }

    /// <summary>
    /// The callback fills the result while session.Until waits. If it brings nothing, as may be
    /// with a refusal, the caller gets an empty response instead of null. With currency "I" the
    /// item itm50001 is sent along, with the others an empty item.
    /// </summary>
    static GachaResultResponseVO Draw(PlayerSession session, string gacha, string currency,
        bool one, uint times = 1, string step = "1", string? error = null, bool isDiscount = false)
    {
        GachaResultResponseVO? result = null;
        GachaProxy.GachaSpin(new(gacha, step, times, currency, currency == "I" ? "itm50001" : "", one, isDiscount, false), answer => result = answer);
        session.Until(GachaProxy.m_GachaSpin, error);
        return result ?? new();
    }

    /// <summary>The page and the bell agree.</summary>
    [Theory]
    [InlineData("standard01", "gw_standard_x1", "gw_sure_x1")]
    [InlineData("light02", "gw_light2_x1", "gw_sure_x1")]
    [InlineData("copper01", "gw_copper_x1", "")]
    [InlineData("daily01", "gw_morning_x1", "")]
    public async Task What_is_drawn_comes_as_often_as_the_page_says(string gacha, string prizes, string last)
    {
        using var session = new PlayerSession();
        using var client = new HttpClient();
        var page = await client.GetStringAsync($"{session.Server.Url}/gachainfo?gachaControlId={gacha}&stepNo=1&isOneSpin=True");
        var told = Chance.Matches(page)
            .Select(static match => (Prize: match.Groups[1].Value, Percent: double.Parse(match.Groups[2].Value, CultureInfo.InvariantCulture))).ToList();
        // A gacha with a separate table for the last prize prints two tables, and each adds up to
        // 100 percent, so 200 is expected. The value of last isn't looked up, just whether it is
        // empty. The 0.05 leaves room for rounded percentages.
        Assert.Equal(last.Length > 0 ? 200 : 100, told.Sum(static one => one.Percent), 0.05);

        // The fixed seed makes the same draws in each run, so the test can't fail by chance now
        // and then.
        var (table, random) = (new PrizeTable(session.Server.Masters, prizes), new Random(7));
        // Of 100,000 draws a thousand make one percent, hence the division by 1000 below. For a
        // prize of 1 percent the deviation is sqrt(1 * 99 / 100000), about 0.03, so about 0.16
        // either way passes. Take keeps to the first table on the page, since the second one isn't
        // drawn from here.
        var drawn = Enumerable.Range(0, 100_000).Select(_ => table.Draw(random).item_info).CountBy(static prize => prize).ToDictionary();
        // Five standard deviations.
        Assert.All(told.Take(table.Rows.Count),
            one => Assert.Equal(one.Percent, drawn[one.Prize] / 1000.0, 5 * Math.Sqrt(one.Percent * (100 - one.Percent) / 100_000)));
    }

    /// <summary>The picture of a bell tells its chances in large letters.</summary>
    [Fact]
    public void Pictures_promise_what_the_tables_hold()
    {
        using var session = new PlayerSession();
        var promises = Directory.GetFiles(Path.Combine(Sources.Around(AppContext.BaseDirectory).Root, "content/images/gacha/top"))
            .SelectMany(static file => Promise.Matches(File.ReadAllText(file))).ToList();
        // Assert.All passes on an empty list, so without this line a changed attribute in the
        // pictures would go unnoticed.
        Assert.NotEmpty(promises);
        Assert.All(promises, promise =>
        {
            var table = new PrizeTable(session.Server.Masters, promise.Groups[1].Value);
            // Adds up the chances of all rows with the promised rarity, as a percentage, and
            // allows 0.06 for the rounding in the picture.
            Assert.Equal(100 * table.Rows.Where(row => row.rarity == int.Parse(promise.Groups[2].Value, CultureInfo.InvariantCulture)).Sum(table.ChanceOf),
                double.Parse(promise.Groups[3].Value, CultureInfo.InvariantCulture), 0.06);
        });
    }

    [Fact]
    public void Eleven_end_with_somebody_and_the_hundred_and_tenth_brings_an_invitation()
    {
        using var session = new PlayerSession();
        // Ten draws of eleven reach the 110. Nine are paid with 500 silver each, which leaves 550
        // of 5050, and the tenth with the ten tickets.
        First(session).Set(new Purse { Silver = 5050 });
        First(session).Set(new ItemBox { Counts = { ["itm50001"] = 10 } });
        Refresh(session);
        Assert.Equal((110, 0, 11), (Find("standard01").ceil_count, Find("standard01").current_all_count, Find("standard01").nowStepGacha!.times_n));

        // Nine times eleven makes 99, still short of 110, so no extra reward may come yet.
        for (var i = 0; i < 9; i++)
        {
            var result = Draw(session, "standard01", "S", false);
            Assert.Equal((11, true, 0), (result.gacha.Count, result.gacha[^1] is CharaRewardVO, result.ceil.Count));
        }
        Assert.Equal(550, SVO.user_data.silver_coin);
        // Tickets count too.
        Assert.Equal("itm60001", Draw(session, "ticket01", "I", false).ceil.Single().m_RewardId);
        // The invitation has reached the client's item list, and the server keeps an entry of zero
        // for the spent tickets.
        Assert.Equal((1, 0), (SVO.item_list.GetItemVoFromId("itm60001")!.cnt, First(session).Get<ItemBox>().Counts["itm50001"]));
        Refresh(session);
        // The tenth draw was made on ticket01, yet it is the count of standard01 that starts
        // again: the two share it.
        Assert.Equal(0, Find("standard01").current_all_count);
    }

    [Fact]
    public void Each_bell_keeps_its_days_and_steps()
    {
        var time = new SetClock("2026-05-13 03:00:00");
        // The same SetClock goes to Clock and to the session, so that setting time.Time later
        // moves both together.
        Clock.Use(time);
        using var session = new PlayerSession(time: time);
        // The three steps cost 20, 30 and 40 gold, which is just 90; the loop below sees 70, 40
        // and 0 left.
        First(session).Set(new Purse { Gold = 90 });
        Refresh(session);
        Assert.Equal(["daily01", "standard01", "light04", "steps01", "ticket01", "copper01", "box01"],
            SVO.m_GachaList.Select(static group => group.gacha_control_id));
        Draw(session, "daily01", "S", true);
        Draw(session, "daily01", "S", true, error: "errors.gacha.expired");
        Draw(session, "light03", "S", true, error: "errors.gacha.expired");
        // A step can't be taken before the one in front of it, so step 2 is refused while step 1
        // is open.
        Draw(session, "steps01", "G", false, step: "2", error: "errors.gacha.expired");
        foreach (var (step, left) in new[] { ("1", 70), ("2", 40), ("3", 0) })
        {
            Draw(session, "steps01", "G", false, step: step);
            Assert.Equal(left, SVO.user_data.gold_coin);
        }
        Refresh(session);
        // After its third step steps01 is gone from the list, so Find gives null. The daily count
        // is reset sixteen hours after 03:00, at 19:00 of this clock.
        Assert.Equal((null, 1, time.Time.AddHours(16).ToUnixTimeMilliseconds()),
            (Find("steps01"), Find("daily01").term_times, Find("daily01").term_reset_time));

        time.Time = time.Time.AddDays(5);
        // Pushes the account's expiry out of reach, so that the jump of five days doesn't end the
        // session before Refresh.
        session.Server.Store.Run("UPDATE account SET expires = $0", long.MaxValue);
        Refresh(session);
        Assert.Equal((0, true), (Find("daily01").term_times, Find("light05") is not null));
    }

    /// <summary>Two games of one player: what the second still shows is gone, and it isn't charged another price.</summary>
    [Fact]
    public void Nobody_pays_more_than_the_page_told()
    {
        using var session = new PlayerSession();
        First(session).Set(new Purse { Silver = 600 });
        Draw(session, "standard01", "S", true, isDiscount: true);
        Draw(session, "standard01", "S", true, isDiscount: true, error: "errors.gacha.expired");
        // The discount flag on a draw of eleven is let through and changes nothing: 600 - 30 - 500
        // leaves 70, and the refused draw in between cost nothing.
        Draw(session, "standard01", "S", false, isDiscount: true);
        Assert.Equal(70, First(session).Get<Purse>().Silver);
    }

    [Theory]
    [InlineData("standard01", "S", 2u, "errors.parameter.invalid")]
    [InlineData("standard01", "C", 1u, "errors.parameter.invalid")]
    [InlineData("standard01", "G", 1u, "errors.member.shortgoldcoin")]
    [InlineData("copper01", "C", 11u, "errors.parameter.invalid")]
    [InlineData("copper01", "C", 0u, "errors.parameter.invalid")]
    [InlineData("box01", "I", 101u, "errors.parameter.invalid")]
    [InlineData("box01", "I", 9u, "errors.itembox.shortitem")]
    [InlineData("tutorial01", "S", 1u, "errors.gacha.expired")]
    public void A_wrong_claim_is_refused_and_costs_nothing(string gacha, string currency, uint times, string error)
    {
        using var session = new PlayerSession();
        // Read before the claim, so that the test needn't know what a new player starts with.
        var before = First(session).Get<Purse>().Copper;
        Draw(session, gacha, currency, true, times, error: error);
        Assert.Equal((before, 0), (First(session).Get<Purse>().Copper, First(session).Get<GachaBook>().Past.Count));
    }

    [Fact]
    public void A_box_gives_all_it_holds_and_the_next_one_opens_when_the_best_is_out()
    {
        using var session = new PlayerSession();
        // Twice what one box holds. When the draw from the empty box is refused below, a hundred
        // tickets are still there, so the refusal can't come from a lack of them.
        First(session).Set(new ItemBox { Counts = { ["i00103"] = 200 } });
        Draw(session, "box01", "I", true, 100);
        Assert.Equal((2, 1),
            (First(session).Get<ItemBox>().Counts["itm40002"], First(session).Get<GachaBook>().Past[0].Prizes.Count(static prize => prize.Info == "S:300")));
        Assert.Equal(0, Check().remain_cnt);
        Draw(session, "box01", "I", true, error: "errors.parameter.invalid");

        GachaProxy.GachaBoxReset("box01");
        session.Until(GachaProxy.m_GachaBoxReset);
        Assert.Equal((100, 100), (Check().remain_cnt, Check().max_include_cnt));
        // Refused because the fresh box still holds its best prizes; the first reset was allowed
        // with the box drawn empty.
        GachaProxy.GachaBoxReset("box01");
        session.Until(GachaProxy.m_GachaBoxReset, "errors.parameter.invalid");
        Refresh(session);
        Assert.Equal((1, false), (Find("box01").current_reset_box_count, Find("box01").can_reset_box));

        GachaBoxResponseVO Check()
        {
            GachaBoxResponseVO? box = null;
            GachaProxy.GachaBoxCheck("box01", answer => box = answer);
            session.Until(GachaProxy.m_GachaBoxCheck);
            return box!;
        }
    }

    /// <summary>A page ends in the middle of a draw, and the next goes on there.</summary>
    [Fact]
    public void The_past_is_told_thirty_prizes_a_page()
    {
        using var session = new PlayerSession(AccountStart.Advanced);
        for (var i = 0; i < 4; i++)
            Draw(session, "standard01", "S", false);
        var (total, first) = Page(1);
        var (_, second) = Page(2);
        // Four draws of eleven make 44 prizes: 30 on the first page, 14 on the second.
        Assert.Equal((44, 30, 14), (total, first.Sum(static draw => draw.prize_list.Count), second.Sum(static draw => draw.prize_list.Count)));
        // Page one holds two whole draws and eight prizes of the third (11 + 11 + 8). The second
        // page therefore opens with the same draw at prize 9, and still gives the full size of
        // eleven.
        Assert.Equal((first[^1].id, 9L, 11, "S:500", "灯りをふる"),
            (second[0].id, second[0].prize_list[0].seq, second[0].gacha_times, second[0].consume_item_info, second[0].gacha_name));
        Assert.True(second[0].prize_list[^1].is_convert_soul);

        (int, List<GachaHistoryVO>) Page(int page)
        {
            // Stays at zero and an empty list unless the callback replaces it.
            var told = (0, new List<GachaHistoryVO>());
            GachaProxy.GachaHistory(page, (count, draws) => told = (count, draws));
            session.Until(GachaProxy.m_GachaHistory);
            return told;
        }
    }
}
