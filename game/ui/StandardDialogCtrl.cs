/*
 * Joins up to two buttons to callbacks and closes the dialog after a press. Init stores the
 * callbacks and wires each button that has one; a press then plays its sound, runs the callback
 * and asks to close, in that order.
 */
namespace Tomoshibi;

/// <summary>A dialog with a button to decide and one to cancel. While it is open, "back" does what cancelling does.</summary>
public class StandardDialogCtrl : BaseUI
{
    protected Action? m_DecisionCallBack;
    protected Action? m_CancellCallBack;
    [Wired(Optional = true)] protected ButtonCtrl? m_DecisionButton;
    [Wired(Optional = true)] protected ButtonCtrl? m_CancellButton;
    protected DialogAutoResizer m_AutoResizer = null!;
    protected bool m_IsUseCustomSE;

    protected override Action BackKey => Back;

    protected override void Awake()
    {
        base.Awake();
        m_AutoResizer = Node.Ensure<DialogAutoResizer>();
    }

    /// <summary>An empty action leaves its button as it was.</summary>
    public virtual void Init(Action? a_DecisionCallBack, Action? a_CancellCallBack, bool a_OpenByStart)
    {
        // Stored even when null, because the button handlers and Back read these fields when they
        // run.
        m_DecisionCallBack = a_DecisionCallBack;
        m_CancellCallBack = a_CancellCallBack;
        // The button gets the handler and not the bare callback, so that a press also closes the
        // dialog.
        Wire(m_DecisionButton, a_DecisionCallBack, SoundManagerCtrl.COMMON_SE_DECIDE, OnDecisionButton);
        Wire(m_CancellButton, a_CancellCallBack, SoundManagerCtrl.COMMON_SE_CANCEL, OnCancellButton);
        if (a_OpenByStart)
            OpenRq(null);
    }

    public void OnDecisionButton()
    {
        m_DecisionCallBack?.Invoke();
        CloseRq(null);
    }

    public void OnCancellButton()
    {
        m_CancellCallBack?.Invoke();
        CloseRq(null);
    }

    /// <summary>For dialogs whose owner plays the sounds.</summary>
    public void SetUseCustomSE(bool useCustomSE) => m_IsUseCustomSE = useCustomSE;

    void Wire(ButtonCtrl? button, Action? callback, int sound, Action pressed)
    {
        if (callback is null || button == null)
            return;
        button.SetOnPointerClickCallback(() =>
        {
            // Read at the press and not when wiring, so SetUseCustomSE also takes effect after
            // Init.
            if (!m_IsUseCustomSE)
                SA.m_SoundManagerCtrl.PlayCommonSE(sound);
            pressed();
        });
    }

    /// <summary>
    /// With a decision callback alone, back runs that one; with neither, it closes the dialog.
    /// </summary>
    void Back() => (m_CancellCallBack ?? m_DecisionCallBack ?? (() => CloseRq(null)))();
}
