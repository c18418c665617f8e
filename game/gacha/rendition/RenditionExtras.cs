/*
 * Runs what follows the prizes: the result list, then a bonus round and a ceiling round if the
 * draw has them. SetGachaRenditionFinishCallback fills the queue, OpenResultDialog shows the list,
 * and Check puts the next round, or the exit when none is left, on the buttons. A tap goes through
 * Begin, which takes one entry off and changes the mode. The steps after that are called from
 * outside as the mode moves on, and each closes, fills or opens the list and names the mode to
 * follow.
 */
using static Tomoshibi.SQ_GachaRenditionCtrl;

namespace Tomoshibi;

/// <summary>The list of what came, and what comes on top of it: a bonus, then the sure one that so many draws have earned.</summary>
public sealed class RenditionExtras(SceneModes<MODE> mode, ClickLock clicks, StagedDraw draw, GachaRenditionCtrl stage)
{
    const float CEILING_REWARD_AUTO_ADVANCE_TIMER = 3f, AfterFlash = 1.5f, ListTime = 1.3f;

    readonly Queue<AFTER_RESULT_REWARD_TYPE> m_AfterResultRewardList = [];
    Action? m_ExitCallback;

    /// <summary>
    /// Read anew at each use; the list has to exist by then.
    /// </summary>
    static GachaRenditionResultCtrl List => GachaRenditionResultCtrl.Instance!;
    ButtonCtrl Finish => stage.GetGachaRenditionFinishButton();

    public void SetGachaRenditionFinishCallback(Action? callback)
    {
        m_ExitCallback = callback;
        Finish.SetOnPointerClickCallback(callback);
        // Emptied first, or a second call would queue the same rewards twice.
        m_AfterResultRewardList.Clear();
        if (draw.m_GachaResultResponseVO.HasRewardBonus())
            m_AfterResultRewardList.Enqueue(AFTER_RESULT_REWARD_TYPE.BONUS);
        if (draw.m_GachaResultResponseVO.HasCeilingReward())
            m_AfterResultRewardList.Enqueue(AFTER_RESULT_REWARD_TYPE.CEILING);
    }

    /// <summary>The page opens the list over the stage. A long one is touched itself, so the stage makes way for it.</summary>
    public void OpenResultDialog(SQ_GachaCtrl page)
    {
        mode.Change(MODE.CLICK_WAIT_LOOP);
        page.ModeChange(SQ_GachaCtrl.MODE.GACHA_RENDITION_LOOP);
        stage.GetGachaRenditionNextButton().Node.Active = Finish.Node.Active = false;
        stage.PrizeFadeOutRq();
        // The mode rests in CLICK_WAIT_LOOP for these 1.3 seconds, until the step below moves it
        // on.
        draw.After(ListTime, () =>
        {
            if (List.IsUseScrollList)
                stage.Node.Active = false;
            mode.Change(MODE.CHECK_AFTER_RESULT_REWARDS);
        });
    }

    /// <summary>Whichever button the player reaches does what is due.</summary>
    public void Check()
    {
        // Only looked at here and taken off in Begin. With both rewards due, the first Check
        // offers the bonus, the second the ceiling, the third the exit.
        Action? next = m_AfterResultRewardList.TryPeek(out var first)
            ? first == AFTER_RESULT_REWARD_TYPE.BONUS ? CloseGachaRenditionResultToBonusCallback : CloseGachaRenditionResultToCeilingRewardCallback
            : m_ExitCallback;
        Finish.SetOnPointerClickCallback(next);
        List.GetTapNextButton.SetOnPointerClickCallback(next);
        Finish.Node.Active = true;
        // The count is tested because an empty queue leaves first at its default, which may equal
        // a real kind. The ceiling round starts by itself only when the draw had no bonus.
        if (m_AfterResultRewardList.Count > 0 && first == AFTER_RESULT_REWARD_TYPE.CEILING && !draw.m_GachaResultResponseVO.HasRewardBonus())
            draw.After(CEILING_REWARD_AUTO_ADVANCE_TIMER, () =>
            {
                // After a tap the mode has moved on, and the timer does nothing. It calls Begin
                // and not Tap, so no button sound is heard.
                if (mode.Now == MODE.CLICK_WAIT_LOOP)
                    Begin(MODE.CEILING_CLOSE_RESULT_INIT);
            });
        mode.Change(MODE.CLICK_WAIT_INIT);
    }

    public void CloseGachaRenditionResultToBonusCallback() => Tap(MODE.BONUS_CLOSE_RESULT_INIT);
    public void CloseGachaRenditionResultToCeilingRewardCallback() => Tap(MODE.CEILING_CLOSE_RESULT_INIT);

    void Tap(MODE next)
    {
        // Asked before Begin, which takes the lock and the entry; a tap that will be refused stays
        // silent.
        if (!clicks.IsOn && m_AfterResultRewardList.Count > 0)
            SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OK);
        Begin(next);
    }

    void Begin(MODE next)
    {
        // The queue is tested first, so an empty one doesn't take the lock.
        if (m_AfterResultRewardList.Count == 0 || !clicks.Take())
            return;
        m_AfterResultRewardList.Dequeue();
        Finish.SetOnPointerClickCallback(null);
        mode.Change(next);
    }

    public void CloseList(MODE next, bool hidesStock)
    {
        List.FadeOutToIconList(null);
        if (hidesStock)
            List.SubCloseStockRq(null);
        mode.Change(next);
    }

    /// <summary>
    /// Needs the same hidesStock as CloseList, or it would wait for a stock that nobody closes, or
    /// not wait for one that is closing.
    /// </summary>
    public bool IsListClosed(bool hidesStock) => List.IsFadeOutToIconList() && (!hidesStock || List.IsSubCloseStock());

    public void ClearList(MODE next)
    {
        List.AllDestroyGameObjectAndCtrl();
        mode.Change(next);
    }

    public void MakeBonus()
    {
        List.MakeBonus();
        mode.Change(MODE.SET_BONUS_ICON_LOOP);
    }

    public void MakeCeiling()
    {
        List.MakeCeilReward();
        mode.Change(MODE.SET_CEILING_ICON_LOOP);
    }

    public bool IsListLoaded => List.IsLoadFinished();

    public void OpenBonus()
    {
        // A long list had switched the stage off.
        stage.Node.Active = true;
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OPEN);
        List.FadeInToIconList(null);
        mode.Change(MODE.OPEN_BONUS_RESULT_LOOP);
    }

    public bool IsListOpen => List.IsFadeInToIconList();

    /// <summary>It plays on the stage, which a long list has hidden.</summary>
    public void PlayCeiling()
    {
        mode.Change(MODE.CEILING_RENDITION_ANIM_LOOP);
        stage.Node.Active = true;
        List.GetTapNextButton.Node.Active = false;
        // With nothing to play, the list opens at once, and the mode set above is replaced before
        // anyone waits in it.
        if (!stage.HasCeilingRendition)
        {
            List.FadeInToIconList(null);
            mode.Change(MODE.OPEN_CEILING_RESULT_INIT);
            return;
        }
        stage.SetCeilingRenditionObjectActive(true);
        // Both callbacks are in place before the animation starts. The one that moves the mode on
        // waits another 1.5 seconds.
        stage.SetCeilingRenditionAnimationCallback(() => draw.After(AfterFlash, () => mode.Change(MODE.OPEN_CEILING_RESULT_INIT)),
            () => List.FadeInToIconList(null));
        stage.PlayCeilingRewardAnim();
    }

    public void OpenCeiling()
    {
        List.GetTapNextButton.Node.Active = true;
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OPEN);
        mode.Change(MODE.OPEN_CEILING_RESULT_LOOP);
    }
}
