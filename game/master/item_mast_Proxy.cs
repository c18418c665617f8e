/*
 * Finds items by item_id through the key and lists them by item_type through a predicate. The two
 * extension checks ask HasRow for a fixed type, so an unknown id gives false.
 */
namespace Tomoshibi;

public sealed class item_mast_Proxy : StaticProxy<item_mast_Proxy, item_mast_VOs, item_mast_VO>
{
    public static item_mast_VOs? Get_item_mast_VOs() => Asset;

    protected override string KeyOf(item_mast_VO row) => row.item_id;

    public static item_mast_VO? GetItemMasterFromID(string a_ItemId) => Find(a_ItemId);
    public static string? GetItemNameFromID(string a_ItemId) => Find(a_ItemId)?.name;
    public static List<item_mast_VO> GetItemsByItemType(string itemType) => FindAll(itemType, static (row, type) => row.item_type == type);

    public static bool IsSkillExtensionItem(string itemId) => HasRow(itemId, "spw");
    public static bool IsEquipExtensionItem(string itemId) => HasRow(itemId, "spe");

    /// <summary>
    /// Id and type must match in the same row.
    /// </summary>
    static bool HasRow(string itemId, string itemType) =>
        Find((itemId, itemType), static (row, key) => row.item_id == key.itemId && row.item_type == key.itemType) is not null;
}
