namespace Tomoshibi;

/// <summary>The layers of a person's page, from back to front, for what comes into being while it is open.</summary>
public sealed class CharacterInfoLayerCtrl : Component
{
    [Wired] public Node m_MainBGRectTransform = null!;
    [Wired] public Node m_MainDialogRectTransform = null!;
    [Wired] public Node m_BGRectTransform = null!;
    [Wired] public Node m_CharacterRectTransform = null!;
    /// <summary>The header stands here.</summary>
    [Wired] public Node m_InputRectTransform = null!;
    [Wired] public Node m_UIRectTransform = null!;
    [Wired] public Node m_ButtonRectTransform = null!;
    [Wired] public Node m_DialogItemsTransform = null!;
    /// <summary>Holds the balloon and is moved with it.</summary>
    [Wired] public Node m_MessageRectTransform = null!;
}
