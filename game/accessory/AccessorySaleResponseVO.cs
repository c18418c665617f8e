/*
 * Keeps the last sale's answer in the session. SaleDeserialize fills it and copies the balances
 * after the sale to the user data; the result dialog then reads the amounts before and after.
 */
namespace Tomoshibi;

/// <summary>What a sale brought.</summary>
public partial class AccessorySaleResponseVO
{
    [Answered] public string success_degree = "";
    [Answered] public long copper_coin_before;
    [Answered] public long copper_coin_after;
    [Answered] public long exchange_ticket_before;
    [Answered] public long exchange_ticket_after;
    public long accessory_uqid;
    public string accessory_id = "";
    public int level_before;
    public int level_after;
    public long exp_before;
    public long exp_after;
    public int max_level;
    public List<long> exp_table = [];

    /// <summary>The highest level stays.</summary>
    public void Clear()
    {
        success_degree = accessory_id = "";
        copper_coin_before = copper_coin_after = exchange_ticket_before = exchange_ticket_after = 0;
        accessory_uqid = exp_before = exp_after = 0;
        level_before = level_after = 0;
        // A new list instead of emptying the old one, so whoever still holds the old table keeps
        // its numbers.
        exp_table = [];
    }
}
