/*
 * Init stores the row's index and handler, and a click passes that index on; without a handler
 * nothing happens.
 */
namespace Tomoshibi;

/// <summary>A row that names a lesson.</summary>
public sealed class TutorialListContentCtrl : Component
{
    [Wired] Text m_Text = null!;

    int m_Index;
    Action<int>? m_CallbackButton;

    public void Init(int index, string text, Action<int>? callbackButton)
    {
        (m_Index, m_CallbackButton) = (index, callbackButton);
        m_Text.Value = text;
    }

    public void OnClickButton() => m_CallbackButton?.Invoke(m_Index);
}
