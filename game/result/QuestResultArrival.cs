using System.Collections;

namespace Tomoshibi;

/// <summary>Leaves behind what a battle does when it ends.</summary>
static class QuestResultArrival
{
    /// <param name="quest">As for a battle, like party, level and dice.</param>
    /// <param name="result">"clear", "failure" or "abort".</param>
    /// <param name="helper">Somebody has come along, whom the player may follow.</param>
    /// <param name="place">After a race, the player's; the others follow, or go before. 0 leaves him out of its record.</param>
    /// <param name="coins">After a race, the winner's.</param>
    /// <param name="drops">So many chests; without a wish as many as the server deals.</param>
    /// <param name="broken">Whose armour broke, by name and as often as it did.</param>
    [Arrival(SQ.QUEST_RESULT)]
    static IEnumerator Arrive(string quest = "a00002-q00001", int difficulty = 1, string party = "c01001,c00570,c01630", int level = 0, int dice = 1,
        string result = QuestRegisterBattleVO.RESULT_CLEAR, int drops = -1, int rank = EvaluationCtrl.RANK_S,
        bool helper = false, int place = 1, int coins = 270, string broken = "")
    {
        yield return BattleArrival.Arrive(quest, difficulty, party, level, helper: helper, dice: dice, drops: drops);
        var people = new[] { SVO.battle_party?.leader_chara, SVO.battle_party?.sub1_chara, SVO.battle_party?.sub2_chara }.OfType<CharaVO>().ToList();
        SVO.m_QuestRegisterBattleVO = new()
        {
            m_QuestResult = result,
            m_MissionClear = [true, true, false],
            m_ClearRank = rank,
            m_ClearTime = 84_500,
            m_MaxCombo = 37,
            m_Score = 18_420,
            m_ReceiveDamage = 38f,
            m_PartyMaxHP = people.ToDictionary(static chara => chara.chara_id, static chara => chara.current_hp),
            m_Party = [.. people.Select(static chara => new Dictionary<string, object?> { ["chara_id"] = chara.chara_id, ["special_attack_cnt"] = 1 })],
            m_PvpVo = CoopPartyVO.IsOsd(SVO.battle_quest_list_type) ? Race(SVO.battle_coop_party!.PvpPlayerList, place, coins) : null,
        };
        foreach (var shade in broken.Split(',', StringSplitOptions.RemoveEmptyEntries))
            SVO.m_QuestRegisterBattleVO.AddBreak(shade);
        SA.m_SQManager.ChangeSQ(SQ.BATTLE, false);
    }

    /// <summary>Everybody has been best at something.</summary>
    static PvpQuestRegisterBattleVO Race(List<CoopPlayerVO> racers, int place, int coins)
    {
        var prizes = game_const_mast_Proxy.Get_IntArray("PVP_RESULT_COIN_BY_ORDER", ',');
        return new()
        {
            m_Pvp = [.. racers.Skip(place == 0 ? 1 : 0).Select((racer, i) =>
            {
                var order = (i + Math.Max(place, 1) - 1) % racers.Count;
                var (coin, bonus) = (coins * (racers.Count - order) / racers.Count, prizes.ElementAtOrDefault(order));
                return new PvpQuestRegisterBattleVO.PvpCategoryRankingData
                {
                    user_id = racer.user_id,
                    chara_id = racer.chara?.chara_id ?? "",
                    get_coin = coin + 120,
                    damage = 190 - 60 * order,
                    attack_count = order == 1 ? 96 : 60,
                    kill = order == 0 ? 31 : 22,
                    lost_coin = -120 - 10 * order,
                    damage_lost_coin = order == 2 ? -5 : -40,
                    move = order == 1 ? 351f : 340f,
                    warp = order,
                    distance = 330,
                    item_use = order == 2 ? 3 : 1,
                    goal_order = order,
                    bonus = bonus,
                    coin = coin,
                    final_score = coin + bonus,
                };
            })],
        };
    }
}
