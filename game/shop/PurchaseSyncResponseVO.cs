/*
 * Holds the coin balance before and after a purchase, with the item and the purchase count that
 * came along; 100 before and 600 after make Coins 500.
 */
namespace Tomoshibi;

/// <summary>What a purchase in the store has brought.</summary>
public sealed class PurchaseSyncResponseVO
{
    public int gold_coin_before { get; set; }
    public int gold_coin_after { get; set; }
    public IapGetItemVO? iapGetItem { get; set; }
    /// <summary>How often the player has bought this product.</summary>
    public int purchase_count { get; set; }

    /// <summary>How many coins came.</summary>
    public int Coins => gold_coin_after - gold_coin_before;

    public PurchaseSyncResponseVO() => iapGetItem = new();

    /// <summary>
    /// This form leaves iapGetItem null, unlike the other two, so a reader has to allow for that.
    /// </summary>
    public PurchaseSyncResponseVO(int before, int after) => (gold_coin_before, gold_coin_after) = (before, after);

    public PurchaseSyncResponseVO(int before, int after, Dictionary<string, object?>? dict, int purchase_cnt) : this(before, after)
    {
        // An answer without an item gives one with empty fields instead of null.
        iapGetItem = dict is null ? new() : AnswerReader.Read<IapGetItemVO>(dict);
        purchase_count = purchase_cnt;
    }

    [Answered]
    public sealed class IapGetItemVO
    {
        public string item_id { get; set; } = "";
        public int cnt_before { get; set; }
        public int cnt_after { get; set; }
    }
}
