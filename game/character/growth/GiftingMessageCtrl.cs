namespace Tomoshibi;

/// <summary>What the viewed person says to a gift.</summary>
public sealed class GiftingMessageCtrl : Component
{
    /// <summary>Letters are still coming.</summary>
    public bool isPlay { get; private set; }

    public void UpdateTextSending(bool isSkip)
    {
    }
}
