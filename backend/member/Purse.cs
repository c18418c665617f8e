using System.Text.Json.Nodes;

namespace Tomoshibi.Backend;

/// <summary>What a player can spend.</summary>
public sealed class Purse
{
    public int Gold;
    public int Silver;
    public long Copper;
    public long Tickets;
    public int Soul;

    /// <summary>An answer that changes one balance tells them all.</summary>
    public void Tell(JsonObject answer)
    {
        answer["gold_coin_after"] = Gold;
        answer["soul_after"] = Soul;
        answer["copper_coin_after"] = Copper;
        answer["silver_coin_after"] = Silver;
        answer["exchange_ticket_after"] = Tickets;
    }
}
