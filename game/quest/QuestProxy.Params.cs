/*
 * Builds the parameters that tell the server of a battle's start and end. GetQuestStartParam
 * describes the chosen quest, party and helper from SVO, with SetQuestStartLogs adding the
 * strength of the members. GetQuestRegisterParam extends the common report of OutcomeOf, while
 * GetTrialQuestRegisterParam sends a shorter one. Both reports need the start answer to be in SVO,
 * because quest_no comes from there, and the finished battle in SVO.m_QuestRegisterBattleVO.
 */
using System.Globalization;

namespace Tomoshibi;

public static partial class QuestProxy
{
    public static Dictionary<string, object?> GetQuestStartParam(bool useExpBoost, string event_id, bool isPlayAgain)
    {
        // Quest and party must have been chosen before this call; the helper may be null.
        var (quest, party, helper) = (SVO.battle_quest!, SVO.battle_party!, SVO.battle_helper);
        var param = new Dictionary<string, object?> { ["quest_id"] = quest.chapter_id + "-" + quest.quest_id };
        // Optional keys are left out rather than sent empty: no bonus, no helper, no replay or no
        // event means no key.
        if (quest.bonus.bonus_id != 0)
            param["bonus_id"] = quest.bonus.bonus_id;
        if (helper is not null)
        {
            param["helper_token"] = helper.helper_token;
            // The id is that of the character picked by the helper's index, or empty when there is
            // none.
            param["helper_chara_id"] = helper.m_HelperChara?.chara_id ?? "";
        }
        if (isPlayAgain)
            param["is_restart"] = true;
        param["party_no"] = party.party_no;
        param["use_exp_boost"] = useExpBoost;
        param["dificality"] = quest.difficulty;
        if (event_id.Length > 0)
            param["event_id"] = event_id;
        SetQuestStartLogs(param, party, helper?.m_HelperChara);
        param["unit_power"] = party.TotalStrength;
        return param;
    }

    /// <summary>How strong everybody went in.</summary>
    static void SetQuestStartLogs(Dictionary<string, object?> param, PartyVO party, CharaVO? helper)
    {
        // Two views of the same members: inBattle holds the values BattleStatus computes with
        // leader and helper, own holds the character's current values. Luck is only in the second.
        var (inBattle, own) = (new Dictionary<string, object?>(), new Dictionary<string, object?>());
        for (var place = 0; place < PartyVO.MAX_CHARA_NUM; place++)
        {
            // Empty places are skipped but still counted, so members at places 0 and 2 are sent
            // under "1" and "3".
            if (party.GetByInex(place) is not { } chara)
                continue;
            var status = new BattleStatus();
            // A new status is made for each member, so that no values carry over from the one
            // before.
            status.Create(chara, party.leader_chara, helper, null, null, false);
            var name = (place + 1).ToString(CultureInfo.InvariantCulture);
            inBattle[name] = new Dictionary<string, object?>
            {
                ["hp"] = status.MaxHp, ["atk"] = status.Atk, ["def"] = status.Def, ["tech"] = status.Critical, ["speed"] = status.Spd,
            };
            own[name] = new Dictionary<string, object?>
            {
                ["hp"] = chara.current_hp, ["atk"] = chara.current_attack, ["def"] = chara.current_defense,
                ["tech"] = chara.current_tech, ["luck"] = chara.current_luck, ["speed"] = chara.current_speed,
            };
        }
        param["party_parameter"] = inBattle;
        param["party_parameter2"] = own;
    }

    /// <summary>
    /// Reports the end of a normal battle: the common outcome, plus the start answer's quest_no and
    /// what concerns the party.
    /// </summary>
    public static Dictionary<string, object?> GetQuestRegisterParam()
    {
        var battle = SVO.m_QuestRegisterBattleVO;
        // OutcomeOf returns a new dictionary, so the keys added here do not reach its other
        // callers.
        var param = OutcomeOf(battle);
        param["quest_no"] = SVO.m_QuestStartResponseVO.quest_no;
        param["party"] = battle.m_Party;
        param["mvp_chara_id"] = battle.m_MvpCharaId;
        // Rest HP and use counts are sent as text in the form that Pairs gives them, not as nested
        // objects.
        param["party_hp_af"] = Pairs(battle.m_PartyRestHP);
        param["chara_num"] = Pairs(battle.m_PartyUseCount);
        return param;
    }

    /// <summary>What the server hears of every fight, alone or in company.</summary>
    internal static Dictionary<string, object?> OutcomeOf(QuestRegisterBattleVO battle)
    {
        // The drop tokens come from the start answer, not from the battle, and a missing drop list
        // is sent as an empty one. Damage is cast to int, and use_auto goes out as 1 or 0.
        var param = new Dictionary<string, object?>
        {
            ["result"] = battle.m_QuestResult,
            ["mission_clear"] = MissionsOf(battle),
            ["continue"] = battle.m_QuestContinue,
            ["drop_token"] = (SVO.m_QuestStartResponseVO.drop ?? []).ConvertAll(static box => box.drop_token),
            ["enemy"] = battle.m_Enemy,
            ["clear_time"] = battle.m_ClearTime,
            ["clear_rank"] = battle.m_ClearRank,
            ["max_combo"] = battle.m_MaxCombo,
            ["ttl_damage"] = (int)battle.m_GaveDamage,
            ["ttl_damge_get"] = (int)battle.m_ReceiveDamage,
            ["use_auto"] = battle.m_IsUseAutoMode ? 1 : 0,
            ["current_auto"] = battle.m_CurrentAutoMode,
        };
        // A score is sent only for a victory and the wave reached only for a retreat, so a defeat
        // carries neither key.
        if (battle.m_QuestResult == QuestRegisterBattleVO.RESULT_CLEAR)
            param["score"] = battle.m_Score;
        if (battle.m_QuestResult == QuestRegisterBattleVO.RESULT_ABORT)
            param["retire_wave"] = battle.m_ReachWaveNum;
        return param;
    }

    public static Dictionary<string, object?> GetTrialQuestRegisterParam()
    {
        // A trial reports no drops, enemies, damage or party, so it builds its own dictionary
        // instead of calling OutcomeOf.
        var battle = SVO.m_QuestRegisterBattleVO;
        var param = new Dictionary<string, object?>
        {
            ["quest_no"] = SVO.m_QuestStartResponseVO.quest_no,
            ["result"] = battle.m_QuestResult,
            ["mission_clear"] = MissionsOf(battle),
            ["clear_time"] = battle.m_ClearTime,
            ["max_combo"] = battle.m_MaxCombo,
        };
        // As in OutcomeOf, the score key is absent unless the battle was won.
        if (battle.m_QuestResult == QuestRegisterBattleVO.RESULT_CLEAR)
            param["score"] = battle.m_Score;
        return param;
    }

    /// <summary>Only a victory achieves missions.</summary>
    internal static List<bool> MissionsOf(QuestRegisterBattleVO battle) =>
        battle.m_QuestResult == QuestRegisterBattleVO.RESULT_CLEAR ? battle.m_MissionClear : [false, false, false];

    /// <summary>
    /// Writes key:value pairs parted by spaces, so "a" with 10 and "b" with 0 give "a:10 b:0". Null
    /// and an empty dictionary both give an empty string. The invariant culture keeps the numbers
    /// independent of the device's language.
    /// </summary>
    static string Pairs(Dictionary<string, int>? values) =>
        string.Join(' ', (values ?? []).Select(static pair => string.Create(CultureInfo.InvariantCulture, $"{pair.Key}:{pair.Value}")));
}
