/*
 * Leads through the result of a race together: contributions, figures, a stop for input, then
 * slide, totals and rank, and at last the rank rewards. Between the stop and the slide
 * ResultTopPlayers shows its dialog. SQ_QuestResultCtrl calls one method per mode, and the Await
 * methods return without a change until their step is over. A tap is kept in pace.m_IsSkip until
 * the next pace.Listen, so it can leave out several steps in a row.
 */
using static Tomoshibi.SQ_QuestResultCtrl;

namespace Tomoshibi;

/// <summary>After a race together: what each has done, what all have reached, and what that brings.</summary>
public sealed class ResultRaceTogether(SceneModes<MODE> mode, ResultPace pace, ResultGains gains,
    QuestResultScreenCtrl screen, Pvp2RankRewardDialogCtrl m_pvp2RankRewardDialogCtrl)
{
    /// <summary>Not shown yet.</summary>
    IReadOnlyList<RewardBase> m_pvp2RankRewards = [];

    /// <summary>
    /// Sets the callbacks and has to run before the page opens. The close button takes the click
    /// lock, so a second tap does nothing until Rest releases it.
    /// </summary>
    public void Listen()
    {
        screen.m_Pvp2Window.SetOnPointerClickCallback(OnClickNextPvp2);
        m_pvp2RankRewardDialogCtrl.Init();
        m_pvp2RankRewardDialogCtrl.SetCloseButtonCallback(() =>
        {
            if (!pace.m_ClickLock.Take())
                return;
            SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_CANCEL);
            mode.Change(MODE.PVP2_RANK_REWARD_DIALOG_CLOSE);
        });
    }

    public void Begin()
    {
        pace.Listen();
        screen.SetPvp2SkipButtonEnable(true);
        // Visible but not usable until the rewards are told or there are none.
        SetNextButton(false);
        screen.InitPvp2();
        screen.ChangePvp2Contribution();
        mode.Change(MODE.QUEST_RESULT_PVP2_CONTRIBUTION_LOOP);
    }

    public void AwaitContribution()
    {
        // IsOver is asked only after the frame is in, so a tap that comes earlier is kept and
        // takes effect then.
        if (!screen.IsPvp2FrameIn() || !IsOver(screen.SkipPvp2Contribution, screen.IsFinishedPvp2Contribution))
            return;
        screen.StartPvP2Animation();
        mode.Change(MODE.QUEST_RESULT_PVP2_EFFECT_LOOP);
    }

    public void AwaitFigures()
    {
        if (!IsOver(screen.SkipPvp2Effect, screen.IsFinishChangePvp2))
            return;
        SA.m_SoundManagerCtrl.PlaySE(OutGameConst.se_QuestClearMission, 1f, 1f);
        screen.SetPvp2SkipButtonEnable(false);
        screen.SetPvp2SlideAnimationButtonEnable(true);
        screen.SetActivePvp2TapToNext(true);
        // Clears the tap only here, so one tap during the contributions also leaves out the
        // figures.
        pace.Listen();
        mode.Change(MODE.INPUT_WAIT_INIT);
    }

    public void Slide()
    {
        screen.SetPvp2SkipButtonEnable(true);
        screen.StartSlidePvP2Result();
        mode.Change(MODE.QUEST_RESULT_PVP2_SLIDE_RESULT_LOOP);
    }

    public void AwaitSlide()
    {
        // What has not left its place yet would be skipped to where it is.
        if (pace.m_IsSkip ? screen.IsAllScoreSlideAnimatorFrameInLoop() : !screen.IsFinishedSlideAnimation())
            return;
        if (pace.m_IsSkip)
            screen.SkipSlideAnimation();
        screen.StartPvp2ScoreAnimation();
        mode.Change(MODE.QUEST_RESULT_PVP2_SCORE_ANIMATION_LOOP);
    }

    public void AwaitTotals()
    {
        if (!IsOver(screen.SkipPvp2ScoreAnimation, screen.IsFinishedPvp2ScoreAnimation))
            return;
        screen.StartPvP2RankAnimation();
        mode.Change(MODE.QUEST_RESULT_PVP2_RANK_ANIMATION_LOOP);
    }

    public void AwaitRank()
    {
        if (!IsOver(screen.SkipPvp2RankAnimation, screen.IsFinishedPvP2RankAnimation))
            return;
        screen.SetPvp2SkipButtonEnable(false);
        // One tap since the slide has also skipped totals and rank; it ends here.
        pace.Listen();
        mode.Change(MODE.PVP2_RANK_REWARD_DIALOG_OPEN);
    }

    public void OpenRewards()
    {
        m_pvp2RankRewards = SVO.m_Pvp2QuestRegisterResponseVO.coin_rank_reward;
        // Without rewards the item update is passed over as well, and the next step is the follow
        // dialog.
        if (m_pvp2RankRewards.Count == 0)
        {
            SetNextButton(true);
            mode.Change(MODE.FOLLOW_DIALOG_INIT);
            return;
        }
        m_pvp2RankRewardDialogCtrl.Node.Active = true;
        mode.Change(MODE.PVP2_RANK_REWARD_SPLIT_REWARDS);
    }

    public void ShowRewards()
    {
        // Rewards are shown in portions: with room for 3, a list of 7 comes as 3, 3 and 1. The
        // room has to be above 0, or the list would never get shorter.
        var count = Math.Min(m_pvp2RankRewardDialogCtrl.MaxViewRewardCount, m_pvp2RankRewards.Count);
        m_pvp2RankRewardDialogCtrl.SetRewards(m_pvp2RankRewards.Take(count));
        // The rest goes into a new list, so neither the response's list nor the portion just
        // handed over is altered.
        m_pvp2RankRewards = [.. m_pvp2RankRewards.Skip(count)];
        gains.ExpectUpdate();
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OPEN);
        m_pvp2RankRewardDialogCtrl.OpenRq();
        mode.Change(MODE.PVP2_RANK_REWARD_DIALOG_OPEN_LOOP);
    }

    public bool AreRewardsOpen => m_pvp2RankRewardDialogCtrl.IsOpen();

    public void CloseRewards()
    {
        m_pvp2RankRewardDialogCtrl.CloseRq();
        mode.Change(MODE.PVP2_RANK_REWARD_DIALOG_CLOSE_LOOP);
    }

    public void AwaitRewardsClosed()
    {
        if (!m_pvp2RankRewardDialogCtrl.IsClose())
            return;
        // As long as rewards are left the dialog stays active and opens again with the next
        // portion; only after the last one do the next button and the item update follow.
        if (m_pvp2RankRewards.Count > 0)
        {
            mode.Change(MODE.PVP2_RANK_REWARD_SPLIT_REWARDS);
            return;
        }
        m_pvp2RankRewardDialogCtrl.Node.Active = false;
        SetNextButton(true);
        mode.Change(MODE.ITEMBOXLIST_API_INIT);
    }

    void OnClickNextPvp2()
    {
        // The window is tapped in other modes too; only the stop after the figures, with the lock
        // free, leads on to the top players.
        if (mode.Now != MODE.INPUT_WAIT_LOOP || pace.m_ClickLock.IsOn)
            return;
        screen.SetPvp2SlideAnimationButtonEnable(false);
        screen.SetActivePvp2TapToNext(false);
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OK);
        mode.Change(MODE.QUEST_RESULT_PVP2_LOAD_INIT);
    }

    /// <summary>A step that a tap leaves out.</summary>
    bool IsOver(Action skip, Func<bool> isFinished)
    {
        // After a tap the step is brought to its end by skip and counts as over at once. The
        // caller then changes the mode, so skip runs once per step.
        if (!pace.m_IsSkip)
            return isFinished();
        skip();
        return true;
    }

    void SetNextButton(bool isInteractive)
    {
        screen.SetPvp2NextButtonEnable(true);
        screen.m_Pvp2NextButton.SetInteractiveWithChild(isInteractive);
    }
}
