/*
 * Takes the title from a finished log-in to its open buttons, in steps that hand over to one
 * another through m_Mode.Change. Support replies come first, then the push token, then the
 * restriction; the part about linked accounts ends at the buttons. Most steps send a request with
 * m_Mode.Ask or m_Mode.Call and choose the next mode from the answer. The link steps share the
 * done, open and linked fields below, and the two done values are also kept in Preferences, so
 * that a later start can leave out the mission list.
 */
namespace Tomoshibi;

// After the log-in: replies of the support, push messages, restrictions and missions about linked accounts.
public sealed partial class SQ_GameStartCtrl
{
    const string BEGINNER_ACHIEVEMENT_CONTROL_ID = "ea99000";
    const string TWITTER_LINK_MISSION_ID = "ac60201";
    const string LINE_LINK_MISSION_ID = "ac60202";
    /// <summary>
    /// Values of m_LinkSNSType, which tells TakeLinkMission whose mission has just been accepted.
    /// </summary>
    const int TWITTER_LINK = 1;
    const int LINE_LINK = 2;

    /// <summary>
    /// Only 1 lets RegisterPushToken send the token; with another value the title goes on without
    /// registering.
    /// </summary>
    int m_PushSetting;
    string m_FCMToken = "";
    int m_LinkSNSType = -1;
    /// <summary>
    /// 1 means the mission is done. AskLineLink replaces the -1 with the stored value before either
    /// field is compared.
    /// </summary>
    int m_IsLinkTwitter = -1;
    int m_IsLinkLine = -1;
    /// <summary>
    /// True while the mission stands in the list without an achievement time; the account itself
    /// may still be unlinked.
    /// </summary>
    bool m_CheckTwitterLink;
    bool m_CheckLineLink;
    bool m_IsLineLinkage;

    void AskInquiryCount() => GetInquiryResponsesNumber(MODE.GET_INQUIRY_COUNT_API_LOOP, () => m_Mode.Change(MODE.GET_FCM_TOKEN_GLIMMET_API_INIT));

    /// <summary>
    /// The caller names the mode to wait in and what follows, so the start-up and the closing of
    /// the support page share this request.
    /// </summary>
    void GetInquiryResponsesNumber(MODE waiting, Action successCallback) => m_Mode.Ask(waiting, GlimmetAPIProxy.GetInquiryResponsesNumber, answer =>
    {
        m_GameStartButtonCtrl.SetInquiryCount(DictionaryUtil.GetInt(answer, "num_replies"));
        successCallback();
    });

    void AskPushTokens() => m_Mode.Ask(MODE.GET_FCM_TOKEN_GLIMMET_API_LOOP, GlimmetAPIProxy.GetFCMToken, answer =>
    {
        // Only a list that is there and empty sends the title to the device for a token. A missing
        // key gives null, fails the pattern and goes on to the restriction check, as a filled list
        // does.
        if (answer.GetValueOrDefault("fcm_tokens") is List<object?> { Count: 0 })
        {
            m_Mode.Change(MODE.GET_FCM_TOKEN_FIREBASE_INIT);
            return;
        }
        m_Mode.Change(MODE.BAN_USER_CHECK_INIT);
    });

    /// <summary>A device that never names itself is played without push messages.</summary>
    void AskDeviceForPushToken()
    {
        m_Mode.Change(MODE.GET_FCM_TOKEN_FIREBASE_LOOP);
        StartRoutine(PushMessages.AskForToken(token =>
        {
            m_FCMToken = token;
            m_Mode.Change(MODE.ACCEPT_PUSH_NOTIFICATION_INIT);
        }, () => m_Mode.Change(MODE.BAN_USER_CHECK_INIT)));
    }

    void RegisterPushToken()
    {
        // Without consent nothing is sent, and the loading display is closed here because no
        // request follows.
        if (m_PushSetting != 1)
        {
            SA.m_APILoadingCtrl.CloseRq();
            m_Mode.Change(MODE.BAN_USER_CHECK_INIT);
            return;
        }
        m_Mode.Ask(MODE.ACCEPT_PUSH_NOTIFICATION_LOOP,
            (answered, refused) => GlimmetAPIProxy.GetAcceptPushNotificationsV2_Call(m_FCMToken, answered, refused), _ =>
            {
                Preferences.Set(OutGameConst.settingPushSwitchKey, 1);
                m_Mode.Change(MODE.BAN_USER_CHECK_INIT);
            }, error =>
        {
            // The switch goes to 0 for any refusal, before the code is looked at. A device token
            // that is not ready does not hold up the start; other codes go to HandleError.
            Preferences.Set(OutGameConst.settingPushSwitchKey, 0);
            if (error.ErrorCode == "DEVICE_TOKEN_NOT_READY")
                m_Mode.Change(MODE.BAN_USER_CHECK_INIT);
            else
                HandleError(error.ErrorCode);
        });
    }

    void CheckRestriction()
    {
        // AskUserData sets accountBanVo to null before its request, so a value found here belongs
        // to the account just loaded.
        m_IsBan = SVO.user_data.accountBanVo is not null;
        // A restriction need not forbid playing: the button is disabled only if
        // IsCannotPlayGameWithAccountBan() says so, yet m_IsBan brings up the warning in both
        // cases.
        if (m_IsBan)
            m_GameStartButtonCtrl.SetEnableStartButton(!IsCannotPlayGameWithAccountBan());
        m_Mode.Change(MODE.BAN_USER_CHECK_LOOP);
    }

    void AskLineLink()
    {
        // Points back at this same step, so that recovery from an error repeats the request.
        m_RecoverMode = MODE.GET_LINE_LINK_STATUS_INIT;
        m_IsLinkTwitter = Preferences.GetInt(OutGameConst.key_CompleteTwitterLinkMission);
        m_IsLinkLine = Preferences.GetInt(OutGameConst.key_CompleteLineLinkMission);
        m_Mode.Ask(MODE.GET_LINE_LINK_STATUS_LOOP, GlimmetAPIProxy.GetLineLinkageStatus, answer =>
        {
            m_IsLineLinkage = DictionaryUtil.GetBool(answer, "line_linkage");
            if (m_IsLineLinkage)
            {
                // Both conditions are needed for the warning: linkage version 1 and
                // IsNeedDailyLoginAPI().
                SVO.m_DrawLineLinkWarningDialog = DictionaryUtil.GetInt(answer, "line_linkage_version") == 1 && OutGameUtility.IsNeedDailyLoginAPI();
                m_LinkSNSType = LINE_LINK;
            }
            // The mission list is requested unless both are done: stored values 1 and 1 go
            // straight to the buttons, 1 and 0 still ask.
            m_Mode.Change(m_IsLinkTwitter == 1 && m_IsLinkLine == 1 ? MODE.GAME_START_BUTTON_OPEN_INIT : MODE.GET_SNS_MISSION_STATUS_INIT);
        });
    }

    void AskLinkMissions()
    {
        m_RecoverMode = MODE.GET_SNS_MISSION_STATUS_INIT;
        m_Mode.Call(MODE.GET_SNS_MISSION_STATUS_LOOP, static () => AchievementProxy.EventAchievementListCall());
    }

    void CheckLinkMissions()
    {
        // Without the beginner group there is no mission left to report, so both are stored as
        // done and the next AskLineLink skips the list.
        if (SVO.event_achievement_list.Find(static group => group.event_achievement_control_id == BEGINNER_ACHIEVEMENT_CONTROL_ID) is not { } missions)
        {
            m_IsLinkTwitter = m_IsLinkLine = 1;
            SaveSNSLinkStatus();
            m_Mode.Change(MODE.GAME_START_BUTTON_OPEN_INIT);
            return;
        }

        // The list is taken again after a take-over, so flags of the former account must not
        // remain. A mission that is absent from the list leaves its flag false and its done value
        // untouched.
        m_CheckTwitterLink = m_CheckLineLink = false;
        foreach (var mission in missions.list)
            if (mission.achievement_id == TWITTER_LINK_MISSION_ID)
                Note(mission, ref m_CheckTwitterLink, ref m_IsLinkTwitter);
            else if (mission.achievement_id == LINE_LINK_MISSION_ID)
                Note(mission, ref m_CheckLineLink, ref m_IsLinkLine);

        // Twitter goes first because its link has yet to be asked for, while that of LINE is known
        // from AskLineLink. LINE gets its turn afterwards through CheckLineLinkStatusModeChange.
        if (m_CheckTwitterLink)
            m_Mode.Change(MODE.TWITTER_LINK_STATUS_CHECK_INIT);
        else
            CheckLineLinkStatusModeChange(true);

        // An achievement_dt of 0 opens the check and leaves isDone alone; any positive value sets
        // isDone to 1 and leaves isOpen false.
        static void Note(AchievementVO mission, ref bool isOpen, ref int isDone)
        {
            if (mission.achievement_dt > 0)
                isDone = 1;
            else
                isOpen = true;
        }
    }

    void AskTwitterLink()
    {
        m_RecoverMode = MODE.TWITTER_LINK_STATUS_CHECK_INIT;
        m_Mode.Ask(MODE.TWITTER_LINK_STATUS_CHECK_LOOP, GlimmetAPIProxy.GetTwitterLinkageStatus, answer =>
        {
            if (!DictionaryUtil.GetBool(answer, "twitter_linkage"))
            {
                CheckLineLinkStatusModeChange(false);
                return;
            }
            m_LinkSNSType = TWITTER_LINK;
            m_Mode.Change(MODE.SNS_LINK_MISSION_API_INIT);
        });
    }

    /// <summary>
    /// Reports the LINE mission if it is open and the account is linked, otherwise opens the
    /// buttons. In the first case the flag is not looked at, since TakeLinkMission saves once the
    /// mission is accepted.
    /// </summary>
    void CheckLineLinkStatusModeChange(bool isSaveLinkStatus)
    {
        if (m_CheckLineLink && m_IsLineLinkage)
        {
            m_LinkSNSType = LINE_LINK;
            m_Mode.Change(MODE.SNS_LINK_MISSION_API_INIT);
            return;
        }
        if (isSaveLinkStatus)
            SaveSNSLinkStatus();
        m_Mode.Change(MODE.GAME_START_BUTTON_OPEN_INIT);
    }

    void TakeLinkMission()
    {
        // With both missions open and linked this runs twice: Twitter is saved first, the call at
        // the end then picks LINE, and the second run takes this branch to the buttons.
        if (m_LinkSNSType == LINE_LINK)
        {
            m_IsLinkLine = 1;
            SaveSNSLinkStatus();
            m_Mode.Change(MODE.GAME_START_BUTTON_OPEN_INIT);
            return;
        }
        m_IsLinkTwitter = 1;
        SaveSNSLinkStatus();
        CheckLineLinkStatusModeChange(false);
    }

    void LinkMissionRefused(string code)
    {
        // Must be set before HandleError. An invalid link would be refused again, so recovery goes
        // on to the buttons; other errors repeat the report.
        m_RecoverMode = code == "errors.snslink.invalid" ? MODE.GAME_START_BUTTON_OPEN_INIT : MODE.SNS_LINK_MISSION_API_INIT;
        HandleError(code);
    }

    void SaveSNSLinkStatus()
    {
        Preferences.Set(OutGameConst.key_CompleteTwitterLinkMission, m_IsLinkTwitter);
        Preferences.Set(OutGameConst.key_CompleteLineLinkMission, m_IsLinkLine);
        Preferences.Save();
    }

    void OpenButtons()
    {
        m_GameStartButtonCtrl.Node.Active = true;
        m_GameStartButtonCtrl.OpenRq(IsPossiblePlayGame());
        m_Mode.Change(MODE.GAME_START_BUTTON_OPEN_LOOP);
    }

    void GoOnFromButtons()
    {
        // Maintenance outranks a restriction, and a restriction outranks the retry, so a
        // restricted player is not carried on into the game by an earlier tap.
        if (m_IsMaintenance)
        {
            m_Mode.Change(MODE.MAINTENANCE_INIT);
        }
        else if (m_IsBan)
        {
            // The title is set waiting before the warning opens, which is why the warning's close
            // button needs no action of its own.
            m_Mode.Change(MODE.CLICK_INIT);
            var restriction = SVO.user_data.accountBanVo;
            ShowBanLevelWarning(restriction?.title ?? "", restriction?.message ?? "");
        }
        else
        {
            // Whoever tapped during a maintenance has m_IsRetryLogin set and goes on to the
            // purchase check without a second tap.
            m_Mode.Change(m_IsRetryLogin ? MODE.CHECK_RECOVER_IAP_INIT : MODE.CLICK_INIT);
        }
    }
}
