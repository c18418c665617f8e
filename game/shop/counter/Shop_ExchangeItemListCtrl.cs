/*
 * Selects the offers for a tab, a banner and a display type and feeds them to a reused set of
 * scrolling drawers. Init comes first; UpdateListItem then fills m_SelectList, from which
 * OnUpdateItem fills each drawer, and an accepted tap sets m_SelectedExchangerVO. Offers are
 * recognised by the mark from MarkOf and not by reference, so a choice can be found again after
 * the list was rebuilt. The static tests for matching and payable offers also give the banners
 * their counts.
 */
namespace Tomoshibi;

/// <summary>The drawers of the exchange counter: the offers of a tab, narrowed by its banner and by what the player can pay.</summary>
public sealed class Shop_ExchangeItemListCtrl : ShopListCtrlBase
{
    [Wired] Node m_ObjectEmptyList = null!;
    [Wired] Text m_TextEmptyList = null!;

    Func<bool>? m_CallbackContent;
    ExchangeDropdownBannerData? m_BannerData;
    IReadOnlyList<(ExchangerType Type, string EventId)> m_AllBannerIdList = [];
    /// <summary>
    /// Holds the marks of offers already opened, the opposite of its name: an offer is new as long
    /// as its mark is missing here.
    /// </summary>
    List<string> m_NewItemIds = [];
    List<ExchangerVO> m_SelectList = [];
    bool isInitListComplete;

    /// <summary>Chosen last; null before that.</summary>
    public ExchangerVO? m_SelectedExchangerVO { get; private set; }
    public int ExchangeCount => m_BannerData is null ? 0 : GetExchangeCount(m_BannerData);

    /// <summary>
    /// No banner counts as All. The branches for other kinds may therefore use m_BannerData without
    /// a null check.
    /// </summary>
    ExchangerBannerType m_IsBannerType => m_BannerData?.BannerType ?? ExchangerBannerType.All;

    /// <param name="callbackContent">Says whether the tap counts.</param>
    public void Init(Func<bool> callbackContent, IReadOnlyList<(ExchangerType, string)> allBannerList)
    {
        (m_CallbackContent, m_AllBannerIdList) = (callbackContent, allBannerList);
        m_NewItemIds = ExchangerProxy.LoadNewItemIds();
        m_TextEmptyList.Value = text_mast_Proxy.Get_string("EXCHANGER_NO_LIST");
    }

    public void UpdateListItem(ExchangeDropdownBannerData? bannerData, ExchangerType type, ExchangerDisplayType displayType)
    {
        // Set before the selection, which reads the banner through this field and m_IsBannerType.
        m_BannerData = bannerData;
        m_SelectList = ChangeExchangeType(type, displayType);
        m_ObjectEmptyList.Active = m_SelectList.Count == 0;
        m_ScrollRect.Node.Active = m_SelectList.Count > 0;
        // The scroll list is set up once; after that it only gets the new number of offers.
        if (isInitListComplete)
            m_InfiniteScroll.UpdateList(this, m_InfiniteScroll.Node, m_SelectList.Count, true);
        else
            m_InfiniteScroll.InitForLimited(this, m_ScrollRect, m_SelectList.Count);
        isInitListComplete = true;
    }

    /// <summary>The chosen offer as the list has it now; false when it is gone.</summary>
    public bool TakeNewOffer() =>
        (m_SelectedExchangerVO = m_SelectList.Find(offer => m_SelectedExchangerVO is { } chosen && MarkOf(offer) == MarkOf(chosen))) is not null;

    /// <summary>Something that the player has never opened.</summary>
    public bool IsExistNewItems() => m_SelectList.Exists(offer => !m_NewItemIds.Contains(MarkOf(offer)));
    public bool IsTypeCharacter() => m_SelectedExchangerVO?.goods_type is ExchangerVO.GoodsType.cha or ExchangerVO.GoodsType.chasup;

    /// <summary>
    /// A ticket's offer is named after its character, others after their exchange row. Without a
    /// choice or a row the name is empty.
    /// </summary>
    public string GetSelectItemName() => m_SelectedExchangerVO is CharaSurpriseTicketExchangerVO ticket
        ? chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(ticket.chara_id)?.chara_name ?? ""
        : m_SelectedExchangerVO?.m_exchange_mast_VO?.name ?? "";

    /// <summary>How many offers behind that banner the player can have.</summary>
    public int GetExchangeCount(ExchangeDropdownBannerData banner) =>
        ExchangeUtil.IsViewBannerBatch(banner.type) ? SVO.m_ExchangerList.Count(offer => IsMatch(banner, offer) && IsExchangeMaterial(offer)) : 0;

    public override void OnPostSetupItems() => m_InfiniteScroll.onUpdateItem = OnUpdateItem;

    public override void OnUpdateItem(int itemIndex, Node obj)
    {
        var drawer = obj.Get<Shop_ExchangerItem>()!;
        // The scroll list may ask for a place outside the offers; that drawer is hidden and its
        // slide ended at once. With 3 offers, places 0 to 2 are shown.
        obj.Active = itemIndex >= 0 && itemIndex < m_SelectList.Count;
        if (!obj.Active)
        {
            drawer.GetSlideContent().SetForceFinish();
            return;
        }
        drawer.Init(m_SelectList[itemIndex], (tapped, offer) =>
        {
            // A refused tap, or one without a callback, changes neither the choice nor the new
            // mark.
            if (m_CallbackContent?.Invoke() != true)
                return;
            m_SelectedExchangerVO = offer;
            // Saved only when the mark is added, so later taps on the same offer neither write
            // again nor make duplicates.
            if (!m_NewItemIds.Contains(MarkOf(offer)))
                ExchangerProxy.SaveNewItemIds(m_NewItemIds = [.. m_NewItemIds, MarkOf(offer)]);
            tapped.SetNewIcon(false);
        });
        drawer.SetNewIcon(!m_NewItemIds.Contains(MarkOf(m_SelectList[itemIndex])));
    }

    protected override void SetSlideContents() => m_Sliding.NameRows(static row => row.Get<Shop_ExchangerItem>()!.GetSlideContent());

    /// <summary>Somebody to choose has no offer of his own, only his ticket.</summary>
    static string MarkOf(ExchangerVO offer) =>
        offer is CharaSurpriseTicketExchangerVO ticket ? $"{ticket.gacha_control_id}:{ticket.chara_id}" : offer.exchange_id;

    /// <summary>Everything that it takes is there, and it is not used up. Coins and exchange tickets don't count among what was gathered.</summary>
    public static bool IsExchangeMaterial(ExchangerVO offer) =>
        ItemInfoUtil.ParseItemInfo(offer.consume_item_info)
            .TrueForAll(static material => SVO.item_list.items.Find(item => item.item_id == material.Id) is { } owned && owned.cnt >= material.Count)
        && IsExchangeStock(offer.term_times, offer.stock_num_per_term);

    /// <summary>Without a limit, or not used up.</summary>
    public static bool IsExchangeStock(int term_times, int stock_num_per_term) => stock_num_per_term == 0 || term_times != stock_num_per_term;

    /// <summary>The offer lies behind that banner.</summary>
    public static bool IsMatch(ExchangeDropdownBannerData banner, ExchangerVO offer) => banner.type == offer.ExchangerType && banner.BannerType switch
    {
        ExchangerBannerType.Event => IsExchangeItemRelatedEventId(offer, banner.eventAchievementControlId),
        ExchangerBannerType.Standard => offer.ExchangerBannerTypeIsStandardCharacter
            || offer.ExchangerBannerTypeIsStandardGift || offer.ExchangerBannerTypeIsStandardCoop,
        ExchangerBannerType.StandardEquip => offer.ExchangerBannerTypeIsStandardEquip,
        _ => true,
    };

    /// <summary>A banner that names no event stands for all of them.</summary>
    public static bool IsExchangeItemRelatedEventId(ExchangerVO offer, string eventBannerId) =>
        eventBannerId.IsNullOrNullStringOrEmpty() || offer.event_achievement_control_id == eventBannerId;

    /// <summary>
    /// Each kind of tab has its own source. Collection ignores displayType. Special joins the lists
    /// of all ticket ids in item_list, or takes only the chosen ticket, whose item id is in the
    /// banner's eventAchievementControlId. Three tabs go by their tab_type, and the rest go through
    /// Belongs.
    /// </summary>
    List<ExchangerVO> ChangeExchangeType(ExchangerType type, ExchangerDisplayType displayType) => type switch
    {
        ExchangerType.Collection => CreateSelectItemList2(),
        ExchangerType.Special when m_IsBannerType == ExchangerBannerType.All =>
            [.. SVO.item_list.GetSupriseTicketIdList().SelectMany(ticket => CreateSpecialList(ticket, displayType))],
        ExchangerType.Special => CreateSpecialList(m_BannerData!.eventAchievementControlId, displayType),
        ExchangerType.ExchangeItem or ExchangerType.Subjugation or ExchangerType.CopperCoin =>
            CreateSelectTabTypeItemList(ExchangeUtil.ConvToTabType(type), displayType),
        _ => CreateSelectItemList(type, displayType),
    };

    /// <summary>What the player can't pay for is shown as well.</summary>
    List<ExchangerVO> CreateSelectItemList2() => m_BannerData is { type: ExchangerType.Collection } banner
        ? [.. SVO.m_ExchangerList.Where(offer => IsMatch(banner, offer)).OrderBy(static offer => offer.ExchangerBannerTypeIsStandard)] : [];

    /// <summary>
    /// The tab_type of the exchange row decides alone, without regard to banners; an offer without
    /// a row is left out.
    /// </summary>
    static List<ExchangerVO> CreateSelectTabTypeItemList(ExchangerTabType tabType, ExchangerDisplayType displayType) =>
        SVO.m_ExchangerList.FindAll(offer => offer.m_exchange_mast_VO is { } row && row.tab_type == (int)tabType && IsAddableIntoList(offer, displayType));

    List<ExchangerVO> CreateSelectItemList(ExchangerType type, ExchangerDisplayType displayType)
    {
        // Offers without an exchange row are dropped here, so Belongs and the ordering below can
        // read the row freely. Ticket offers are left to the Special tab.
        var offers = SVO.m_ExchangerList.FindAll(offer => offer.m_exchange_mast_VO is { } row
            && Belongs(type, offer, row) && !offer.IsCharaSurpriseTicket && IsAddableIntoList(offer, displayType));
        // What is only there for a while stands before what is always there.
        return type == ExchangerType.Event || m_IsBannerType != ExchangerBannerType.All ? offers
            : [.. offers.OrderBy(static offer => !offer.m_exchange_mast_VO!.event_flg)];
    }

    /// <summary>
    /// With All, neither materials nor stock are looked at. Otherwise an offer that takes 5 of an
    /// item is dropped when the player has 3.
    /// </summary>
    public static bool IsAddableIntoList(ExchangerVO offer, ExchangerDisplayType displayType) =>
        displayType == ExchangerDisplayType.All || IsExchangeMaterial(offer);

    /// <summary>
    /// Tells whether an offer stands on a tab under the current banner. On Character with the
    /// banner for everything, an event offer passes if Character and its event are a pair in
    /// m_AllBannerIdList, while a lasting offer passes if its goods type is cha; both need tab_type
    /// None.
    /// </summary>
    bool Belongs(ExchangerType type, ExchangerVO offer, exchange_mast_VO row)
    {
        // Decided by goods and tab_type alone, before the banner is considered.
        if (type == ExchangerType.Background)
            return offer.goods_type == ExchangerVO.GoodsType.bg && row.tab_type == (int)ExchangerTabType.None;
        // Under an event's banner, offers of other events drop out; a banner with an empty id lets
        // them through to the next test.
        if (m_IsBannerType == ExchangerBannerType.Event && !IsExchangeItemRelatedEventId(offer, m_BannerData!.eventAchievementControlId))
            return false;
        // Event offers are refused under Standard, and under All if this tab has no banner for
        // their event. Lasting offers are refused under an event's banner.
        if (row.event_flg
            ? m_IsBannerType == ExchangerBannerType.Standard
                || m_IsBannerType == ExchangerBannerType.All && !m_AllBannerIdList.Contains((type, offer.event_achievement_control_id))
            : m_IsBannerType == ExchangerBannerType.Event)
            return false;
        // An event offer that got this far needs only the right tab_type, except on Featured,
        // which also wants featured_flg. On the Event tab, lasting offers are refused under All.
        return type switch
        {
            ExchangerType.Coop => row.tab_type == (int)ExchangerTabType.Coop,
            ExchangerType.Featured => row.featured_flg && row.tab_type == (int)ExchangerTabType.None,
            _ => row.tab_type == (int)ExchangerTabType.None
                && (row.event_flg || (type == ExchangerType.Character
                    ? offer.goods_type == ExchangerVO.GoodsType.cha
                    : type != ExchangerType.Event || m_IsBannerType != ExchangerBannerType.All)),
        };
    }

    /// <summary>Everybody whom the ticket can bring; those whom its draw shows first come first.</summary>
    static List<ExchangerVO> CreateSpecialList(string ticketId, ExchangerDisplayType displayType)
    {
        // A ticket id that item_list doesn't report has nothing to offer, even if its banner is
        // still chosen.
        if (!SVO.item_list.GetSupriseTicketIdList().Contains(ticketId))
            return [];
        // Without a bridge row, or when its draw is not in the event list, the ticket's offers
        // come from the common list and displayType applies. Otherwise they come from the ticket
        // list below, where displayType is not used.
        if (gacha_exchange_bridge_mast_Proxy.GetMastByItemID(ticketId) is not { } bridge
            || !SVO.m_CharaSurpriseTicketExchangerEventList.Exists(summons => summons.gacha_conrol_id == bridge.gacha_control_id))
            return SVO.m_ExchangerList.FindAll(offer => IsSelectSupriseTiket(ticketId, offer, displayType));
        var first = SyprizeTicketExchangeSortList(bridge);
        // IndexOf gives -1 for characters outside the list; they get int.MaxValue and, as OrderBy
        // is stable, follow in their old order. With A, B in the list, offers C, B, A become A, B,
        // C.
        return [.. SVO.m_CharaSurpriseTicketExchangerList.Where(offer => TicketOf(offer) == ticketId)
            .OrderBy(offer => first.IndexOf(offer.chara_id) is >= 0 and var place ? place : int.MaxValue)];
    }

    static bool IsSelectSupriseTiket(string ticketId, ExchangerVO offer, ExchangerDisplayType displayType) =>
        offer.IsCharaSurpriseTicket && offer.m_exchange_mast_VO is not null && TicketOf(offer) == ticketId && IsAddableIntoList(offer, displayType);

    /// <summary>
    /// Only the first entry counts as the ticket. Null, when there is none, equals no ticket id.
    /// </summary>
    static string? TicketOf(ExchangerVO offer) => ItemInfoUtil.ParseItemInfo(offer.consume_item_info) is [{ } ticket, ..] ? ticket.Id : null;

    /// <summary>
    /// Reads step 1 of the draw. An exchange_id of "" or "0", or no step, gives no order; "1" means
    /// that the list is in image_id; anything else is the list itself. Entries containing H are
    /// kept, and the part after their first colon is the id, so "H:12,S:7,H:30" gives 12 and 30.
    /// </summary>
    static List<string> SyprizeTicketExchangeSortList(gacha_exchange_bridge_mast_VO bridge) =>
        gacha_step_mast_Proxy.GetGachaStepMasterFromID(bridge.gacha_control_id, 1) switch
        {
            null or { exchange_id: "" or "0" } => [],
            var step => [.. (step.exchange_id == "1" ? step.image_id : step.exchange_id).Split(',')
                .Where(static entry => entry.Contains('H')).Select(static entry => entry.Split(':').ElementAtOrDefault(1) ?? "")],
        };
}
