namespace Tomoshibi;

public sealed class ExchangeTicketRewardVO : RewardBase
{
    public ExchangeTicketRewardVO(string reward_type, bool present, int box_rarity, string chest_id, int exchange_ticket)
    {
        (this.reward_type, this.present, this.box_rarity, this.chest_id) = (reward_type, present, box_rarity, chest_id);
        this.exchange_ticket = exchange_ticket;
        item_name = text_mast_Proxy.Get_string("CURRENCY_EXCHANGE_TICKET_NAME");
    }

    public override string reward_type { get; set; }
    public override bool present { get; set; }
    public override int box_rarity { get; set; }
    public int exchange_ticket { get; set; }
    public string item_name { get; set; }
}
