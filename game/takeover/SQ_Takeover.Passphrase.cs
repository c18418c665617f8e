/*
 * Covers both sides of the passphrase: issuing one for the present account and typing one to fetch
 * another. Issuing goes from OfferPassphrase to IssuePassphrase and ShowPassphrase; typing goes
 * from AskForPassphrase through TakePassphrase to ConfirmRestore. Methods hand over by setting
 * m_Mode, and buttons check it so that a late or second press is ignored. The typed id and words
 * wait in two fields until RestoreFromPassphrase sends them.
 */
using System.Globalization;
using static Tomoshibi.CommonDialogCtrl;
using static Tomoshibi.MessageDialog;
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

// The words that open an account on another device. The platform makes and checks them; here they are only shown and typed.
public sealed partial class SQ_Takeover
{
    /// <summary>
    /// Holds the issued words on one path and the typed ones on the other; whichever came last
    /// replaces the other.
    /// </summary>
    string m_GlimmetPassphrase = "";
    /// <summary>
    /// Set by TakePassphrase only; 0 after an id that could not be read.
    /// </summary>
    int m_GlimmetUserId;

    void OfferPassphrase()
    {
        CloseViewQuietly();
        // Set before the dialog opens, because Answer accepts its buttons only in this mode.
        m_Mode.Change(MODE.PASSPHRASE_GET_CONFIRM_DIALOG_OPEN_LOOP);
        m_TakeoverGetPassphraseConfirmDialog.SetActive(true);
        m_TakeoverGetPassphraseConfirmDialog.Init(() => Answer(MODE.PASSPHRASE_GET_CONFIRM_DIALOG_OPEN_LOOP, COMMON_SE_DECIDE, MODE.PASSPHRASE_GET_API_INIT),
            () => Answer(MODE.PASSPHRASE_GET_CONFIRM_DIALOG_OPEN_LOOP, COMMON_SE_CLOSE, MODE.PASSPHRASE_GET_CONFIRM_DIALOG_CLOSE_INIT));
        m_TakeoverGetPassphraseConfirmDialog.OpenRq(null);
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OPEN);
    }

    /// <summary>A dialog is answered once.</summary>
    void Answer(MODE asking, int sound, MODE next)
    {
        if (m_Mode.Now != asking)
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(sound);
        m_Mode.Change(next);
    }

    /// <summary>
    /// Only asks the dialog to close; the waiting mode covers the time until it has, after which
    /// GoBackToView can switch its node off.
    /// </summary>
    void Close(StandardDialogCtrl dialog, MODE waiting)
    {
        dialog.CloseRq(null);
        m_Mode.Change(waiting);
    }

    void GoBackToView(StandardDialogCtrl dialog)
    {
        dialog.Node.Active = false;
        ReopenViewQuietly();
    }

    void IssuePassphrase()
    {
        // Leaves dialog and mode as they are while another platform call runs, so this step can be
        // tried again.
        if (GlimmetAPIProxy.IsCalling)
            return;
        m_TakeoverGetPassphraseConfirmDialog.CloseRq(null);
        m_Mode.Ask(MODE.PASSPHRASE_GET_API_LOOP, GlimmetAPIProxy.GetPassphrase, answer =>
        {
            m_GlimmetPassphrase = DictionaryUtil.GetString(answer, "passphrase");
            // The words are stored before the mode changes, since ShowPassphrase reads them from
            // the field. A refusal leads back to the first question.
            m_Mode.Change(MODE.PASSPHRASE_GET_RESULT_DIALOG_OPEN_INIT);
        }, error => HandleError(error.ErrorCode, MODE.PASSPHRASE_GET_CONFIRM_DIALOG_OPEN_INIT));
    }

    void ShowPassphrase()
    {
        m_Mode.Change(MODE.PASSPHRASE_GET_RESULT_DIALOG_OPEN_LOOP);
        m_TakeoverGetPassphraseDialog.SetActive(true);
        // The other device needs both the id and the words, so they are shown together.
        m_TakeoverGetPassphraseDialog.Init(SVO.user_id.ToString(CultureInfo.InvariantCulture), m_GlimmetPassphrase,
            () => Answer(MODE.PASSPHRASE_GET_RESULT_DIALOG_OPEN_LOOP, COMMON_SE_CLOSE, MODE.PASSPHRASE_GET_RESULT_DIALOG_CLOSE_INIT));
        m_TakeoverGetPassphraseDialog.OpenRq(null);
    }

    void AskForPassphrase()
    {
        m_TakeoverViewCtrl.CloseRq();
        m_Mode.Change(MODE.PASSPHRASE_INPUT_DIALOG_OPEN_LOOP);
        m_TakeoverInputPassphraseDialog.SetActive(true);
        // Both buttons work only in CLICK_LOOP, not in the opening mode set above, so presses
        // during the opening are ignored.
        m_TakeoverInputPassphraseDialog.Init(TakePassphrase, () => Answer(MODE.CLICK_LOOP, COMMON_SE_CLOSE, MODE.PASSPHRASE_INPUT_DIALOG_CLOSE_INIT));
        m_TakeoverInputPassphraseDialog.OpenRq(null);
    }

    /// <summary>
    /// Checks the id first, so with both boxes empty the player hears about the id. Each failure
    /// goes back to the input dialog.
    /// </summary>
    void TakePassphrase()
    {
        if (m_Mode.Now != MODE.CLICK_LOOP)
            return;
        m_TakeoverInputPassphraseDialog.CloseRq(null);
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_DECIDE);
        var (id, phrase) = (m_TakeoverInputPassphraseDialog.GetInputtedUserId(), m_TakeoverInputPassphraseDialog.GetInputtedPassphrase());
        if (id.IsNullOrNullStringOrEmpty())
        {
            ShowInputErrorUserId(MODE.PASSPHRASE_INPUT_DIALOG_OPEN_INIT);
        }
        else if (phrase.IsNullOrNullStringOrEmpty())
        {
            ShowInputErrorPassphrase(MODE.PASSPHRASE_INPUT_DIALOG_OPEN_INIT);
        }
        else if (!int.TryParse(id, NumberStyles.Integer, CultureInfo.InvariantCulture, out m_GlimmetUserId))
        {
            ShowInputErrorUserId(MODE.PASSPHRASE_INPUT_DIALOG_OPEN_INIT);
        }
        else
        {
            m_GlimmetPassphrase = phrase;
            m_Mode.Change(MODE.PASSPHRASE_INPUT_CONFRIM_DIALOG_OPEN_INIT);
        }
    }

    void ShowInputErrorUserId(MODE recover) => ShowInputError("TAKEOVER_INVALID_USER_ID", recover);
    void ShowInputErrorPassphrase(MODE recover) => ShowInputError("TAKEOVER_INVALID_PASSPHRASE", recover);

    /// <summary>
    /// Uses the common dialog after the input dialog was asked to close. The recover mode is set
    /// only when the player closes the message.
    /// </summary>
    void ShowInputError([TextKey(From = TextSource.BuiltIn)] string message, MODE recover)
    {
        m_TakeoverInputPassphraseDialog.SetPlaySe(true);
        m_Mode.Change(MODE.ERROR_DIALOG_LOOP);
        Open(TYPE_SMALL, Text("TEXT_ERROR"), Text(message), center: new("TEXT_CLOSE", () =>
        {
            SA.m_CommonDialogCtrl.CloseRq();
            m_Mode.Change(recover);
        }));
        SA.m_CommonDialogCtrl.SetNeedsPlayOpenSE(false);
    }

    /// <summary>
    /// The last stop before the account is fetched; nothing has been sent so far. "No" returns to
    /// the input dialog with its sound off.
    /// </summary>
    void ConfirmRestore()
    {
        m_Mode.Change(MODE.PASSPHRASE_INPUT_CONFRIM_DIALOG_OPEN_LOOP);
        Open(TYPE_SMALL, "", Text("TAKEOVER_CONFIRM_MESSAGE"),
            left: Closing("TEXT_NO", COMMON_SE_CLOSE, () =>
            {
                m_TakeoverInputPassphraseDialog.SetPlaySe(false);
                m_Mode.Change(MODE.PASSPHRASE_INPUT_DIALOG_OPEN_INIT);
            }),
            right: Closing("TEXT_YES", COMMON_SE_OK, () => m_Mode.Change(MODE.GLIMMET_CREATE_PLAYER_FROM_PASSPHRASE_INIT)));
        // Layout and sound are set on the common dialog after Open has prepared it for this
        // message.
        SetTakeOverDialogLayout();
        SA.m_CommonDialogCtrl.SetNeedsPlayOpenSE(false);
    }
}
