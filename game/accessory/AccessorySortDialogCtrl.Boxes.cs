/*
 * Ties each check box of the dialog to a sort kind or a filter flag. SortBoxes and FilterBoxes are
 * the tables for this: BindBoxes walks them to set taps and captions, and UpdateSortButtons and
 * SetupFilterButtons walk them to redraw. They are built at first use and then kept, because an
 * instance initializer could not read the wired fields. A tap on a sort box ends in SortBy, one on
 * a filter box in OnSkillElementCheckBox; both change only the working copy
 * m_AccessoryEnvironmentVO_Temp and then redraw.
 */
using static Tomoshibi.AccessoryEnvironmentVO;

namespace Tomoshibi;

/// <summary>The boxes, and what each stands for. Boxes for the same thing show the same.</summary>
public sealed partial class AccessorySortDialogCtrl
{
    /// <summary>
    /// Sort boxes of the skill tab. Level, limit break, get order and rarity have a twin among the
    /// equipment boxes with the same sort kind, so both twins light up together, though only one of
    /// the two roots is shown.
    /// </summary>
    [Wired] AccessorySortCheckBoxCtrl m_SkillLevelCheckBox = null!, m_SkillCoolTimeCheckBox = null!, m_SkillPowCheckBox = null!,
        m_SkillElementCheckBox = null!, m_SkillLimitBreakCheckBox = null!, m_SkillGetOrderCheckBox = null!, m_SkillRarityCheckBox = null!;
    /// <summary>
    /// Sort boxes of the equipment tab. HP, power, defense and total power are offered only here,
    /// as cool time, pow and element are only among the skill boxes.
    /// </summary>
    [Wired] AccessorySortCheckBoxCtrl m_EquipLevelCheckBox = null!, m_EquipHpCheckBox = null!, m_EquipPowerCheckBox = null!, m_EquipDefenseCheckBox = null!,
        m_EquipTotalPowerCheckBox = null!, m_EquipLimitBreakCheckBox = null!, m_EquipGetOrderCheckBox = null!, m_EquipRarityCheckBox = null!;
    /// <summary>
    /// Element boxes for equipment, tested by IsFilterEquipTargetElement. They have flags of their
    /// own, apart from those of the skill elements below.
    /// </summary>
    [Wired] AccessorySortCheckBoxCtrl m_JinCheckBox = null!, m_GiCheckBox = null!, m_ReiCheckBox = null!,
        m_ChiCheckBox = null!, m_ShinCheckBox = null!, m_NonGotokuCheckBox = null!;
    [Wired] AccessorySortCheckBoxCtrl m_WindCheckBox = null!, m_WaterCheckBox = null!,
        m_SwordCheckBox = null!, m_MetalCheckBox = null!, m_LightCheckBox = null!, m_IceCheckBox = null!;
    /// <summary>
    /// m_MaterialCheckBox carries the caption ACCESSORY_ELEMENT_NON, the same as
    /// m_NonGotokuCheckBox, but each of the two has its own flag.
    /// </summary>
    [Wired] AccessorySortCheckBoxCtrl m_TreeCheckBox = null!, m_FireCheckBox = null!, m_ThunderCheckBox = null!,
        m_SoilCheckBox = null!, m_DarknessCheckBox = null!, m_MaterialCheckBox = null!;
    /// <summary>
    /// The four rarity boxes here share their flags with the four equipment ones below. The flags
    /// are kept per tab, so a choice on one tab does not reach the other.
    /// </summary>
    [Wired] AccessorySortCheckBoxCtrl m_SkillNCheckBox = null!, m_SkillRCheckBox = null!, m_SkillSRCheckBox = null!,
        m_SkillURCheckBox = null!, m_EquipKagoCheckBox = null!, m_EquipNonKagoCheckBox = null!;
    [Wired] AccessorySortCheckBoxCtrl m_EquipNCheckBox = null!, m_EquipRCheckBox = null!, m_EquipSRCheckBox = null!,
        m_EquipURCheckBox = null!, m_AttackSkillCheckBox = null!, m_SupportSkillCheckBox = null!;
    /// <summary>
    /// These four work the other way round from the other filter boxes: when set, they hide what
    /// does not fit, and when clear they hide nothing. See IsFilterTargetMaterial.
    /// </summary>
    [Wired] AccessorySortCheckBoxCtrl m_LvOnlyCheckBox = null!, m_NotLimitOverCheckBox = null!,
        m_ExpMaterialCheckBox = null!, m_LimitOverMaterialCheckBox = null!;

    (AccessorySortCheckBoxCtrl Box, int Kind, string Text)[] SortBoxes => field ??=
    [
        (m_SkillLevelCheckBox, SORT_KIND_ACCESSORY_LEVEL, "ACCESSORY_SORT_SKILL_LV"),
        (m_SkillCoolTimeCheckBox, SORT_KIND_COOL_TIME, "ACCESSORY_SORT_COOL_TIME"),
        (m_SkillPowCheckBox, SORT_KIND_POW, "ACCESSORY_SORT_POW"),
        (m_SkillElementCheckBox, SORT_KIND_ELEMENT, "ACCESSORY_SORT_ELEMENT"),
        (m_SkillLimitBreakCheckBox, SORT_KIND_LIMIT_BREAK, "ACCESSORY_SORT_LIMIT_OVER"),
        (m_SkillGetOrderCheckBox, SORT_KIND_GET_ORDER, "ACCESSORY_SORT_GET_ORDER"),
        (m_SkillRarityCheckBox, SORT_KIND_RARITY, "ACCESSORY_SORT_RARITY"),
        (m_EquipLevelCheckBox, SORT_KIND_ACCESSORY_LEVEL, "ACCESSORY_SORT_SKILL_LV"),
        (m_EquipHpCheckBox, SORT_KIND_HP, "ACCESSORY_SORT_HP"),
        (m_EquipPowerCheckBox, SORT_KIND_POWER, "ACCESSORY_SORT_ATK"),
        (m_EquipDefenseCheckBox, SORT_KIND_DEFENSE, "ACCESSORY_SORT_DEF"),
        (m_EquipTotalPowerCheckBox, SORT_KIND_TOTAL_POWER, "ACCESSORY_SORT_TOTAL_POWER"),
        (m_EquipLimitBreakCheckBox, SORT_KIND_LIMIT_BREAK, "ACCESSORY_SORT_LIMIT_OVER"),
        (m_EquipGetOrderCheckBox, SORT_KIND_GET_ORDER, "ACCESSORY_SORT_GET_ORDER"),
        (m_EquipRarityCheckBox, SORT_KIND_RARITY, "ACCESSORY_SORT_RARITY"),
    ];

    /// <summary>Box, flag, text; what its picture says has none.</summary>
    (AccessorySortCheckBoxCtrl Box, int Flag, string Text)[] FilterBoxes => field ??=
    [
        (m_JinCheckBox, FILTER_KIND_JIN, "ACCESSORY_ELEMENT_JIN"),
        (m_GiCheckBox, FILTER_KIND_GI, "ACCESSORY_ELEMENT_GI"),
        (m_ReiCheckBox, FILTER_KIND_REI, "ACCESSORY_ELEMENT_REI"),
        (m_ChiCheckBox, FILTER_KIND_CHI, "ACCESSORY_ELEMENT_CHI"),
        (m_ShinCheckBox, FILTER_KIND_SHIN, "ACCESSORY_ELEMENT_SHIN"),
        (m_NonGotokuCheckBox, FILTER_KIND_TOKU, "ACCESSORY_ELEMENT_NON"),
        (m_WindCheckBox, FILTER_SKILL_KIND_WIND, ""),
        (m_WaterCheckBox, FILTER_SKILL_KIND_WATER, ""),
        (m_SwordCheckBox, FILTER_SKILL_KIND_SWORD, ""),
        (m_MetalCheckBox, FILTER_SKILL_KIND_METAL, ""),
        (m_LightCheckBox, FILTER_SKILL_KIND_LIGHT, ""),
        (m_IceCheckBox, FILTER_SKILL_KIND_ICE, ""),
        (m_TreeCheckBox, FILTER_SKILL_KIND_TREE, ""),
        (m_FireCheckBox, FILTER_SKILL_KIND_FIRE, ""),
        (m_ThunderCheckBox, FILTER_SKILL_KIND_THUNDER, ""),
        (m_SoilCheckBox, FILTER_SKILL_KIND_SOIL, ""),
        (m_DarknessCheckBox, FILTER_SKILL_KIND_DARKNESS, ""),
        (m_MaterialCheckBox, FILTER_SKILL_KIND_MATERIAL, "ACCESSORY_ELEMENT_NON"),
        (m_SkillNCheckBox, FILTER_KIND_N, ""),
        (m_SkillRCheckBox, FILTER_KIND_R, ""),
        (m_SkillSRCheckBox, FILTER_KIND_SR, ""),
        (m_SkillURCheckBox, FILTER_KIND_UR, ""),
        (m_EquipKagoCheckBox, FILTER_KIND_KAGO, "ACCESSORY_SORT_PASSIVE_BUFF"),
        (m_EquipNonKagoCheckBox, FILTER_KIND_NON_KAGO, "ACCESSORY_SORT_NO_PASSIVE_BUFF"),
        (m_EquipNCheckBox, FILTER_KIND_N, ""),
        (m_EquipRCheckBox, FILTER_KIND_R, ""),
        (m_EquipSRCheckBox, FILTER_KIND_SR, ""),
        (m_EquipURCheckBox, FILTER_KIND_UR, ""),
        (m_AttackSkillCheckBox, FILTER_KIND_ATTACK_SKILL, "ACCESSORY_SORT_SKILLTYPE_ATTACK"),
        (m_SupportSkillCheckBox, FILTER_KIND_SUPPORT_SKILL, "ACCESSORY_SORT_SKILLTYPE_SUPPORT"),
        (m_LvOnlyCheckBox, FILTER_KIND_ONLY_LEVEL_ONE, "ACCESSORY_SORT_LV1"),
        (m_NotLimitOverCheckBox, FILTER_KIND_NO_LIMIT_OVER, "ACCESSORY_SORT_NO_LIMIT_OVER"),
        (m_ExpMaterialCheckBox, FILTER_KIND_EXP_MATERIAL, "ACCESSORY_SORT_EXP_MATERIAL"),
        (m_LimitOverMaterialCheckBox, FILTER_KIND_LIMITOVER_MATERIAL, "ACCESSORY_SORT_LIMITOVER_MATERIAL"),
    ];

    /// <summary>
    /// Called from Awake, when the wired boxes are there to be read. A box that is missing from
    /// both tables gets no tap, no caption and no redraw, so a new box needs a row in one of them.
    /// </summary>
    void BindBoxes()
    {
        // The loop variables are new in each pass, so every callback keeps the kind of its own
        // row.
        foreach (var (box, kind, text) in SortBoxes)
            Bind(box, text, () => SortBy(kind));
        // The flag is captured, not its value: the callback looks the value up in the tab that is
        // current when the tap comes.
        foreach (var (box, flag, text) in FilterBoxes)
            Bind(box, text, () => OnSkillElementCheckBox(flag));
    }

    /// <summary>
    /// An empty text leaves the label as it is, which is how the boxes that speak through their
    /// picture are bound.
    /// </summary>
    static void Bind(AccessorySortCheckBoxCtrl box, [TextKey] string text, Action tapped)
    {
        box.Button.SetOnPointerClickCallback(tapped);
        if (text.Length > 0)
            box.SetLabel(text_mast_Proxy.Get_string(text));
    }

    /// <summary>
    /// The named handlers down to OnElementCheckButtonCallback do what a tap on the matching box
    /// does. Since they name a kind and not a box, one handler serves both the skill box and its
    /// equipment twin.
    /// </summary>
    public void OnAccessoryLevelButtonCallback() => SortBy(SORT_KIND_ACCESSORY_LEVEL);
    public void OnLimitBreakButtonCallback() => SortBy(SORT_KIND_LIMIT_BREAK);
    public void OnRarityButtonCallback() => SortBy(SORT_KIND_RARITY);
    public void OnPowButtonCallback() => SortBy(SORT_KIND_POW);
    public void OnHPButtonCallback() => SortBy(SORT_KIND_HP);
    public void OnPowerButtonCallback() => SortBy(SORT_KIND_POWER);
    public void OnDefenseButtonCallback() => SortBy(SORT_KIND_DEFENSE);
    public void OnCoolTimeButtonCallback() => SortBy(SORT_KIND_COOL_TIME);
    public void OnGetOrderButtonCallback() => SortBy(SORT_KIND_GET_ORDER);
    public void OnTotalPowerButtonCallback() => SortBy(SORT_KIND_TOTAL_POWER);
    public void OnElementCheckButtonCallback() => SortBy(SORT_KIND_ELEMENT);

    /// <summary>
    /// The handlers from here on flip a flag of the current tab, so calling one twice brings back
    /// the first state.
    /// </summary>
    public void OnLvOnlyButtonCallback() => OnSkillElementCheckBox(FILTER_KIND_ONLY_LEVEL_ONE);
    public void OnNotLimitButtonCallback() => OnSkillElementCheckBox(FILTER_KIND_NO_LIMIT_OVER);
    public void OnNButtonCallback() => OnSkillElementCheckBox(FILTER_KIND_N);
    public void OnRButtonCallback() => OnSkillElementCheckBox(FILTER_KIND_R);
    public void OnSRButtonCallback() => OnSkillElementCheckBox(FILTER_KIND_SR);
    public void OnURButtonCallback() => OnSkillElementCheckBox(FILTER_KIND_UR);
    public void OnJinButtonCallback() => OnSkillElementCheckBox(FILTER_KIND_JIN);
    public void OnGiButtonCallback() => OnSkillElementCheckBox(FILTER_KIND_GI);
    public void OnReiButtonCallback() => OnSkillElementCheckBox(FILTER_KIND_REI);
    public void OnChiButtonCallback() => OnSkillElementCheckBox(FILTER_KIND_CHI);
    public void OnShinButtonCallback() => OnSkillElementCheckBox(FILTER_KIND_SHIN);
    /// <summary>
    /// This is the flag for equipment without an element; the one for skills,
    /// FILTER_SKILL_KIND_MATERIAL, is reached only through its box.
    /// </summary>
    public void OnNonElementButtonCallback() => OnSkillElementCheckBox(FILTER_KIND_TOKU);
    public void OnExpMaterialButtonCallback() => OnSkillElementCheckBox(FILTER_KIND_EXP_MATERIAL);
    public void OnKagoButtonCallback() => OnSkillElementCheckBox(FILTER_KIND_KAGO);
    public void OnNonKagoButtonCallback() => OnSkillElementCheckBox(FILTER_KIND_NON_KAGO);
    public void OnAttackSkillButtonCallback() => OnSkillElementCheckBox(FILTER_KIND_ATTACK_SKILL);
    public void OnSupportSkillButtonCallback() => OnSkillElementCheckBox(FILTER_KIND_SUPPORT_SKILL);
    public void OnLimitOverMaterialButtonCallback() => OnSkillElementCheckBox(FILTER_KIND_LIMITOVER_MATERIAL);

    /// <summary>
    /// Sort kinds exclude one another: the new kind takes the place of the old one, and a tap on
    /// the box that is already lit leaves it lit.
    /// </summary>
    void SortBy(int kind)
    {
        m_AccessoryEnvironmentVO_Temp.SetSortKind(kind);
        // The redraw also plays the check box sound, so none is played here.
        UpdateSortButtons(true);
    }

    /// <summary>
    /// Serves all filter boxes, not just those for skill elements. If the R flag is true, a tap
    /// makes it false, both R boxes go dark, and R accessories of this tab will be hidden once the
    /// choice is decided.
    /// </summary>
    public void OnSkillElementCheckBox(int flag)
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_SORT_CHECKBOX);
        // Written straight into the list of the working copy; the settings of the caller are
        // touched only by OnDecisionButtonCallback.
        Flags[flag] = !Flags[flag];
        // All boxes are redrawn and not just the tapped one, since another box may show the same
        // flag.
        SetupFilterButtons();
    }
}
