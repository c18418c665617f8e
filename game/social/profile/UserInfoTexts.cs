/*
 * Carries a changed name or profile text from the input field to the platform and then to the
 * game's server. Listen hooks up the buttons, and Step, called repeatedly, moves the work on
 * according to the shared mode. An entry goes from Write through Check and Save to a server call,
 * and ends in Finish. When the server refuses, Refuse sends the flow back through the checking
 * mode, this time to TakeBack. Take must have delivered the platform's token before a save can
 * send it.
 */
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_UserInfoPageCtrl;

namespace Tomoshibi;

/// <summary>The player's name and words: the platform looks them over and keeps them, then the game's server takes them.</summary>
sealed class UserInfoTexts(SceneModes<MODE> mode, ClickLock clicks, UserInfoPageDialog dialog)
{
    /// <summary>
    /// Write sets both for each entry. isTakenBack decides what CHECK_VALIDATE_TEXT_INIT means in
    /// Step: checking a new entry, or restoring the old texts.
    /// </summary>
    bool m_IsNameChange, isTakenBack;
    /// <summary>
    /// Check stores the input here because the server call starts in a later Step, after the
    /// platform has answered.
    /// </summary>
    string m_InputText = "", m_GlimmetSaveUserDataToken = "";

    /// <summary>
    /// Read anew at each use, so a replaced page data object is seen at once.
    /// </summary>
    static UserDataVO Own => SVO.m_UserInfoPageData;

    public void Listen()
    {
        dialog.userNameChangeButton.SetOnPointerClickCallback(() => Write(isName: true));
        dialog.profileChangeButton.SetOnPointerClickCallback(() => Write(isName: false));
    }

    /// <summary>The platform's words are what the player wrote last.</summary>
    public void Take(Dictionary<string, object?> answer)
    {
        // Taken before the early return below, so an answer without player texts still renews the
        // token.
        m_GlimmetSaveUserDataToken = DictionaryUtil.GetString(answer, "cdrf_token");
        if (DictionaryUtil.GetDictionary(answer, "player") is not { } player || DictionaryUtil.GetDictionary(player, "base") is not { } texts)
            return;
        // Both copies of the name change together. An empty one leaves them as they are, and the
        // profile below follows the same rule on its own.
        if (DictionaryUtil.GetString(texts, "player_name") is var name && !name.IsNullOrNullStringOrEmpty())
            SVO.user_data.user_name = Own.user_name = name;
        if (DictionaryUtil.GetString(texts, "player_profile") is var profile && !profile.IsNullOrNullStringOrEmpty())
            SVO.user_data.user_profile = Own.user_profile = profile;
    }

    public void Step()
    {
        switch (mode.Now)
        {
            // Serves the refused entry; without the flag, the same mode goes on to Check. Modes
            // that are not listed do nothing here.
            case MODE.CHECK_VALIDATE_TEXT_INIT when isTakenBack: TakeBack(); break;
            case MODE.CHECK_VALIDATE_TEXT_INIT: Check(); break;
            case MODE.SET_NAME_API_INIT: mode.Call(MODE.SET_NAME_API_LOOP, () => MemberProxy.SetName(m_InputText)); break;
            case MODE.SET_NAME_API_LOOP: mode.Await(MemberProxy.m_SetName, Finish, Refuse); break;
            case MODE.SET_PROFILE_API_INIT: mode.Call(MODE.SET_PROFILE_API_LOOP, () => MemberProxy.SetProfile(m_InputText)); break;
            case MODE.SET_PROFILE_API_LOOP: mode.Await(MemberProxy.m_SetProfile, Finish, Refuse); break;
        }
    }

    void Write(bool isName)
    {
        if (!clicks.Take())
            return;
        (m_IsNameChange, isTakenBack) = (isName, false);
        // Ending the input just changes the mode. The text itself is read from the dialog in the
        // next Step that sees it.
        void Ended() => mode.Change(MODE.CHECK_VALIDATE_TEXT_INIT);
        if (isName)
            dialog.ActivateUserNameInputField(Ended);
        else
            dialog.ActivateProfileInputField(Ended);
        SA.m_HadoopLogManager.Add(isName ? "USER_INFO_CLICK_CHANGE_NAME" : "USER_INFO_CLICK_CHANGE_PROFILE");
    }

    void Check()
    {
        m_InputText = m_IsNameChange ? dialog.GetInputtedUserName() : dialog.GetInputtedProfile();
        // Stops before anything is sent, as neither the platform nor the server is asked about an
        // empty text.
        if (m_InputText.Length == 0)
        {
            if (m_IsNameChange)
                Tell("INPUT_USER_NAME_DIALOG_TITLE", "INPUT_USER_NAME_MESSAGE", "TEXT_OK");
            else
                Tell("INPUT_PROFILE_DIALOG_TITLE", "INPUT_PROFILE_DIALOG_MESSAGE", "TEXT_OK");
            return;
        }
        // A save always carries both texts, so the unchanged one comes from Own. With the profile
        // "Hi", a new name "Hana" sends "Hana" and "Hi" and goes on to SET_NAME_API_INIT.
        var (name, profile, next) = m_IsNameChange
            ? (m_InputText, Own.user_profile, MODE.SET_NAME_API_INIT)
            : (Own.user_name, m_InputText, MODE.SET_PROFILE_API_INIT);
        Save(name, profile, next, error =>
        {
            if (error.ErrorCode == "PLAYER_INCLUDED_NG_WORDS")
                Tell("TEXT_ERROR", "USER_INFO_INVALID_TEXT", "TEXT_CLOSE");
            else
                mode.HandleError(error.ErrorCode, MODE.CHECK_VALIDATE_TEXT_INIT, Finish);
        });
    }

    void Save(string name, string profile, MODE next, Action<GlimmetError> refused) =>
        mode.Ask(MODE.CLICK_LOOP, (answered, failed) => GlimmetAPIProxy.SavePlayerData(m_GlimmetSaveUserDataToken, new Dictionary<string, string>
        {
            ["player_name"] = name,
            ["player_profile"] = profile,
        }, answered, failed), _ => mode.Change(next), refused);

    /// <summary>Where the game's server doesn't take what the platform has kept already, the platform gets the old texts back.</summary>
    void Refuse(string code) => mode.HandleError(code, mode.Recover, () =>
    {
        // Set before the mode changes; otherwise the next Step would treat the refused entry as a
        // new one and go on to the game's server again.
        isTakenBack = true;
        ShowTexts();
        mode.Change(MODE.CHECK_VALIDATE_TEXT_INIT);
    });

    /// <summary>
    /// Own serves as the store of old texts, since Check sends the new one without writing it
    /// there. Success ends in CLICK_INIT, with no further server call.
    /// </summary>
    void TakeBack() => Save(Own.user_name, Own.user_profile, MODE.CLICK_INIT, error => mode.HandleError(error.ErrorCode, MODE.CLICK_INIT));

    void Finish()
    {
        // Shows what Own holds now and not m_InputText, so the accepted text must have reached Own
        // by this time.
        ShowTexts();
        SA.m_HeaderCtrl.UpdateParameter();
        mode.Change(MODE.CLICK_INIT);
    }

    void ShowTexts()
    {
        dialog.SetUsername(Own.user_name);
        dialog.profileText.Value = Own.user_profile;
    }

    void Tell([TextKey] string title, [TextKey] string message, [TextKey(From = TextSource.Either)] string answer)
    {
        // Step has no case for this mode, so the flow rests until closing the dialog sets
        // CLICK_INIT. The rejected input is replaced by the stored texts meanwhile.
        mode.Change(MODE.ERROR_DIALOG_LOOP);
        ShowTexts();
        MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, text_mast_Proxy.Get_string(title), text_mast_Proxy.Get_string(message),
            center: MessageDialog.Closing(answer, COMMON_SE_CLOSE, () => mode.Change(MODE.CLICK_INIT)));
    }
}
