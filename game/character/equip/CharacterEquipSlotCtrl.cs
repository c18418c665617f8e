/*
 * Shows one slot in one of three faces and reports taps with the slot's number or its accessory.
 * Init takes over a copy of the accessory prefab and must run before SetInformation, which needs
 * its AccessoryCtrl to show something worn. SetInformation starts from Reset each time and then
 * goes on to ShowNothing or ShowAccessory, so neither has to undo what the slot showed before. The
 * words that invite a touch run through a PanelSwitch, served on each update.
 */
namespace Tomoshibi;

/// <summary>One slot: locked, empty and waiting for a touch, or with what is worn there.</summary>
public sealed class CharacterEquipSlotCtrl : Component
{
    [Wired] ButtonCtrl m_SelectButton = null!, m_EmptySelectButton = null!, m_InfoButton = null!;
    [Wired] Node m_IconRoot = null!, m_AccessoryRoot = null!, m_AccessoryInfo = null!, m_SkillBG = null!, m_EquipBG = null!;
    [Wired] Image m_Background = null!, m_EmptyBackground = null!, m_LockedBackground = null!,
        m_LockedSlotImage = null!, m_EquipEmptyImage = null!, m_ItemNameBase = null!;
    [Wired] Text m_LockedSlotDescText = null!, m_AccessoryNameText = null!, m_AccessoryLevelText = null!;
    [Wired] Text m_HpText = null!, m_HpNumberText = null!, m_PowerText = null!, m_PowerNumberText = null!, m_DefenseText = null!, m_DefenseNumberText = null!;
    [Wired] ResonanceBuffIconListCtrl m_ResonanceBuffListCtrl = null!;
    /// <summary>Of the words that invite a touch.</summary>
    [Wired] Animator m_Animator = null!;

    PanelSwitch prompt = null!;
    Action<int>? m_ClickCallback;
    Action<AccessoryVO?>? m_InfoClickCallback, m_ResonanceBuffClickCallback;
    /// <summary>
    /// Numbers start at 1 for the first slot; this is the number handed to the click callback.
    /// </summary>
    int m_slotNo;
    /// <summary>
    /// True from the start, so that a slot not yet filled doesn't hold up m_IsLoadComplete.
    /// </summary>
    bool m_IsLocked = true;
    AccessoryVO? m_EquipAccessoryVo;
    AccessoryCtrl? m_AccessoryCtrl;
    LongPressButtonCtrl m_ItemIconButton = null!;

    public bool m_IsLoadComplete => m_IsLocked || m_AccessoryCtrl != null && m_AccessoryCtrl.IsLoadCompleted();

    protected override void Awake() => prompt = new(m_Animator);
    protected override void Update() => prompt.Serve();

    public void Init(Node accessoryPrefab)
    {
        // The slot takes over the node given here, so each slot needs a copy of its own.
        accessoryPrefab.SetParent(m_AccessoryRoot, keepWorldPlace: false);
        accessoryPrefab.Active = true;
        m_AccessoryCtrl = accessoryPrefab.Get<AccessoryCtrl>();
        m_ItemIconButton = accessoryPrefab.GetInChildren<LongPressButtonCtrl>(withInactive: true)!;
        // The callbacks read the fields only when tapped, so number, accessory and receiver may
        // change later without registering again.
        m_SelectButton.SetOnPointerClickCallback(() => m_ClickCallback?.Invoke(m_slotNo));
        m_EmptySelectButton.SetOnPointerClickCallback(() => m_ClickCallback?.Invoke(m_slotNo));
        m_InfoButton.SetOnPointerClickCallback(() => m_InfoClickCallback?.Invoke(m_EquipAccessoryVo));
        m_ResonanceBuffListCtrl.Create(ResonanceBuffIconListCtrl.DEFAULT_ICON_MAX, _ => m_ResonanceBuffClickCallback?.Invoke(m_EquipAccessoryVo));
        m_HpText.Value = text_mast_Proxy.Get_string("ACCESSORY_PARAM_HP");
        m_PowerText.Value = text_mast_Proxy.Get_string("ACCESSORY_PARAM_ATTACK");
        m_DefenseText.Value = text_mast_Proxy.Get_string("ACCESSORY_PARAM_DEFENSE");
    }

    public void SetClickCallback(Action<int>? callback) => m_ClickCallback = callback;
    public void SetInfoClickCallback(Action<AccessoryVO?>? callback) => m_InfoClickCallback = callback;
    public void SetResonanceBuffClickCallback(Action<AccessoryVO?>? callback) => m_ResonanceBuffClickCallback = callback;
    public void TouchTextOpenRq() => prompt.OpenRq();
    public void TouchTextCloseRq() => prompt.CloseRq();

    /// <summary>
    /// Touches only what is seen: the number, the lock and the accessory stay as they were until
    /// SetInformation replaces them.
    /// </summary>
    public void Reset()
    {
        m_AccessoryRoot.Active = m_AccessoryInfo.Active = m_SkillBG.Active = m_EquipBG.Active = m_InfoButton.Node.Active = false;
        foreach (var text in (ReadOnlySpan<Text>)[m_AccessoryNameText, m_AccessoryLevelText, m_HpNumberText, m_PowerNumberText, m_DefenseNumberText])
            text.Value = "";
        ShowFace(m_Background);
        m_EquipEmptyImage.Enabled = m_LockedSlotImage.Enabled = false;
        m_SelectButton.Node.Active = m_EmptySelectButton.Node.Active = true;
        m_ResonanceBuffListCtrl.SetActive(false);
    }

    public void SetInformation(CharaSlotVO slotVo, bool isReleased, bool isExclamationMark)
    {
        Reset();
        m_slotNo = slotVo.no;
        m_IconRoot.Active = true;
        m_SelectButton.SetHeld(false);
        m_EmptySelectButton.SetHeld(false);
        // Reset has switched on both buttons. A worn accessory is tapped through m_SelectButton,
        // an empty slot through m_EmptySelectButton, and ShowNothing exchanges them.
        m_EmptySelectButton.Node.Active = false;
        m_IsLocked = !isReleased;
        m_LockedSlotDescText.Enabled = false;
        // Cleared before the check below, so that an empty slot can't hand out the accessory it
        // held before.
        m_EquipAccessoryVo = null;
        if (slotVo.accessory_id.IsNullOrNullStringOrEmpty())
        {
            ShowNothing(slotVo);
            return;
        }
        m_InfoButton.Node.Active = true;
        // Null when the list doesn't hold the accessory; the slot then stays as Reset left it,
        // with the info button on.
        m_EquipAccessoryVo = SVO.accessory_list.GetAccessoryVOByUqid(slotVo.accessory_uqid);
        if (m_EquipAccessoryVo is not null)
            ShowAccessory(m_EquipAccessoryVo, slotVo.type, isExclamationMark);
    }

    /// <summary>Trust opens the last three.</summary>
    static int ReleaseLevelOf(int slot) =>
        slot switch { 4 => CharaVO.TRUST_LEVEL_RELEASE_SLOT4, 5 => CharaVO.TRUST_LEVEL_RELEASE_SLOT5, 6 => CharaVO.TRUST_LEVEL_RELEASE_SLOT6, _ => 0 };

    /// <summary>
    /// Is reached only without an accessory id, and tells a locked slot from an open one by
    /// m_IsLocked.
    /// </summary>
    void ShowNothing(CharaSlotVO slotVo)
    {
        // For a locked slot both select buttons are now off, so it reports no taps; an open one
        // gets m_EmptySelectButton back below.
        m_SelectButton.Node.Active = false;
        if (m_IsLocked)
        {
            m_IconRoot.Active = false;
            m_LockedSlotDescText.Value = text_mast_Proxy.Format("CHARACTER_EQUIP_LOCK_RELEASE_LEVEL", ReleaseLevelOf(slotVo.no));
            m_LockedSlotDescText.Enabled = m_LockedSlotImage.Enabled = true;
            ShowFace(m_LockedBackground);
            TouchTextCloseRq();
            return;
        }
        ShowFace(m_EmptyBackground);
        m_EquipEmptyImage.Enabled = true;
        m_EmptySelectButton.Node.Active = true;
        // The picture behind the empty slot tells which type of accessory it takes.
        m_SkillBG.Active = slotVo.type == AccessoryVO.TYPE_SKL;
        m_EquipBG.Active = slotVo.type == AccessoryVO.TYPE_EQU;
        TouchTextOpenRq();
    }

    /// <summary>
    /// Expects the state Reset leaves and an AccessoryCtrl from Init.
    /// </summary>
    void ShowAccessory(AccessoryVO accessory, string type, bool isExclamationMark)
    {
        m_AccessoryInfo.Active = true;
        m_AccessoryNameText.Value = accessory.accessory_name;
        m_AccessoryLevelText.Value = text_mast_Proxy.Format("CHARACTER_EQUIP_ITEM_LEVEL", accessory.level, accessory.max_level);
        // Only a skill gets the colour of its element behind the name; equipment, or a skill
        // without its master row, gets a clear one.
        m_ItemNameBase.Color = type == AccessoryVO.TYPE_SKL && accessory.m_accessory_mast_VO is { } row
            ? OutGameUtility.GetTextBaseColorByAttackElement(CharaSkillAttackElementIconViewCtrl.ElementOf(row)) : Color.Clear;
        foreach (var (title, number, value) in (ReadOnlySpan<(Text, Text, int)>)
            [(m_HpText, m_HpNumberText, accessory.current_hp), (m_PowerText, m_PowerNumberText, accessory.current_attack),
                (m_DefenseText, m_DefenseNumberText, accessory.current_defense)])
        {
            // HP, attack and defense are shown for equipment only, titles and numbers together,
            // though the numbers are filled in either case.
            title.Node.Active = number.Node.Active = accessory.IsEquip();
            number.Value = value.ToStringParam(true, true);
        }

        m_AccessoryRoot.Active = true;
        var icon = m_AccessoryCtrl!;
        icon.Make(accessory, true);
        icon.SetActiveEquipment(false);
        icon.SetActiveLock(false);
        icon.DispSortRule(false, 0);
        icon.SetActiveExclamationMark(isExclamationMark);
        // A marked accessory is one the battle room has locked, and its icon takes no touch.
        icon.Data!.SetEnableTouch(!isExclamationMark);
        m_ItemIconButton.Enabled = false;

        // A missing list counts like an empty one: the icons stay hidden and aren't filled.
        var resonates = accessory.m_accessory_resonance_mast_VOs is { Count: > 0 };
        m_ResonanceBuffListCtrl.SetActive(resonates);
        if (resonates)
            m_ResonanceBuffListCtrl.SetResonanceBuff(accessory, null);
        TouchTextCloseRq();
    }

    /// <summary>
    /// Leaves one of the three backgrounds on. The image given must be one of them, or all three go
    /// dark.
    /// </summary>
    void ShowFace(Image face)
    {
        foreach (var image in (ReadOnlySpan<Image>)[m_Background, m_EmptyBackground, m_LockedBackground])
            image.Enabled = image == face;
    }
}
