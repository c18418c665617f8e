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

    string m_Id = "", m_Passphrase = "";

    public void Init(string id, string passphrase, Action callbackClose)
    {
        Init(null, callbackClose, false);
        (m_TextId.Value, m_TextPassphrase.Value) = (m_Id, m_Passphrase) = (id, passphrase);
        m_TextTitle.Value = Text("TAKEOVER_GENERATE_PASSPHRASE_DIALOG_TITLE");
        m_TextIdTitle.Value = Text("TAKEOVER_GENERATE_PASSPHRASE_DIALOG_ID_TITLE");
        m_TextPassphraseTitle.Value = Text("TAKEOVER_GENERATE_PASSPHRASE_DIALOG_PASSPHRASE_TITLE");
        m_TextCaution.Value = Text("TAKEOVER_GENERATE_PASSPHRASE_DIALOG_CAUTION");
        m_ButtonIdCopy.SetOnPointerClickCallback(() => Copy(m_Id), Text("TAKEOVER_BUTTON_COPY_ID"));
        m_ButtonPassphraseCopy.SetOnPointerClickCallback(() => Copy(m_Passphrase), Text("TAKEOVER_BUTTON_COPY_PASSPHRASE"));
        m_ButtonSendMail.SetOnPointerClickCallback(SendMail, Text("TAKEOVER_BUTTON_SEND_MAIL"));
        m_ButtonClose.SetOnPointerClickCallback(callbackClose);
    }

    public void SetActive(bool flag) => Node.Active = flag;

    static void Copy(string text)
    {
        Device.Clipboard = text;
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OK);
    }

    void SendMail()
    {
        var body = Text("TAKEOVER_MAIL_BODY_FORMAT", m_Id, m_Passphrase);
        Device.OpenMail($"mailto:?subject={Uri.EscapeDataString(Text("TAKEOVER_MAIL_SUBJECT"))}&body={Uri.EscapeDataString(body)}");
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OK);
    }
}
