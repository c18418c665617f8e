namespace Tomoshibi;

/// <summary>The places that the player owns.</summary>
public sealed class ChangeBackgroundCtrl : Component
{
    [Wired] Node m_StatusObject = null!;

    public Node statusObject => m_StatusObject;
}
