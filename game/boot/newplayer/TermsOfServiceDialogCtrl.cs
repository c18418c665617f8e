/*
 * Fills the dialog that asks for agreement to the terms and passes its three buttons on to the
 * caller, who decides what reading, agreeing and refusing lead to.
 */
namespace Tomoshibi;

/// <summary>Asks a new player to agree to the terms of service.</summary>
public sealed class TermsOfServiceDialogCtrl : QuestionDialogCtrl
{
    [Wired] Text m_TextTitle = null!;
    [Wired] Text m_TextMessage = null!;
    [Wired] Text m_TextTermsOfServiceButton = null!;
    [Wired] Text m_TextAgreeButton = null!;
    [Wired] Text m_TextNotAgreeButton = null!;
    [Wired] ButtonCtrl m_ButtonTermsOfService = null!;
    [Wired] ButtonCtrl m_ButtonAgree = null!;
    [Wired] ButtonCtrl m_ButtonNotAgree = null!;

    /// <summary>
    /// Looks the texts up at the moment of the call, so a later change of the text table shows only
    /// after another Init. It neither opens nor closes the dialog; a callback that should close it
    /// has to do so itself.
    /// </summary>
    public void Init(Action callbackTermsOfService, Action callbackAgree, Action callbackNotAgree)
    {
        m_TextTitle.Value = text_mast_Proxy.Get_string("TERMS_OF_SERVICE_TITLE");
        m_TextMessage.Value = text_mast_Proxy.Get_string("TERMS_OF_SERVICE_MESSAGE");
        m_TextTermsOfServiceButton.Value = text_mast_Proxy.Get_string("TERMS_OF_SERVICE_BUTTON_TEXT");
        m_TextAgreeButton.Value = text_mast_Proxy.Get_string("TERMS_OF_SERVICE_AGREE_BUTTON_TEXT");
        m_TextNotAgreeButton.Value = text_mast_Proxy.Get_string("TERMS_OF_SERVICE_NOT_AGREE_BUTTON_TEXT");
        m_ButtonTermsOfService.SetOnPointerClickCallback(callbackTermsOfService);
        m_ButtonAgree.SetOnPointerClickCallback(callbackAgree);
        m_ButtonNotAgree.SetOnPointerClickCallback(callbackNotAgree);
    }
}
