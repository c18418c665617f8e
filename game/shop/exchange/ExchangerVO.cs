/*
 * Joins what the server says about an offer with rows of the local tables, and works out from both
 * which tab shows it. GetClientMaster has to run first: until then the rows are null, and an
 * ordinary character offer would end up under Unknown. The ExchangerBannerType properties
 * recognise offers that belong to no event and no special tab. ExchangerType asks them first, then
 * goes on to goods, event and tab number, so the order of its tests decides between tabs that
 * could both claim an offer.
 */
namespace Tomoshibi;

/// <summary>An offer of the exchange counter.</summary>
public class ExchangerVO
{
    public enum GoodsType { cha, ski, acc, gft, eve, bg, oth, sol, chasup }

    /// <summary>The fields of an entry of <see cref="consume_item_info"/>.</summary>
    public const int ITEM_TYPE = 0, ITEM_ID = 1, ITEM_COUNT = 2;

    [Answered] public string exchange_id = "";
    [Answered] public string consume_item_info = "";
    [Answered] public string goods_info = "";
    [Answered("goods_type")] protected string m_goods_type = "";
    /// <summary>Exchanges of this term, and how many it has; 0 or less for no limit.</summary>
    [Answered] public int term_times, stock_num_per_term;
    /// <summary>Milliseconds since 1970; 0 for never.</summary>
    [Answered] public long term_reset_time, validation_from_time, validation_to_time;
    /// <summary>Empty for what is always offered.</summary>
    [Answered] public string event_achievement_control_id = "";

    /// <summary>
    /// Null until GetClientMaster has found a row.
    /// </summary>
    public exchange_mast_VO? m_exchange_mast_VO { get; private set; }
    public event_achievement_control_mast_VO? m_event_achievement_control_mast_VO { get; private set; }
    public event_control_mast_VO? m_event_control_mast_VO { get; private set; }

    public string goods_type_string => m_goods_type;

    /// <summary>An unknown word counts as a character.</summary>
    public GoodsType goods_type => m_goods_type switch
    {
        "skl" => GoodsType.ski,
        "acc" => GoodsType.acc,
        "gft" => GoodsType.gft,
        "eve" => GoodsType.eve,
        "bg" => GoodsType.bg,
        "oth" => GoodsType.oth,
        "sol" => GoodsType.sol,
        "chasup" => GoodsType.chasup,
        _ => GoodsType.cha,
    };

    /// <summary>Paid with nothing but a ticket for a character of the player's choice.</summary>
    public virtual bool IsCharaSurpriseTicket => ItemInfoUtil.ParseItemInfo(consume_item_info) is [{ Id: { Length: > 0 } id }]
        && id.StartsWith(game_const_mast_Proxy.EXCHANGER_SCT_EXCLUSIVE_ID, StringComparison.Ordinal);

    /// <summary>
    /// Offers paid with a choice ticket are kept out, though their goods are characters, so that
    /// ExchangerType can carry on to Special.
    /// </summary>
    public bool ExchangerBannerTypeIsStandardCharacter => IsPlain && !IsCharaSurpriseTicket && goods_type == GoodsType.cha;
    public bool ExchangerBannerTypeIsStandardGift => IsPlain && goods_type == GoodsType.gft;
    /// <summary>
    /// The "or" belongs to the pattern, so IsPlain is required for both kinds of goods.
    /// </summary>
    public bool ExchangerBannerTypeIsStandardEquip => IsPlain && goods_type is GoodsType.acc or GoodsType.ski;
    public bool ExchangerBannerTypeIsStandardCoop => TabType == ExchangerTabType.Coop;
    public bool ExchangerBannerTypeIsStandard =>
        ExchangerBannerTypeIsStandardCharacter || ExchangerBannerTypeIsStandardGift || ExchangerBannerTypeIsStandardEquip;

    /// <summary>The counter's tab that has the offer.</summary>
    public ExchangerType ExchangerType
    {
        get
        {
            if (ExchangerBannerTypeIsStandardCharacter)
                return ExchangerType.Character;
            if (ExchangerBannerTypeIsStandardGift || ExchangerBannerTypeIsStandardEquip)
                return ExchangerType.Collection;
            if (ExchangerBannerTypeIsStandardCoop)
                return ExchangerType.Coop;
            // Tested before the event, so a background or soul that belongs to an event still goes
            // to its own tab.
            if (goods_type is GoodsType.bg or GoodsType.sol)
                return goods_type == GoodsType.bg ? ExchangerType.Background : ExchangerType.Soul;
            // The event comes before the tab number. An offer with a tab number of 1 and an event
            // of sub_category 2 goes to Character; with a sub_category of 5 the event gives null,
            // and the tab number leads to ExchangeItem.
            return TypeOfEvent ?? TabType switch
            {
                ExchangerTabType.ExchangeItem => ExchangerType.ExchangeItem,
                ExchangerTabType.Subjugation => ExchangerType.Subjugation,
                ExchangerTabType.CopperCoin => ExchangerType.CopperCoin,
                _ => IsCharaSurpriseTicket ? ExchangerType.Special : ExchangerType.Unknown,
            };
        }
    }

    /// <summary>
    /// An offer without a row counts as having no tab.
    /// </summary>
    ExchangerTabType TabType => (ExchangerTabType)(m_exchange_mast_VO?.tab_type ?? 0);
    /// <summary>
    /// Without a row this is false, so a missing row never makes an offer a standard one.
    /// </summary>
    bool IsPlain => m_exchange_mast_VO is { event_flg: false, tab_type: (int)ExchangerTabType.None };

    /// <summary>
    /// The event's own row outranks event_flg, which is asked only when there is no such row. Null
    /// means that the event does not decide.
    /// </summary>
    ExchangerType? TypeOfEvent =>
        m_event_control_mast_VO is null ? m_exchange_mast_VO is { event_flg: true } ? ExchangerType.Event : null : m_event_control_mast_VO.sub_category switch
        {
            0 or 3 => ExchangerType.Event,
            1 => ExchangerType.Collection,
            2 => ExchangerType.Character,
            _ => null,
        };

    /// <summary>
    /// Follows two paths: exchange_id leads to the offer's row, and event_achievement_control_id
    /// leads to a row whose relation_event_id leads to the event.
    /// </summary>
    public void GetClientMaster()
    {
        if (!exchange_id.IsNullOrNullStringOrEmpty())
            m_exchange_mast_VO = ExchangerProxy.Get_exchange_mast_VO(exchange_id);
        m_event_achievement_control_mast_VO =
            event_achievement_control_mast_proxy.GetEventAchivementControlMastFromEventAchievementControlId(event_achievement_control_id);
        if (m_event_achievement_control_mast_VO is { relation_event_id.Length: > 0 } row)
            m_event_control_mast_VO = event_control_mast_Proxy.GetEventControlMastFromEventId(row.relation_event_id);
    }
}
