/*
 * Asks the server for the shop's goods and buys them with the game's coins, writing the answers
 * into SVO. List replaces goods, banners and recommendations; Buy leaves its answer to
 * TakePurchase, which books balances, accessory limits and granted things. Both hand their reader
 * to a new BaseProxy through Call.
 */
namespace Tomoshibi;

/// <summary>The shop for the game's own coins. Each call returns its own slot to be polled.</summary>
public static class ShopProxy
{
    public static BaseProxy List() => Call("ShopList", [], static data =>
    {
        SVO.shop_item_list = new(data, ShopItemListVO.ViewType.Normal);
        DeserializeShopBanners(data);
        SVO.m_ShopRecommendedListVO = AnswerReader.Read<ShopRecommendedListVO>(data);
    });

    /// <summary><paramref name="currency"/> is one of the SVO.CURRENCY_ letters.</summary>
    public static BaseProxy Buy(string goodsId, string currency, int count) =>
        Call("ShopBuy", new() { ["goods_id"] = goodsId, ["num"] = count, ["currency"] = currency }, TakePurchase);

    /// <summary>Answers of the shop and of the home page carry them.</summary>
    public static void DeserializeShopBanners(Dictionary<string, object?> response)
    {
        // The same list object is refilled, so whoever holds it sees the new banners, and those of
        // an earlier answer do not stay beside them.
        SVO.m_ShopBannerList.Clear();
        SVO.m_ShopBannerList.AddRange(AnswerReader.ReadList<ShopBannerVO>(response, "shop_banners"));
    }

    static BaseProxy Call(string api, Dictionary<string, object?> param, Action<Dictionary<string, object?>> take)
    {
        var proxy = new BaseProxy();
        proxy.Ask(api, param, take);
        return proxy;
    }

    static void TakePurchase(Dictionary<string, object?> data)
    {
        var user = SVO.user_data;
        // The answer carries the balances after the purchase, so they are taken over and no price
        // is subtracted here.
        user.gold_coin = DictionaryUtil.GetInt(data, "gold_coin_after");
        user.copper_coin = DictionaryUtil.GetLong(data, "copper_coin_after");
        user.silver_coin = DictionaryUtil.GetInt(data, "silver_coin_after");
        // The names in reward_order are themselves keys of the answer: with a and b in it, the
        // rewards under a are read first, then those under b. Types other than the two below
        // change nothing in this loop.
        foreach (var reward in DictionaryUtil.GetListString(data, "reward_order").SelectMany(name => DictionaryUtil.GetObjects(data, name)))
            switch (DictionaryUtil.GetString(reward, "item_type"))
            {
                case "spw":
                    user.max_skl_accessory_cnt = DictionaryUtil.GetInt(reward, "max_skl_accessory_cnt_after");
                    user.max_skl_accessory_cnt_limit = DictionaryUtil.GetInt(reward, "max_skl_accessory_cnt_limit");
                    SVO.skill_extension_response = AnswerReader.Read<SkillExtensionResponseVO>(reward);
                    break;
                case "spe":
                    user.max_equ_accessory_cnt = DictionaryUtil.GetInt(reward, "max_equ_accessory_cnt_after");
                    user.max_equ_accessory_cnt_limit = DictionaryUtil.GetInt(reward, "max_equ_accessory_cnt_limit");
                    SVO.equip_extension_response = AnswerReader.Read<EquipExtensionResponseVO>(reward);
                    break;
            }
        // Gets the whole answer, not only the rewards picked out above.
        PresentBoxProxy.TakeGranted(data);
    }
}
