namespace Tomoshibi;

/// <summary>Places in the scene of people.</summary>
public sealed class CharacterListUICtrl : Component
{
    [Wired] public Node m_HeadTransform = null!;
}
