namespace Tomoshibi;

/// <summary>One way to pay for more boosts.</summary>
public sealed class BoostCurrencyItem
{
    public int OwnCount;
    /// <summary>The price.</summary>
    public int UseCount;
    /// <summary>How many boosts it brings.</summary>
    public int Amount;
    /// <summary><see cref="SVO.CURRENCY_SILVER"/> or <see cref="SVO.CURRENCY_GOLD"/>.</summary>
    public string Type = "";
    public string ItemName = "";
    public string ItemDescription = "";
}
