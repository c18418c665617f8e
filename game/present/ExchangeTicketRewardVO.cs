/*
 * Carries an amount of exchange tickets, together with a display name looked up in the text table
 * when one is built.
 */
namespace Tomoshibi;

public sealed class ExchangeTicketRewardVO(string reward_type, bool present, int box_rarity, string chest_id, int exchange_ticket)
    : RewardBase(reward_type, present, box_rarity, chest_id)
{
    public int exchange_ticket { get; set; } = exchange_ticket;
    public string item_name { get; set; } = text_mast_Proxy.Get_string("CURRENCY_EXCHANGE_TICKET_NAME");
}
