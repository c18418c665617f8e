/*
 * Builds the two tabs from which the player picks an accessory for a slot. Make stores the
 * environment, gathers the owned accessories into one list for each tab mode, shows the current
 * tab and fills its scroller. The tab index picks the list as well as the sort kind, order and
 * filter flags that belong to it. AccessorySet indexes the gathered lists, so Make has to run
 * before it, and it has to run again after the tab, the sorting, the filter or the selected slot
 * accessory changes.
 */
using System.Globalization;
using static Tomoshibi.AccessoryEnvironmentVO;

namespace Tomoshibi;

/// <summary>
/// What the player could put into a slot: one tab of skills, one of equipment. What the slot holds comes first, and a tap on it takes it off.
/// </summary>
public sealed class CharacterEquipAccessoryListCtrl : Component
{
    [Wired] Node m_SkillAccessoryScroll = null!, m_EquipAccessoryScroll = null!;
    [Wired] AccessoryScrollCtrl m_SkillAccessoryScrollCtrl = null!, m_EquipAccessoryScrollCtrl = null!;
    [Wired] ButtonCtrl m_SortButton = null!, m_AscendingOrderButton = null!, m_DescendingOrderButton = null!;
    [Wired] Text m_SortButtonText = null!, m_SortTypeText = null!, m_StockNumText = null!;
    /// <summary>Says that there is nothing.</summary>
    [Wired] Node m_NoDispText = null!;
    /// <summary>Says in the last place that the filter hides something.</summary>
    [Wired] Node m_FilteredIconPrefab = null!;

    /// <summary>
    /// One list for each entry of m_TabMode, in the same order, holding the whole tab before
    /// filtering. MakeAccessory refills it and AccessorySet reorders it in place.
    /// </summary>
    readonly List<List<AccessoryData>> m_AccessoryDataList = [];
    Action<AccessoryData>? m_OnAccessoryClickCallback, m_OnAccessoryLongPressCallback;
    AccessoryEnvironmentVO m_AccessoryEnvironmentVO = new();

    /// <summary>
    /// Decides which entry comes first and carries the remove button. Setting it redraws nothing by
    /// itself.
    /// </summary>
    public AccessoryVO? m_SelectedSlotAccessoryVO { get; set; }
    public ButtonCtrl sortButton => m_SortButton;
    public ButtonCtrl ascendingOrderButton => m_AscendingOrderButton;
    public ButtonCtrl descendingOrderButton => m_DescendingOrderButton;

    int Tab => m_AccessoryEnvironmentVO.m_TabIndex;

    protected override void Awake() => m_SortButtonText.Value = text_mast_Proxy.Get_string("ACCESSORY_SORT_KIND");

    public void SetOnAccessoryClickCallback(Action<AccessoryData>? callback) => m_OnAccessoryClickCallback = callback;
    public void SetOnAccessoryLongPressCallback(Action<AccessoryData>? callback) => m_OnAccessoryLongPressCallback = callback;

    public void Make(AccessoryEnvironmentVO accessoryEnvironmentVo)
    {
        m_AccessoryEnvironmentVO = accessoryEnvironmentVo;
        MakeAccessory();
        SetActiveScrollRect(Tab);
        AccessorySet();
    }

    /// <summary>
    /// Switches the visible scroller, the stock text and the order buttons, but does not fill the
    /// scroller; that is left to AccessorySet. An index other than 0 or 1 changes nothing.
    /// </summary>
    public void SetActiveScrollRect(int tabIndex)
    {
        if (tabIndex is not (0 or 1))
            return;
        m_AccessoryEnvironmentVO.m_TabIndex = tabIndex;
        m_SkillAccessoryScroll.Active = tabIndex == 0;
        m_EquipAccessoryScroll.Active = tabIndex == 1;
        var most = tabIndex == 0 ? SVO.user_data.max_skl_accessory_cnt : SVO.user_data.max_equ_accessory_cnt;
        // Counts the whole tab, including what the filter hides, and gives 0 while no lists have
        // been made. The limit is padded to three characters, so 50 gets one leading space.
        m_StockNumText.Value = string.Create(CultureInfo.InvariantCulture,
            $"<size=26>{m_AccessoryDataList.ElementAtOrDefault(tabIndex)?.Count ?? 0}</size>{text_mast_Proxy.Get_string("ACCESSORY_SLASH")}{most,3}");
        ShowAscendingDescendingButton();
    }

    /// <summary>Sorts and filters the shown tab.</summary>
    public void AccessorySet()
    {
        var (entries, flags) = (m_AccessoryDataList[Tab], m_AccessoryEnvironmentVO.m_FilterKind[Tab]);
        var isSkill = m_AccessoryEnvironmentVO.m_TabMode[Tab] == TAB_MODE_SKILL;
        // Sorts the stored list itself, so the new order stays for the next call.
        AccessorySortMethods.Sort(entries, m_AccessoryEnvironmentVO.m_SortKind[Tab], m_AccessoryEnvironmentVO.m_SortOrderMode[Tab], false);
        // With no flag set the filter is off, and IsFilterTarget is not asked at all.
        var isFiltered = flags.Contains(true);
        // IsFilterTarget answers true for what is to be hidden. The accessory in the slot passes
        // whatever the filter says, so that it can still be taken off. OrderByDescending is
        // stable: it lifts that one entry to the front and leaves the others as sorted.
        var shown = entries.Where(entry => IsWornHere(entry) || !isFiltered || !AccessorySortMethods.IsFilterTarget(entry, flags, false))
            .OrderByDescending(IsWornHere);
        var contents = shown.Select(static entry => new AccessoryScrollCtrl.ContentData { AccessoryData = entry }).ToList();
        // Fewer contents than entries means that the filter hid something. With 5 entries of which
        // 3 pass, the scroller gets 4 contents, the last being the marker.
        if (contents.Count < entries.Count)
            contents.Add(new() { NoDispIcon = true });
        (isSkill ? m_SkillAccessoryScrollCtrl : m_EquipAccessoryScrollCtrl).SetList(contents, m_FilteredIconPrefab, OnUpdateItemIcon, isSkill);
        // The marker counts as content, so this text appears only for a tab without entries. If 5
        // entries are all hidden, there is still 1 content and the text stays off.
        m_NoDispText.Active = contents.Count == 0;
        ShowAscendingDescendingButton();
    }

    /// <summary>Takes over what has changed about the accessories of one tab.</summary>
    public void UpdateAccessoryVo(int tabMode)
    {
        var person = SVO.on_view_chara;
        // Holds accessory ids, not unique ids: a second copy of something in an event slot counts
        // as worn too, and its resonance effect is switched off below.
        var worn = person.GetEventSlot().Select(static slot => slot.accessory_id).ToHashSet();
        foreach (var entry in m_AccessoryDataList[tabMode])
        {
            // An entry whose accessory is no longer owned keeps its old data. The list is neither
            // shortened nor sorted here.
            if (SVO.accessory_list.GetAccessoryVOByUqid(entry.AccessoryVo.accessory_uqid) is not { } accessory)
                continue;
            entry.SetActiveResonanceEffect(accessory.IsPassiveBuffEnable(person) && !worn.Contains(accessory.accessory_id));
            entry.SetAccessoryVO(accessory);
        }
    }

    /// <summary>All that can be worn, in the order in which it is owned.</summary>
    void MakeAccessory()
    {
        m_AccessoryDataList.Clear();
        // Without a stored list of known ids the set is empty, and every accessory gets the new
        // mark.
        var known = SVO.m_KnownAccessoryUniqueIDs?.ToHashSet() ?? [];
        // Null outside a continual battle and once all its quests are cleared; then nothing is
        // marked as in use.
        var room = SVO.IsPlayingContinualBattle && !SVO.IsPlayingContinualBattleAllQuestClear ? SVO.continual_battle_room : null;
        foreach (var mode in m_AccessoryEnvironmentVO.m_TabMode)
            m_AccessoryDataList.Add([.. SVO.accessory_list.accessory.Where(accessory => IsListed(accessory, mode)).Select(Entry)]);

        // Accessories without a master row and those of the EXP and RNK sub types are left out.
        // Any mode other than TAB_MODE_SKILL lists equipment.
        static bool IsListed(AccessoryVO accessory, int mode) =>
            accessory.m_accessory_mast_VO is { accessory_sub_type: not (AccessoryVO.SUB_TYPE_EXP or AccessoryVO.SUB_TYPE_RNK) }
            && (mode == TAB_MODE_SKILL ? accessory.IsSkill() : accessory.IsEquip());

        AccessoryData Entry(AccessoryVO accessory)
        {
            var entry = new AccessoryData();
            entry.Setup(accessory);
            entry.SetActiveNewMark(!known.Contains(accessory.accessory_uqid.ToString(CultureInfo.InvariantCulture)));
            entry.SetActiveUseMark(room?.IsLockedAccessory(accessory.accessory_uqid) == true);
            // Reads the mark set just before, so the order matters: what the battle room has
            // locked cannot be tapped.
            entry.SetEnableTouch(!entry.IsUseMark);
            return entry;
        }
    }

    /// <summary>
    /// With an empty slot the right side is null, which equals no id, so no entry is lifted to the
    /// front or gets a remove button.
    /// </summary>
    bool IsWornHere(AccessoryData entry) => entry.AccessoryVo.accessory_uqid == m_SelectedSlotAccessoryVO?.accessory_uqid;

    void OnUpdateItemIcon(AccessoryCtrl icon)
    {
        // The lambdas look up the callback at the moment of the tap, so it may be set or replaced
        // after the icons were bound.
        icon.SetOnAccessoryClickCallback(entry => m_OnAccessoryClickCallback?.Invoke(entry));
        icon.SetOnAccessoryLongPressCallback(entry => m_OnAccessoryLongPressCallback?.Invoke(entry));
        icon.DispSortRule(true, m_AccessoryEnvironmentVO.m_SortKind[Tab]);
        icon.SetActiveRemoveButton(IsWornHere(icon.Data!));
        icon.SetActiveName(true);
    }

    void ShowAscendingDescendingButton()
    {
        // The button that is visible names the order in force; the other one is hidden.
        var isAscending = m_AccessoryEnvironmentVO.m_SortOrderMode[Tab] == SORT_ORDER_MODE_ASCENDING;
        m_AscendingOrderButton.Node.Active = isAscending;
        m_DescendingOrderButton.Node.Active = !isAscending;
        SetSortTypeText();
    }

    void SetSortTypeText()
    {
        var kind = m_AccessoryEnvironmentVO.m_SortKind[Tab];
        // Sorting by element has no caption, and an empty key skips the text lookup and clears the
        // label.
        var key = kind == SORT_KIND_ELEMENT ? "" : SortTextOf(kind);
        m_SortTypeText.Value = key.Length == 0 ? "" : text_mast_Proxy.Get_string(key);
    }
}
