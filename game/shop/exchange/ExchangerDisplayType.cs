namespace Tomoshibi;

public enum ExchangerDisplayType
{
    All,
    /// <summary>Only what the player can pay for.</summary>
    Exchangable,
}
