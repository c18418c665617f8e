/*
 * Lists the accessories among the screen's presents and keeps the player's choice of those to
 * sell. Make must come first, since UpdateContent reads the presents from the screen: it drops the
 * choice, builds the entries anew and cuts out the page for the current tab, order and page
 * number. Methods that change tab, order or page only store the new state, so UpdateContent has to
 * follow. Every change of choice, by hand or by filter, goes through Choose, which keeps numbers,
 * touch and the sale button in step.
 */
using static Tomoshibi.PresentBoxFilteringDialogCtrl;

namespace Tomoshibi;

/// <summary>Skills and pieces of equipment that still lie in the box, to be sold as they are: a hundred to a page, fifty at a time.</summary>
public sealed class PresentBoxSellListCtrl : Component
{
    public enum TabType { All, Skill, Equip }
    public enum SortType { Ascend, Descend }

    const int OnPage = 100;
    /// <summary>
    /// Their order is the order of automatic choice: the lowest rarity fills the places first.
    /// </summary>
    static readonly (CHECKBOX_FLAG Flag, RarityType Value)[] rarities =
        [(CHECKBOX_FLAG.RARITY_N, RarityType.N), (CHECKBOX_FLAG.RARITY_R, RarityType.R),
            (CHECKBOX_FLAG.RARITY_SR, RarityType.SR), (CHECKBOX_FLAG.RARITY_UR, RarityType.UR)];
    /// <summary>
    /// The place in this array is the sort rank within a rarity: "nor" 0, "exp" 1, "rnk" 2. An
    /// unlisted kind or a missing master row gives -1 and comes before them all.
    /// </summary>
    static readonly string[] subTypes = ["nor", PowerUpMaterial, "rnk"];

    [Wired] AccessoryScrollCtrl m_AccessoryScrollCtrl = null!;
    [Wired] Node m_AccessoryNoDispPrefab = null!, m_NoDisp = null!;
    [Wired] Text m_NoDispText = null!;
    [Wired] ButtonCtrl m_AutoSelectButton = null!, m_AutoSettingButton = null!, m_SortButton = null!;
    [Wired] CommonTabListBaseCtrl m_TabCtrl = null!;
    [Wired] Animator m_Animator = null!;

    PresentBoxUICtrl m_PresentBoxUICtrl = null!;
    PanelSwitch panel = null!;
    /// <summary>
    /// All sellable entries in sorted order, and the part of them on the current page. Automatic
    /// choice looks only at the second.
    /// </summary>
    List<AccessoryData> entries = [], m_OnViewAccessoryDatas = [];
    TabType m_CurrentTabType;
    SortType m_CurrentSortType = SortType.Descend;
    int m_CurrentPageNum = 1, m_MaxPageNum = 1;
    Action<AccessoryData>? m_OnAccessoryClickCallback;

    /// <summary>
    /// In order of choice; the place plus one is the number shown. Choose replaces the whole list,
    /// so a reference taken earlier no longer follows it.
    /// </summary>
    public List<AccessoryData> SelectSellItemList { get; private set; } = [];
    public ButtonCtrl AutoSelectButton => m_AutoSelectButton;
    public ButtonCtrl AutoSettingButton => m_AutoSettingButton;
    public CommonTabListBaseCtrl TabCtrl => m_TabCtrl;
    public bool ExistsSkillInSelectItemList => SelectSellItemList.Exists(static entry => entry.AccessoryVo.IsSkill());
    public bool ExistsEquipInSelectItemList => SelectSellItemList.Exists(static entry => entry.AccessoryVo.IsEquip());
    public bool ExistsURRarityInSelectItemList =>
        SelectSellItemList.Exists(static entry => entry.AccessoryVo.m_accessory_mast_VO?.rarity == (uint)RarityType.UR);

    protected override void Awake() => panel = new(m_Animator, "FrameInLoop", "FrameOutLoop");
    protected override void Update() => panel.Serve("FrameIn", "FrameOut");

    public void Make(PresentBoxUICtrl screen)
    {
        m_PresentBoxUICtrl = screen;
        m_AutoSelectButton.SetTitle(text_mast_Proxy.Get_string("ACCESSORY_AUTO_SELECT_BUTTON"));
        m_NoDispText.Value = text_mast_Proxy.Get_string("PRESENT_BOX_NO_DISPLAY_TEXT");
    }

    public void SetOnAccessoryClickCallback(Action<AccessoryData>? callback) => m_OnAccessoryClickCallback = callback;
    /// <summary>
    /// Only flips the setting; the page and the button title follow with the next UpdateContent.
    /// </summary>
    public void SwitchSortType() => m_CurrentSortType = m_CurrentSortType == SortType.Ascend ? SortType.Descend : SortType.Ascend;

    public ButtonCtrl GetSortButton() => m_SortButton;

    /// <summary>
    /// Goes back to page 1, because the old page number belongs to another tab's list. Nothing is
    /// laid out yet.
    /// </summary>
    public void UpdateAllSkillEquipTabButtonActive(TabType tab)
    {
        m_CurrentTabType = tab;
        m_CurrentPageNum = 1;
    }

    public void OpenRq()
    {
        Node.Active = true;
        panel.OpenRq();
    }

    /// <summary>
    /// The node stays active, so that Update can still serve the closing panel.
    /// </summary>
    public void CloseRq() => panel.CloseRq();
    public bool IsOpen() => Node.ActiveInScene && panel.IsOpen;
    /// <summary>
    /// An inactive node counts as closed whatever its panel says, so this isn't simply the opposite
    /// of IsOpen.
    /// </summary>
    public bool IsClose() => !Node.ActiveInScene || panel.IsClose;

    /// <summary>Lays out the page anew, with nothing chosen.</summary>
    public void UpdateContent()
    {
        // Comes first, while the old entries are still at hand to lose their numbers.
        // MakeAccessory creates new objects, so a choice can't outlive this call, not even when
        // only the page changes.
        Choose([]);
        MakeAccessory();
        AccessorySet();
    }

    /// <summary>Everything in the box that can be sold.</summary>
    void MakeAccessory()
    {
        // EntryOf gives null for what can't be sold here, and OfType drops those.
        entries = [.. m_PresentBoxUICtrl.presentList.presents.Select(EntryOf).OfType<AccessoryData>()];
        var environment = SVO.m_AccessoryEnvironmentVO_Sell;
        AccessorySortMethods.IgnoreSortKindSort(entries,
            environment.isInitialize ? environment.m_SortOrderMode[environment.m_TabIndex] : AccessoryEnvironmentVO.SORT_ORDER_MODE_DESCENDING, false);
    }

    /// <summary>The page on show.</summary>
    void AccessorySet()
    {
        var shown = entries.FindAll(entry => m_CurrentTabType switch
        {
            TabType.Skill => entry.AccessoryVo.IsSkill(),
            TabType.Equip => entry.AccessoryVo.IsEquip(),
            _ => true,
        });
        // The entries come already sorted, so the other direction is a reversal of the copy that
        // FindAll made; entries itself stays as it was.
        if (m_CurrentSortType == SortType.Ascend)
            shown.Reverse();
        m_MaxPageNum = MathUtil.GetPageNum(shown.Count, OnPage);
        // Fewer entries can mean fewer pages, for instance after a sale; the player then lands on
        // the last one.
        m_CurrentPageNum = Math.Min(m_CurrentPageNum, m_MaxPageNum);
        // Page 3 of 250 entries skips 200 and shows the remaining 50.
        m_OnViewAccessoryDatas = [.. shown.Skip((m_CurrentPageNum - 1) * OnPage).Take(OnPage)];
        m_AccessoryScrollCtrl.SetList(m_OnViewAccessoryDatas.ConvertAll(static entry => new AccessoryScrollCtrl.ContentData { AccessoryData = entry }),
            m_AccessoryNoDispPrefab, OnUpdateIcon, false);
        UpdateUiDisplay();
    }

    /// <summary>
    /// The count shown is that of the page, not of the whole tab: 50 in that example.
    /// </summary>
    void UpdateUiDisplay()
    {
        m_NoDisp.Active = m_OnViewAccessoryDatas.Count == 0;
        m_AccessoryScrollCtrl.SetActiveScrollBar(m_OnViewAccessoryDatas.Count > 0);
        m_SortButton.SetTitle(GetSortTypeString());
        m_PresentBoxUICtrl.SetMaxPresentCountText(m_OnViewAccessoryDatas.Count);
        m_PresentBoxUICtrl.SetPage(m_CurrentPageNum, m_MaxPageNum);
    }

    string GetSortTypeString() => text_mast_Proxy.Get_string(m_CurrentSortType == SortType.Ascend ? "PRESENT_BOX_AESCEND_ORDER" : "PRESENT_BOX_DESCEND_ORDER");

    /// <summary>
    /// Steps one page and tells whether it could; at either end nothing changes and the answer is
    /// false, so the caller needs no new layout.
    /// </summary>
    public bool MovePageNumberOnView(bool toForward)
    {
        var page = m_CurrentPageNum + (toForward ? 1 : -1);
        if (page < 1 || page > m_MaxPageNum)
            return false;
        m_CurrentPageNum = page;
        return true;
    }

    /// <summary>Chooses it, or no longer; the fifty-first finds no place.</summary>
    public void UpdateSelectUIDisplay(AccessoryData entry)
    {
        // Taking one out closes the gap: without the second of three, the third becomes number 2.
        // At the limit, a new entry changes nothing.
        if (SelectSellItemList.Contains(entry))
            Choose(SelectSellItemList.FindAll(chosen => !ReferenceEquals(chosen, entry)));
        else if (SelectSellItemList.Count < AccessoryData.SELECTABLE_NUMBER_MAX)
            Choose([.. SelectSellItemList, entry]);
    }

    /// <summary>Chooses what the filter names, in place of what was chosen by hand.</summary>
    public void UpdateSelectNumberByFilter(CHECKBOX_FLAG flags) => Choose(GetAccessoryListByFilter(flags));

    /// <summary>Of the page on show, the plainest first.</summary>
    List<AccessoryData> GetAccessoryListByFilter(CHECKBOX_FLAG flags) =>
        [.. rarities.Where(rarity => flags.HasFlag(rarity.Flag)).SelectMany(rarity => GetSelectedListByRarity(rarity.Value))
            .Where(entry => IsFilter(flags, entry)).Take(AccessoryData.SELECTABLE_NUMBER_MAX)];

    /// <summary>
    /// Makes a sellable entry of a present whose first reward is an accessory with a master row;
    /// anything else gives null. The player doesn't own it yet, so present_id is kept to name it in
    /// the sale, and has_expire_time is what the filter for limited presents reads.
    /// </summary>
    static AccessoryData? EntryOf(PresentVO present)
    {
        if (present.present.FirstOrDefault() is not AccessoryRewardVO reward
            || accessory_mast_Proxy.Get_accessory_mast_VO_From_accessory_id(reward.accessory_id) is null)
            return null;
        var accessory = new AccessoryVO { accessory_id = reward.accessory_id, present_id = present.present_id, has_expire_time = present.expire_time != 0 };
        accessory.GetClientMaster();
        var entry = new AccessoryData();
        entry.Setup(accessory);
        entry.SetEnableMultiSelect(true);
        return entry;
    }

    /// <summary>
    /// Leaves out protected and busy accessories, and those without a master row, whose rarity
    /// equals none. FindAll makes a new list, so sorting it doesn't move anything on the page.
    /// </summary>
    List<AccessoryData> GetSelectedListByRarity(RarityType rarity)
    {
        var found = m_OnViewAccessoryDatas.FindAll(entry => !entry.AccessoryVo.is_protect
            && !entry.AccessoryVo.is_busy && entry.AccessoryVo.m_accessory_mast_VO?.rarity == (uint)rarity);
        found.Sort(SortByAccessorySubType);
        return found;
    }

    /// <summary>
    /// Kind comes first, whichever direction is set; the direction only decides between entries of
    /// the same kind.
    /// </summary>
    int SortByAccessorySubType(AccessoryData a, AccessoryData b)
    {
        var kind = Kind(a).CompareTo(Kind(b));
        return kind != 0 ? kind : m_CurrentSortType == SortType.Ascend ? AccessorySortMethods.SORT_BY_IGNORE_SORT_KIND(a, b)
            : AccessorySortMethods.D_SORT_BY_IGNORE_SORT_KIND(a, b);

        static int Kind(AccessoryData entry) => Array.IndexOf(subTypes, entry.AccessoryVo.m_accessory_mast_VO?.accessory_sub_type);
    }

    /// <summary>
    /// Takes over the given list as the new choice. The old numbers must go before the new ones are
    /// given, or an entry in both lists would end up with 0.
    /// </summary>
    void Choose(List<AccessoryData> chosen)
    {
        foreach (var entry in SelectSellItemList)
            entry.SetSelectNumber(0);
        SelectSellItemList = chosen;
        for (var i = 0; i < chosen.Count; i++)
            chosen[i].SetSelectNumber(i + 1);
        // At the limit only chosen entries can still be touched, so that the player can take one
        // back and free a place.
        foreach (var entry in m_OnViewAccessoryDatas)
            entry.SetEnableTouch(chosen.Count < AccessoryData.SELECTABLE_NUMBER_MAX || entry.IsSelected);
        // Before Make there is no screen to tell.
        if (m_PresentBoxUICtrl != null)
            m_PresentBoxUICtrl.SetAllButtonImage(chosen.Count > 0 ? PresentBoxUICtrl.ButtonType.BUTTON_TYPE_ON : PresentBoxUICtrl.ButtonType.BUTTON_TYPE_OFF);
    }

    void OnUpdateIcon(AccessoryCtrl icon)
    {
        // The field is read at the moment of the click, so a callback set after the icons were
        // made still works.
        icon.SetOnAccessoryClickCallback(entry => m_OnAccessoryClickCallback?.Invoke(entry));
        icon.SetDefaultLevel();
        icon.SetActiveName(true);
        icon.SyncNumberSprite();
    }
}
