/*
 * Turns a server answer into the lists the shop shows: goods parted into ItemList and CostumeList,
 * or products in IapList, sorted and without those bought up. The type given to the constructor
 * decides which half is read, and the other lists stay null. DeserializeRecommended fills its list
 * from the goods and products already held by SVO, so those have to be read before it is called.
 */
namespace Tomoshibi;

/// <summary>What can be bought: goods for the game's coins, or coins for money.</summary>
public sealed partial class ShopItemListVO
{
    public const int DISPLAY_ORDER_FIRST = 0;
    public const int DISPLAY_ORDER_SECOND = 1;
    public const int DISPLAY_ORDER_THIRD = 2;

    /// <summary>
    /// These bounds serve while the game_const_mast table is not loaded. Both ends belong to the
    /// group.
    /// </summary>
    const int SHOP_IAP_LIST_SORT_BOOK_NUM_MIN_LOCAL = 100, SHOP_IAP_LIST_SORT_BOOK_NUM_MAX_LOCAL = 199;
    const int SHOP_IAP_LIST_SORT_SOUL_NUM_MIN_LOCAL = 300, SHOP_IAP_LIST_SORT_SOUL_NUM_MAX_LOCAL = 399;
    const int SHOP_IAP_LIST_SORT_DISCOUNT_NUM_MIN_LOCAL = 400, SHOP_IAP_LIST_SORT_DISCOUNT_NUM_MAX_LOCAL = 499;

    public enum ViewType { Normal, IapItem }

    public enum CategoryType { None, Item, Costume }

    /// <summary>
    /// Set only by the constructor that reads an answer; the empty one leaves them at 0.
    /// </summary>
    int SHOP_IAP_LIST_SORT_BOOK_NUM_MIN, SHOP_IAP_LIST_SORT_BOOK_NUM_MAX;
    int SHOP_IAP_LIST_SORT_SOUL_NUM_MIN, SHOP_IAP_LIST_SORT_SOUL_NUM_MAX;
    int SHOP_IAP_LIST_SORT_DISCOUNT_NUM_MIN, SHOP_IAP_LIST_SORT_DISCOUNT_NUM_MAX;

    /// <summary>The store has been told the player's birthday.</summary>
    public bool IsRegisterBirthDay { get; set; }
    public List<ShopItemVO>? ItemList { get; set; }
    public List<ShopItemVO>? CostumeList { get; set; }
    public List<ShopItemVO>? IapList { get; set; }
    /// <summary>Entries of the other lists: what changes there changes here.</summary>
    public List<ShopItemVO>? RecommendedList { get; set; }

    public ShopItemListVO() { }

    public ShopItemListVO(Dictionary<string, object?> dict, ViewType type)
    {
        // Has to come before ReadProducts, which sorts by these bounds at its end.
        SetGroupBounds();
        if (type == ViewType.Normal)
            ReadGoods(dict);
        else if (type == ViewType.IapItem)
            ReadProducts(dict);
    }

    /// <summary>
    /// Null when the id is unknown or this instance holds no products.
    /// </summary>
    public ShopItemVO? GetVoById(int id) => IapList?.Find(product => product.id == id);
    public ShopItemVO? GetEquipItem() => ItemList?.Find(static good => item_mast_Proxy.IsEquipExtensionItem(ItemIdOf(good)));
    public ShopItemVO? GetSkillItem() => ItemList?.Find(static good => item_mast_Proxy.IsSkillExtensionItem(ItemIdOf(good)));

    public static int GetPrice(Dictionary<string, object?>? prices, string currency) => prices is null ? 0 : DictionaryUtil.GetInt(prices, currency);

    /// <summary>Looks the recommended ids up among the products and the goods; unknown ones are passed over.</summary>
    public void DeserializeRecommended(ShopRecommendedListVO recommended)
    {
        // Starts afresh, so a second call does not pile up entries.
        RecommendedList = [];
        foreach (var entry in recommended.List ?? [])
            if (entry.is_glimmet_unique_key)
            {
                Recommend(SVO.shop_iap_list.IapList?.Find(product => product.unique_key == entry.product_id), ViewType.IapItem);
            }
            else
            {
                // A goods id does not tell whether it is an item or a costume, so both lists are
                // searched; a miss adds nothing.
                Recommend(SVO.shop_item_list.ItemList?.Find(good => good.goods_id == entry.product_id), ViewType.Normal);
                Recommend(SVO.shop_item_list.CostumeList?.Find(good => good.goods_id == entry.product_id), ViewType.Normal);
            }

        void Recommend(ShopItemVO? found, ViewType type)
        {
            if (found is null)
                return;
            // The entry is shared with the list it was found in, so its type is set there too.
            found.type = type;
            RecommendedList.Add(found);
        }
    }

    /// <summary>By display group, then those with a limit, then the cheaper ones; equals keep their order.</summary>
    public void IapListSort()
    {
        // False sorts before true, so it takes the descending order to bring products with a limit
        // to the front. The result is a new list, and whoever holds the former one keeps the
        // former order.
        if (IapList is { Count: > 0 })
            IapList = [.. IapList.OrderBy(product => GetIapItemSortID(product.group_key)).ThenByDescending(static product => HasBuyLimit(product.buy_limit))
                .ThenBy(static product => product.price).ThenBy(static product => product.buy_limit)];
    }

    /// <summary>
    /// The smaller number stands first. With the built-in bounds the keys 150 and 350 give 0, 450
    /// gives 1, and 250 or 700, lying in no group, give 2.
    /// </summary>
    public int GetIapItemSortID(int groupKey) =>
        groupKey >= SHOP_IAP_LIST_SORT_BOOK_NUM_MIN && groupKey <= SHOP_IAP_LIST_SORT_BOOK_NUM_MAX
        || groupKey >= SHOP_IAP_LIST_SORT_SOUL_NUM_MIN && groupKey <= SHOP_IAP_LIST_SORT_SOUL_NUM_MAX ? DISPLAY_ORDER_FIRST
        : groupKey >= SHOP_IAP_LIST_SORT_DISCOUNT_NUM_MIN && groupKey <= SHOP_IAP_LIST_SORT_DISCOUNT_NUM_MAX ? DISPLAY_ORDER_SECOND
        : DISPLAY_ORDER_THIRD;

    public static bool HasBuyLimit(int buyLimit) => buyLimit != 0;

    void SetGroupBounds()
    {
        SHOP_IAP_LIST_SORT_BOOK_NUM_MIN = Bound("SHOP_IAP_LIST_SORT_BOOK_NUM_MIN", SHOP_IAP_LIST_SORT_BOOK_NUM_MIN_LOCAL);
        SHOP_IAP_LIST_SORT_BOOK_NUM_MAX = Bound("SHOP_IAP_LIST_SORT_BOOK_NUM_MAX", SHOP_IAP_LIST_SORT_BOOK_NUM_MAX_LOCAL);
        SHOP_IAP_LIST_SORT_SOUL_NUM_MIN = Bound("SHOP_IAP_LIST_SORT_SOUL_NUM_MIN", SHOP_IAP_LIST_SORT_SOUL_NUM_MIN_LOCAL);
        SHOP_IAP_LIST_SORT_SOUL_NUM_MAX = Bound("SHOP_IAP_LIST_SORT_SOUL_NUM_MAX", SHOP_IAP_LIST_SORT_SOUL_NUM_MAX_LOCAL);
        SHOP_IAP_LIST_SORT_DISCOUNT_NUM_MIN = Bound("SHOP_IAP_LIST_SORT_DISCOUNT_NUM_MIN", SHOP_IAP_LIST_SORT_DISCOUNT_NUM_MIN_LOCAL);
        SHOP_IAP_LIST_SORT_DISCOUNT_NUM_MAX = Bound("SHOP_IAP_LIST_SORT_DISCOUNT_NUM_MAX", SHOP_IAP_LIST_SORT_DISCOUNT_NUM_MAX_LOCAL);

        // Asked when the instance is made, so one made before the table was loaded keeps the
        // built-in bounds.
        static int Bound(string key, int builtIn) => game_const_mast_Proxy.mfIsLoadFinish() ? game_const_mast_Proxy.Get_int(key) : builtIn;
    }

    void ReadGoods(Dictionary<string, object?> dict)
    {
        ItemList = [];
        CostumeList = [];
        foreach (var data in DictionaryUtil.GetObjects(dict, "shop"))
        {
            var good = ShopItemVO.OfGoods(data);
            // The answer names only the goods id; what it contains stands in the master row. Goods
            // without a row are logged and left out, and the rest are still read.
            if (shop_mast_Proxy.GetItemMasterFromGoodsId(good.goods_id) is not { } row)
            {
                Log.Error("存在しないアイテムデータ： goods id : " + good.goods_id);
                continue;
            }
            // Only the first item of the row is taken, so item_info has to yield at least one.
            var content = ItemInfoUtil.ParseItemInfo(row.item_info)[0];
            (good.item_id, good.item_count) = (content.Id ?? "", content.Count);
            // Goods of any other category, None included, enter neither list.
            switch ((CategoryType)DictionaryUtil.GetInt(data, "display_category"))
            {
                case CategoryType.Item: ItemList.Add(good); break;
                case CategoryType.Costume: CostumeList.Add(good); break;
            }
        }
    }

    void ReadProducts(Dictionary<string, object?> dict)
    {
        IsRegisterBirthDay = DictionaryUtil.GetString(dict, "player_birthday").Length > 0;
        // Leaves out what is bought up: a limit of 3 with 3 bought goes, with 2 bought it stays,
        // and without a limit it stays in any case.
        IapList = [.. DictionaryUtil.GetObjects(dict, "products").Select(ShopItemVO.OfProduct)
            .Where(static product => product.buy_limit < 1 || product.bought_quantity != product.buy_limit)];
        IapListSort();
    }

    /// <summary>
    /// Takes the second part between colons, so x:12:1 gives 12. A missing row or a text without a
    /// colon gives the empty text.
    /// </summary>
    static string ItemIdOf(ShopItemVO good) => shop_mast_Proxy.GetItemMasterFromGoodsId(good.goods_id)?.item_info.Split(':').ElementAtOrDefault(1) ?? "";
}
