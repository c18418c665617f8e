/*
 * Holds the player's items, found by a linear search on item_id that gives null for an unknown id,
 * and picks the usable tickets out of them.
 */
namespace Tomoshibi;

public sealed class ItemListVO
{
    public List<ItemVO> items { get; set; } = [];

    public ItemVO? GetItemVoFromId(string a_ItemId) => items.Find(item => item.item_id == a_ItemId);

    /// <summary>Tickets that can be used now.</summary>
    public List<string> GetSupriseTicketIdList()
    {
        var type = game_const_mast_Proxy.Get_string("ITEM_TYPE_SCT");
        var now = TimeUtil.GetNowUnixTimeStamp();
        // 0 or less means no end; a time equal to now has already run out.
        return items.FindAll(item => item.item_type == type && item.cnt > 0 && (item.validation_to_time <= 0 || item.validation_to_time > now))
            .ConvertAll(static item => item.item_id);
    }
}
