/*
 * Builds and shows the list from the player's data. Make creates one grid for each tab,
 * MakeAccessory turns owned accessories into entries for the shown tab, AccessorySet sorts and
 * filters these and hands them to the grid, and TabChange shows the right grid with its labels.
 * The order matters, because the later steps index the grids and entries that the earlier ones
 * add. Sorting or filtering again needs only AccessorySet, while a change in what is owned needs
 * MakeAccessory before it.
 */
using System.Globalization;
using static Tomoshibi.AccessoryEnvironmentVO;

namespace Tomoshibi;

/// <summary>
/// The player's accessories in two tabs, to look at, to make better, to use up or to sell; the list mode says which. Only the shown tab is built:
/// its owner makes the list anew for the other.
/// </summary>
public sealed partial class AccessoryListCtrl : AccessoryDialog
{
    public const int OPEN_MODE_NORMAL = 0, OPEN_MODE_SHORT = 1, OPEN_MODE_BIG = 2;

    /// <summary>The box sizes are unknown until the list is first filled.</summary>
    const int UnknownMax = 999;

    [Wired] Node m_AccessoryParent = null!;
    [Wired] Node m_AccessoryScrollSmallPrefab = null!, m_AccessoryScrollPrefab = null!, m_AccessoryScrollBigPrefab = null!;
    /// <summary>Stands in the last place and tells that the filter hides something.</summary>
    [Wired] Node m_AccessoryNoDispPrefab = null!;
    [Wired] Node m_ScrollParent = null!;
    [Wired] Node m_StockObject = null!;
    [Wired] Text m_StockNumText = null!;
    [Wired] ButtonCtrl m_AscendingOrderButton = null!, m_DescendingOrderButton = null!, m_SortButton = null!;
    [Wired(Optional = true)] Text? m_SortButtonText;
    [Wired] Text m_SortTypeText = null!;
    /// <summary>Where the empty list says so, for each open mode.</summary>
    [Wired] Node[] m_NoDispPos = [];
    [Wired] Node m_NoDisp = null!;
    [Wired] Text m_NoDispText = null!;
    [Wired] Node[] m_NoDispBases = [];
    [Wired] Node m_ButtonParent = null!;
    [Wired] ButtonCtrl m_AutoSelectButton = null!, m_AutoSettingButton = null!;
    [Wired] Text m_TextAutoSelect = null!;

    readonly List<AccessoryScrollCtrl> m_AccessoryScrollCtrl = [];
    /// <summary>
    /// Holds one inner list for each tab, but MakeAccessory fills only that of the shown tab. The
    /// same goes for m_NoDispIcons, where the other places stay null.
    /// </summary>
    readonly List<List<AccessoryData>> m_AllAccessoryListEachTab = [];
    readonly List<Node?> m_NoDispIcons = [];
    AccessoryEnvironmentVO m_AccessoryEnvironmentVO = new();
    AccessoryVO? m_SelectAccessoryVO;
    int m_OpenMode;
    /// <summary>
    /// The first two count what is owned, the Icon pair only what is listed in the present mode.
    /// </summary>
    int m_SkillNum, m_EquipmentNum, m_SkillIconNum, m_EquipmentIconNum;
    int m_SkillNumMax = UnknownMax, m_EquipmentNumMax = UnknownMax;
    bool m_IsExistFilterSkill, m_IsExistFilterEquipment;
    /// <summary>
    /// False once enough are chosen; UpdateInfoAccessory reads it so that a changed entry does not
    /// become touchable again.
    /// </summary>
    bool m_EnableSelect = true;
    Action<AccessoryData>? m_OnAccessoryClickCallback, m_OnAccessoryLongPressCallback;
    Action? m_OnSortButtonCallback;

    int Tab => m_AccessoryEnvironmentVO.m_TabIndex;
    int ListMode => m_AccessoryEnvironmentVO.m_ListMode;
    List<AccessoryData> Entries => m_AllAccessoryListEachTab[Tab];

    protected override void Awake()
    {
        base.Awake();
        // The button on show stands for the present order, and a tap on it sets the opposite one.
        m_AscendingOrderButton.SetOnPointerClickCallback(() => Turn(SORT_ORDER_MODE_DESCENDING));
        m_DescendingOrderButton.SetOnPointerClickCallback(() => Turn(SORT_ORDER_MODE_ASCENDING));
        m_SortButton.SetOnPointerClickCallback(() => m_OnSortButtonCallback?.Invoke());
        if (m_SortButtonText != null)
            m_SortButtonText.Value = text_mast_Proxy.Get_string("ACCESSORY_SORT_KIND");
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        AllDestroyGameObjectAndCtrl();
    }

    public void SetOnAccessoryClickCallback(Action<AccessoryData>? callback) => m_OnAccessoryClickCallback = callback;
    public void SetOnAccessoryLongPressCallback(Action<AccessoryData>? callback) => m_OnAccessoryLongPressCallback = callback;
    public void SetOnSortButtonCallback(Action? callback) => m_OnSortButtonCallback = callback;
    public void SetOnAutoSelectCallback(Action? callback) => m_AutoSelectButton.SetOnPointerClickCallback(callback);
    public void SetOnAutoSettingCallback(Action? callback) => m_AutoSettingButton.SetOnPointerClickCallback(callback);

    /// <param name="a_SelectAccessoryVO">The accessory that the others are for; it is never listed itself.</param>
    public void Make(AccessoryEnvironmentVO a_AccessoryEnvironmentVO, AccessoryVO? a_SelectAccessoryVO, int a_OpenMode)
    {
        (m_AccessoryEnvironmentVO, m_SelectAccessoryVO, m_OpenMode) = (a_AccessoryEnvironmentVO, a_SelectAccessoryVO, a_OpenMode);
        // The old grids go first; otherwise the new ones would be added behind them and the tab
        // index would still lead to the old.
        ClearAccessoryScrollCtrl();
        var template = a_OpenMode switch
        {
            OPEN_MODE_NORMAL => m_AccessoryScrollPrefab,
            OPEN_MODE_SHORT => m_AccessoryScrollSmallPrefab,
            _ => m_AccessoryScrollBigPrefab
        };
        foreach (var _ in a_AccessoryEnvironmentVO.m_TabMode)
            m_AccessoryScrollCtrl.Add(PrefabHolder.InstantiatePrefabTo<AccessoryScrollCtrl>(template, m_ScrollParent));
        MakeAccessory();
        ShowAscendingDescendingButton();
        AccessorySet();
        TabChange();
    }

    /// <summary>The shown tab's entries, in the order in which they are owned.</summary>
    public void MakeAccessory()
    {
        ClearAccesssoryCtrl();
        m_EnableSelect = true;
        m_StockObject.Active = ListMode is not (LIST_MODE_POWER_UP or LIST_MODE_LIMIT_OVER);
        m_ButtonParent.Active = ListMode is LIST_MODE_SELL or LIST_MODE_MATERIAL_POWER_UP;
        m_TextAutoSelect.Value = text_mast_Proxy.Get_string("ACCESSORY_AUTO_SELECT_BUTTON");
        foreach (var _ in m_AccessoryEnvironmentVO.m_TabMode)
        {
            m_AllAccessoryListEachTab.Add([]);
            m_NoDispIcons.Add(null);
        }

        m_SkillNum = m_EquipmentNum = m_SkillIconNum = m_EquipmentIconNum = 0;
        // With no record of known accessories the set is empty, and each entry gets the new mark.
        var known = SVO.m_KnownAccessoryUniqueIDs?.ToHashSet() ?? [];
        foreach (var accessory in SVO.accessory_list.accessory)
        {
            // Counted before the rules of the list apply, so that the stock tells what is owned
            // and not what is listed.
            Count(accessory, ref m_SkillNum, ref m_EquipmentNum);
            if (!IsListed(accessory))
                continue;
            var entry = new AccessoryData();
            entry.Setup(accessory);
            var isTouchable = EnableTouchAccessory(accessory, entry);
            // In the two base modes an accessory at its limit is left out altogether, while in the
            // other modes one that cannot be touched still stays in the list.
            if (!isTouchable && ListMode is LIST_MODE_POWER_UP or LIST_MODE_LIMIT_OVER)
                continue;
            entry.SetEnableTouch(isTouchable);
            entry.SetEnableMultiSelect(IsEnableMultiSelect(ListMode));
            entry.SetActiveNewMark(!known.Contains(accessory.accessory_uqid.ToString(CultureInfo.InvariantCulture)));
            Entries.Add(entry);
            Count(accessory, ref m_SkillIconNum, ref m_EquipmentIconNum);
        }
        MakeNoDispIcon();

        static void Count(AccessoryVO accessory, ref int skills, ref int equipment)
        {
            if (accessory.IsSkill())
                skills++;
            else
                equipment++;
        }
    }

    /// <summary>Sorts and filters the shown tab and hands it to its grid.</summary>
    public void AccessorySet()
    {
        var tab = Tab;
        var flags = m_AccessoryEnvironmentVO.m_FilterKind[tab];
        var isFiltered = flags.Contains(true);
        var isMaterial = ListMode is LIST_MODE_MATERIAL_POWER_UP or LIST_MODE_MATERIAL_LIMIT_OVER;
        var icon = m_NoDispIcons[tab];
        // MakeAccessory makes this icon for the shown tab only. It goes back to its own parent and
        // is hidden before the grid gets new contents.
        if (icon != null)
        {
            icon.SetParent(m_AccessoryParent, keepWorldPlace: false);
            icon.Active = false;
        }

        // The entries themselves are put in order, so the automatic choice follows the same order
        // within a rarity.
        AccessorySortMethods.Sort(Entries, m_AccessoryEnvironmentVO.m_SortKind[tab], m_AccessoryEnvironmentVO.m_SortOrderMode[tab], ListMode == LIST_MODE_LIST);
        // The mark is written for each entry, also when it is false, so that nothing stays hidden
        // from an earlier filter.
        foreach (var entry in Entries)
            entry.SetFilterTarget(isFiltered && AccessorySortMethods.IsFilterTarget(entry, flags, isMaterial));
        var contents = Entries.Where(static entry => !entry.IsFilterTarget)
            .Select(static entry => new AccessoryScrollCtrl.ContentData { AccessoryData = entry }).ToList();
        // Of 20 entries with 5 filtered out, 15 are shown and a sixteenth place tells of the rest.
        // With nothing hidden, no place is added.
        var isSomethingHidden = contents.Count < Entries.Count;
        if (isSomethingHidden)
            contents.Add(new() { NoDispIcon = true });
        m_AccessoryScrollCtrl[tab].SetList(contents, icon!, OnUpdateItemIcon, m_AccessoryEnvironmentVO.m_TabMode[tab] == TAB_MODE_SKILL);

        (m_IsExistFilterSkill, m_IsExistFilterEquipment) = (isSomethingHidden && tab == 0, isSomethingHidden && tab == 1);
        (m_SkillNumMax, m_EquipmentNumMax) = (SVO.user_data.max_skl_accessory_cnt, SVO.user_data.max_equ_accessory_cnt);
        // Reads the maxima set just above; before the first call here they are UnknownMax.
        ShowStock();
        UpdateNoDisp();
        UpdateScrollBar();
        SetSortLogs();
    }

    /// <summary>
    /// Only shows and hides. It builds no entries, so after a change of tab MakeAccessory and
    /// AccessorySet have to run for the new one.
    /// </summary>
    public void TabChange()
    {
        foreach (var (tab, scroll) in m_AccessoryScrollCtrl.Index())
            scroll.Node.Active = tab == Tab;
        ShowStock();
        ShowSortButton();
        UpdateNoDisp();
        UpdateScrollBar();
    }

    public void ShowAscendingDescendingButton()
    {
        var isAscending = m_AccessoryEnvironmentVO.m_SortOrderMode[Tab] == SORT_ORDER_MODE_ASCENDING;
        m_AscendingOrderButton.Node.Active = isAscending;
        m_DescendingOrderButton.Node.Active = !isAscending;
    }

    public void ShowSortButton()
    {
        var kind = m_AccessoryEnvironmentVO.m_SortKind[Tab];
        // Sorting by level has a name of its own outside the skill tab; the other kinds are named
        // alike in the tabs. A kind without a text gives an empty key, and then nothing is looked
        // up.
        var key = kind == SORT_KIND_ACCESSORY_LEVEL && CurrentTabMode() != TAB_MODE_SKILL ? "ACCESSORY_SORT_EQUIP_LV" : SortTextOf(kind);
        m_SortTypeText.Value = key.Length == 0 ? "" : text_mast_Proxy.Get_string(key);
    }

    public bool IsEnableMultiSelect(int listMode) => listMode is LIST_MODE_SELL or LIST_MODE_MATERIAL_POWER_UP or LIST_MODE_MATERIAL_LIMIT_OVER;

    /// <summary>Once enough are chosen, only those can still be touched.</summary>
    public void SetEnableSelect(bool enable)
    {
        m_EnableSelect = enable;
        // When choosing is open again, the rules are asked anew for each entry. While it is
        // blocked, a chosen entry stays touchable, so that it can be taken back.
        foreach (var entry in Entries)
            entry.SetEnableTouch(enable ? EnableTouchAccessory(entry.AccessoryVo, entry) : entry.IsSelected);
    }

    /// <summary>The accessory has changed.</summary>
    public void UpdateInfoAccessory(AccessoryVO accessory)
    {
        // The search covers the shown tab only, and an accessory that is not listed there is
        // passed over.
        if (Entries.Find(entry => entry.AccessoryVo.accessory_uqid == accessory.accessory_uqid) is not { } entry)
            return;
        // The rule is asked first, even while choosing is blocked, because it also sets the mark
        // of a base at its limit. An entry that passes is touchable only if choosing is open or it
        // is already selected.
        entry.SetEnableTouch(EnableTouchAccessory(accessory, entry) && (m_EnableSelect || entry.IsSelected));
        entry.SetAccessoryVO(accessory);
    }

    public int CurrentTabMode() => m_AccessoryEnvironmentVO.m_TabMode[Tab];
    public int GetStockNum() => OfTab(m_SkillNum, m_EquipmentNum);
    public int GetStockNumMax() => OfTab(m_SkillNumMax, m_EquipmentNumMax);
    public int GetIconNum() => OfTab(m_SkillIconNum, m_EquipmentIconNum);
    /// <summary>
    /// Entries hidden by a filter still count, so a list that the filter empties is not blank; it
    /// shows the icon for hidden entries instead of the text.
    /// </summary>
    public bool IsBlankList() => GetIconNum() < 1;
    public bool IsExistFilterTartaget() => OfTab(m_IsExistFilterSkill, m_IsExistFilterEquipment);
    /// <summary>The list is there at once.</summary>
    public bool IsMakingContent() => false;

    public void ReturnAllPoolIcon()
    {
        // Before the first Make there are no grids, and the call then does nothing.
        if (Tab < m_AccessoryScrollCtrl.Count)
            m_AccessoryScrollCtrl[Tab].ReturnAllPoolIcon();
    }

    /// <summary>
    /// Destroys the nodes and empties the list together, so that no tab index leads to a destroyed
    /// grid.
    /// </summary>
    public void ClearAccessoryScrollCtrl()
    {
        foreach (var scroll in m_AccessoryScrollCtrl)
            if (scroll != null)
                Destroy(scroll.Node);
        m_AccessoryScrollCtrl.Clear();
    }

    public void ClearAccesssoryCtrl()
    {
        m_AllAccessoryListEachTab.Clear();
        foreach (var icon in m_NoDispIcons)
            if (icon != null)
                Destroy(icon);
        m_NoDispIcons.Clear();
    }

    public void AllDestroyGameObjectAndCtrl()
    {
        ClearAccessoryScrollCtrl();
        ClearAccesssoryCtrl();
    }

    /// <summary>
    /// A tab mode that is neither of the two gives zero or false.
    /// </summary>
    T OfTab<T>(T skill, T equipment) where T : struct => CurrentTabMode() switch { TAB_MODE_SKILL => skill, TAB_MODE_EQUIPMENT => equipment, _ => default };

    /// <summary>
    /// Sorts the present entries again without building them anew, so what is selected stays
    /// selected.
    /// </summary>
    void Turn(int order)
    {
        m_AccessoryEnvironmentVO.SetSortOrderMode(order);
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OK);
        ShowAscendingDescendingButton();
        AccessorySet();
    }

    void MakeNoDispIcon()
    {
        var icon = Node.Copy(m_AccessoryNoDispPrefab, m_AccessoryParent);
        icon.Active = false;
        m_NoDispIcons[Tab] = icon;
    }

    void OnUpdateItemIcon(AccessoryCtrl icon)
    {
        // The callback field is read at the time of the tap, so a callback that is set or replaced
        // after the icon was filled also takes effect.
        icon.SetOnAccessoryClickCallback(entry => m_OnAccessoryClickCallback?.Invoke(entry));
        icon.SetOnAccessoryLongPressCallback(entry => m_OnAccessoryLongPressCallback?.Invoke(entry));
        icon.DispSortRule(true, m_AccessoryEnvironmentVO.m_SortKind[Tab]);
        icon.SetActiveName(true);
    }

    /// <summary>
    /// With 12 owned and a maximum of 100 this reads 12/100, with the slash and the maximum in size
    /// 20.
    /// </summary>
    void ShowStock() => m_StockNumText.Value = string.Create(CultureInfo.InvariantCulture, $"{GetStockNum()}<size=20>/{GetStockNumMax()}</size>");

    void UpdateNoDisp()
    {
        m_NoDisp.Active = IsBlankList();
        if (!m_NoDisp.Active)
            return;
        // The open mode is the index here, so m_NoDispPos needs a place for each of the three
        // modes.
        m_NoDisp.SetParent(m_NoDispPos[m_OpenMode], keepWorldPlace: false);
        // The number is the index of the one picture in m_NoDispBases that stays on: 1 for the
        // material modes, 2 for the others.
        var (key, background) = ListMode switch
        {
            LIST_MODE_POWER_UP => ("ACCESSORY_LIST_NONE_2", 2),
            LIST_MODE_LIMIT_OVER => ("ACCESSORY_LIST_NONE_4", 2),
            LIST_MODE_SELL => ("ACCESSORY_LIST_NONE_6", 2),
            LIST_MODE_MATERIAL_POWER_UP => ("ACCESSORY_LIST_NONE_3", 1),
            LIST_MODE_MATERIAL_LIMIT_OVER => ("ACCESSORY_LIST_NONE_5", 1),
            _ => ("ACCESSORY_LIST_NONE_1", 2),
        };
        var type = text_mast_Proxy.Get_string(CurrentTabMode() == TAB_MODE_EQUIPMENT ? "ACCESSORY_TYPE_EQUIP" : "ACCESSORY_TYPE_SKILL");
        m_NoDispText.Value = text_mast_Proxy.Format(key, type).ToCorrectLine();
        foreach (var (i, picture) in m_NoDispBases.Index())
            picture.Active = i == background;
    }

    void UpdateScrollBar() => m_AccessoryScrollCtrl[Tab].SetActiveScrollBar(!IsBlankList());

    void SetSortLogs()
    {
        // The material modes get no name here and are therefore not logged.
        var purpose = ListMode switch
        {
            LIST_MODE_LIST => "LIST",
            LIST_MODE_POWER_UP => "POWER_UP_LIST",
            LIST_MODE_LIMIT_OVER => "LIMIT_OVER_LIST",
            LIST_MODE_SELL => "SELL_LIST",
            _ => null
        };
        if (purpose is not null)
            SA.m_HadoopLogManager.Add($"ACCESSORY_{(CurrentTabMode() == TAB_MODE_SKILL ? "SKILL" : "EQUIP")}_{purpose}",
                "sort_kind", m_AccessoryEnvironmentVO.m_SortKind[Tab].ToString(CultureInfo.InvariantCulture),
                "sort_order", m_AccessoryEnvironmentVO.m_SortOrderMode[Tab].ToString(CultureInfo.InvariantCulture));
    }
}
