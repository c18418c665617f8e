/*
 * Writes the texts, bars and stars of the change dialog. WriteTitles fills the fixed captions once
 * when the dialog wakes, and SetInformation then calls SetAccessoryInfo for the slot's side and
 * for the chosen side. The value arrays are indexed by SlotSide or SelectSide, so each needs an
 * element for both. Skills and equipment use separate groups of fields, and only the group that
 * fits is shown and written.
 */
namespace Tomoshibi;

/// <summary>Each array has the slot's side first, then the chosen one's.</summary>
public sealed partial class CharacterEquipChangeDialogCtrl
{
    /// <summary>
    /// White at 70 percent opacity, for equipment; the name of a skill gets a colour by its attack
    /// element instead.
    /// </summary>
    static readonly Color m_EquipNameBGColor = new(1f, 1f, 1f, 0.7f);

    [Wired] Node[] m_EquipmentStatuses = [], m_SkillStatuses = [];
    [Wired] Text[] m_ItemNames = [], m_LevelNumbers = [], m_ExpNumbers = [], m_Explains = [];
    [Wired] Image[] m_ItemNameBaseImages = [], m_ExpBarMasks = [], m_MaxLevelImages = [];
    /// <summary>One for each limit that can be broken.</summary>
    [Wired] Image[] m_SlotStars = [], m_SelectStars = [];
    [Wired] Text[] m_POWNumbers = [], m_EffectiveTimeNumbers = [], m_StockNumbers = [], m_CoolTimeNumbers = [];
    [Wired] Text[] m_HPNumbers = [], m_OffenceNumbers = [], m_DefenseNumbers = [],
        m_TechNumbers = [], m_LuckNumbers = [], m_SpeedNumbers = [], m_PassivelDescriptions = [];
    [Wired] Text[] m_HP_TitleTexts = [], m_Attack_TitleTexts = [], m_Defense_TitleTexts = [],
        m_Tech_TitleTexts = [], m_Luck_TitleTexts = [], m_Speed_TitleTexts = [];
    [Wired] Text[] m_Power_TitleTexts = [], m_EffectiveTime_TitleTexts = [], m_Stock_TitleTexts = [], m_Cooltime_TitleTexts = [], m_Kago_TitleTexts = [];

    /// <summary>
    /// Pairs each caption array with one text key and writes it to all its elements, so both sides
    /// read the same. The list also covers two arrays declared with the dialog's other fields,
    /// m_NoEquipTexts and m_Resonance_TitleTexts.
    /// </summary>
    void WriteTitles()
    {
        foreach (var (texts, key) in (ReadOnlySpan<(Text[], string)>)
        [
            (m_HP_TitleTexts, "ACCESSORY_PARAM_HP"), (m_Attack_TitleTexts, "ACCESSORY_PARAM_ATTACK"), (m_Defense_TitleTexts, "ACCESSORY_PARAM_DEFENSE"),
            (m_Tech_TitleTexts, "ACCESSORY_PARAM_TECH"), (m_Luck_TitleTexts, "ACCESSORY_PARAM_LUCK"), (m_Speed_TitleTexts, "ACCESSORY_PARAM_SPEED"),
            (m_Power_TitleTexts, "ACCESSORY_PARAM_POWER"), (m_EffectiveTime_TitleTexts, "ACCESSORY_PARAM_EFFECTIVE_TIME"),
            (m_Stock_TitleTexts, "ACCESSORY_PARAM_SKILL_COUNT"),
            (m_Cooltime_TitleTexts, "ACCESSORY_PARAM_COOLTIME"), (m_Kago_TitleTexts, "PROTECTION_CAPTION"),
            (m_NoEquipTexts, "CHARACTER_EQUIP_NO_EQUIP_MESSAGE"),
            (m_Resonance_TitleTexts, "RESONANCE_BUFF_DIALOG_TITLE"),
        ])
            foreach (var text in texts)
                text.Value = text_mast_Proxy.Get_string(key);
    }

    /// <summary>
    /// The caller decides isSkill for both sides together, so an empty side still shows the same
    /// kind of panel as the filled one.
    /// </summary>
    void SetAccessoryInfo(AccessoryVO? accessory, bool isSkill, int side)
    {
        (m_SkillStatuses[side].Active, m_EquipmentStatuses[side].Active) = (isSkill, !isSkill);
        // Runs before the early return so that an empty side loses its stars: comparing with a
        // missing limit_over gives false. With limit_over 2, stars 0 and 1 light up and the rest
        // go dark.
        foreach (var (i, star) in (side == SlotSide ? m_SlotStars : m_SelectStars).Index())
            star.Enabled = i < accessory?.limit_over;
        // Without an accessory or its master row the texts keep their former values. For an empty
        // side SetInformation hides the filled face, so they are not seen.
        if (accessory?.m_accessory_mast_VO is not { } row)
            return;
        m_ItemNames[side].Value = accessory.accessory_name;
        // The skill's colour comes from the master row, which is why the row has to be present by
        // now.
        m_ItemNameBaseImages[side].Color = isSkill
            ? OutGameUtility.GetTextBaseColorByAttackElement(CharaSkillAttackElementIconViewCtrl.ElementOf(row))
            : m_EquipNameBGColor;
        m_Explains[side].Value = accessory.accessory_desc.IsNullOrNullStringOrEmpty() ? "" : accessory.accessory_desc;
        ShowLevel(accessory, side);
        if (isSkill)
        {
            // Some skills have no power worth showing and get a fixed text in place of the number.
            m_POWNumbers[side].Value = accessory.is_no_display_effect_value
                ? text_mast_Proxy.Get_string("PARAM_NOTHING") : accessory.current_power.ToStringParam(true, true);
            m_EffectiveTimeNumbers[side].Value = accessory.current_buff_time.ToStringSecondParam(true);
            m_CoolTimeNumbers[side].Value = accessory.current_cooltime.ToStringSecondParam(true);
            m_StockNumbers[side].Value = accessory.current_count.ToStringParam(true, true);
            // The fields below belong to equipment, whose panel is hidden for a skill.
            return;
        }
        m_HPNumbers[side].Value = accessory.current_hp.ToStringParam(true, true);
        m_OffenceNumbers[side].Value = accessory.current_attack.ToStringParam(true, true);
        m_DefenseNumbers[side].Value = accessory.current_defense.ToStringParam(true, true);
        m_SpeedNumbers[side].Value = accessory.current_speed.ToStringParam(true, true);
        // Tech and luck have formatters of their own; the other four values share ToStringParam.
        m_TechNumbers[side].Value = accessory.current_tech.ToStringAcceTech(true, true);
        m_LuckNumbers[side].Value = accessory.current_luck.ToStringLuck(true, true);
        m_PassivelDescriptions[side].Value = accessory.protection_desc.IsNullOrNullStringOrEmpty()
            ? text_mast_Proxy.Get_string("PROTECTION_NOTHING") : accessory.protection_desc;
    }

    /// <summary>
    /// Shows the level, and either the experience still missing or the mark for the highest level.
    /// </summary>
    void ShowLevel(AccessoryVO accessory, int side)
    {
        var isMax = accessory.level == accessory.max_level;
        AccessoryUtil.GetExpBarParam(accessory, out var rate, out var expNow, out var expNext);
        m_LevelNumbers[side].Value = text_mast_Proxy.Format("ACCESSORY_LEVEL_DISPLAY", accessory.level, accessory.max_level);
        // At the highest level the bar is full whatever rate was worked out.
        m_ExpBarMasks[side].FillAmount = isMax ? 1f : rate;
        // The text shows what is missing: with expNow 30 and expNext 100 it says 70. It is written
        // at the highest level as well, but its node is then hidden.
        m_ExpNumbers[side].Value = text_mast_Proxy.Format("CHARACTER_INFO_BOARD_NEXT_LEVEL_LABEL", expNext - expNow);
        (m_ExpNumbers[side].Node.Active, m_MaxLevelImages[side].Node.Active) = (!isMax, isMax);
    }
}
