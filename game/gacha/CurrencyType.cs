namespace Tomoshibi;

/// <summary>What a draw is paid with.</summary>
public enum CurrencyType { UNDEFIND, GOLD_COIN, COPPER_COIN, GACHA_TICKET, SILVER_COIN, MAX_TYPE }
