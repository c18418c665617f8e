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

    /// <summary>How many of an item the player has; of several records the last one counts.</summary>
    public static int CountOf(string? id) => SVO.item_list.items.FindLast(item => item.item_id == id)?.cnt ?? 0;
}
