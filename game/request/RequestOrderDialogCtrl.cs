/*
 * Holds the buttons for calling back and for the coach, and leaves what they do to its user, who
 * sets the callbacks.
 */
namespace Tomoshibi;

/// <summary>What can be done for somebody on the way: call them back, or send a coach.</summary>
public sealed class RequestOrderDialogCtrl : BaseUI
{
    [Wired] ButtonCtrl m_AbortButton = null!, m_TimeReductionButton = null!, m_CloseButton = null!, m_ModalButton = null!;
    [Wired] Text m_DescriptionText = null!;
    Action? closed;

    public ButtonCtrl AbortButton => m_AbortButton;
    public ButtonCtrl TimeReductionButton => m_TimeReductionButton;

    /// <summary>
    /// Looks the callback up when the key is pressed, so one set later still counts; without one
    /// the key does nothing.
    /// </summary>
    protected override Action BackKey => () => closed?.Invoke();

    protected override void Awake()
    {
        base.Awake();
        m_DescriptionText.Value = text_mast_Proxy.Get_string("REQUEST_ORDER_DIALOG_DESC");
        m_AbortButton.SetTitle(text_mast_Proxy.Get_string("REQUEST_ABORT_TITLE"));
        m_TimeReductionButton.SetTitle(text_mast_Proxy.Get_string("REQUEST_TIME_REDUCTION_TITLE"));
    }

    /// <summary>
    /// Close button, modal button and back key share one way out.
    /// </summary>
    public void SetCloseCallback(Action close)
    {
        closed = close;
        m_CloseButton.SetOnPointerClickCallback(close);
        m_ModalButton.SetOnPointerClickCallback(close);
    }
}
