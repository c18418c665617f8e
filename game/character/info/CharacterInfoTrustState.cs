/*
 * Runs the dialog in which the player chooses the viewed person's expression and way of speaking,
 * and the smaller question that resets this choice. FACIAL_EXPRESSION_AND_SPEECH_WAIT_LOOP is the
 * resting mode: OnUpdate does nothing in it, and the dialog's buttons count only then. The choice
 * lives in the dialog until it is confirmed; Send then compares it with the person's present state
 * and calls the server only for a change. Confirming leaves by way of Leave, while the closing
 * button goes straight to the closing mode and sends nothing.
 */
using static Tomoshibi.CharacterInfo_Common;
using static Tomoshibi.CharacterInfoDialogParent;
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>How the viewed person looks and speaks: as now, or as in earlier days.</summary>
public sealed class CharacterInfoTrustState(SQ_CharacterInfo_InfoBoard board)
{
    /// <summary>
    /// The value for no choice of the player's own; CharacterInfoTalk likewise lets only states
    /// above zero override trust.
    /// </summary>
    const int FollowsTrust = 0;

    readonly string m_SettingCancellationDescriptionText = text_mast_Proxy.Get_string("TRUST_STATE_SETTING_CANCELLATION_DESCRIPTION_TEXT");

    CharacterInfoDialogParent Host => board.m_characterInfoDialogParent;
    CharacterFacialExpressionAndSpeechDialogCtrl Dialog => Host.characterFacialExpressionAndSpeechDialogCtrl;
    MODE Mode { get => board.m_CharacterInfo_Common.mode; set => board.m_CharacterInfo_Common.mode = value; }

    public void OnUpdate(MODE mode)
    {
        switch (mode)
        {
            case MODE.FACIAL_EXPRESSION_AND_SPEECH_DIALOG_OPEN_INIT: Open(); break;
            // Until the dialog is fully open the mode isn't the resting one, so early taps on its
            // buttons are dropped.
            case MODE.FACIAL_EXPRESSION_AND_SPEECH_DIALOG_OPEN_LOOP when Host.IsOpen(): Mode = MODE.FACIAL_EXPRESSION_AND_SPEECH_WAIT_LOOP; break;
            case MODE.FACIAL_EXPRESSION_AND_SPEECH_DIALOG_CONFIRMATION_DIALOG_OPEN_INIT: AskReset(); break;
            case MODE.FACIAL_EXPRESSION_AND_SPEECH_DIALOG_CONFIRMATION_DIALOG_OPEN_LOOP when SA.m_CommonDialogCtrl.IsOpen():
                Mode = MODE.FACIAL_EXPRESSION_AND_SPEECH_DIALOG_CONFIRMATION_DIALOG_WAIT_LOOP;
                break;
            case MODE.FACIAL_EXPRESSION_AND_SPEECH_DIALOG_CONFIRMATION_DIALOG_CLOSE_INIT:
                SA.m_CommonDialogCtrl.CloseRq();
                Mode = MODE.FACIAL_EXPRESSION_AND_SPEECH_DIALOG_CONFIRMATION_DIALOG_CLOSE_LOOP;
                break;
            case MODE.FACIAL_EXPRESSION_AND_SPEECH_DIALOG_CONFIRMATION_DIALOG_CLOSE_LOOP when SA.m_CommonDialogCtrl.IsClose():
                // Leads back to the dialog beneath, which has stayed open, and not to the page.
                Mode = MODE.FACIAL_EXPRESSION_AND_SPEECH_WAIT_LOOP;
                break;
            case MODE.TRUST_STATE_SETTING_INIT: Send(); break;
            case MODE.TRUST_STATE_SETTING_WAIT_LOOP: board.Modes.Await(CharaProxy.m_SetTrustState, Take); break;
            case MODE.FACIAL_EXPRESSION_AND_SPEECH_DIALOG_CLOSE_INIT:
                Host.CloseRq();
                // The tap outside was tied to the closing callback in Open and is untied as the
                // dialog goes.
                Host.m_OuterDialogButton.SetOnPointerClickCallback(null);
                Mode = MODE.FACIAL_EXPRESSION_AND_SPEECH_DIALOG_CLOSE_LOOP;
                break;
            case MODE.FACIAL_EXPRESSION_AND_SPEECH_DIALOG_CLOSE_LOOP when Host.IsClose(): Mode = MODE.INPUT_WAIT_INIT; break;
        }
    }

    void Open()
    {
        // Starts from the person's present state, so a choice dropped by closing doesn't come back
        // the next time.
        Dialog.Init(OnTrustStateConfirmButtonCallbackProcess, OnFacialExpressionAndSpeechDialogClosingButtonCallbackProcess,
            OnTrustStateSettingButtonCallbackProcess, OnResetButtonCallbackProcess, SVO.on_view_chara.user_trust_state);
        board.OpenDialog(DialogType.FacialExpressionAndSpeech, OnFacialExpressionAndSpeechDialogClosingButtonCallbackProcess);
        Mode = MODE.FACIAL_EXPRESSION_AND_SPEECH_DIALOG_OPEN_LOOP;
    }

    void OnTrustStateConfirmButtonCallbackProcess() => Answer(MODE.TRUST_STATE_SETTING_INIT, COMMON_SE_OK);
    void OnFacialExpressionAndSpeechDialogClosingButtonCallbackProcess() => Answer(MODE.FACIAL_EXPRESSION_AND_SPEECH_DIALOG_CLOSE_INIT, COMMON_SE_CANCEL);

    void OnResetButtonCallbackProcess()
    {
        // Ignored while the dialog opens, sends or closes; otherwise the reset question could
        // break into another step.
        if (Mode == MODE.FACIAL_EXPRESSION_AND_SPEECH_WAIT_LOOP)
            Mode = MODE.FACIAL_EXPRESSION_AND_SPEECH_DIALOG_CONFIRMATION_DIALOG_OPEN_INIT;
    }

    void OnTrustStateSettingButtonCallbackProcess(int ButtonNum)
    {
        if (Mode != MODE.FACIAL_EXPRESSION_AND_SPEECH_WAIT_LOOP)
            return;
        Dialog.ChangeOfFacialExpressionIconAndIntimacyButton(ButtonNum);
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
    }

    void AskReset()
    {
        // Set before the question opens, so that no assignment after it can overwrite the mode an
        // answer sets.
        Mode = MODE.FACIAL_EXPRESSION_AND_SPEECH_DIALOG_CONFIRMATION_DIALOG_OPEN_LOOP;
        MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, "", m_SettingCancellationDescriptionText,
            new("TEXT_NO", OnNoSettingCancellationButtonCallback), right: new("TEXT_YES", OnYesSettingCancellationButtonCallback));
    }

    void OnYesSettingCancellationButtonCallback()
    {
        // Changes only the choice in the dialog. The player still has to confirm it before
        // anything is sent, and may close the dialog instead.
        Dialog.ChangeOfFacialExpressionIconAndIntimacyButton(FollowsTrust);
        EndReset(COMMON_SE_OK);
    }

    void OnNoSettingCancellationButtonCallback() => EndReset(COMMON_SE_CANCEL);

    /// <summary>The question takes a single answer, and a quick one comes before this has seen it open.</summary>
    void EndReset(int sound)
    {
        // Doesn't ask for the waiting mode first, as Answer does, so an answer given while the
        // question is still opening counts too.
        Mode = MODE.FACIAL_EXPRESSION_AND_SPEECH_DIALOG_CONFIRMATION_DIALOG_CLOSE_INIT;
        SA.m_SoundManagerCtrl.PlayCommonSE(sound);
    }

    void Answer(MODE next, int sound)
    {
        // The first accepted tap moves the mode on, so a second is dropped: after confirming, the
        // mode is TRUST_STATE_SETTING_INIT and the closing button does nothing.
        if (Mode != MODE.FACIAL_EXPRESSION_AND_SPEECH_WAIT_LOOP)
            return;
        Mode = next;
        SA.m_SoundManagerCtrl.PlayCommonSE(sound);
    }

    void Send()
    {
        // An unchanged choice needs no call, and the dialog simply closes.
        if (SVO.on_view_chara.user_trust_state == Dialog.GetTrustState)
            Leave();
        else
            // A refusal leads back to the dialog, where the choice still stands.
            board.Modes.Call(MODE.TRUST_STATE_SETTING_WAIT_LOOP, () => CharaProxy.SetTrustState(SVO.on_view_chara.chara_group_id, Dialog.GetTrustState),
                recover: MODE.FACIAL_EXPRESSION_AND_SPEECH_WAIT_LOOP);
    }

    void Take()
    {
        // Reached only when the server has accepted; the default animation is started again before
        // the dialog leaves.
        board.m_EmoteCtrl.PlayDefaultAnimation();
        Leave();
    }

    void Leave()
    {
        // The dialog's buttons are released before closing begins, both after a successful call
        // and when nothing had changed.
        Dialog.ResetAllButtonCallbackProcessing();
        Mode = MODE.FACIAL_EXPRESSION_AND_SPEECH_DIALOG_CLOSE_INIT;
    }
}
