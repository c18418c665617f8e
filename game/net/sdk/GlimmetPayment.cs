using static Tomoshibi.GlimmetSystemCallback;

namespace Tomoshibi;

/// <summary>Products of the store, purchases and their recovery.</summary>
public sealed class GlimmetPayment : GlimmetAPIBase<GlimmetPayment>
{
    public static class CurrencyId
    {
        /// <summary>The platform's own coins.</summary>
        public const int PLATFORM = 1;
        public const int IN_APP = 2;
    }

    public static class ProductType
    {
        public const int GENERIC = 0;
        public const int BOX_LOT = 1;
        public const int NORMAL_LOT = 2;
        public const int RIGHT = 3;
    }

    public static GlimmetAPICallContext GetProducts(GlimmetProductCriteria? criteria, int page, int ipp, OnSuccess? onSuccess, OnError? onError) =>
        Request("GetProducts", onSuccess, onError, [.. Members(criteria), ("page", page), ("ipp", ipp)]);
    public static GlimmetAPICallContext Purchase(int productId, int quantity, int currencyId, OnSuccess? onSuccess, OnError? onError) =>
        Request("Purchase", onSuccess, onError, ("productId", productId), ("quantity", quantity), ("currencyId", currencyId));
    public static GlimmetAPICallContext PurchaseAndSave(int productId, int quantity, int currencyId,
        IReadOnlyList<string?>? names, string? playerData, bool replace, OnSuccess? onSuccess, OnError? onError) =>
        Request("PurchaseAndSave", onSuccess, onError, ("productId", productId), ("quantity", quantity),
            ("currencyId", currencyId), ("names", List(names)), ("playerData", playerData), ("replace", replace));
    public static GlimmetAPICallContext GetPurchasingStatus(OnSuccess? onSuccess, OnError? onError) => Request("GetPurchasingStatus", onSuccess, onError);
    public static GlimmetAPICallContext Recover(OnSuccess? onSuccess, OnError? onError) => Request("Recover", onSuccess, onError);
    public static GlimmetAPICallContext GetPayments(string? cursor, OnSuccess? onSuccess, OnError? onError) =>
        Request("GetPayments", onSuccess, onError, ("cursor", cursor));
    public static GlimmetAPICallContext GetRemainingForCurrencyIds(IReadOnlyList<int>? ids, OnSuccess? onSuccess, OnError? onError) =>
        Request("GetRemainingForCurrencyIds", onSuccess, onError, ("ids", List(ids)));
    public static GlimmetAPICallContext GetVirtualCurrencyBalancesWithExpiredAt(IReadOnlyList<int>? virtualCurrencyIds,
        OnSuccess? onSuccess, OnError? onError) =>
        Request("GetVirtualCurrencyBalancesWithExpiredAt", onSuccess, onError, ("virtualCurrencyIds", List(virtualCurrencyIds)));
    public static GlimmetAPICallContext GetBoughtQuantity(IReadOnlyList<int>? productIds, OnSuccess? onSuccess, OnError? onError) =>
        Request("GetBoughtQuantity", onSuccess, onError, ("productIds", List(productIds)));
    public static GlimmetAPICallContext GetGroupedProductBoughtCount(IReadOnlyList<int>? groupKeys, OnSuccess? onSuccess, OnError? onError) =>
        Request("GetGroupedProductBoughtCount", onSuccess, onError, ("groupKeys", List(groupKeys)));
    public static GlimmetAPICallContext GetLotBoxForPlayer(int id, OnSuccess? onSuccess, OnError? onError) =>
        Request("GetLotBoxForPlayer", onSuccess, onError, ("id", id));
    public static GlimmetAPICallContext UpgradeLotBoxForPlayer(int id, OnSuccess? onSuccess, OnError? onError) =>
        Request("UpgradeLotBoxForPlayer", onSuccess, onError, ("id", id));
    public static GlimmetAPICallContext GetProductsWithItemSetDetail(GlimmetProductCriteria? criteria,
        int page, int ipp, OnSuccess? onSuccess, OnError? onError) =>
        Request("GetProductsWithItemSetDetail", onSuccess, onError, [.. Members(criteria), ("page", page), ("ipp", ipp)]);
    public static GlimmetAPICallContext PurchaseAndSave(int productId, int quantity, int currencyId,
        IReadOnlyList<string?>? names, string? playerData, OnSuccess? onSuccess, OnError? onError) =>
        PurchaseAndSave(productId, quantity, currencyId, names, playerData, true, onSuccess, onError);
    public static GlimmetAPICallContext GetLotBoxMaster(int id, int round, OnSuccess? onSuccess, OnError? onError) =>
        Request("GetLotBoxMaster", onSuccess, onError, ("id", id), ("round", round));
}
