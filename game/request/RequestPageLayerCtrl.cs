namespace Tomoshibi;

/// <summary>Where the page of requests puts what it makes.</summary>
public sealed class RequestPageLayerCtrl : Component
{
    /// <summary>Who may go.</summary>
    [Wired] public Node m_CharaRectTransform = null!;
    /// <summary>The sky over whoever has come back.</summary>
    [Wired] public Node m_ResultRectTransform = null!;
    [Wired] public Node m_DialogRectTransform = null!;
    [Wired] public Node m_RequestStartRenditionPrefab = null!;
}
