namespace Tomoshibi;

/// <summary>Explains an event in pictures.</summary>
public sealed class QuestEventHelpCtrl : HelpPagesCtrl
{
    /// <summary>What lies around the pages.</summary>
    [Wired] ButtonCtrl m_OuterDialogButton = null!;
    Action? m_CloseCallback;

    /// <summary>The two times are the server's; the pictures are fetched in any case.</summary>
    public void Init(Action closeButtonCallback, string[]? help_urls, long updateTime, long lastUpdateTime, Node canvasRectTransform, bool activeCloseButton)
    {
        m_CloseCallback = closeButtonCallback;
        m_CloseButton.SetOnPointerClickCallback(closeButtonCallback);
        m_CloseButton.Node.Active = activeCloseButton;
        m_OuterDialogButton.SetOnPointerClickCallback(OnClickOuterDialogButton);
        Load([.. (help_urls ?? []).Where(static url => url.Length > 0)]);
    }

    /// <summary>Whoever has to read all pages can't leave beside them.</summary>
    public void OnClickOuterDialogButton()
    {
        if (m_CloseButton.Node.Active)
            m_CloseCallback?.Invoke();
    }

    public void Release() => Clear();
}
