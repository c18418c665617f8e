namespace Tomoshibi;

/// <summary>The tab of a ticket, with the address of its banner.</summary>
public sealed class CharaSurpriseTicketExchangerEventVO
{
    [Answered("gacha_control_id")] public string gacha_conrol_id = "";
    [Answered] public string image_url = "";
}
