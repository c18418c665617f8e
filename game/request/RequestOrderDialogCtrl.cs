namespace Tomoshibi;

/// <summary>What can be done for somebody on the way: call them back, or send a coach.</summary>
public sealed class RequestOrderDialogCtrl : BaseUI
{
    [Wired] ButtonCtrl m_AbortButton = null!, m_TimeReductionButton = null!, m_CloseButton = null!, m_ModalButton = null!;
    [Wired] Text m_DescriptionText = null!;
    Action? closed;

    protected override Action BackKey => () => closed?.Invoke();

    public void Bind(Action abort, Action hurry, Action close)
    {
        closed = close;
        m_DescriptionText.Value = text_mast_Proxy.Get_string("REQUEST_ORDER_DIALOG_DESC");
        m_AbortButton.SetOnPointerClickCallback(abort, text_mast_Proxy.Get_string("REQUEST_ABORT_TITLE"));
        m_TimeReductionButton.SetOnPointerClickCallback(hurry, text_mast_Proxy.Get_string("REQUEST_TIME_REDUCTION_TITLE"));
        m_CloseButton.SetOnPointerClickCallback(close);
        m_ModalButton.SetOnPointerClickCallback(close);
    }
}
