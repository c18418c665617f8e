/*
 * Fills a dialog with a warning, a button that generates a passphrase and one that closes, and
 * passes the taps on to the two callbacks it was given.
 */
using static Tomoshibi.MessageDialog;

namespace Tomoshibi;

/// <summary>Asks before new words make the old ones useless.</summary>
public sealed class TakeoverGetPassphraseConfirmDialog : StandardDialogCtrl
{
    [Wired] Text m_TextTitle = null!;
    [Wired] Text m_TextMessage = null!;
    [Wired] Text m_TextSubMessage = null!;
    [Wired] ButtonCtrl m_ButtonGenerate = null!;
    [Wired] ButtonCtrl m_ButtonClose = null!;

    public void Init(Action callbackGenerate, Action callbackClose)
    {
        // Three arguments reach the base's Init. It gets the same close callback as the button
        // below, so both ways out end in one place.
        Init(null, callbackClose, false);
        m_TextTitle.Value = Text("TAKEOVER_GENERATE_PASSPHRASE_CONFIRM_DIALOG_TITLE");
        m_TextMessage.Value = Text("TAKEOVER_GENERATE_PASSPHRASE_CONFIRM_DIALOG_MESSAGE");
        m_TextSubMessage.Value = Text("TAKEOVER_GENERATE_PASSPHRASE_CONFIRM_DIALOG_SUB_MESSAGE");
        m_ButtonGenerate.SetOnPointerClickCallback(callbackGenerate, Text("TAKEOVER_GENERATE_PASSPHRASE_CONFIRM_DIALOG_BUTTON"));
        m_ButtonClose.SetOnPointerClickCallback(callbackClose);
    }

    public void SetActive(bool flag) => Node.Active = flag;
}
