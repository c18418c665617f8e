/*
 * Fills a yes-or-no question with texts from the text table and ties its two buttons to the
 * caller's callbacks, keeping no answer itself.
 */
namespace Tomoshibi;

/// <summary>Asks whether people shall move in their pictures.</summary>
public sealed class EmoteOnOffDialogCtrl : QuestionDialogCtrl
{
    [Wired] Text m_TextTitle = null!;
    [Wired] Text m_TextMessage = null!;
    [Wired] ButtonCtrl m_ButtonOff = null!;
    [Wired] ButtonCtrl m_ButtonOn = null!;

    /// <summary>
    /// Neither opens nor closes the dialog. A new call reads the texts again and replaces both
    /// callbacks.
    /// </summary>
    public void Init(Action callbackOff, Action callbackOn)
    {
        m_TextTitle.Value = text_mast_Proxy.Get_string("EMOTE_ON_OFF_CONFIRM_DIALOG_TITLE");
        m_TextMessage.Value = text_mast_Proxy.Get_string("EMOTE_ON_OFF_CONFIRM_DIALOG_MESSAGE");
        m_ButtonOff.SetOnPointerClickCallback(callbackOff, text_mast_Proxy.Get_string("EMOTE_ON_OFF_CONFIRM_BUTTON_OFF"));
        m_ButtonOn.SetOnPointerClickCallback(callbackOn, text_mast_Proxy.Get_string("EMOTE_ON_OFF_CONFIRM_BUTTON_ON"));
    }
}
