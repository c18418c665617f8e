namespace Tomoshibi;

/// <summary>As the table of offers numbers them.</summary>
public enum ExchangerTabType { None, ExchangeItem, Subjugation, CopperCoin, Coop }
