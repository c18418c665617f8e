namespace Tomoshibi.Tables;

/// <summary>An item that opens a ticket exchange.</summary>
public sealed class exchange_ticket_mast_VO
{
    [Key, IdOf<item_mast_VO>] public string item_id = "";
    public string group_name = "";
}
