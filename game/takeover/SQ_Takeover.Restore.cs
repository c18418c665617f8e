/*
 * Carries out a restore in steps joined by m_Mode: a Restore method gets the player from the
 * platform, AskToken fetches a token, and TakeActivation follows once the game's server has
 * agreed. TellSuccess then waits for the player to close the message, and FinishReset clears what
 * belongs to the former account. Two saved marks cover the gaps: key_TakeoverDeviatedId is 1 from
 * AskToken until activation, and ResetDueKey is 1 from activation until the reset is done.
 */
using static Tomoshibi.CommonDialogCtrl;
using static Tomoshibi.MessageDialog;
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

// Fetching an account: the platform moves the player here, then the game's server moves the account, then the device forgets the one before.
// Marks that are written at once tell the next start where it stopped.
public sealed partial class SQ_Takeover
{
    /// <summary>1 while the device still remembers things of the account before.</summary>
    const string ResetDueKey = "key_TakeoverResetDue";

    void RestoreFromTwitter() =>
        Restore(MODE.GLIMMET_CREATE_PLAYER_FROM_TWITTER_LOOP, GlimmetAPIProxy.CreatePlayerFromTwitter, OutGameConst.takeoverAppNameTwiiter,
            GlimmetAPIProxy.CallCreatePlayerFromTwitterAfterOAuth, GlimmetAPIProxy.ClearCallbackWithTwitter);

    void RestoreFromLine() => Restore(MODE.GLIMMET_CREATE_PLAYER_FROM_LINE_LOOP, GlimmetAPIProxy.CreatePlayerFromLine, OutGameConst.takeoverAppNameLine,
        GlimmetAPIProxy.CallCreatePlayerFromLineAfterOAuth, GlimmetAPIProxy.ClearCallbackWithLine);

    /// <summary>
    /// Passes neither finish nor clear, so only the answer itself is handled.
    /// </summary>
    void RestoreFromApple() => Restore(MODE.APPLE_LOGIN_LOOP, GlimmetAPIProxy.CreatePlayerFromApple, OutGameConst.takeoverAppNameApple);

    /// <summary>A service that knows no player here has a refusal of its own.</summary>
    void Restore(MODE waiting, Action<GlimmetAPIProxy.Answered, GlimmetAPIProxy.Refused> call, string service, Action? finish = null, Action? clear = null)
    {
        // Forgets an earlier return to the game before a new request starts.
        m_IsReturnApplication = false;
        m_Mode.Ask(waiting, call, answer =>
        {
            finish?.Invoke();
            clear?.Invoke();
            SVO.user_id = DictionaryUtil.GetInt(answer, "player_id");
            // Only set here; AskToken, the next step, saves it together with its own mark.
            Preferences.Set(OutGameConst.key_TakeoverDeviatedIdForAppName, service);
            m_Mode.Change(MODE.GLIMMET_GET_LINKAGE_TOKEN_INIT);
        }, error =>
        {
            // The service is added in capitals: "abc" would give PLAYER_NOT_FOUND_ABC. Other codes
            // pass unchanged.
            HandleError(error.ErrorCode == "PLAYER_NOT_FOUND" ? "PLAYER_NOT_FOUND_" + service.ToUpperInvariant() : error.ErrorCode, MODE.CLICK_INIT);
            clear?.Invoke();
        });
    }

    /// <summary>
    /// Needs the id and words that TakePassphrase stored. Unlike Restore, it records no service
    /// name.
    /// </summary>
    void RestoreFromPassphrase() => m_Mode.Ask(MODE.GLIMMET_CREATE_PLAYER_FROM_PASSPHRASE_LOOP,
        (answered, refused) => GlimmetAPIProxy.CreatePlayerFromPassphraseWithPlayerId(m_GlimmetUserId, m_GlimmetPassphrase, answered, refused),
        answer =>
        {
            SVO.user_id = DictionaryUtil.GetInt(answer, "player_id");
            m_Mode.Change(MODE.GLIMMET_GET_LINKAGE_TOKEN_INIT);
        }, error =>
        {
            m_TakeoverInputPassphraseDialog.SetPlaySe(false);
            HandleError(error.ErrorCode, MODE.PASSPHRASE_INPUT_DIALOG_OPEN_INIT);
        });

    void AskToken()
    {
        // Saved before the request, because the platform has already moved the player while the
        // game's server has not. If the game stops during the call, the mark is still there at the
        // next start.
        Preferences.Set(OutGameConst.key_TakeoverDeviatedId, 1);
        Preferences.Save();
        m_Mode.Ask(MODE.GLIMMET_GET_LINKAGE_TOKEN_LOOP, GlimmetAPIProxy.GetLinkagePlayerToken_Call, answer =>
        {
            // The token is taken before the mode changes, so that it is there for the activation.
            SQ_GameStartCtrl.TakeToken(answer);
            m_Mode.Change(MODE.ACTIVATE_DEVICE_API_INIT);
        }, error => HandleError(error.ErrorCode, MODE.PASSPHRASE_INPUT_DIALOG_OPEN_INIT));
    }

    /// <summary>
    /// The mark from AskToken stays at 1 here, as the account has not been activated.
    /// </summary>
    void ActivationRefused(string code)
    {
        m_TakeoverInputPassphraseDialog.SetPlaySe(false);
        HandleError(code, MODE.PASSPHRASE_INPUT_DIALOG_OPEN_INIT);
    }

    void TakeActivation()
    {
        // The marks are saved before the success message is shown, so closing the game during the
        // message does not lose the pending reset.
        NoteActivation();
        m_Mode.Change(MODE.TAKE_OVER_SUCCESS_INIT);
    }

    void TellSuccess()
    {
        CloseViewQuietly();
        m_Mode.Change(MODE.TAKE_OVER_SUCCESS_LOOP);
        Open(TYPE_SMALL, "", m_ProcessId switch
        {
            PROCESS_PASSPHRASE => Text("TAKEOEVER_SUCCESS_PASSPHRASE_LOGIN_MESSAGE"),
            PROCESS_TWITTER => Text("TAKEOEVER_SUCCESS_TWITTER_LOGIN_MESSAGE"),
            PROCESS_LINE => Text("TAKEOEVER_SUCCESS_LINE_LOGIN_MESSAGE"),
            PROCESS_APPLE => Text("TAKEOVER_SUCCESS_APPLE_LOGIN_MESSAGE"),
            _ => "",
        }, center: new("TEXT_CLOSE", () =>
        {
            // The reset comes first, so the closing sound plays after the volumes are loaded anew,
            // and the login callback finds the old account's data gone.
            FinishReset();
            SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_CANCEL);
            SA.m_CommonDialogCtrl.CloseRq();
            m_CallbackLoginSuccess?.Invoke();
            SQClose();
        }));
        SA.m_CommonDialogCtrl.EnableMessageRichText(true);
    }

    /// <summary>The account is here; what the device remembers is still that of the one before.</summary>
    public static void NoteActivation()
    {
        // Both marks change under one Save: the restore stops being unfinished at the same point
        // where the reset becomes due.
        Preferences.Set(OutGameConst.key_TakeoverDeviatedId, 0);
        Preferences.Set(ResetDueKey, 1);
        Preferences.Save();
    }

    /// <summary>The last step of a restore, also of one that stopped before it; otherwise nothing.</summary>
    public static void FinishReset()
    {
        if (Preferences.GetInt(ResetDueKey) == 0)
            return;
        // The stored values must be reset before the lines below load them into the running game.
        ResetSaveData();
        SA.m_SoundManagerCtrl.LoadAndSetVolume();
        // A missing setting counts as 1 and gives false; any other number gives true.
        SVO.m_EmoteStepUpdate = Preferences.GetInt(OutGameConst.settingEmoteAnimationSwitchKey, 1) != 1;
        SVO.m_CallCharaProxyList = false;
    }

    static void ResetSaveData()
    {
        // The two arrays are read side by side, so each key needs its default value at the same
        // index.
        for (var i = 0; i < OutGameConst.settingSoundPrefsKeys.Length; i++)
            Preferences.Set(OutGameConst.settingSoundPrefsKeys[i], OutGameConst.settingSoundDefaultValues[i]);
        OutGameUtility.DeleteAccountPrefs();
        SVO.m_CharaSortVO = new();
        // The mark goes last. If the game stops earlier, it remains and FinishReset repeats the
        // whole reset, which does no harm as the steps only delete or set defaults.
        Preferences.Delete(ResetDueKey);
        Preferences.Save();
    }
}
