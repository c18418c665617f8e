using static Tomoshibi.ItemInfoUtil;

namespace Tomoshibi;

/// <summary>One of the things that an offer costs: how many it takes, and how many the player has.</summary>
public sealed class ExchangerMaterialItemData(int posessionNum, int necessaryNum, ItemInfoData? itemInfoData)
{
    public int m_NecessaryNum { get; } = necessaryNum;
    public int m_PosessionNum { get; } = posessionNum;
    public ItemInfoData? ItemInfoData { get; } = itemInfoData;

    public ExchangerMaterialItemData(string id, int necessaryNum) : this(CountOf(id), necessaryNum, null) { }
    public ExchangerMaterialItemData(ItemInfoData itemInfoData) : this(CountOf(itemInfoData.Id), itemInfoData.Count, itemInfoData) { }
    public ExchangerMaterialItemData(int posessionNum, ItemInfoData itemInfoData) : this(posessionNum, itemInfoData.Count, itemInfoData) { }

    public bool IsFullMaterial() => m_PosessionNum >= m_NecessaryNum;

    /// <summary>Everything that an offer costs. What the text leaves incomplete costs nothing.</summary>
    public static List<ExchangerMaterialItemData> ListOf(string consume_item_info) => [.. ParseItemInfo(consume_item_info)
        .Where(static entry => entry.Count > 0 && (IsCurrency(entry) || !entry.Id.IsNullOrNullStringOrEmpty()))
        .Select(static entry => new ExchangerMaterialItemData(HeldOf(entry), entry))];

    /// <summary>What the player has of it. Nothing is ever exchanged for gold or silver.</summary>
    public static int HeldOf(ItemInfoData entry) => entry.UserCurrencyType switch
    {
        UserCurrencyType.ExchangeTicket => (int)Math.Min(SVO.user_data.exchange_ticket, int.MaxValue),
        UserCurrencyType.Copper => (int)Math.Min(SVO.user_data.copper_coin, int.MaxValue),
        _ => CountOf(entry.Id),
    };

    /// <summary>Of several records of an item the last one counts.</summary>
    public static int CountOf(string? id) => SVO.item_list.items.FindLast(item => item.item_id == id)?.cnt ?? 0;
}
