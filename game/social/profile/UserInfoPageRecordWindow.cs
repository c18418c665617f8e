/*
 * Shows a player's record as captions with a number beside each. Awake fills the titles and
 * captions from the text table, and SetUp fills the numbers from a MemberRecordVO. The two touch
 * different fields and don't rely on each other, so SetUp can run again for another record without
 * renewing the captions. Both go through the Write overloads, where the type of the second
 * argument decides between a lookup and plain digits.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>What a player has done so far, line by line.</summary>
public sealed class UserInfoPageRecordWindow : Component
{
    /// <summary>
    /// Wired fields start as null and nothing in this class assigns them. Awake and SetUp use them
    /// unchecked, so one left unwired throws there.
    /// </summary>
    [Wired] Text m_GeneralTitle = null!, m_CollectionTitle = null!, m_MissionTitle = null!, m_RequestTitle = null!, m_TrainingTitle = null!;
    /// <summary>
    /// Each Label has a Text of the same stem in the list below. A new line of the record needs
    /// both fields, a key in Awake and a value in SetUp; leaving out either write keeps whatever
    /// the Text had before.
    /// </summary>
    [Wired] Text m_Play_daysLabel = null!, m_Max_continuous_login_daysLabel = null!,
        m_Battle_clear_cnt_normalLabel = null!, m_Battle_clear_cnt_eventLabel = null!, m_Coop_owner_cntLabel = null!,
        m_Coop_play_cntLabel = null!, m_Battle_help_cntLabel = null!, m_Request_clear_cntLabel = null!,
        m_Chara_total_levelLabel = null!, m_Chara_total_trust_levelLabel = null!, m_Gift_cntLabel = null!,
        m_Gift_return_cntLabel = null!, m_Burnish_cntLabel = null!, m_Skill_powerup_cntLabel = null!,
        m_Skill_limitover_cntLabel = null!, m_Equip_powerup_cntLabel = null!, m_Equip_limitover_cntLabel = null!,
        m_Chara_cntLabel = null!, m_Skill_total_numLabel = null!, m_Equip_total_numLabel = null!, m_Chara_story_open_cntLabel = null!;
    /// <summary>
    /// These stand in the same order as the captions above and the writes in SetUp, which makes a
    /// missing one easy to spot by comparing the three.
    /// </summary>
    [Wired] Text m_Play_daysText = null!, m_Max_continuous_login_daysText = null!,
        m_Battle_clear_cnt_normalText = null!, m_Battle_clear_cnt_eventText = null!, m_Coop_owner_cntText = null!,
        m_Coop_play_cntText = null!, m_Battle_help_cntText = null!, m_Request_clear_cntText = null!,
        m_Chara_total_levelText = null!, m_Chara_total_trust_levelText = null!, m_Gift_cntText = null!,
        m_Gift_return_cntText = null!, m_Burnish_cntText = null!, m_Skill_powerup_cntText = null!,
        m_Skill_limitover_cntText = null!, m_Equip_powerup_cntText = null!, m_Equip_limitover_cntText = null!,
        m_Chara_cntText = null!, m_Skill_total_numText = null!, m_Equip_total_numText = null!, m_Chara_story_open_cntText = null!;

    /// <summary>
    /// Looks the words up once, when the component wakes. A later change of the text table doesn't
    /// reach captions that are already written.
    /// </summary>
    protected override void Awake()
    {
        Write(m_GeneralTitle, "USER_RECORD_GENERAL_TITLE");
        Write(m_Play_daysLabel, "USER_RECORD_GENERAL_PLAY_DAYS_CNT");
        Write(m_Max_continuous_login_daysLabel, "USER_RECORD_GENERAL_CONTINUOUS_LOGIN_DAYS_CNT");
        // From here the order is by section: a title, then its captions. It differs from the order
        // of the fields and of SetUp, where the collection counts come last.
        Write(m_CollectionTitle, "USER_RECORD_COLLECTION_TITLE");
        Write(m_Chara_cntLabel, "USER_RECORD_COLLECTION_CHARA_CNT");
        Write(m_Skill_total_numLabel, "USER_RECORD_COLLECTION_SKILL_CNT");
        Write(m_Equip_total_numLabel, "USER_RECORD_COLLECTION_EQUIP_CNT");
        Write(m_Chara_story_open_cntLabel, "USER_RECORD_COLLECTION_STORY_CNT");
        Write(m_MissionTitle, "USER_RECORD_MISSION_TITLE");
        Write(m_Battle_clear_cnt_normalLabel, "USER_RECORD_MISSION_NORMAL_CLEAR_CNT");
        Write(m_Battle_clear_cnt_eventLabel, "USER_RECORD_MISSION_EVENT_CLEAR_CNT");
        Write(m_Coop_owner_cntLabel, "USER_RECORD_MISSION_COOP_OWNER_CNT");
        Write(m_Coop_play_cntLabel, "USER_RECORD_MISSION_COOP_PLAY_CNT");
        Write(m_Battle_help_cntLabel, "USER_RECORD_MISSION_HELPER_CNT");
        Write(m_RequestTitle, "USER_RECORD_REQUEST_TITLE");
        Write(m_Request_clear_cntLabel, "USER_RECORD_REQUEST_CLEAR_CNT");
        Write(m_TrainingTitle, "USER_RECORD_TRAINING_TITLE");
        Write(m_Chara_total_levelLabel, "USER_RECORD_TRAINING_TOTAL_LEVEL");
        Write(m_Chara_total_trust_levelLabel, "USER_RECORD_TRAINING_TOTAL_TRUST_LEVEL");
        Write(m_Gift_cntLabel, "USER_RECORD_TRAINING_GIFT_CNT");
        Write(m_Gift_return_cntLabel, "USER_RECORD_TRAINING_GIFT_RETURN_CNT");
        Write(m_Burnish_cntLabel, "USER_RECORD_TRAINING_BURNISH_CNT");
        Write(m_Skill_powerup_cntLabel, "USER_RECORD_TRAINING_SKILL_POWERUP_CNT");
        Write(m_Skill_limitover_cntLabel, "USER_RECORD_TRAINING_SKILL_LIMITOVER_CNT");
        Write(m_Equip_powerup_cntLabel, "USER_RECORD_TRAINING_EQUIP_POWERUP_CNT");
        Write(m_Equip_limitover_cntLabel, "USER_RECORD_TRAINING_EQUIP_LIMITOVER_CNT");
    }

    /// <summary>
    /// Overwrites every number of the window, so nothing of a record shown earlier remains. The
    /// values are copied as text at this moment; a record that changes afterwards needs another
    /// call.
    /// </summary>
    public void SetUp(MemberRecordVO record)
    {
        Write(m_Play_daysText, record.play_days);
        Write(m_Max_continuous_login_daysText, record.max_continuous_login_days);
        Write(m_Battle_clear_cnt_normalText, record.battle_clear_cnt_normal);
        Write(m_Battle_clear_cnt_eventText, record.battle_clear_cnt_event);
        Write(m_Coop_owner_cntText, record.coop_owner_cnt);
        Write(m_Coop_play_cntText, record.coop_play_cnt);
        Write(m_Battle_help_cntText, record.battle_help_cnt);
        Write(m_Request_clear_cntText, record.request_clear_cnt);
        Write(m_Chara_total_levelText, record.chara_total_level);
        Write(m_Chara_total_trust_levelText, record.chara_total_trust_level);
        Write(m_Gift_cntText, record.gift_cnt);
        Write(m_Gift_return_cntText, record.gift_return_cnt);
        Write(m_Burnish_cntText, record.burnish_cnt);
        Write(m_Skill_powerup_cntText, record.skill_powerup_cnt);
        Write(m_Skill_limitover_cntText, record.skill_limitover_cnt);
        Write(m_Equip_powerup_cntText, record.equip_powerup_cnt);
        Write(m_Equip_limitover_cntText, record.equip_limitover_cnt);
        // The collection counts belong to the second section on screen although they are written
        // last; the order of these writes has no effect on the result.
        Write(m_Chara_cntText, record.chara_cnt);
        Write(m_Skill_total_numText, record.skill_total_num);
        Write(m_Equip_total_numText, record.equip_total_num);
        Write(m_Chara_story_open_cntText, record.chara_story_open_cnt);
    }

    /// <summary>
    /// Chosen for string arguments, which are taken as keys and not as finished words. A record
    /// value turned into a string would still compile in SetUp, but would end up here and be looked
    /// up.
    /// </summary>
    static void Write(Text label, [TextKey] string key) => label.Value = text_mast_Proxy.Get_string(key);
    /// <summary>
    /// The invariant culture keeps the digits and the sign the same whatever the device's language,
    /// without grouping: 12345 becomes "12345" and 0 becomes "0".
    /// </summary>
    static void Write(Text number, int count) => number.Value = count.ToString(CultureInfo.InvariantCulture);
}
