/*
 * Picks product ids, as text, out of the platform's parsed answers. The lookups take the first
 * entry of one list through First and end in ProductOf, so null stands for an empty list as well
 * as for an entry without a usable id.
 */
using System.Globalization;

namespace Tomoshibi;

public static partial class GlimmetAPIProxy
{
    /// <summary>
    /// When this is false, GetProductIdByResponse doesn't look at the list at all.
    /// </summary>
    public static bool IsExistTransaction(Dictionary<string, object?> answer) => DictionaryUtil.GetBool(answer, "aborted_transaction_exists");

    /// <summary>The first product that can be recovered; null when there is none.</summary>
    public static string? GetProductIdByResponse(Dictionary<string, object?> answer) =>
        IsExistTransaction(answer) ? ProductOf(First(answer, "recoverable_products")) : null;

    public static string? GetProductIdByResponseRecover(Dictionary<string, object?> answer) => ProductOf(First(answer, "success"));

    /// <summary>The latest payment's product, if that payment went through.</summary>
    public static string? GetProductIdByPaymentLast(Dictionary<string, object?> answer) =>
        First(answer, "payments") is { } payment && DictionaryUtil.GetString(payment, "state") == "SUCCESS" ? ProductOf(payment) : null;

    static Dictionary<string, object?>? First(Dictionary<string, object?> answer, string list) =>
        DictionaryUtil.GetListDictionary(answer, list).FirstOrDefault();

    /// <summary>
    /// A product_id of 12 gives the text 12; 0 counts as no product and gives null.
    /// </summary>
    static string? ProductOf(Dictionary<string, object?>? entry) =>
        entry is not null && DictionaryUtil.GetInt(entry, "product_id") is not 0 and var id ? id.ToString(CultureInfo.InvariantCulture) : null;
}
