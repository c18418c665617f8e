/*
 * Wraps one tappable button of the category menu with its picture, click callback, marks and
 * chosen state. Its owner sets a callback and calls Selected when the choice changes. IsActive
 * answers from the state the animator has reached, not from that call, so it can lag behind it.
 */
namespace Tomoshibi;

/// <summary>One way of the signpost.</summary>
public sealed class QuestButtonCtrl : Component
{
    public const int INDEX_MARK_EASY = 0;
    public const int INDEX_MARK_HARD = 1;
    public const int INDEX_MARK_EASY_AND_HARD = 2;

    [Wired] ButtonCtrl m_Button = null!;
    [Wired] Animator m_Animator = null!;
    [Wired(Optional = true)] Node[] m_ClearedMarks = [];
    [Wired(Optional = true)] Node? m_FlowerMarkObj;
    Action? m_Callback;

    public ButtonCtrl GetButton => m_Button;
    public void SetSprite(Sprite? sprite) => m_Button.SetImageSprite(sprite);

    public void SetClearedMarks(bool isAllClearedEasy, bool isAllClearedHard)
    {
        // Both cleared gives mark 2 alone, easy only 0, hard only 1, and neither gives -1, which
        // matches no index and hides the marks.
        var shown = isAllClearedEasy && isAllClearedHard ? INDEX_MARK_EASY_AND_HARD : isAllClearedEasy ? INDEX_MARK_EASY
            : isAllClearedHard ? INDEX_MARK_HARD
            : -1;
        for (var i = 0; i < m_ClearedMarks.Length; i++)
            m_ClearedMarks[i].Active = i == shown;
    }

    public void SetCallback(Action? callback)
    {
        m_Callback = callback;
        m_Button.SetOnPointerClickCallback(OnClickButton);
    }

    public void OnClickButton() => m_Callback?.Invoke();

    /// <param name="buttonCtrlEnable">The chosen way can be tapped once more.</param>
    public void Selected(bool iEnable, bool buttonCtrlEnable)
    {
        m_Animator.SetBool("Active", iEnable);
        // The chosen button stops taking taps unless buttonCtrlEnable is set; one that isn't
        // chosen can be tapped either way.
        m_Button.SetInteractiveExceptColor(buttonCtrlEnable || !iEnable);
        m_Button.SetHeld(buttonCtrlEnable || iEnable);
    }

    public bool IsActive() => m_Animator.RestsIn("ActiveLoop");

    public void SwicthButtonActive(bool active)
    {
        m_Button.SetColor(active ? Color.White : new(0.5f, 0.5f, 0.5f));
        m_Button.enableDownUpChangeColor = active;
    }

    public void SetFlowerMarkActive(bool enabled)
    {
        if (m_FlowerMarkObj != null)
            m_FlowerMarkObj.Active = enabled;
    }
}
