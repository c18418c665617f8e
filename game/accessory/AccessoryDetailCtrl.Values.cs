/*
 * Fills the texts, bar, stars and layout of the detail dialog from m_AccessoryVO. WriteCaptions
 * runs from Awake and writes the labels that are the same for every accessory. ShowGrowth and
 * ShowValues run from Make, which must have set m_AccessoryVO first, since neither takes an
 * argument. Both write over what the last accessory left, so one dialog can show several in turn.
 */
namespace Tomoshibi;

public sealed partial class AccessoryDetailCtrl
{
    [Wired] Node m_LvGroup = null!, m_LvGroupSkillTrans = null!, m_LvGroupEquipTrans = null!;
    [Wired] Text m_LevelNumber = null!, m_ExpNumber = null!;
    [Wired(Optional = true)] Text? m_LevelMaxNumber;
    [Wired] Image m_ExpBarMask = null!, m_LvMaxText = null!;
    [Wired] Node m_StarBack1 = null!, m_StarBack2 = null!, m_StarBack3 = null!;
    [Wired] Node m_Star1 = null!, m_Star2 = null!, m_Star3 = null!;
    [Wired] Node m_SkillStatus = null!;
    [Wired] Text m_POWNumber = null!, m_EffectiveTimeNumber = null!, m_StockNumber = null!, m_CoolTimeNumber = null!;
    [Wired] Node m_EquipmentStatus = null!;
    [Wired] Text m_HPNumber = null!, m_OffenceNumber = null!, m_DefenseNumber = null!,
        m_TechNumber = null!, m_LuckNumber = null!, m_SpeedNumber = null!, m_PassivelDescription = null!;
    [Wired(Optional = true)] Text? m_HP_TitleText, m_Attack_TitleText, m_Defense_TitleText, m_Tech_TitleText, m_Luck_TitleText, m_Speed_TitleText;
    [Wired(Optional = true)] Text? m_Power_TitleText, m_EffectiveTime_TitleText, m_Count_TitleText, m_Cooltime_TitleText, m_Kago_TitleText;

    /// <summary>
    /// Without the text table the captions keep what the prefab holds, and nothing here tries again
    /// later. Captions that the prefab leaves out are null and are skipped.
    /// </summary>
    void WriteCaptions()
    {
        if (!text_mast_Proxy.isExist())
            return;
        foreach (var (text, key) in ((Text?, string)[])
            [
                (m_HP_TitleText, "ACCESSORY_PARAM_HP"),
                (m_Attack_TitleText, "ACCESSORY_PARAM_ATTACK"),
                (m_Defense_TitleText, "ACCESSORY_PARAM_DEFENSE"),
                (m_Tech_TitleText, "ACCESSORY_PARAM_TECH"),
                (m_Luck_TitleText, "ACCESSORY_PARAM_LUCK"),
                (m_Speed_TitleText, "ACCESSORY_PARAM_SPEED"),
                (m_Power_TitleText, "ACCESSORY_PARAM_POWER"),
                (m_EffectiveTime_TitleText, "ACCESSORY_PARAM_EFFECTIVE_TIME"),
                (m_Count_TitleText, "ACCESSORY_PARAM_SKILL_COUNT"),
                (m_Cooltime_TitleText, "ACCESSORY_PARAM_COOLTIME"),
                (m_Kago_TitleText, "PROTECTION_CAPTION"),
                (m_ResonanceBuff.m_TitleLabel, "RESONANCE_BUFF_DIALOG_TITLE"),
                (m_ResonanceBuff.m_EquipSysText, "ACCESSORY_RESONANCE_COMMON_EQUIP"),
            ])
            if (text != null)
                text.Value = text_mast_Proxy.Get_string(key);
    }

    void ShowGrowth()
    {
        m_LevelNumber.Value = text_mast_Proxy.Format("ACCESSORY_LEVEL_DISPLAY", m_AccessoryVO.level, m_AccessoryVO.max_level);
        // The level text above already holds the maximum, so a prefab that still has the separate
        // text gets it blanked.
        if (m_LevelMaxNumber != null)
            m_LevelMaxNumber.Value = "";
        UpdateExpBar();
        // The two arrays run in parallel. With max_limit_over 3 and limit_over 1, all three blanks
        // are on and only the first star is lit over them; with max_limit_over 0 nothing shows.
        Node[] blanks = [m_StarBack1, m_StarBack2, m_StarBack3], stars = [m_Star1, m_Star2, m_Star3];
        for (var i = 0; i < stars.Length; i++)
            (blanks[i].Active, stars[i].Active) = (i < m_AccessoryVO.max_limit_over, i < m_AccessoryVO.limit_over);
    }

    /// <summary>
    /// At the highest level there is no next step to measure, so the bar is forced full and the
    /// mark for the maximum takes the place of the number.
    /// </summary>
    void UpdateExpBar()
    {
        AccessoryUtil.GetExpBarParam(m_AccessoryVO, out var rate, out var now, out var next);
        var isMax = m_AccessoryVO.level >= m_AccessoryVO.max_level;
        m_ExpBarMask.FillAmount = isMax ? 1f : rate;
        m_LvMaxText.Node.Active = isMax;
        m_ExpNumber.Node.Active = !isMax;
        // What is shown is the experience still missing, not what has been gathered: with now at
        // 30 and next at 100 the text gets 70.
        m_ExpNumber.Value = isMax ? "" : text_mast_Proxy.Format("ACCESSORY_DETAIL_DIALOG_EXP_TEXT", next - now);
    }

    /// <summary>
    /// An accessory that is neither skill nor equipment returns early, which leaves the title,
    /// layout and numbers untouched.
    /// </summary>
    void ShowValues()
    {
        var isSkill = m_AccessoryVO.IsSkill();
        if (!isSkill && !m_AccessoryVO.IsEquip())
            return;
        m_Title.Value = text_mast_Proxy.Get_string(isSkill ? "ACCESSORY_DETAIL_DIALOG_TITLE_SKILL" : "ACCESSORY_DETAIL_DIALOG_TITLE_EQUIPMENT");
        m_SkillStatus.Active = isSkill;
        m_EquipmentStatus.Active = !isSkill;
        // Both layouts share one level group, so it is moved under the one in use. Its world place
        // is not kept, so that it lines up with the new parent.
        m_LvGroup.SetParent(isSkill ? m_LvGroupSkillTrans : m_LvGroupEquipTrans, keepWorldPlace: false);
        m_ItemBackground.Color = isSkill ? m_SkillHeaderColor : m_EquipHeaderColor;
        if (isSkill)
        {
            // An accessory can ask that its power not be shown; the text for "nothing" then stands
            // in place of the number.
            m_POWNumber.Value = m_AccessoryVO.is_no_display_effect_value
                ? text_mast_Proxy.Get_string("PARAM_NOTHING") : m_AccessoryVO.current_power.ToStringParam(true, true);
            m_EffectiveTimeNumber.Value = m_AccessoryVO.current_buff_time.ToStringSecondParam(true);
            m_StockNumber.Value = m_AccessoryVO.current_count.ToStringParam(true, true);
            m_CoolTimeNumber.Value = m_AccessoryVO.current_cooltime.ToStringSecondParam(true);
            return;
        }
        m_HPNumber.Value = m_AccessoryVO.current_hp.ToStringParam(true, true);
        m_OffenceNumber.Value = m_AccessoryVO.current_attack.ToStringParam(true, true);
        m_DefenseNumber.Value = m_AccessoryVO.current_defense.ToStringParam(true, true);
        m_TechNumber.Value = m_AccessoryVO.current_tech.ToStringAcceTech(true, true);
        m_LuckNumber.Value = m_AccessoryVO.current_luck.ToStringLuck(true, true);
        m_SpeedNumber.Value = m_AccessoryVO.current_speed.ToStringParam(true, true);
        // The pattern needs at least one character, so null and an empty description both end in
        // the text for no protection.
        m_PassivelDescription.Value = m_AccessoryVO.protection_desc is { Length: > 0 } protection ? protection
            : text_mast_Proxy.Get_string("PROTECTION_NOTHING");
    }
}
