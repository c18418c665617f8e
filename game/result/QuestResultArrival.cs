using System.Collections;

namespace Tomoshibi;

/// <summary>Leaves behind what a battle does when it ends.</summary>
static class QuestResultArrival
{
    /// <param name="quest">As for a battle, like party, level and dice.</param>
    /// <param name="result">"clear", "failure" or "abort".</param>
    /// <param name="helper">Somebody has come along, whom the player may follow.</param>
    /// <param name="drops">So many chests; without a wish as many as the server deals.</param>
    [Arrival(SQ.QUEST_RESULT)]
    static IEnumerator Arrive(string quest = "a00002-q00001", int difficulty = 1, string party = "c01001,c00570,c01630", int level = 0, int dice = 1, string result = QuestRegisterBattleVO.RESULT_CLEAR, int drops = -1, int rank = EvaluationCtrl.RANK_S, bool helper = false)
    {
        yield return BattleArrival.Arrive(quest, difficulty, party, level, helper: helper, dice: dice, drops: drops);
        var people = new[] { SVO.battle_party!.leader_chara, SVO.battle_party.sub1_chara, SVO.battle_party.sub2_chara }.OfType<CharaVO>().ToList();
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
        };
        SA.m_SQManager.ChangeSQ(SQ.BATTLE, false);
    }
}
