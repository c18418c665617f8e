/*
 * Writes the player's exchange_ticket number into a text; it doesn't follow changes by itself, so
 * UpdateTicketCount must be called after each.
 */
namespace Tomoshibi;

/// <summary>How many exchange tickets the player has.</summary>
public sealed class ExchangeTicketCtrl : Component
{
    [Wired] Text m_TicketCountText = null!;

    public void Init() => UpdateTicketCount();
    public void UpdateTicketCount() => m_TicketCountText.Value = text_mast_Proxy.Format("EXCHANGER_EXCHANGE_TICKET_TEXT", SVO.user_data.exchange_ticket);
    /// <summary>
    /// Switches the whole node, so the count disappears as well.
    /// </summary>
    public void SetInteractive(bool isInteractive) => Node.Active = isInteractive;
}
