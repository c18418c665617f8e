namespace Tomoshibi;

/// <summary>The base of feature dialogs that open and close in their own way; it sees to their frame.</summary>
public abstract class BaseDialogCtrl : Component
{
    [Wired(Optional = true)] protected DialogAutoResizer? m_AutoResizer;

    protected override void Awake()
    {
        if (m_AutoResizer == null)
            m_AutoResizer = Node.Ensure<DialogAutoResizer>();
    }
}
