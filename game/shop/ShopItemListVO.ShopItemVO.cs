/*
 * Holds one entry of a shop list, read from the server's answer by OfGoods for the game's coins or
 * by OfProduct for money. The type tells which half of the fields is filled and how IsForSale
 * judges: goods by the stock left, where -1 passes as not 0, and products by the purchases made.
 * OfGoods leaves item_id and item_count at their defaults; ReadGoods in the outer class fills them
 * from the master data afterwards.
 */
namespace Tomoshibi;

public sealed partial class ShopItemListVO
{
    /// <summary>A good for coins, or a product for money; each uses its own half of the fields.</summary>
    public sealed class ShopItemVO
    {
        public ViewType type { get; set; }
        public string goods_id { get; set; } = "";
        public string[] reward_order { get; set; } = [];
        public string item_id { get; set; } = "";
        public int item_count { get; set; }
        public int gold_price { get; set; }
        public int silver_price { get; set; }
        public int copper_price { get; set; }
        public int gold_original_price { get; set; }
        public int silver_original_price { get; set; }
        public int copper_original_price { get; set; }
        /// <summary>0 is sold out.</summary>
        public int stock_num { get; set; }
        /// <summary>-1 never runs out.</summary>
        public int max_stock_num { get; set; }
        public bool is_discount { get; set; }
        public int discount_rate { get; set; }
        public long discount_from { get; set; }
        public long discount_to { get; set; }
        public long validation_from_time { get; set; }
        public long validation_to_time { get; set; }
        /// <summary>The sale ends at a time that is worth showing.</summary>
        public bool is_validation { get; set; }

        /// <summary>
        /// From here on the fields are filled by OfProduct, those above by OfGoods and ReadGoods;
        /// type is set for both.
        /// </summary>
        public int id { get; set; }
        public string name { get; set; } = "";
        public string description { get; set; } = "";
        public int price { get; set; }
        /// <summary>How many coins it brings.</summary>
        public int label { get; set; }
        /// <summary>0 is as often as you like.</summary>
        public int buy_limit { get; set; }
        /// <summary>
        /// Read only for a product with a limit, otherwise 0.
        /// </summary>
        public int bought_quantity { get; set; }
        public int group_key { get; set; }
        public string unique_key { get; set; } = "";
        /// <summary>Unix seconds.</summary>
        public long close_at { get; set; }

        /// <summary>The player may have one more.</summary>
        public bool IsForSale => type == ViewType.Normal ? stock_num != 0 : buy_limit == 0 || buy_limit > bought_quantity;

        /// <summary>It will be gone one day.</summary>
        public bool IsLimited => is_validation || close_at != 0 && End < SVO.LimitTime;
        /// <summary>The end of a product's sale, in UTC.</summary>
        public DateTime End => DateTimeOffset.FromUnixTimeSeconds(close_at).UtcDateTime;

        /// <summary>
        /// Reads one good. The prices come in two dictionaries keyed by currency, the present ones
        /// and those from before a discount.
        /// </summary>
        internal static ShopItemVO OfGoods(IReadOnlyDictionary<string, object?> data)
        {
            // Either dictionary may be missing; GetPrice then gives 0 for all three currencies.
            var (prices, before) = (DictionaryUtil.GetDictionary(data, "price"), DictionaryUtil.GetDictionary(data, "original_price"));
            // An end of 0 means that there is none. Another end sets is_validation only if it lies
            // before SVO.LimitTime, so a far-off date does not count as a limit. This is settled
            // once on reading, whereas IsLimited compares a product's close_at each time it is
            // asked.
            var end = DictionaryUtil.GetLong(data, "validation_to_time");
            return new()
            {
                type = ViewType.Normal,
                goods_id = DictionaryUtil.GetString(data, "goods_id"),
                reward_order = [.. DictionaryUtil.GetListString(data, "reward_order")],
                gold_price = GetPrice(prices, SVO.CURRENCY_GOLD), silver_price = GetPrice(prices, SVO.CURRENCY_SILVER),
                copper_price = GetPrice(prices, SVO.CURRENCY_COPPER),
                gold_original_price = GetPrice(before, SVO.CURRENCY_GOLD), silver_original_price = GetPrice(before, SVO.CURRENCY_SILVER),
                copper_original_price = GetPrice(before, SVO.CURRENCY_COPPER),
                stock_num = DictionaryUtil.GetInt(data, "stock_num"),
                max_stock_num = DictionaryUtil.GetInt(data, "max_stock_num"),
                is_discount = DictionaryUtil.GetBool(data, "discount"),
                discount_rate = DictionaryUtil.GetInt(data, "discount_rate"),
                discount_from = DictionaryUtil.GetLong(data, "discount_from"),
                discount_to = DictionaryUtil.GetLong(data, "discount_to"),
                validation_from_time = DictionaryUtil.GetLong(data, "validation_from_time"),
                validation_to_time = end,
                is_validation = end != 0 && TimeUtil.UnixTimeToDateTime(end) < SVO.LimitTime,
            };
        }

        /// <summary>
        /// Reads one product. Mind that close_at comes from the key closed_at; stock, discount and
        /// validation fields keep their defaults.
        /// </summary>
        internal static ShopItemVO OfProduct(IReadOnlyDictionary<string, object?> data)
        {
            // Needed twice, as it also decides whether the count of purchases is read. With a
            // limit of 3 and 2 bought, IsForSale finds 3 greater than 2 and allows one more; with
            // 3 bought it does not.
            var limit = DictionaryUtil.GetInt(data, "buy_limit");
            return new()
            {
                type = ViewType.IapItem,
                id = DictionaryUtil.GetInt(data, "id"),
                name = DictionaryUtil.GetString(data, "name"),
                description = DictionaryUtil.GetString(data, "description"),
                price = DictionaryUtil.GetInt(data, "price"),
                label = DictionaryUtil.GetInt(data, "label"),
                buy_limit = limit,
                bought_quantity = limit > 0 ? DictionaryUtil.GetInt(data, "bought_quantity") : 0,
                group_key = DictionaryUtil.GetInt(data, "group_key"),
                unique_key = DictionaryUtil.GetString(data, "unique_key"),
                close_at = DictionaryUtil.GetLong(data, "closed_at"),
            };
        }
    }
}
