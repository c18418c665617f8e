/*
 * Takes a new player from the terms of service to a saved name, as steps linked by m_Mode. A
 * method opens a dialog or sends a request and sets a _LOOP mode to wait; the button or answer
 * then sets the _INIT mode of the next step, or of an earlier one when something was refused.
 * After the name is entered, AskForWriteToken fetches the token that SaveProfile sends with the
 * profile, and TakeName then resets the local character entries and reports the progress.
 */
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

// What the player is asked: to agree to the terms, and for a name.
public sealed partial class SQ_NewPlayerCtrl
{
    void AskForAgreement()
    {
        m_TermsOfServiceDialogCtrl.Node.Active = true;
        m_TermsOfServiceDialogCtrl.Init(() => m_Mode.Change(MODE.TERMS_OF_SERVICE_WEBVIEW_INIT), Agree, Refuse);
        m_TermsOfServiceDialogCtrl.OpenRq();
        m_Mode.Change(MODE.TERMS_OF_SERVICE_CONFIRM_LOOP);
    }

    void Agree()
    {
        m_TermsOfServiceDialogCtrl.CloseRq();
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        SendProgress(MemberProxy.TutorialStatus.FINISH_EMOTE_AND_TERMS);
    }

    /// <summary>The question stays.</summary>
    void Refuse()
    {
        // Closes without the dialog's own sound, so that the cancel sound is heard alone, and goes
        // back to the mode that puts the question.
        m_TermsOfServiceDialogCtrl.SetPlaySe(false);
        m_TermsOfServiceDialogCtrl.CloseRq();
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_CANCEL);
        m_Mode.Change(MODE.TERMS_OF_SERVICE_CONFIRM_INIT);
    }

    void ShowTerms() =>
        m_Mode.Ask(MODE.TERMS_OF_SERVICE_WEBVIEW_LOOP,
            static (answered, refused) => GlimmetAPIProxy.GetCommonTemplateURL_Call("riyou_kiyaku", answered, refused), answer =>
            {
                // The address comes from the platform with each request, so it must be set before
                // the view opens.
                SA.m_WebViewCtrl.SetUrl(DictionaryUtil.GetString(answer, "url_with_token"));
                SA.m_WebViewCtrl.OpenRq();
            }, error => HandleError(error.ErrorCode, MODE.TERMS_OF_SERVICE_WEBVIEW_INIT));

    void AskForName()
    {
        m_InputUserNameDialogCtrl.Node.Active = true;
        // Init leaves the text in the field alone, so a name that was turned down can be corrected
        // instead of typed anew. The dialog is opened before the loading view is told to go.
        m_InputUserNameDialogCtrl.Init(Register);
        m_InputUserNameDialogCtrl.OpenRq();
        SA.m_ChangeViewLoadingCtrl.CloseRq(null);
        m_Mode.Change(MODE.INPUT_USER_NAME_LOOP);
    }

    void Register()
    {
        // The first press leaves INPUT_USER_NAME_LOOP, so a quick second press ends here and can't
        // start the saving twice.
        if (m_Mode.Now != MODE.INPUT_USER_NAME_LOOP)
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_DECIDE);
        var hasName = InputUserNameDialogCtrl.IsInputtedName();
        m_InputUserNameDialogCtrl.CloseRq();
        if (hasName)
        {
            m_Mode.Change(MODE.LOAD_USERDATA_TO_GLIMMET_INIT);
            return;
        }
        m_InputUserNameDialogCtrl.SetPlayOpenSe(false);
        ShowInputUserNameErrorMessage(MODE.INPUT_USER_NAME_INIT);
    }

    void AskForWriteToken()
    {
        // Emptied first, so that a failed request leaves no token of an earlier attempt behind.
        m_GlimmetSaveUserDataToken = "";
        m_Mode.Ask(MODE.LOAD_USERDATA_TO_GLIMMET_LOOP, GlimmetAPIProxy.LoadPlayerData, answer =>
        {
            m_GlimmetSaveUserDataToken = DictionaryUtil.GetString(answer, "cdrf_token");
            m_Mode.Change(MODE.SAVE_USERDATA_TO_GLIMMET_INIT);
        }, error => HandleError(error.ErrorCode, MODE.LOAD_USERDATA_TO_GLIMMET_INIT));
    }

    /// <summary>
    /// An empty field is sent as the default name, because GetInputtedUserName puts it in.
    /// </summary>
    void SaveProfile() =>
        m_Mode.Ask(MODE.SAVE_USERDATA_TO_GLIMMET_LOOP,
            (answered, refused) => GlimmetAPIProxy.SavePlayerData(m_GlimmetSaveUserDataToken, new Dictionary<string, string>
            {
                ["player_name"] = m_InputUserNameDialogCtrl.GetInputtedUserName(),
                ["player_profile"] = text_mast_Proxy.Get_string("DEFAULT_PROFILE_TEXT"),
            }, answered, refused), _ => m_Mode.Change(MODE.SET_NAME_API_INIT), error =>
        {
            // These two codes are about the name itself, so the player has to enter another. With
            // other codes the name stands, and the saving resumes with the token already held.
            if (error.ErrorCode is "PLAYER_INCLUDED_NG_WORDS" or "PLAYER_VALIDATION_FAILED")
                ShowNgWordErrorMessage(MODE.INPUT_USER_NAME_INIT);
            else
                HandleError(error.ErrorCode, MODE.SAVE_USERDATA_TO_GLIMMET_INIT);
        });

    void TakeName()
    {
        // The local entries are written before the platform is told that the name step is done.
        SetDefaultCharaIds();
        SendProgress(MemberProxy.TutorialStatus.FINISH_INPUT_NAME_NEW);
    }

    /// <summary>The three who fight the first battles are new to the player; who was known to this device before is not.</summary>
    public static void SetDefaultCharaIds()
    {
        foreach (var key in (string[])["NewCharaIds", OutGameConst.ownCharaIds, OutGameConst.titleImageCostumeId])
            Preferences.Delete(key);
        // The spread builds a new collection, so the shared default list itself is not handed out.
        // Preferences.Save comes last to cover the deletions as well.
        CharaProxy.SaveNewCharaIds([.. OutGameConst.defaultCharaIdList]);
        Preferences.Save();
    }

    public void ShowInputUserNameErrorMessage(MODE recoverMode) => TellAboutName("INPUT_USER_NAME_MESSAGE", recoverMode);
    public void ShowNgWordErrorMessage(MODE recoverMode) => TellAboutName("INPUT_USER_NAME_NG_WORD_ERROR_MESSAGE", recoverMode);

    /// <summary>
    /// The mode changes when the player closes the message, not when it opens, so the name is not
    /// asked for again behind it.
    /// </summary>
    void TellAboutName([TextKey] string message, MODE recoverMode) =>
        MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, text_mast_Proxy.Get_string("INPUT_USER_NAME_DIALOG_TITLE"),
            text_mast_Proxy.Get_string(message), center: new("TEXT_CLOSE", () =>
            {
                SA.m_CommonDialogCtrl.CloseRq();
                m_Mode.Change(recoverMode);
                SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_CANCEL);
            }));
}
