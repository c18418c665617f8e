/*
 * Shows the person on view after a change of accessories. Init, for one slot, and InitAutoEquip,
 * for all, turn the change into id lists of before and after and pass them to Show. Show fills the
 * character data, the six values with their differences, the passive lines with the skill, and the
 * resonance buffs. The values are read from SVO.on_view_chara, so the change must have been
 * applied to that person before either entry is called.
 */
namespace Tomoshibi;

/// <summary>
/// What a change has brought: the person's values with the difference, what the accessories do,
/// and the resonances that have just come to life. The person wears the new things already.
/// </summary>
public sealed partial class CharacterEquipConfirmDialogCtrl : BaseDialogCtrl
{
    const string StatusConvine = "{0} {1}";

    /// <summary>The order of the rows.</summary>
    public enum CharaParams { Hp, Attack, Defense, Tech, Luck, Speed }

    [Wired] Text m_Title = null!, m_CharaName = null!, m_CharaLv = null!, m_CharaExpText = null!;
    [Wired] Node[] m_LimitOvers = [];
    [Wired] Image m_CharaExpGaugeMask = null!;
    [Wired] Node m_IconParent = null!;
    /// <summary>
    /// Both arrays follow the order of CharaParams, whose values serve as positions in
    /// m_ParamNumbers.
    /// </summary>
    [Wired] Text[] m_ParamNumbers = [], m_ParamTitles = [];
    [Wired] ButtonCtrl m_CloseButton = null!;
    [Wired] Text m_PassiveLabel = null!;
    /// <summary>One for each slot.</summary>
    [Wired] Text[] m_PassiveList = [];

    /// <summary>
    /// Found by SetPassive among the slots and read by SetSkill; null if no skill is worn.
    /// </summary>
    accessory_mast_VO? m_EquipSkill;
    /// <summary>
    /// Borrowed from the pool when first needed, kept between showings and returned in OnDestroy.
    /// </summary>
    cItemIconController? m_CharaPoolIconCtrl, m_SkillPoolIconCtrl;

    /// <summary>All slots changed at once.</summary>
    public bool IsAutoEquip { get; private set; }

    /// <summary>
    /// Looked up at each use, so a change of the person on view is followed without being told.
    /// </summary>
    static CharaVO Person => SVO.on_view_chara;

    protected override void Awake()
    {
        base.Awake();
        m_Title.Value = text_mast_Proxy.Get_string("CHARACTER_EQUIP_CONFIRM_DIALOG_TITLE");
        // Has to stay in the order of CharaParams, since titles are matched to rows by position.
        string[] titles = ["ACCESSORY_PARAM_HP", "ACCESSORY_PARAM_ATTACK", "ACCESSORY_PARAM_DEFENSE",
            "ACCESSORY_PARAM_TECH", "ACCESSORY_PARAM_LUCK", "ACCESSORY_PARAM_SPEED"];
        foreach (var (title, key) in m_ParamTitles.Zip(titles))
            title.Value = text_mast_Proxy.Get_string(key);
        m_PassiveLabel.Value = text_mast_Proxy.Get_string("PROTECTION_CAPTION");
        m_ResonanceBuffTitle.Value = text_mast_Proxy.Get_string("RESONANCE_BUFF_DIALOG_TITLE");
        m_ElementHelpButton.SetOnPointerClickCallback(static () => SA.m_CommonMenuCtrl.LoadOrginalWebView("help023_001"));
    }

    protected override void Update() => CrossFade();

    protected override void OnDestroy()
    {
        // The skill icon may not have been borrowed if no attack skill was shown, and the pool may
        // be gone before the dialog.
        foreach (var icon in (ReadOnlySpan<cItemIconController?>)[m_CharaPoolIconCtrl, m_SkillPoolIconCtrl])
            if (icon != null && SA.m_ItemIconPoolCtrl != null)
                SA.m_ItemIconPoolCtrl.Return(icon);
        if (m_ResonanceBuffListCtrl != null)
            m_ResonanceBuffListCtrl.Release();
    }

    /// <param name="selectAccessoryVo">Null after a removal.</param>
    /// <param name="isAlreadyEquip">It only moved from one slot to another.</param>
    public void Init(AccessoryVO? slotAccessoryVo, AccessoryVO? selectAccessoryVo, Action closeCallback, bool isAlreadyEquip, bool isPlayEffect)
    {
        IsAutoEquip = false;
        // A mere move between slots leaves both lists empty, so no accessory counts as gained and
        // no arrival is played. A removal leaves only this list empty.
        List<long?> after = isAlreadyEquip || selectAccessoryVo is null ? [] : [selectAccessoryVo.accessory_uqid];
        Show(isAlreadyEquip || slotAccessoryVo is null ? [] : [slotAccessoryVo.accessory_uqid], after, closeCallback, isPlayEffect);
    }

    /// <summary>Ids by slot, before and after.</summary>
    public void InitAutoEquip(List<long?> slotUqIDs, List<long?> selectUqIDs, Action closeCallback, bool isPlayEffect)
    {
        IsAutoEquip = true;
        Show(slotUqIDs, selectUqIDs, closeCallback, isPlayEffect);
    }

    void Show(List<long?> before, List<long?> after, Action closeCallback, bool isPlayEffect)
    {
        m_CloseButton.SetOnPointerClickCallback(closeCallback);
        SetCharacterInfo();
        var person = Person;
        // Each row joins the current value and the difference with a space. Tech and luck go
        // through their own formatters.
        ShowRow(CharaParams.Hp, person.current_hp.ToStringParam(false, false), Difference(ParamType.Hp).ToStringParamDst());
        ShowRow(CharaParams.Attack, person.current_attack.ToStringParam(false, false), Difference(ParamType.Attack).ToStringParamDst());
        ShowRow(CharaParams.Defense, person.current_defense.ToStringParam(false, false), Difference(ParamType.Defence).ToStringParamDst());
        ShowRow(CharaParams.Tech, person.current_tech.ToStringCharTech(false, true), Difference(ParamType.Tech).ToStringCharTechDst());
        ShowRow(CharaParams.Luck, person.current_luck.ToStringLuck(false, true), Difference(ParamType.Luck).ToStringLuckDst());
        ShowRow(CharaParams.Speed, person.current_speed.ToStringParam(false, false), Difference(ParamType.Speed).ToStringParamDst());
        SetPassive();
        // What is worn now but was not before. From before [5, null, 7] and after [5, 9, null] it
        // keeps 9: 5 was there already, and OfType drops empty slots. An accessory that only
        // changed its slot is therefore not gained.
        SetResonanceBuff(isPlayEffect, [.. after.Except(before).OfType<long>()]);

        int Difference(ParamType type) =>
            person.CalculateCurrentParamEquipDelta(type, -1, before, after) - person.CalculateCurrentParamEquipDelta(type, -1, after, before);
        void ShowRow(CharaParams row, string value, string difference) =>
            m_ParamNumbers[(int)row].Value = string.Format(System.Globalization.CultureInfo.InvariantCulture, StatusConvine, value, difference);
    }

    void SetCharacterInfo()
    {
        var person = Person;
        m_CharaName.Value = person.m_chara_mast_VO?.chara_name ?? "";
        foreach (var (i, mark) in m_LimitOvers.Index())
            mark.Active = i < person.limit_over_count;
        m_CharaLv.Value = $"{person.level}<size=20>/{person.max_level}</size>";
        // The first two entries bound the current level. A table that is missing or shorter gives
        // 0 and 0, which counts as no next level: the text is hidden and the gauge full.
        var (start, end) = person.exp_table is [var first, var next, ..] ? (first, next) : default;
        m_CharaExpText.Node.Active = end > start;
        m_CharaExpText.Value = text_mast_Proxy.Format("CHARACTER_INFO_BOARD_NEXT_LEVEL_LABEL", end - person.exp);
        // With a level from 1000 to 1500 and 1200 reached, 300 is missing and the gauge stands at
        // 200 / 500 = 0.4. The cast keeps the division from being cut to 0.
        m_CharaExpGaugeMask.FillAmount = end > start ? (person.exp - start) / (float)(end - start) : 1f;
        if (m_CharaPoolIconCtrl == null)
            m_CharaPoolIconCtrl = SA.m_ItemIconPoolCtrl.Request(m_IconParent);
        if (person.m_chara_mast_VO is { } row)
            m_CharaPoolIconCtrl.Initialize(cItemIconController.TYPE_CHARA, row.chara_id, null, (RarityType)row.rarity,
                person.element, person.m_CharacterType, CharacterStatusType.None, "", "normal", false);
    }

    void SetPassive()
    {
        m_EquipSkill = null;
        foreach (var text in m_PassiveList)
            text.Node.Active = false;
        // Pairs text and slot by position, so an empty slot or one without a protection leaves its
        // own line hidden.
        foreach (var (text, slot) in m_PassiveList.Zip(Person.slot))
        {
            var row = accessory_mast_Proxy.Get_accessory_mast_VO_From_accessory_id(slot.accessory_id ?? "");
            // The skill is only remembered and gets no passive line. If several slots held one,
            // the last would count.
            if (row?.accessory_type == AccessoryVO.TYPE_SKL)
                m_EquipSkill = row;
            else if (row?.accessory_type == AccessoryVO.TYPE_EQU && !row.protection_desc.IsNullOrNullStringOrEmpty())
                Say(text, row.protection_desc.ToCorrectLine());
        }
        // When no slot had anything to say, the first line carries the message, so m_PassiveList
        // needs at least one element.
        if (!Array.Exists(m_PassiveList, static text => text.Node.Active))
            Say(m_PassiveList[0], text_mast_Proxy.Get_string("CHARACTER_EQUIP_NO_PASSIVE"));
        // Comes after the loop, which has to find m_EquipSkill first.
        SetSkill();

        static void Say(Text text, string words) => (text.Node.Active, text.Value) = (true, words);
    }
}
