namespace Tomoshibi;

/// <summary>The clothes that the player owns for the viewed person.</summary>
public sealed class ChangeCostumeCtrl : Component
{
    [Wired] Node m_StatusObject = null!;

    public Node statusObject => m_StatusObject;
}
