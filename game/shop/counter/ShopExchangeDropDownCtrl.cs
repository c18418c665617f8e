/*
 * Builds the banners of all tabs in one list and shows those of the current tab as choices. Init
 * needs Awake to have run; it creates the banners and starts loading their pictures, and
 * IsLoadCompleted tells when the owner may go on. ChangeDropDownBanner then sets the tab, which
 * Choices and SelectedBannerData filter by. A choice arrives in Take, is stored for its tab and
 * reported through the option callback, while the offer list supplies the counts.
 */
using System.Collections;

namespace Tomoshibi;

/// <summary>Narrows a tab of the exchange counter: to an event, a ticket, or what is always there. Each tab remembers what was chosen last.</summary>
public sealed class ShopExchangeDropDownCtrl : BannerDropDownCtrl<ExchangeDropdownBannerData>
{
    /// <summary>
    /// The order matters: each value is an index into m_BaseBannerList, so EventALL takes sprite 0
    /// and Collection sprite 3.
    /// </summary>
    enum BaseBannerType { EventALL, Equip, Character, Collection }

    const string PictureFolder = "Server_Asset/Mission/Banner", coopAchievementControlId = "ea80000", StandardId = "All_Standard_{0}";

    /// <summary>
    /// The place of an entry becomes part of its banner's id, so moving entries changes ids:
    /// Character with Standard is at place 3 and gets "All_Standard_3".
    /// </summary>
    static readonly (ExchangerType Type, BaseBannerType Picture, ExchangerBannerType Kind)[] bannerIdList =
    [
        (ExchangerType.Event, BaseBannerType.EventALL, ExchangerBannerType.All), (ExchangerType.Character, BaseBannerType.EventALL, ExchangerBannerType.All),
        (ExchangerType.Collection, BaseBannerType.EventALL, ExchangerBannerType.All),
        (ExchangerType.Character, BaseBannerType.Character, ExchangerBannerType.Standard),
        (ExchangerType.Collection, BaseBannerType.Equip, ExchangerBannerType.StandardEquip),
        (ExchangerType.Collection, BaseBannerType.Collection, ExchangerBannerType.Standard),
    ];

    /// <summary>By <see cref="BaseBannerType"/>.</summary>
    [Wired] Sprite[] m_BaseBannerList = [];
    [Wired] Shop_ExchangeTicketItem m_ExchangeTicketItem = null!;
    [Wired] Animator m_Animator = null!;

    readonly List<(ExchangerType, string)> m_AllBannerIdList = [];
    /// <summary>
    /// Only tabs where the player chose something have an entry; for the others SelectedBannerData
    /// falls back to the first choice.
    /// </summary>
    readonly Dictionary<ExchangerType, ExchangeDropdownBannerData> m_SelectBannerDataList = [];
    List<ExchangeDropdownBannerData> m_ExchangeBannerData = [];
    /// <summary>
    /// Set by Init; CountOf relies on it, so no count may be asked for earlier.
    /// </summary>
    Shop_ExchangeItemListCtrl m_ExchangeItemListCtrl = null!;
    ServerPictures pictures = null!;
    PanelSwitch panel = null!;
    ExchangerType m_ExchangerType;
    Action? m_OptionClickAction;
    Action<bool>? m_ListTapCallBack;

    public bool IsLoadCompleted { get; private set; }
    /// <summary>
    /// False while the panel is on its way between open and closed.
    /// </summary>
    public bool m_IsAnimationCompleted => panel.IsOpen || panel.IsClose;
    public List<string> ErrorUrlList => pictures.Errors;
    /// <summary>Which events have offers on which tab.</summary>
    public IReadOnlyList<(ExchangerType Type, string EventId)> AllBannerIdList => m_AllBannerIdList;
    /// <summary>Null on a tab without banners.</summary>
    public ExchangeDropdownBannerData? SelectedBannerData => m_SelectBannerDataList.GetValueOrDefault(m_ExchangerType) ?? Choices.FirstOrDefault();

    /// <summary>
    /// Evaluated anew at each use, so it follows m_ExchangerType and the banner list without being
    /// refreshed.
    /// </summary>
    protected override IEnumerable<ExchangeDropdownBannerData> Choices => m_ExchangeBannerData.Where(banner => banner.type == m_ExchangerType);
    protected override ExchangeDropdownBannerData? Current => SelectedBannerData;
    protected override Sprite? PictureOf(ExchangeDropdownBannerData banner) => banner.Sprite;
    protected override int CountOf(ExchangeDropdownBannerData banner) => m_ExchangeItemListCtrl.GetExchangeCount(banner);
    protected override void OnListChanged(bool isOpen) => m_ListTapCallBack?.Invoke(isOpen);

    protected override void Awake()
    {
        base.Awake();
        panel = new(m_Animator);
        pictures = new(PictureFolder, m_NonSprite);
        m_SelectText.Value = text_mast_Proxy.Get_string("EXCHANGER_DROPDOWN_OPTION_TEXT");
    }

    protected override void Update() => panel.Serve();

    /// <param name="summonBannerParams">For the tickets that the player holds.</param>
    /// <param name="listTapCallBack">Gets whether the choices open.</param>
    public void Init(List<ExchangeDropdownBannerData> summonBannerParams, Shop_ExchangeItemListCtrl exchangeItemListCtrl, Action<bool>? listTapCallBack)
    {
        IsLoadCompleted = false;
        (m_ExchangeItemListCtrl, m_ListTapCallBack) = (exchangeItemListCtrl, listTapCallBack);
        CreateBannerData(summonBannerParams);
        StartRoutine(LoadBannerForWeb());
    }

    /// <summary>Something else has been chosen.</summary>
    public void SetOptionClickCallBack(Action? callback) => m_OptionClickAction = callback;
    public void UpdateEventBannerExchageableIcon() => ShowCount();

    /// <summary>Shows the banners of that tab; one without any has no choice.</summary>
    public void ChangeDropDownBanner(ExchangerType type)
    {
        // Must come first, since the choices, the selected banner and the ticket picture below all
        // depend on it.
        m_ExchangerType = type;
        // Without banners the panel just closes; its picture and rows stay as they were until a
        // tab with banners opens it again.
        if (!Choices.Any())
        {
            panel.CloseRq();
            return;
        }
        SetDropDown();
        OnCompleteCancelMove();
        OldSummonTicketBannerActive();
        panel.OpenRq();
    }

    /// <summary>First what shows everything, then events and tickets, then what is always there.</summary>
    void CreateBannerData(List<ExchangeDropdownBannerData> summonBannerParams)
    {
        m_AllBannerIdList.Clear();
        // The banners are made anew, and Take compares them by reference, so choices that point to
        // old ones must go.
        m_SelectBannerDataList.Clear();
        List<ExchangeDropdownBannerData> banners = [];
        // Present only while the achievement list has this id. The 2 puts it behind the coop
        // events, so with an event running, that event is what the tab selects first.
        if (SVO.event_achievement_list.Find(static list => list.event_achievement_control_id == coopAchievementControlId) is { } together)
            banners.Add(new(ExchangerType.Coop, m_NonSprite, 2, together.banner_image_url, coopAchievementControlId, ExchangerBannerType.Standard));
        // The banners for everything get 0 and the lasting ones 2, which leaves 1 for events.
        // Their empty url keeps them out of the web loading, as their sprites are already here.
        banners.AddRange(bannerIdList.Select((entry, place) => new ExchangeDropdownBannerData(entry.Type, m_BaseBannerList[(int)entry.Picture],
            entry.Kind == ExchangerBannerType.All ? 0 : 2, "", string.Format(StandardId, place), entry.Kind)));
        foreach (var running in SVO.m_ExchangerEventList)
        {
            var type = TabOf(running);
            // The offer list needs these pairs: under a banner for everything, Belongs refuses an
            // event offer whose tab and event are not among them.
            m_AllBannerIdList.Add((type, running.event_achievement_control_id));
            banners.Add(new(type, m_NonSprite, 1, running.image_url, running.event_achievement_control_id, ExchangerBannerType.Event));
        }
        // OrderBy is stable, so equal numbers keep the order in which they were added. Collection
        // thus shows everything first, then its events, then StandardEquip before Standard.
        m_ExchangeBannerData = [.. banners.Concat(summonBannerParams).OrderBy(static banner => banner.SortOrder)];
    }

    /// <summary>
    /// Follows the event's achievement row to the event named in relation_event_id and lets that
    /// one decide. The coop type is tested first, so it wins over sub_category; then 2 gives
    /// Character and 1 gives Collection. A missing row, an empty relation_event_id or other values
    /// give the Event tab.
    /// </summary>
    static ExchangerType TabOf(ExchangerEventVO running) =>
        event_achievement_control_mast_proxy.GetEventAchivementControlMastFromEventAchievementControlId(
            running.event_achievement_control_id) is { relation_event_id.Length: > 0 } row
        && event_control_mast_Proxy.GetEventControlMastFromEventId(row.relation_event_id) is { } about ? about switch
        {
            { event_type: OutGameConst.EVENT_TYPE_COOP } => ExchangerType.Coop,
            { sub_category: 2 } => ExchangerType.Character,
            { sub_category: 1 } => ExchangerType.Collection,
            _ => ExchangerType.Event,
        } : ExchangerType.Event;

    IEnumerator LoadBannerForWeb()
    {
        // Pictures are stored and fetched back by eventAchievementControlId, not by url, so
        // banners with different pictures need different ids.
        yield return pictures.Load(m_ExchangeBannerData.Where(static banner => banner.imageUrl.Length > 0)
            .Select(static banner => (banner.eventAchievementControlId, banner.imageUrl)));
        foreach (var banner in m_ExchangeBannerData.Where(static banner => banner.imageUrl.Length > 0))
            banner.Sprite = pictures[banner.eventAchievementControlId];
        // An icon is put into Sprite by a callback, and IsLoadCompleted doesn't wait for it.
        foreach (var ticket in m_ExchangeBannerData.Where(static banner => banner.IsOldSummonTicket))
            ticket.LoadOldSummonIcon();
        IsLoadCompleted = true;
    }

    protected override void Take(ExchangeDropdownBannerData banner)
    {
        // Compared with the selected banner rather than the stored one, so tapping the first
        // choice while it is selected by default changes nothing either.
        if (ReferenceEquals(banner, SelectedBannerData))
            return;
        // Stored before the next two calls: the ticket picture is drawn from SelectedBannerData,
        // and the callback may read it.
        m_SelectBannerDataList[m_ExchangerType] = banner;
        OldSummonTicketBannerActive();
        m_OptionClickAction?.Invoke();
    }

    protected override void ShowRow(Node row, ExchangeDropdownBannerData banner)
    {
        base.ShowRow(row, banner);
        // Every row must carry an ExchangeDropDownData, as a missing one is not caught here.
        row.Get<ExchangeDropDownData>()!.ResetBanner(banner);
    }

    /// <summary>A ticket without a banner shows its name and its picture.</summary>
    void OldSummonTicketBannerActive()
    {
        m_ExchangeTicketItem.Node.Active = SelectedBannerData is { IsOldSummonTicket: true };
        if (m_ExchangeTicketItem.Node.Active)
            m_ExchangeTicketItem.Create(SelectedBannerData!.eventAchievementControlId, SelectedBannerData.Sprite);
    }
}
