/*
 * Writes an accessory's values beside their changes, fills in the fixed captions and shows the
 * wearer. The Update methods turn a before and an after into texts and hand them to Show, the
 * plain whole numbers by way of Compare; a null difference means unchanged and picks the plain
 * text and colour. MakeCharaIcon reads m_AccessoryVO, so that must be set first, and chooses
 * between the resonance layout and the one without.
 */
namespace Tomoshibi;

/// <summary>The values with their change, and who wears the accessory.</summary>
public sealed partial class AccessoryResultCtrl
{
    /// <summary>From: what the value is now; To: by how much it has changed.</summary>
    [Wired] Text m_PowFrom = null!, m_PowTo = null!, m_EffectiveTimeFrom = null!, m_EffectiveTimeTo = null!,
        m_CoolTimeFrom = null!, m_CoolTimeTo = null!, m_StockFrom = null!, m_StockTo = null!;
    [Wired] Text m_HpTo = null!, m_HpFrom = null!, m_AttackTo = null!, m_AttackFrom = null!, m_DefenseTo = null!, m_DefenseFrom = null!;
    [Wired] Text m_TechTo = null!, m_TechFrom = null!, m_LuckTo = null!, m_LuckFrom = null!, m_MoveSpeedTo = null!, m_MoveSpeedFrom = null!;
    [Wired(Optional = true)] Text? m_LevelSlashText, m_HPLabelText, m_AtkLabelText,
        m_DefLabelText, m_TecLabelText, m_LukLabelText, m_SpdLabelText, m_LvLabelText;
    [Wired(Optional = true)] Text? m_PowLabelText, m_EffectiveTimeLabelText, m_StockLabelText, m_CoolTimeLabelText, m_KagoLabelText;
    [Wired] Node m_EquipIconRoot = null!, m_SkillEquipIconRoot = null!;
    [Wired] Node m_CharaIconPrefab = null!;
    [Wired] Node m_EquipCharaIconTrans = null!, m_SkillCharaIconTrans = null!;
    [Wired] Text m_EquipCharaName = null!, m_SkillCharaName = null!;
    [Wired] ResonanceBuff m_ResonanceBuff = null!;

    /// <summary>
    /// Read when the object is built, so the texts have to be available by then. This one serves as
    /// a format with the difference as argument 0; the one for zero is written as it is.
    /// </summary>
    readonly string m_AccessoryValueUpText = text_mast_Proxy.Get_string("ACCESSORY_VALUE_UP"),
        m_AccessoryValueUpZero = text_mast_Proxy.Get_string("ACCESSORY_VALUE_UP_ZERO");
    /// <summary>
    /// For the cool time, whose amount is passed on without its sign: going from 10 to 8 seconds
    /// hands over 2.
    /// </summary>
    readonly string m_AccessoryValueDownText = text_mast_Proxy.Get_string("ACCESSORY_VALUE_DOWN"),
        m_AccessoryValueDownZero = text_mast_Proxy.Get_string("ACCESSORY_VALUE_DOWN_ZERO");

    public sealed class ResonanceBuff
    {
        public Node m_EquipRoot = null!;
        /// <summary>Where the wearer stands when the accessory has resonances.</summary>
        public Node m_EquipCharaTrans = null!;
        [Wired(Optional = true)] public Text? m_TitleLabel;
        public ResonanceBuffIconListCtrl m_IconListCtrl = null!;
        [Wired(Optional = true)] public Text? m_EquipSysText;
    }

    public void UpdateHpText(int before, int after) => Compare(m_HpFrom, m_HpTo, before, after);
    public void UpdateAtkText(int before, int after) => Compare(m_AttackFrom, m_AttackTo, before, after);
    public void UpdateDefenseText(int before, int after) => Compare(m_DefenseFrom, m_DefenseTo, before, after);
    public void UpdateSpeedText(int before, int after) => Compare(m_MoveSpeedFrom, m_MoveSpeedTo, before, after);
    public void UpdatePowText(int before, int after) => Compare(m_PowFrom, m_PowTo, before, after);
    public void UpdateStockText(int before, int after) => Compare(m_StockFrom, m_StockTo, before, after);

    public void UpdateTextTech(int before, int after) =>
        Show(m_TechFrom, m_TechTo, after.ToStringAcceTech(true, true),
            before == after ? null : (after - before).ToStringAcceTech(false, true), m_AccessoryValueUpText, m_AccessoryValueUpZero);

    /// <summary>Told by the whole numbers that are shown: 0.9 and 1.1 are 0 and 1.</summary>
    public void UpdateTextLuck(int before, int after)
    {
        // The values are in tenths, and both are cut to whole numbers before the subtraction: 9
        // and 11 give (1 - 0) * 10 = 10, where the plain difference of 2 would not match the
        // numbers shown. 11 and 19 both give 1, so they count as unchanged.
        var change = (after / 10 - before / 10) * 10;
        Show(m_LuckFrom, m_LuckTo, after.ToStringLuck(true, true),
            change == 0 ? null : change.ToStringLuck(true, true), m_AccessoryValueUpText, 0.ToStringLuckDst());
    }

    public void UpdateEffectiveTime(float before, float after) =>
        Show(m_EffectiveTimeFrom, m_EffectiveTimeTo, after.ToStringSecondParam(true),
            before == after ? null : (after - before).ToStringSecondParam(false), m_AccessoryValueUpText, m_AccessoryValueUpZero);

    /// <summary>Less is better.</summary>
    public void UpdateCoolTime(float before, float after) =>
        Show(m_CoolTimeFrom, m_CoolTimeTo, after.ToStringSecondParam(true),
            before == after ? null : Math.Abs(after - before).ToStringSecondParam(false), m_AccessoryValueDownText, m_AccessoryValueDownZero);

    /// <summary>"-" for nothing, and always a sign.</summary>
    public static string GetStringParam(int num) => num == 0 ? "-" : num.ToString("+0;-0", System.Globalization.CultureInfo.InvariantCulture);

    /// <summary>
    /// The value shown is the one after: 120 and 150 show 150 with a difference of 30, while 150
    /// and 150 show the text for zero.
    /// </summary>
    void Compare(Text value, Text change, int before, int after) =>
        Show(value, change, after.ToStringParam(true, true),
            before == after ? null : (after - before).ToStringParam(false, true), m_AccessoryValueUpText, m_AccessoryValueUpZero);

    /// <summary>
    /// A null difference is the one sign for unchanged, so the callers decide what counts as equal
    /// and this only picks text and colour. Any difference, up or down, gets m_GainTextColor.
    /// </summary>
    void Show(Text value, Text change, string now, string? difference, string format, string unchanged)
    {
        value.Value = now;
        change.Value = difference is null ? unchanged : string.Format(System.Globalization.CultureInfo.InvariantCulture, format, difference);
        change.Color = difference is null ? m_NormalTextColor : m_GainTextColor;
    }

    void WriteCaptions()
    {
        Write(m_LevelSlashText, "ACCESSORY_SLASH");
        Write(m_HPLabelText, "ACCESSORY_PARAM_HP");
        Write(m_AtkLabelText, "ACCESSORY_PARAM_ATTACK");
        Write(m_DefLabelText, "ACCESSORY_PARAM_DEFENSE");
        Write(m_TecLabelText, "ACCESSORY_PARAM_TECH");
        Write(m_LukLabelText, "ACCESSORY_PARAM_LUCK");
        Write(m_SpdLabelText, "ACCESSORY_PARAM_SPEED");
        Write(m_LvLabelText, "ACCESSORY_SORT_LV");
        Write(m_PowLabelText, "ACCESSORY_PARAM_POWER");
        Write(m_EffectiveTimeLabelText, "ACCESSORY_PARAM_EFFECTIVE_TIME");
        Write(m_StockLabelText, "ACCESSORY_PARAM_SKILL_COUNT");
        Write(m_CoolTimeLabelText, "ACCESSORY_PARAM_COOLTIME");
        Write(m_KagoLabelText, "PROTECTION_CAPTION");
        Write(m_ResonanceBuff.m_TitleLabel, "RESONANCE_BUFF_DIALOG_TITLE");
        Write(m_ResonanceBuff.m_EquipSysText, "ACCESSORY_RESONANCE_COMMON_EQUIP");

        static void Write(Text? caption, [TextKey] string key)
        {
            // Optional labels that are not wired are null and skipped, so a layout without them
            // still works.
            if (caption != null)
                caption.Value = text_mast_Proxy.Get_string(key);
        }
    }

    void MakeCharaIcon(bool isEquip)
    {
        var (root, place, name) = isEquip
            ? (m_EquipIconRoot, m_EquipCharaIconTrans, m_EquipCharaName)
            : (m_SkillEquipIconRoot, m_SkillCharaIconTrans, m_SkillCharaName);
        // A missing list and an empty one both count as no resonance.
        var isResonant = m_AccessoryVO.m_accessory_resonance_mast_VOs is { Count: > 0 };
        // The list depends on the accessory alone and is set before the wearer is looked up, so it
        // is shown even when nobody wears it.
        m_ResonanceBuff.m_IconListCtrl.SetActive(isResonant);
        if (isResonant)
            m_ResonanceBuff.m_IconListCtrl.SetResonanceBuff(m_AccessoryVO, null);
        // Both are hidden first, so that the return below leaves no earlier wearer on show.
        root.Active = m_ResonanceBuff.m_EquipRoot.Active = false;
        // Ends here when is_busy is false, when the wearer is not in the list, or when the wearer
        // has no m_chara_mast_VO.
        if (!m_AccessoryVO.is_busy || SVO.chara_list.GetCharaVOByCharaGroupId(m_AccessoryVO.equip_chara_group_id) is not { m_chara_mast_VO: { } row })
            return;

        root.Active = !isResonant;
        m_ResonanceBuff.m_EquipRoot.Active = isResonant;
        m_CharaIconCtrl = PrefabHolder.InstantiatePrefabTo<cCharaIconCtrl>(m_CharaIconPrefab, isResonant ? m_ResonanceBuff.m_EquipCharaTrans : place);
        m_CharaIconCtrl.Node.Active = true;
        // A fresh CharaVO that is given nothing but the id, so the icon doesn't get the entry from
        // chara_list itself; GetClientMaster is called before the icon uses it.
        var wearer = new CharaVO { chara_id = row.chara_id };
        wearer.GetClientMaster();
        m_CharaIconCtrl.SetIconForAccessoryScene(wearer, isResonant);
        name.Value = row.chara_name;
    }
}
