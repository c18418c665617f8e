namespace Tomoshibi;

/// <summary>The same again, or home. There once everything was seen.</summary>
public sealed class RequestResultButtonCtrl : Component
{
    [Wired] public ButtonCtrl m_OnceMoreButton = null!, m_CloseButton = null!;

    public void SetInteractiveAllButton(bool enabled) => m_OnceMoreButton.Node.Active = m_CloseButton.Node.Active = enabled;
    public void SetOnceMoreButtonToInactive() => m_OnceMoreButton.Node.Active = false;
}
