/*
 * Lets the player type an account's number and passphrase and hands them out as typed. Init sets
 * texts and callbacks but leaves the fields alone, so the owner reads them through the getters
 * when the decision callback comes, and clears the passphrase himself.
 */
using static Tomoshibi.MessageDialog;

namespace Tomoshibi;

/// <summary>Takes the number and the words of an account from another device.</summary>
public sealed class TakeoverInputPassphraseDialog : StandardDialogCtrl
{
    [Wired] Text m_TextTitle = null!;
    [Wired] Text m_TextCaution = null!;
    [Wired] Text m_TextInputIdTitle = null!;
    [Wired] Text m_TextInputPassphraseTitle = null!;
    [Wired] Text m_TextInputIdHolder = null!;
    [Wired] Text m_TextInputPassphraseHolder = null!;
    [Wired] CustomInputField m_InputId = null!;
    [Wired] CustomInputField m_InputPassphrase = null!;
    [Wired] ButtonCtrl m_OkButton = null!;
    [Wired] ButtonCtrl m_CloseButton = null!;

    bool m_IsPlaySe = true;

    public void Init(Action decisionCallback, Action closeCallback)
    {
        Init(null, closeCallback, false);
        m_TextTitle.Value = Text("TAKEOVER_INPUT_DIALOG_TITLE");
        m_TextCaution.Value = Text("TAKEOVER_CAUTION_MESSAGE");
        m_TextInputIdTitle.Value = Text("TAKEOVER_INPUT_ID_TITLE");
        m_TextInputPassphraseTitle.Value = Text("TAKEOVER_INPUT_PASSPHRASE_TITLE");
        m_TextInputIdHolder.Value = Text("TAKEOVER_INPUT_ID_HOLDER");
        m_TextInputPassphraseHolder.Value = Text("TAKEOVER_INPUT_PASSPHRASE_HOLDER");
        m_OkButton.SetOnPointerClickCallback(decisionCallback);
        m_CloseButton.SetOnPointerClickCallback(closeCallback);
    }

    public override void OpenRq(Action? a_CalleBackAfterOpening)
    {
        // The sound follows the base's opening, and SetPlaySe must be called before this to have a
        // say in it.
        base.OpenRq(a_CalleBackAfterOpening);
        if (m_IsPlaySe)
            SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OPEN);
    }

    public void SetActive(bool flag) => Node.Active = flag;
    public void SetPlaySe(bool isPlaySe) => m_IsPlaySe = isPlaySe;
    /// <summary>
    /// Neither getter trims or checks anything; an untouched field comes out as it is.
    /// </summary>
    public string GetInputtedUserId() => m_InputId.Value;
    public string GetInputtedPassphrase() => m_InputPassphrase.Value;
    /// <summary>
    /// Clears the words only, so that a player who must type them again keeps his number.
    /// </summary>
    public void ResetInputPassphrase() => m_InputPassphrase.Value = "";
}
