/*
 * Sends PurchaseSync to the game's server and spreads the answer over SVO: the gold coin balance,
 * the before and after pair of the purchase, and the items handed to PresentBoxProxy. Both forms
 * of Sync go through Call and differ in what they send and in how much of the answer they keep.
 */
namespace Tomoshibi;

/// <summary>Has the game's server credit what the store was paid for. Each call returns its own slot to be polled.</summary>
public static class PurchaseProxy
{
    /// <summary>Credits whatever is open.</summary>
    public static BaseProxy Sync(Action? callbackSuccess = null, Action? callbackFailed = null) => Call([], static data =>
    {
        // Without coins in the answer SVO keeps the response of an earlier sync, while the item
        // list is read all the same.
        if (TakeCoins(data) is { } coins)
            SVO.purchase_sync_response = new(coins.Before, coins.After);
        PresentBoxProxy.ItemListDeserialize(data);
    }, callbackSuccess, callbackFailed);

    public static BaseProxy Sync(string glimmet_item_id, Action? callbackSuccess = null, Action? callbackFailed = null) =>
        Call(new() { ["glimmet_item_id"] = glimmet_item_id }, static data =>
        {
            if (TakeCoins(data) is { } coins)
                SVO.purchase_sync_response = new(coins.Before, coins.After,
                    DictionaryUtil.GetObjects(data, "item_got").FirstOrDefault(), DictionaryUtil.GetInt(data, "purchase_count"));
            PresentBoxProxy.ItemListDeserialize(data);
        }, callbackSuccess, callbackFailed);

    static BaseProxy Call(Dictionary<string, object?> param, Action<Dictionary<string, object?>> take, Action? callbackSuccess, Action? callbackFailed)
    {
        var proxy = new BaseProxy();
        proxy.Ask("PurchaseSync", param, take, callbackSuccess, callbackFailed);
        return proxy;
    }

    /// <summary>Null, and nothing changed, when the answer tells no coins.</summary>
    static (int Before, int After)? TakeCoins(Dictionary<string, object?> data)
    {
        if (DictionaryUtil.GetDictionary(data, "gold_coin") is not { } coins)
            return null;
        // The server's own figure replaces the balance instead of being added to it, so a repeated
        // sync does not count the coins twice.
        var after = DictionaryUtil.GetInt(coins, "gold_coin_after");
        SVO.user_data.gold_coin = after;
        return (DictionaryUtil.GetInt(coins, "gold_coin_before"), after);
    }
}
