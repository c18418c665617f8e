/*
 * Fills a dialog with its texts and callbacks and switches its node off once it has closed. Init
 * sets up the buttons; m_ButtonClose and m_ButtonCloseOutSide share one callback. OpenRq raises
 * isOpening, and Update lowers it when the dialog has left the closed state, so the next closed
 * state means that it is over.
 */
namespace Tomoshibi;

/// <summary>Asks the player for a word in the store, or for what is wrong.</summary>
public sealed class MyPageConfirmReviewDialog : QuestionDialogCtrl
{
    [Wired] Text m_TextMessage = null!;
    [Wired] Text m_TextSubMessage = null!;
    [Wired] ButtonCtrl m_ButtonReview = null!;
    [Wired] ButtonCtrl m_ButtonClose = null!;
    [Wired] ButtonCtrl m_ButtonInquiry = null!;
    [Wired] ButtonCtrl m_ButtonCloseOutSide = null!;

    /// <summary>Its machine has not yet left the closed state.</summary>
    bool isOpening;

    public void Init(Action callbackReview, Action callbackClose, Action callbackInquiry)
    {
        m_TextMessage.Value = text_mast_Proxy.Get_string("REVIEW_DIALOG_MESSAGE");
        m_TextSubMessage.Value = text_mast_Proxy.Get_string("REVIEW_DIALOG_SUB_MESSAGE");
        m_ButtonReview.SetOnPointerClickCallback(callbackReview, text_mast_Proxy.Get_string("REVIEW_DIALOG_YES_BUTTON"));
        m_ButtonInquiry.SetOnPointerClickCallback(callbackInquiry, text_mast_Proxy.Get_string("REVIEW_DIALOG_INQUIRY_BUTTON"));
        m_ButtonClose.SetOnPointerClickCallback(callbackClose);
        m_ButtonCloseOutSide.SetOnPointerClickCallback(callbackClose);
        if (m_AutoResizer != null)
            m_AutoResizer.Resize(DialogAutoResizer.ResizeType.M);
    }

    public override void OpenRq()
    {
        // Without the flag Update would find the dialog still closed right after the request and
        // switch its node off before it could open.
        isOpening = true;
        base.OpenRq();
    }

    protected override void Update()
    {
        if (!IsClose())
            isOpening = false;
        else if (!isOpening)
            Node.Active = false;
    }
}
