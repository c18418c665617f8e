using System.Globalization;

namespace Tomoshibi;

/// <summary>What the device remembers of a purchase from its beginning until the game's server has credited it.</summary>
static class OpenPurchase
{
    const string TriedKey = "IAP_TRY_CONTENT_ID_KEY", PaidKey = "IAP_BUY_CONTENT_ID_KEY", ToBeCreditedKey = "IAP_SYNC_FLAG_KEY";

    /// <summary>Product of the purchase that was begun last; may be empty.</summary>
    public static string Tried => Product(TriedKey);

    public static bool IsToBeCredited => PlayerPrefsEx.GetInt(ToBeCreditedKey, -1) == 1;

    /// <summary>From now on each start asks for the credit, also when the platform counts the purchase as settled. It may name no product.</summary>
    public static void NotePaid(string? product)
    {
        PlayerPrefsEx.SetInt(ToBeCreditedKey, 1);
        if (!string.IsNullOrEmpty(product))
            PlayerPrefsEx.SetString(PaidKey, product);
        PlayerPrefsEx.Save();
    }

    /// <summary>Whether the platform's last payment was for what was tried last; then it is noted.</summary>
    public static bool NoteLastPayment(Dictionary<string, object?> payments)
    {
        var paid = GlimmetAPIProxy.GetProductIdByPaymentLast(payments);
        if (string.IsNullOrEmpty(paid) || paid != Tried)
            return false;
        NotePaid(paid);
        return true;
    }

    /// <summary>Asks the game's server to credit what has been paid for.</summary>
    public static BaseProxy Sync() => Product(PaidKey) is { Length: > 0 } product ? PurchaseProxy.Sync(product) : PurchaseProxy.Sync();

    /// <summary>It has been credited.</summary>
    public static void Close()
    {
        var product = int.TryParse(Product(PaidKey), NumberStyles.Integer, CultureInfo.InvariantCulture, out var id) ? SVO.shop_iap_list.GetVoById(id) : null;
        InstallAttribution.TrackPurchase(product?.price);
        Forget();
    }

    public static void Forget()
    {
        PlayerPrefsEx.SetInt(ToBeCreditedKey, 0);
        PlayerPrefsEx.DeleteKey(PaidKey);
        PlayerPrefsEx.DeleteKey(TriedKey);
        PlayerPrefsEx.Save();
    }

    static string Product(string key) => PlayerPrefsEx.GetString(key, "") is var id && id.IsNullOrNullStringOrEmpty() ? "" : id;
}
