/*
 * Fetches the rewards of missions from the server and brings the page up to date afterwards. Step
 * runs for the modes the page has no case for: an INIT mode sends a request, its LOOP mode awaits
 * the answer. A single daily reward goes straight to the dialog, a single achievement through
 * MissionRenditions first; closing then calls _updateContents, which marks the row. After a whole
 * list everything is marked at once, the renditions or the sum follow, and the list fades out to
 * be opened anew. Mode, click lock and dialog are shared with the page and MissionRenditions.
 */
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_DailyMissionCtrl.MODE;

namespace Tomoshibi;

/// <summary>Rewards are taken, one by one or a whole list at once; then the rows show it.</summary>
sealed class MissionReceiving(SceneModes<SQ_DailyMissionCtrl.MODE> m_Mode, PageFrame<SQ_DailyMissionCtrl.MODE> page, ClickLock m_ClickLock,
    cDailyMissionUICtrl screen, cDailyMissionRewardDialogCtrl dialog, MissionRenditions renditions)
{
    /// <summary>
    /// Kept from the INIT to the LOOP mode of the update, which run in separate steps.
    /// </summary>
    bool m_IsNeedInsertAnimation;
    int m_ReceivePossibleCount;

    /// <summary>Whose button was tapped last.</summary>
    public MissionEntry SelectedMissionContent { get; set; }

    public void Step()
    {
        switch (m_Mode.Now)
        {
            case DAILY_MISSION_RECEIVE_REWARD_API_INIT: Call(() => DailyMissionProxy.DailyMissionReceiveRewardCall(SelectedMissionContent.Id)); break;
            case DAILY_MISSION_RECEIVE_REWARD_API_LOOP: m_Mode.Await(DailyMissionProxy.DailyMissionReceiveProxy, ShowDailyReward); break;
            case ACHIEVEMENT_RECEIVE_REWARD_API_INIT: Call(() => AchievementProxy.AchievementReceiveRewardCall(SelectedMissionContent.Id)); break;
            case ACHIEVEMENT_RECEIVE_REWARD_API_LOOP: m_Mode.Await(AchievementProxy.AchievementReceiveProxy, () => Perform("achievement_id")); break;

            case DAILY_MISSION_LIST_ALL_RECEIVE_REWARD_API_INIT: CallAll(static (daily, _) => DailyMissionProxy.DailyMissionReceiveAllRewardCall(daily)); break;
            case DAILY_MISSION_LIST_ALL_RECEIVE_REWARD_API_LOOP:
                m_Mode.Await(DailyMissionProxy.DailyMissionReceiveAllProxy, () => Finish(SHOW_ALL_RECEIVE_REWARD_DIALOG_INIT));
                break;
            case ACHIEVEMENT_LIST_ALL_RECEIVE_REWARD_API_INIT:
                CallAll(static (_, achievements) => AchievementProxy.AchievementReceiveAllRewardCall(achievements));
                break;
            case ACHIEVEMENT_LIST_ALL_RECEIVE_REWARD_API_LOOP:
                m_Mode.Await(AchievementProxy.AchievementReceiveAllProxy, () => Finish(ACHIEVEMENT_RESULT));
                break;
            case ALL_LIST_ALL_RECEIVE_REWARD_API_INIT:
                CallAll(static (daily, achievements) => DailyMissionProxy.ALLMissionReceiveAllRewardCall(daily, achievements));
                break;
            case ALL_LIST_ALL_RECEIVE_REWARD_API_LOOP: m_Mode.Await(DailyMissionProxy.ALLMissionReceiveAllProxy, () => Finish(ACHIEVEMENT_RESULT)); break;
            case SHOW_ALL_RECEIVE_REWARD_DIALOG_INIT: ShowSum(); break;

            case DAILY_MISSION_CONTENT_UPDATE_INIT:
                m_IsNeedInsertAnimation = screen.UpdateAchievementList();
                ResetSortList();
                m_Mode.Change(DAILY_MISSION_CONTENT_UPDATE_LOOP);
                break;
            case DAILY_MISSION_CONTENT_UPDATE_LOOP: m_Mode.Change(m_IsNeedInsertAnimation ? ACHIEVEMENT_RECEIVE_REWARD_ANIMATION_INIT : CLICK_INIT); break;
            case ACHIEVEMENT_RECEIVE_REWARD_ANIMATION_INIT:
                // The mask stays on across several frames; it is taken off when the animation
                // ends, or by End when the scene goes first.
                SA.m_CommonCanvasCtrl.SetActiveTouchMask(true);
                m_Mode.Change(ACHIEVEMENT_RECEIVE_REWARD_ANIMATION_LOOP);
                break;
            // While the guard is false no case matches and the mode stays, so the animation is
            // asked again at the next Step.
            case ACHIEVEMENT_RECEIVE_REWARD_ANIMATION_LOOP when screen.UpdateInsertAnimationMode():
                SA.m_CommonCanvasCtrl.SetActiveTouchMask(false);
                ResetSortList();
                m_Mode.Change(CLICK_INIT);
                break;
            case LIST_FADE_OUT_INIT:
                screen.StartScrollFadeOut();
                ResetSortList();
                m_Mode.Change(LIST_FADE_OUT_LOOP);
                break;
            case LIST_FADE_OUT_LOOP when screen.IsFadeOut(): m_Mode.Change(DAILY_MISSION_CHANGE_TAB_INIT); break;
        }
    }

    /// <summary>Nothing happens while it can't be received.</summary>
    public void Receive()
    {
        if (SelectedMissionContent.IsReceivable)
            page.Take(COMMON_SE_OK, SelectedMissionContent.Daily is not null ? DAILY_MISSION_RECEIVE_REWARD_API_INIT : ACHIEVEMENT_RECEIVE_REWARD_API_INIT);
    }

    /// <summary>
    /// Event missions are achievements too, so their tab falls to the last case.
    /// </summary>
    public void OnReceiveAllMissionButtonClickCallback() => page.Take(COMMON_SE_OK, screen.CurrentTabCategory switch
    {
        eDailyMission_TabCategory.DAILY_MISSION => DAILY_MISSION_LIST_ALL_RECEIVE_REWARD_API_INIT,
        eDailyMission_TabCategory.ALL => ALL_LIST_ALL_RECEIVE_REWARD_API_INIT,
        _ => ACHIEVEMENT_LIST_ALL_RECEIVE_REWARD_API_INIT,
    });

    /// <summary>The reward was seen: its row gets the mark.</summary>
    public void _updateContents()
    {
        // A second tap on close finds the lock taken and is dropped, so the row is marked once.
        if (!m_ClickLock.Take())
            return;
        SelectedMissionContent.MarkAsReceived();
        (SVO.dailyMission_reward, SVO.achievement_reward) = (null, null);
        screen.RequestReceivedAchievementId = SelectedMissionContent.Id;
        dialog.CloseRq(null);
        screen.SetClearedDisplay();
        m_Mode.Change(DAILY_MISSION_CONTENT_UPDATE_INIT);
    }

    /// <summary>The scene ends, perhaps in the middle of it.</summary>
    public void End()
    {
        if (m_Mode.Now == ACHIEVEMENT_RECEIVE_REWARD_ANIMATION_LOOP)
            SA.m_CommonCanvasCtrl.SetActiveTouchMask(false);
    }

    /// <summary>
    /// The added 1 needs each _INIT mode used here to stand directly before its _LOOP in MODE.
    /// CLICK_INIT is where a failed receive leads back to: the page's HandleError compares Recover
    /// with it and then stays instead of leaving.
    /// </summary>
    void Call(Action call) => m_Mode.Call(m_Mode.Now + 1, call, CLICK_INIT);

    void CallAll(Action<List<string>, List<string>> call)
    {
        // Both lists are read once, before Finish marks everything as received, so the number is
        // still there for ShowSum: 3 daily missions and 2 achievements give 5.
        var (daily, achievements) = (screen.ReceivePossibleIdDailyList, screen.ReceivePossibleIdAchieveList);
        m_ReceivePossibleCount = daily.Count + achievements.Count;
        Call(() => call(daily, achievements));
    }

    void ShowDailyReward()
    {
        SA.m_HeaderCtrl.UpdateParameter();
        dialog.SetMissionRewardItem(SVO.dailyMission_reward?.daily_mission_reward, SVO.dailyMission_reward?.reward_List ?? [], false, false);
        dialog.Init(null, _updateContents, true);
        // The page listens again while the dialog is still open. A day that ends meanwhile has to
        // wait, since IsListFree asks for a closed dialog.
        m_Mode.Change(CLICK_INIT);
        SA.m_HadoopLogManager.Add("DAILY_MISSION_GET_REWARD_MISSION", "mission_id", SelectedMissionContent.Id);
    }

    void Perform(string kind)
    {
        SA.m_HeaderCtrl.UpdateParameter();
        // The renditions must take over the reward before the mode changes, as their Step starts
        // the performance from that state.
        renditions.AchievementResultInit(_updateContents);
        SA.m_HadoopLogManager.Add("DAILY_MISSION_GET_REWARD_MISSION", kind, SelectedMissionContent.Id);
        m_Mode.Change(ACHIEVEMENT_RESULT);
    }

    void Finish(SQ_DailyMissionCtrl.MODE next)
    {
        SA.m_HeaderCtrl.UpdateParameter();
        screen.MarkAllAsReceived();
        SVO.dailyMission_reward = null;
        // Daily rewards alone have nothing to perform and go to the sum at once.
        if (next == ACHIEVEMENT_RESULT)
            renditions.AchievementResultInit(null);
        m_Mode.Change(next);
    }

    void ShowSum()
    {
        // Whatever the renditions needed they took over in AchievementResultInit, so the shared
        // reward can go.
        SVO.achievement_reward = null;
        // No step handles this mode: the page rests in it until the button of the dialog leads on
        // to the fade.
        m_Mode.Change(SHOW_ALL_RECEIVE_REWARD_DIALOG_LOOP);
        MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, "", text_mast_Proxy.Format("DAILY_MISSION_REWARD_ALL_DIALOG_MESSAGE", m_ReceivePossibleCount),
            center: MessageDialog.Closing("TEXT_OK", COMMON_SE_CLOSE, () => m_Mode.Change(LIST_FADE_OUT_INIT)));
        SA.m_CommonDialogCtrl.EnableMessageRichText(true);
    }

    /// <summary>The next list that is shown, and all numbers, go by what was received.</summary>
    void ResetSortList()
    {
        foreach (var list in SVO.event_achievement_list.Prepend(SVO.achievement_list))
            list.GetSortAchieveList(true);
        screen.Banners.UpdateClearedMissionCount();
        screen.InitNewIcons();
    }
}
