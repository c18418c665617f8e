namespace Tomoshibi;

/// <summary>A character for a ticket that lets the player choose. It has no row of its own and no term.</summary>
public sealed class CharaSurpriseTicketExchangerVO : ExchangerVO
{
    public string gacha_control_id = "";
    public string chara_id = "";
    public int limit_break_cnt;

    public CharaSurpriseTicketExchangerVO() => m_goods_type = "chasup";

    public override bool IsCharaSurpriseTicket => true;
}
