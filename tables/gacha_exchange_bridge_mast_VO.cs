namespace Tomoshibi.Tables;

/// <summary>The gacha whose people a ticket is exchanged for.</summary>
public sealed class gacha_exchange_bridge_mast_VO
{
    [Key, IdOf<item_mast_VO>] public string item_id = ""; // the ticket
    [IdOf<gacha_control_mast_VO>] public string gacha_control_id = "";
    public uint limit_break_cnt;
}
