/*
 * Fills the result page from the finished battle and the server's result. Init writes the titles,
 * records, copper and tasks, and then gives each place on the page its party member. The order
 * matters: PrepareRace may exchange the places and effects, so it runs before the party is handed
 * out. GetSortedParty puts the members in the order of the places, and FillRecords writes the row
 * of figures.
 */
using System.Globalization;

namespace Tomoshibi;

public sealed partial class QuestResultScreenCtrl
{
    /// <summary>In a room of many battles these make way. Nothing of them is seen there, so that what is left keeps its place.</summary>
    const float CONTINUAL_CLEAR_REWARD_UI_OFFSETX = 125f, CONTINUAL_REWARD_LIST_UI_OFFSETX = 125f, CONTINUAL_BUTTON_AREA_UI_OFFSETX = -115f;

    [Wired] Node m_RewardWindowRect = null!, m_ClearRewardRect = null!, m_ButtonAreaRect = null!, m_RewardListRect = null!;
    [Wired] Vector2 m_DefaultRewardWindowSize, m_MissionNoneRewardWindowSize;

    /// <param name="isMissionNone">The quest has no further tasks.</param>
    public void Init(bool isNewRecordClearTime, bool isNewRecordMaxCombo, QuestVO questVO, bool isMissionNone)
    {
        if (SVO.IsPlayingContinualBattle)
        {
            // The offsets are added to the present position, so each call of Init moves the three
            // areas again.
            m_ClearRewardRect.LocalPosition += new Vector3(CONTINUAL_CLEAR_REWARD_UI_OFFSETX, 0f, 0f);
            m_RewardListRect.LocalPosition += new Vector3(CONTINUAL_REWARD_LIST_UI_OFFSETX, 0f, 0f);
            m_ButtonAreaRect.LocalPosition += new Vector3(CONTINUAL_BUTTON_AREA_UI_OFFSETX, 0f, 0f);
        }
        m_QuestChapter.Value = battle_chapter_mast_Proxy.Get_battle_chapter_VO_From_id(questVO.chapter_id)?.chapter_no ?? "";
        m_QuestTitle.Value = questVO.m_battle_quest_mast_VO?.quest_name ?? "";
        // Difficulty counts from 1 and the names from 0, so difficulty 1 takes the first name.
        if (OutGameUtility.IsAddDifficultyName(SVO.battle_quest_list_type, questVO))
            m_QuestTitle.Value += SVO.m_DifficultyStrings![questVO.difficulty - 1];
        FillRecords(isNewRecordClearTime, isNewRecordMaxCombo);

        m_RewardWindowRect.SizeDelta = isMissionNone ? m_MissionNoneRewardWindowSize : m_DefaultRewardWindowSize;
        // The count starts without the bonus and ends with it: 1000 and a bonus of 200 show 1000
        // now and finish at 1200.
        m_StartGetCopperCoin = Result.drop_copper_coin;
        m_FinishGetCopperCoin = Result.drop_copper_coin + Result.drop_copper_coin_buff;
        m_AcquisitionCopper.Color = DEFAULT_COPPER_TEXT_COLOR;
        ShowCopper(m_StartGetCopperCoin);
        m_AcquisitionCopperBonus.Node.Active = false;
        m_MissionDetailCtrl.Node.Active = !isMissionNone;
        m_MissionDetailCtrl.Init(questVO, Battle.m_MissionClear, isMissionNone);
        m_Evaluation.Init();

        // Has to come before the loop and the switching off of m_Effects, since after a race both
        // arrays are replaced here.
        PrepareRace();
        m_Party = GetSortedParty(Result.party);
        // The number of places decides, not the size of the party; a place without a member gets
        // null and stays empty. The form is looked up by character alone, but by user in company,
        // where two players may bring the same character.
        for (var i = 0; i < m_Characters.Length; i++)
            if (m_Party.ElementAtOrDefault(i) is { } growth)
                m_Characters[i].Init(growth, questVO,
                    Battle.GetCharaForm(SVO.battle_coop_party is null ? growth.chara_id : growth.user_id.ToString(CultureInfo.InvariantCulture)));
            else
                m_Characters[i].Init(null, null, 0);
        Array.ForEach(m_Effects, static effect => effect.Active = false);
        QuestPageMemory.SaveWayOn();
    }

    /// <summary>The leader, then the other two; null where nobody stands.</summary>
    public static List<CharaGrowthPatternResponseVO?> GetSortedParty(List<CharaGrowthPatternResponseVO>? party)
    {
        if (party is null)
            return [];
        if (SVO.battle_coop_party is { } company)
        {
            // In company only the first entry of the party is used, as the player's own. It is
            // given the player's user id, by which the plates tell people apart.
            var own = party.FirstOrDefault();
            own?.SetParamForCoop(company.player.user_id);
            return [own, Other(company.sub_players.ElementAtOrDefault(0)), Other(company.sub_players.ElementAtOrDefault(1))];
        }
        var places = SVO.battle_party;
        // Yields three entries even without a battle party, as a missing id gives null. Gaps are
        // kept, so nobody moves into another's place.
        return [GetChara(party, places?.leader_chara_id), GetChara(party, places?.sub1_chara_id), GetChara(party, places?.sub2_chara_id)];

        static CharaGrowthPatternResponseVO? Other(CoopPlayerVO? player)
        {
            if (player is null)
                return null;
            // The other players get a growth made here from nothing but their user and character
            // ids.
            var growth = new CharaGrowthPatternResponseVO();
            growth.SetParamForTutorial(player.user_id, player.chara?.chara_id ?? "");
            return growth;
        }
    }

    /// <summary>
    /// Should a character be listed twice, the last entry counts.
    /// </summary>
    public static CharaGrowthPatternResponseVO? GetChara(List<CharaGrowthPatternResponseVO> list, string? iCharaID) =>
        iCharaID.IsNullOrNullStringOrEmpty() ? null : list.FindLast(growth => growth.chara_id == iCharaID);

    void FillRecords(bool isNewRecordClearTime, bool isNewRecordMaxCombo)
    {
        // The fraction of the damage is cut off, so 38.9 counts as 38. The gauge shows what health
        // was left: 38 damage out of 1000 fills it to 0.962.
        var (damage, health) = ((int)Battle.m_ReceiveDamage, Battle.GetTotalMaxHp());
        Fill(RECORD_TYPE.RECEIVE_DAMAGE, "QUEST_RESULT_RECORD_DAMAGE", Plain(damage)).SetGauge(health - damage, health);
        // The time is in milliseconds and parts of a second are dropped: 84,500 reads 00:01:24.
        Fill(RECORD_TYPE.TIME, "QUEST_RESULT_RECORD_CLEAR_TIME",
            TimeSpan.FromMilliseconds((int)Battle.m_ClearTime).ToString(@"hh\:mm\:ss", CultureInfo.InvariantCulture), true)
            .SetNewRecord(isNewRecordClearTime);
        Fill(RECORD_TYPE.COMBO, "QUEST_RESULT_RECORD_COMBO", text_mast_Proxy.Format("QUEST_RESULT_COMBO", Battle.m_MaxCombo)).SetNewRecord(isNewRecordMaxCombo);
        Fill(RECORD_TYPE.TOTAL_SCORE, "QUEST_RESULT_RECORD_TOTAL_SCORE", Plain((uint)Battle.m_Score));
        Fill(RECORD_TYPE.HIGH_SCORE, "QUEST_RESULT_RECORD_HIGH_SCORE", Plain(Result.highest_score_after));

        QuestRecordCtrl Fill(RECORD_TYPE type, [TextKey] string label, string value, bool isTime = false)
        {
            // The enum's value is the index, so the order of m_Records must match RECORD_TYPE.
            var record = m_Records[(int)type];
            record.SetParam(text_mast_Proxy.Get_string(label));
            record.SetValue(value, isTime);
            return record;
        }
    }

    void ShowCopper(long count) => m_AcquisitionCopper.Value = Plain(count);

    static string Plain(long number) => number.ToString(CultureInfo.InvariantCulture);
}
