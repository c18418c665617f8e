/*
 * Finds the success degree of giving an item to a character. A row names either one item or, with
 * "ETC", any item, and rows for one item take precedence.
 */
namespace Tomoshibi;

public sealed class chara_gift_mast_Proxy : StaticProxy<chara_gift_mast_Proxy, chara_gift_mast_VOs, chara_gift_mast_VO>
{
    const string AnyItem = "ETC";

    /// <summary>
    /// An item without its own row falls back to the character's ETC row; null when that is missing
    /// too.
    /// </summary>
    public static chara_gift_mast_VO? Get_chara_gift_mast_VO(string chara_id, string item_id) => FindExact(chara_id, item_id) ?? FindExact(chara_id, AnyItem);

    /// <summary>The labels by item; for a person without a row for any one item, the label for all; null without either.</summary>
    public static Dictionary<string, string>? GetSuccessDegrees(string chara_id)
    {
        var rows = FindAll(chara_id, static (row, id) => row.chara_id == id);
        var degrees = new Dictionary<string, string>();
        // TryAdd keeps the first row of a repeated item, the same one that FindExact would find.
        foreach (var row in rows.Where(static row => row.item_id != AnyItem))
            degrees.TryAdd(row.item_id, row.success_degree);
        if (degrees.Count > 0)
            return degrees;

        // With no item rows, only ETC rows can be left here.
        var any = rows.LastOrDefault()?.success_degree;
        return string.IsNullOrEmpty(any) ? null : new() { [AnyItem] = any };
    }

    static chara_gift_mast_VO? FindExact(string chara_id, string item_id) =>
        Find((chara_id, item_id), static (row, key) => row.chara_id == key.chara_id && row.item_id == key.item_id);
}
