namespace Tomoshibi;

/// <summary>The stories of the viewed person.</summary>
public sealed class CharacterStoryListCtrl : Component
{
    [Wired] Node m_StatusObject = null!;

    public Node statusObject => m_StatusObject;
}
