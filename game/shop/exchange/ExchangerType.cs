namespace Tomoshibi;

/// <summary>The tabs of the counter, and those of the shop.</summary>
public enum ExchangerType
{
    Event, Character, ExchangeItem, Subjugation, Collection, CopperCoin, Special, Coop, Background,
    Featured, Gold, Item, Costume, Ticket, Recommended, Soul, Unknown,
}
