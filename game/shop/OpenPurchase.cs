using System.Globalization;

namespace Tomoshibi;

/// <summary>What the device remembers of a purchase from its beginning until the game's server has credited it.</summary>
static class OpenPurchase
{
    const string TriedKey = "IAP_TRY_CONTENT_ID_KEY", PaidKey = "IAP_BUY_CONTENT_ID_KEY", ToBeCreditedKey = "IAP_SYNC_FLAG_KEY";

    /// <summary>Product of the purchase that was begun last; may be empty.</summary>
    public static string Tried => Product(TriedKey);

    /// <summary>Product that the next credit is for; may be empty.</summary>
    public static string Paid => Product(PaidKey);

    public static bool IsToBeCredited => PlayerPrefsEx.GetInt(ToBeCreditedKey, -1) == 1;

    /// <summary>Before the store is asked for money. Whatever happens then, the next start can tell whether this was paid.</summary>
    public static void NoteTried(int product)
    {
        PlayerPrefsEx.SetString(TriedKey, product.ToString(CultureInfo.InvariantCulture));
        PlayerPrefsEx.Save();
    }

    /// <summary>The store took no money for it, or says itself what is open.</summary>
    public static void ForgetTried()
    {
        PlayerPrefsEx.DeleteKey(TriedKey);
        PlayerPrefsEx.Save();
    }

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
    public static BaseProxy Sync(Action? answered = null, Action? refused = null)
    {
        SVO.purchase_sync_response = new();
        return Paid is { Length: > 0 } product ? PurchaseProxy.Sync(product, answered, refused) : PurchaseProxy.Sync(answered, refused);
    }

    /// <summary>The server has answered: whatever was open has been credited now, or before.</summary>
    public static void Close()
    {
        if (SVO.purchase_sync_response.Coins > 0)
            InstallAttribution.TrackPurchase(int.TryParse(Paid, NumberStyles.Integer, CultureInfo.InvariantCulture, out var id)
                ? SVO.shop_iap_list.GetVoById(id)?.price : null);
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
