/*
 * Compares the accessory in a slot with the one chosen for it and words the question that the
 * player confirms. SetInformation is the entry: it stores the three arguments, switches the filled
 * and empty faces, and then sets icons, values and the confirm text from the stored fields. Icons
 * are borrowed from a shared pool on first use and kept for later calls until ReturnPoolIcon gives
 * them back. The dialog changes no equipment itself; its owner reaches the buttons through the
 * properties and can read isAlreadyEquip after SetInformation.
 */
namespace Tomoshibi;

/// <summary>What the slot holds beside what was chosen for it, and what a yes would do. Either may be missing: an empty slot, or a removal.</summary>
public sealed partial class CharacterEquipChangeDialogCtrl : BaseDialogCtrl
{
    const float RESONANCE_BUFF_ICON_SCALE = 0.55f;
    const int SlotSide = 0, SelectSide = 1;
    /// <summary>
    /// Positions in m_SlotObjects and m_SelectObjects.
    /// </summary>
    const int Filled = 0, Empty = 1;
    /// <summary>
    /// Positions in m_EquipIconParents that follow SlotSide and SelectSide, so that array needs
    /// four elements.
    /// </summary>
    const int Wearer = 2, WearerBesideResonance = 3;

    /// <summary>For the slot's accessory, the chosen one, and who wears that: alone, or beside its resonance.</summary>
    [Wired] Node[] m_EquipIconParents = [];
    /// <summary>With something, and without.</summary>
    [Wired] Node[] m_SlotObjects = [], m_SelectObjects = [];
    [Wired] Text[] m_NoEquipTexts = [];
    [Wired] ButtonCtrl m_DecisionButton = null!, m_CancelButton = null!;
    [Wired] Text m_TitleText = null!, m_ConfirmText = null!, m_EquipText = null!;
    [Wired] Image m_EquipImage = null!;
    [Wired] ResonanceBuffIconListCtrl[] m_ResonanceBuffLists = [];
    [Wired] Text[] m_Resonance_TitleTexts = [];

    AccessoryVO? m_SlotAccessoryVO, m_SelectAccessoryVO;
    /// <summary>
    /// Starts as an empty person so that it is not null before the first SetInformation.
    /// </summary>
    CharaVO m_EquipCharaVO = new();
    /// <summary>
    /// Null means that no icon is borrowed at the moment.
    /// </summary>
    cItemIconController? m_SlotPoolIconCtrl, m_SelectPoolIconCtrl, m_CharaPoolIconCtrl;
    Action<AccessoryVO>? m_OnClickResonanceBuffCallback;

    /// <summary>The person wears the chosen accessory already, in some slot.</summary>
    public bool isAlreadyEquip { get; private set; }
    public ButtonCtrl decisionButton => m_DecisionButton;
    public ButtonCtrl cancelButton => m_CancelButton;

    protected override void Awake()
    {
        base.Awake();
        WriteTitles();
        m_EquipText.Value = text_mast_Proxy.Get_string("ACCESSORY_RESONANCE_COMMON_EQUIP");
        // The lists get this class's own handler, which looks up the outside callback when tapped.
        // So SetOnClickResonanceBuffCallback may come after Awake.
        foreach (var list in m_ResonanceBuffLists)
            list.Create(ResonanceBuffIconListCtrl.DEFAULT_ICON_MAX, RESONANCE_BUFF_ICON_SCALE, OnClickResonanceBuffCallback);
    }

    protected override void OnDestroy() => AllDestroyGameObjectAndCtrl();

    public void SetOnClickResonanceBuffCallback(Action<AccessoryVO>? callback) => m_OnClickResonanceBuffCallback = callback;

    /// <summary>
    /// Either accessory may be null. The fields are stored first because SetPoolIcon and
    /// SetConfirmText read them instead of taking arguments.
    /// </summary>
    public void SetInformation(AccessoryVO? slotAccessoryVo, AccessoryVO? selectAccessoryVo, CharaVO equipCharaVo)
    {
        (m_SlotAccessoryVO, m_SelectAccessoryVO, m_EquipCharaVO) = (slotAccessoryVo, selectAccessoryVo, equipCharaVo);
        foreach (var (faces, accessory) in (ReadOnlySpan<(Node[], AccessoryVO?)>)[(m_SlotObjects, slotAccessoryVo), (m_SelectObjects, selectAccessoryVo)])
            (faces[Filled].Active, faces[Empty].Active) = (accessory is not null, accessory is null);
        // The chosen accessory decides the kind, and on a removal the one in the slot does. If
        // both are null the dialog is laid out for equipment.
        var isSkill = (selectAccessoryVo ?? slotAccessoryVo)?.IsSkill() == true;
        SetPoolIcon(isSkill);
        m_TitleText.Value = text_mast_Proxy.Get_string(isSkill ? "CHARACTER_EQUIP_DIALOG_TITLE_SKILL" : "CHARACTER_EQUIP_DIALOG_TITLE_EQUIP");
        SetAccessoryInfo(slotAccessoryVo, isSkill, SlotSide);
        SetAccessoryInfo(selectAccessoryVo, isSkill, SelectSide);
        SetConfirmText();
    }

    /// <summary>
    /// Can be called repeatedly: the fields are cleared afterwards, so no icon is returned twice,
    /// and the next SetInformation borrows new ones.
    /// </summary>
    public void ReturnPoolIcon()
    {
        // While the game is being torn down the pool may already be gone; then the icons are just
        // forgotten.
        foreach (var icon in (ReadOnlySpan<cItemIconController?>)[m_SlotPoolIconCtrl, m_SelectPoolIconCtrl, m_CharaPoolIconCtrl])
            if (icon != null && SA.m_ItemIconPoolCtrl != null)
                SA.m_ItemIconPoolCtrl.Return(icon);
        m_SlotPoolIconCtrl = m_SelectPoolIconCtrl = m_CharaPoolIconCtrl = null;
    }

    /// <summary>
    /// Gives up the icons and releases the resonance lists. It runs from OnDestroy as well, hence
    /// the check for lists that no longer exist.
    /// </summary>
    public void AllDestroyGameObjectAndCtrl()
    {
        ReturnPoolIcon();
        foreach (var list in m_ResonanceBuffLists)
            if (list != null)
                list.Release();
    }

    void OnClickResonanceBuffCallback(AccessoryVO? accessory)
    {
        if (accessory is not null)
            m_OnClickResonanceBuffCallback?.Invoke(accessory);
    }

    /// <summary>
    /// Borrows what is missing, then fills all three icons. An icon is borrowed even for an empty
    /// side, whose parent SetAccessory hides.
    /// </summary>
    void SetPoolIcon(bool isSkill)
    {
        if (m_SlotPoolIconCtrl == null)
            m_SlotPoolIconCtrl = SA.m_ItemIconPoolCtrl.Request(m_EquipIconParents[SlotSide]);
        if (m_SelectPoolIconCtrl == null)
            m_SelectPoolIconCtrl = SA.m_ItemIconPoolCtrl.Request(m_EquipIconParents[SelectSide]);
        if (m_CharaPoolIconCtrl == null)
            m_CharaPoolIconCtrl = SA.m_ItemIconPoolCtrl.Request(m_EquipIconParents[Wearer]);
        var type = isSkill ? cItemIconController.TYPE_ACCESSORY_SKILL : cItemIconController.TYPE_ACCESSORY_EQUIP;
        SetAccessory(m_SlotAccessoryVO, type, m_SlotPoolIconCtrl, SlotSide);
        SetAccessory(m_SelectAccessoryVO, type, m_SelectPoolIconCtrl, SelectSide);
        SetWearer(m_CharaPoolIconCtrl);
    }

    /// <summary>
    /// Fills one side's icon and resonance list. Visibility is settled before the early return, so
    /// a side that was filled last time is properly hidden when it is now empty.
    /// </summary>
    void SetAccessory(AccessoryVO? accessory, int type, cItemIconController icon, int side)
    {
        m_EquipIconParents[side].Active = accessory is not null;
        // False for no accessory, for a missing list and for an empty one alike.
        var resonates = accessory?.m_accessory_resonance_mast_VOs is { Count: > 0 };
        m_ResonanceBuffLists[side].SetActive(resonates);
        m_Resonance_TitleTexts[side].Node.Active = resonates;
        if (accessory?.m_accessory_mast_VO is not { } row)
            return;
        // The character type is passed on for equipment only; a skill icon gets UNDEFINED.
        icon.Initialize(type, accessory.accessory_id, null, (RarityType)row.rarity, OutGameUtility.GetElementForSkillIcon(row),
            type == cItemIconController.TYPE_ACCESSORY_EQUIP ? accessory.character_type : CharacterType.UNDEFINED,
            CharacterStatusType.None, "", "normal", false);
        icon.SetResonanceEnabled(accessory.is_enable_resonance);
        // The buffs are set for the person who is to wear the accessory, not for the one who may
        // be wearing it now.
        if (resonates)
            m_ResonanceBuffLists[side].SetResonanceBuff(accessory, m_EquipCharaVO);
    }

    /// <summary>Beside a resonance the person is a faint picture without marks.</summary>
    void SetWearer(cItemIconController icon)
    {
        // Goes by is_busy, while SetConfirmText goes by the group id of the wearer. On a removal
        // nothing is chosen, so both places for the wearer are hidden.
        var isWorn = m_SelectAccessoryVO is { is_busy: true };
        var resonates = m_SelectAccessoryVO?.m_accessory_resonance_mast_VOs is { Count: > 0 };
        m_EquipIconParents[Wearer].Active = m_EquipImage.Node.Active = isWorn && !resonates;
        m_EquipIconParents[WearerBesideResonance].Active = m_EquipText.Node.Active = isWorn && resonates;
        // A wearer who is not found, or has no master row, leaves the icon as it was.
        if (!isWorn || SVO.chara_list.GetCharaVOByCharaGroupId(m_SelectAccessoryVO!.equip_chara_group_id)?.m_chara_mast_VO is not { } row)
            return;
        // One icon serves both places, so it is moved under the parent that was made active above.
        icon.Node.SetParent(m_EquipIconParents[resonates ? WearerBesideResonance : Wearer], keepWorldPlace: false);
        // A temporary person with nothing but the id; GetClientMaster has to run before
        // m_CharacterType is read below.
        var person = new CharaVO { chara_id = row.chara_id };
        person.GetClientMaster();
        icon.Initialize(cItemIconController.TYPE_CHARA, row.chara_id, null, (RarityType)row.rarity, (Element)row.element_type,
            person.m_CharacterType, CharacterStatusType.None, resonates ? "" : row.chara_name, "normal", false);
        // Set in both cases, because the same icon may have been shown the other way by an earlier
        // call.
        icon.SetActiveRarity(!resonates);
        icon.SetActiveTypeIcon(!resonates);
        icon.SetActiveElementIcon(!resonates);
        icon.SetBackGroundColor(new(1f, 1f, 1f, resonates ? 0.5f : 1f));
    }

    /// <summary>
    /// Chooses among four messages and sets isAlreadyEquip. For a chosen accessory worn by group A:
    /// if the person is of group A it is already equipped, and if of group B it is a swap, the one
    /// case in red. Without a wearer it is a plain question.
    /// </summary>
    void SetConfirmText()
    {
        var wearer = m_SelectAccessoryVO?.equip_chara_group_id;
        var isWorn = !wearer.IsNullOrNullStringOrEmpty();
        isAlreadyEquip = isWorn && wearer == m_EquipCharaVO.chara_group_id;
        m_ConfirmText.Color = isWorn && !isAlreadyEquip ? OutGameConst.textColorRed : OutGameConst.textColorBlack;
        // The removal is tested first, since a missing accessory also counts as not worn and would
        // otherwise get the plain question.
        m_ConfirmText.Value = text_mast_Proxy.Get_string(m_SelectAccessoryVO is null ? "CHARACTER_EQUIP_REMOVE_MESSAGE"
            : !isWorn ? "CHARACTER_EQUIP_DIALOG_CONFIRM_MESSAGE"
            : isAlreadyEquip ? "CHARACTER_EQUIP_CONFORM_ALREADY_EQUIP"
            : "CHARACTER_EQUIP_CONFORM_SWAP_ACCESSORY");
    }
}
