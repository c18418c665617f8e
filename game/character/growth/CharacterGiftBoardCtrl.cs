namespace Tomoshibi;

/// <summary>What the player could give.</summary>
public sealed class CharacterGiftBoardCtrl : Component
{
    [Wired] public Node m_StatusObject = null!;
}
