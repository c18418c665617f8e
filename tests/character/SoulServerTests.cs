/*
 * Plays the calls for souls and ranks against a server with its own store and checks both the
 * answers and what the client holds afterwards. Prepare writes the wanted state into the store and
 * fetches it again through the game's calls; a test then sends Revise or RankUp and waits with
 * session.Until, which also takes the error that is expected. Sheets asks the server afresh each
 * time, so it shows the server's view and not a remembered one.
 */
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>Souls and ranks, by the game's own calls.</summary>
public sealed class SoulServerTests : Stage
{
    const string Person = "c02350", First = "s11_attack_1", Yarn = "itm10001", Wick = "itm40001";

    /// <summary>
    /// The item box is replaced as a whole: whatever isn't listed in items is gone, which lets a
    /// test rely on exact counts.
    /// </summary>
    static void Prepare(PlayerSession session, Action<Person> change, params (string Id, int Count)[] items)
    {
        session.Server.Exclusively(() =>
        {
            var account = new Player(session.Server.Store, 1);
            var roster = account.Get<Roster>();
            change(roster.People.Find(static person => person.Id == Person)!);
            account.Set(roster);
            account.Set(new ItemBox { Counts = items.ToDictionary(static item => item.Id, static item => item.Count) });
            return true;
        });
        // The store was changed behind the client's back, so both lists are fetched again. The
        // person on view is taken from the new list and must come last.
        CharaProxy.List();
        session.Until(CharaProxy.m_List);
        ItemBoxProxy.List();
        session.Until(ItemBoxProxy.m_List);
        SVO.on_view_chara = new(CharaVO.SerchFrom_chara_id(Person)!);
    }

    /// <summary>
    /// Sheets count from 1, as their names do, while the list counts from 0.
    /// </summary>
    static string[] SoulsOf(PlayerSession session, int sheet) => [.. Sheets(session)[sheet - 1].soul_release.Select(static soul => soul.soul_id!)];

    static List<SoulSheetVO> Sheets(PlayerSession session)
    {
        var sheets = new List<SoulSheetVO>();
        // The callback swaps in the answer's list, so the wait has to come before the return;
        // otherwise the empty list would be handed out.
        CharaProxy.ReviseCheck(Person, answer => sheets = answer, null);
        session.Until(CharaProxy.m_ReviseCheck);
        return sheets;
    }

    [Fact]
    public void A_soul_takes_what_it_asks_and_gives_its_strength_at_once()
    {
        using var session = new PlayerSession();
        Prepare(session, static _ => { }, (Yarn, 4));
        // The object is fetched once and read again after the call, so the test also shows that
        // the client's own person is brought up to date in place.
        var person = CharaVO.SerchFrom_chara_id(Person)!;
        var attack = person.current_attack;
        var heard = "";

        CharaProxy.Revise(Person, First, (chara, soul) => heard = chara + soul, null);
        session.Until(CharaProxy.m_Revise);

        // The soul costs 3 of the 4 yarns and brings 40 attack. The one left over is too little
        // for the next soul, which gives the shortage error further down.
        Assert.Equal((Person + First, 1, attack + 40), (heard, ItemBoxProxy.GetItemVoInfo(Yarn)!.cnt, person.current_attack));
        // Asking for a soul the person already has is an invalid parameter, not a second purchase.
        CharaProxy.Revise(Person, First, null, null);
        session.Until(CharaProxy.m_Revise, "errors.parameter.invalid");
        CharaProxy.Revise(Person, "s12_hp_1", null, null);
        session.Until(CharaProxy.m_Revise, "errors.itembox.shortitem");
        Assert.Equal([true, false], Sheets(session)[0].soul_release.Take(2).Select(static soul => soul.release));
    }

    /// <summary>Level, sheet and order are the server's to say.</summary>
    [Theory]
    [InlineData(1, 1, "s12_hp_1")]
    [InlineData(40, 1, "s21_attack_1")]
    [InlineData(40, 3, "s41_attack_2")]
    [InlineData(40, 3, "nothing")]
    public void What_is_not_open_is_refused(int level, int rank, string soul)
    {
        using var session = new PlayerSession();
        // With 99 of each material a shortage can't be the reason. The cases are a level too low,
        // a soul of the second sheet at rank 1, one of the special sheet while the others are
        // incomplete, and a name that doesn't exist.
        Prepare(session, person => (person.Exp, person.Rank) = (Characters.Levels.StartOf(level), rank), (Yarn, 99), ("itm10002", 99), ("itm10003", 99));
        CharaProxy.Revise(Person, soul, null, null);
        session.Until(CharaProxy.m_Revise, "errors.parameter.invalid");
    }

    [Fact]
    public void A_rank_opens_the_next_sheet_and_higher_levels()
    {
        using var session = new PlayerSession();
        Prepare(session, static person => person.Exp = Characters.Levels.StartOf(50), (Wick, 7));
        Assert.Equal([true, false, false, false], Sheets(session).Select(static sheet => sheet.open));
        for (var rank = 2; rank <= Characters.HighestRank; rank++)
        {
            CharaProxy.RankUp(Person, Wick, null, null);
            session.Until(CharaProxy.m_RankUp);
            // The highest level grows by ten with each rank, 60 at rank 2, while the level reached
            // stays at 50.
            Assert.Equal((rank, 50, 40 + 10 * rank, 2),
                (SVO.on_view_chara.chara_rank, SVO.on_view_chara.level, SVO.on_view_chara.max_level, SVO.on_view_chara.exp_table.Count));
        }
        // In the list of people each rank has a place for its star.
        Assert.Equal(SVO.on_view_chara.limit_over_count, game_const_mast_Proxy.Get_int("CHARA_LIMIT_OVER_MAX_COUNT"));
        Assert.Equal([true, true, true, false], Sheets(session).Select(static sheet => sheet.open));
        CharaProxy.RankUp(Person, Wick, null, null);
        session.Until(CharaProxy.m_RankUp, "errors.parameter.invalid");
        // The seven wicks pay for all rank-ups and leave one. It must still be there after the
        // refused call.
        Assert.Equal(1, ItemBoxProxy.GetItemVoInfo(Wick)!.cnt);
    }

    /// <summary>The last sheet opens when the others are complete; its souls follow one another, and each complete sheet sends its present.</summary>
    [Fact]
    public void Complete_sheets_open_the_special_one()
    {
        using var session = new PlayerSession();
        Prepare(session, static person => (person.Exp, person.Rank) = (Characters.Levels.StartOf(50), Characters.HighestRank),
            (Yarn, 99), ("itm10002", 99), ("itm10003", 99));
        // ToList gathers the names from all three sheets before the first purchase. Without it the
        // sheets would be asked for in between, while souls are being bought.
        foreach (var soul in Enumerable.Range(1, 3).SelectMany(sheet => SoulsOf(session, sheet)).ToList())
        {
            CharaProxy.Revise(Person, soul, null, null);
            session.Until(CharaProxy.m_Revise);
        }

        var special = Sheets(session)[3];
        Assert.Equal((true, true, 1), (special.IsSpecialSheet(), special.open, special.GetSoulGroupIDs().Count));
        Assert.Equal([1, 2, 3, 4, 5, 6], special.soul_release.Select(static soul => soul.release_order));
        // The second soul is refused as long as the first is missing, although the sheet is open
        // and there is material enough.
        CharaProxy.Revise(Person, special.soul_release[1].soul_id!, null, null);
        session.Until(CharaProxy.m_Revise, "errors.parameter.invalid");
        CharaProxy.Revise(Person, special.soul_release[0].soul_id!, null, null);
        session.Until(CharaProxy.m_Revise);
        // One present for each of the three ordinary sheets; the special one has just its first
        // soul and adds none.
        Assert.Equal(3, new Player(session.Server.Store, 1)
            .Get<PresentBox>().Waiting.Count(static present => present.Message.Contains("灯編み", StringComparison.Ordinal)));
    }
}
