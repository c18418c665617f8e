/*
 * Fills a ticket's banner: the name comes from the item table and the description from the ticket
 * table, looked up by the found item's id, and a missing row in either leaves its text empty.
 */
namespace Tomoshibi;

/// <summary>Names a ticket for a summons, with its picture.</summary>
public sealed class Shop_ExchangeTicketItem : Component
{
    [Wired] Node m_textBannerObject = null!;
    [Wired] Text m_textName = null!, m_textDescription = null!;
    [Wired] Image m_imgItem = null!;

    public void Create(string ticketId, Sprite? summonIcon)
    {
        m_textBannerObject.Active = true;
        var item = item_mast_Proxy.GetItemMasterFromID(ticketId);
        m_textName.Value = item?.name ?? "";
        m_textDescription.Value = exchange_ticket_mast_Proxy.GetMasterFromID(item?.item_id ?? "")?.group_name ?? "";
        m_imgItem.Sprite = summonIcon;
    }
}
