/*
 * Shows an account's number and passphrase and offers to copy either one or to send both by mail.
 * Init must run before each showing: it stores the two values, fills the texts and sets the copy
 * buttons back. Copy and SendMail then work from the stored values.
 */
using static Tomoshibi.MessageDialog;

namespace Tomoshibi;

/// <summary>Shows the number and the words that open the account on another device, and helps to keep them.</summary>
public sealed class TakeoverGetPassphraseDialog : StandardDialogCtrl
{
    [Wired] Text m_TextTitle = null!;
    [Wired] Text m_TextIdTitle = null!;
    [Wired] Text m_TextId = null!;
    [Wired] Text m_TextPassphraseTitle = null!;
    [Wired] Text m_TextPassphrase = null!;
    [Wired] Text m_TextCaution = null!;
    [Wired] ButtonCtrl m_ButtonIdCopy = null!;
    [Wired] ButtonCtrl m_ButtonPassphraseCopy = null!;
    [Wired] ButtonCtrl m_ButtonSendMail = null!;
    [Wired] ButtonCtrl m_ButtonClose = null!;

    /// <summary>
    /// Set together with the visible texts in Init; the buttons read them at the tap, so they hand
    /// on what is shown.
    /// </summary>
    string m_Id = "", m_Passphrase = "";

    public void Init(string id, string passphrase, Action callbackClose)
    {
        // The own Init wants two strings and an Action, so these arguments fit only the base's.
        Init(null, callbackClose, false);
        (m_TextId.Value, m_TextPassphrase.Value) = (m_Id, m_Passphrase) = (id, passphrase);
        m_TextTitle.Value = Text("TAKEOVER_GENERATE_PASSPHRASE_DIALOG_TITLE");
        m_TextIdTitle.Value = Text("TAKEOVER_GENERATE_PASSPHRASE_DIALOG_ID_TITLE");
        m_TextPassphraseTitle.Value = Text("TAKEOVER_GENERATE_PASSPHRASE_DIALOG_PASSPHRASE_TITLE");
        m_TextCaution.Value = Text("TAKEOVER_GENERATE_PASSPHRASE_DIALOG_CAUTION");
        m_ButtonIdCopy.SetOnPointerClickCallback(() => Copy(m_Id, m_ButtonIdCopy));
        m_ButtonPassphraseCopy.SetOnPointerClickCallback(() => Copy(m_Passphrase, m_ButtonPassphraseCopy));
        // Null matches neither button, so both offer to copy again, even if one said "copied" at
        // an earlier showing.
        ShowCopied(null);
        m_ButtonSendMail.SetOnPointerClickCallback(SendMail, Text("TAKEOVER_BUTTON_SEND_MAIL"));
        m_ButtonClose.SetOnPointerClickCallback(callbackClose);
    }

    public void SetActive(bool flag) => Node.Active = flag;

    /// <summary>What the clipboard holds says so, until the other one takes its place.</summary>
    void ShowCopied(ButtonCtrl? copied)
    {
        // Both titles are written each time: copying the number and then the words sets the
        // number's button back, as the clipboard has lost it.
        m_ButtonIdCopy.SetTitle(Text(copied == m_ButtonIdCopy ? "TAKEOVER_BUTTON_COPIED" : "TAKEOVER_BUTTON_COPY_ID"));
        m_ButtonPassphraseCopy.SetTitle(Text(copied == m_ButtonPassphraseCopy ? "TAKEOVER_BUTTON_COPIED" : "TAKEOVER_BUTTON_COPY_PASSPHRASE"));
    }

    void Copy(string text, ButtonCtrl button)
    {
        Device.Clipboard = text;
        ShowCopied(button);
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OK);
    }

    void SendMail()
    {
        var body = Text("TAKEOVER_MAIL_BODY_FORMAT", m_Id, m_Passphrase);
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OK);
        // Both parts are escaped because a bare & would end the field and cut the text: "a & b"
        // travels as "a%20%26%20b". If no mail can be opened, a small dialog says so and this one
        // stays.
        if (!Device.OpenMail($"mailto:?subject={Uri.EscapeDataString(Text("TAKEOVER_MAIL_SUBJECT"))}&body={Uri.EscapeDataString(body)}"))
            MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, "", Text("TAKEOVER_MAIL_FAILED"), center: Closing("TEXT_CLOSE", SoundManagerCtrl.COMMON_SE_CLOSE));
    }
}
