/*
 * Checks what is worked out from the records of a finished race: each one's share in a race run
 * together, the places under both kinds of rules, and the parameters for the server. The
 * calculator and PvpQuestProxy take no arguments but read SVO, so Run fills it with racers and a
 * matching party first. The constructor loads the two tables the shares depend on.
 */
using Racer = Tomoshibi.PvpQuestRegisterBattleVO.PvpCategoryRankingData;

namespace Tomoshibi.Tests;

/// <summary>Who was how good in a race, and what the server hears of it.</summary>
[Collection("stage")]
public sealed class RaceRecordTests : IDisposable
{
    readonly MasterTables m_Tables = new();

    public RaceRecordTests()
    {
        m_Tables.Set("game_const_mast", "id,param\nPVP2_CONTRIBUTION_RATE,50");
        m_Tables.Set("osd_coop_coin_mast", "chara_type_group,chara_id,chapter_id,limit_coin,lost_rate\n0,c1,,250,1");
        // The proxies read the tables as they load, so both have to be set before.
        game_const_mast_Proxy.mfLoadAsync();
        osd_coop_coin_mast_Proxy.mfLoadAsync();
    }

    /// <summary>
    /// SVO outlives the test, so the party, the records and the user go back to empty.
    /// </summary>
    public void Dispose()
    {
        (SVO.battle_coop_party, SVO.m_QuestRegisterBattleVO, SVO.m_Pvp2QuestRegisterResponseVO) = (null, new(), new());
        SVO.user_id = 0;
        m_Tables.Dispose();
    }

    /// <summary>
    /// Racers are numbered from 1 in the order given, and the party gets the same numbers, so
    /// records and members belong together by user_id. At least one racer is needed: with none, the
    /// count for Enumerable.Range would be -1, and it throws.
    /// </summary>
    static void Run(params (int Coins, int Damage)[] racers)
    {
        SVO.m_QuestRegisterBattleVO = new()
        {
            m_PvpVo = new()
            {
                m_Pvp = [.. racers.Select(static (racer, index) =>
                    new Racer { user_id = index + 1, chara_id = "c1", coin = racer.Coins, damage = racer.Damage })]
            }
        };
        SVO.battle_coop_party = new() { player = Member(1), sub_players = [.. Enumerable.Range(2, racers.Length - 1).Select(Member)] };

        static CoopPlayerVO Member(int number) => new() { user_id = number, chara = new() { chara_id = "c1", chara_group_id = "c1" } };
    }

    /// <summary>Twenty marks, whole ones; what is left goes to the largest fractions.</summary>
    [Fact]
    public void Marks_are_shared_by_coins_and_damage()
    {
        Run((100, 50), (40, 30), (0, 10));
        SVO.m_Pvp2QuestRegisterResponseVO = new("A", 0, [], 2, [100, 40], []);
        // The totals 13, 6 and 1 make twenty, and each is its coin part and its damage part
        // together, as in 6 + 7. The response holds two bonuses for three racers, and the third
        // gets 0.
        Assert.Equal([(13, 6, 7, 100), (6, 2, 4, 40), (1, 0, 1, 0)], Pvp2ContributionCalculator.CalculateContributions()
            .Select(static share => (share.ContributionCount, share.CoinContributionCount, share.DamageContributionCount, share.ClearTimeBonus)));
        // Without any coins all twenty marks are still shared out: 20 / 3 gives 6 each, and the
        // two left over go to the first of the equals.
        Run((0, 10), (0, 10), (0, 10));
        Assert.Equal([7, 7, 6], Pvp2ContributionCalculator.CalculateContributions().Select(static share => share.ContributionCount));
        // Where nobody did anything there is nothing to divide by, and each gets 1. The 250 is the
        // limit_coin of the table.
        Run((0, 0), (0, 0), (0, 0));
        Assert.Equal([(1, 250), (1, 250), (1, 250)],
            Pvp2ContributionCalculator.CalculateContributions().Select(static share => (share.ContributionCount, share.MaxCoin)));
    }

    [Fact]
    public void Against_each_other_coins_decide_and_together_what_was_done()
    {
        var race = new PvpQuestRegisterBattleVO
        {
            m_Pvp =
            [
                new() { user_id = 3, final_score = 90, coin = 90, damage = 10 },
                new() { user_id = 1, final_score = 90, coin = 90, get_coin = 5, damage = 10 },
                new() { user_id = 2, final_score = 20, coin = 20, damage = 500 },
            ],
        };
        // Places count from 0, and an unknown user gets -1. Users 1 and 3 have the same score, and
        // 1 is ahead although he stands later in the list.
        Assert.Equal([0, 2, 1, -1], new long[] { 1, 2, 3, 9 }.Select(race.GetOrderFromUserID));
        // Here the 500 damage of user 2 outweigh his 20 coins and bring him from the last place to
        // the first.
        Assert.Equal([1, 0, 2, -1], new long[] { 1, 2, 3, 9 }.Select(race.GetPvp2OrderFromUserID));
    }

    [Fact]
    public void The_server_hears_of_the_player_and_of_all_who_ran_with_him()
    {
        Run((20, 0), (80, 0));
        SVO.user_id = 1;
        (SVO.m_QuestRegisterBattleVO.m_GaveDamage, SVO.m_QuestRegisterBattleVO.m_ReceiveDamage) = (1234.9f, -0.5f);
        var (alone, together) = (PvpQuestProxy.GetPvpQuestRegisterParam()!, PvpQuestProxy.GetPvp2QuestRegisterParam()!);
        // Fractions are cut off, and -0.5 has to become 0, not -1.
        Assert.Equal((1234, 0, 0), ((int)alone["ttl_damage"]!, (int)alone["ttl_damage_get"]!, (int)alone["distance"]!));
        Assert.Equal(["chara_id", "coin", "rank", "item_use"], ((Dictionary<string, object?>)alone["pvp_party"]!).Keys);
        var party = (Dictionary<string, object?>)together["pvp_party"]!;
        // The player has 20 coins against 80, so he is second: the rank that is sent counts from
        // 1, unlike the places above. coin_each has an entry for each racer.
        Assert.Equal((20, 2, 2), ((int)party["coin_self"]!, (int)party["rank"]!, ((List<Dictionary<string, object?>>)party["coin_each"]!).Count));
        // User 7 didn't run, so there is no record to send and the answer is null.
        SVO.user_id = 7;
        Assert.Null(PvpQuestProxy.GetPvpQuestRegisterParam());
    }
}
