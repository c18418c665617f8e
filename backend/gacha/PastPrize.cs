namespace Tomoshibi.Backend;

public sealed class PastPrize
{
    public string Info = "";
    /// <summary>Its row in the table; 0 for what comes besides.</summary>
    public uint Id;
    /// <summary>The person was there already.</summary>
    public bool IsCopy;
}
