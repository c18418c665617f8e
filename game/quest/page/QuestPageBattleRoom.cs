/*
 * Runs the modes of a continual battle room: fetching its state, moving the suppression gauge,
 * celebrating a full clear, showing the closing dialog and resetting chapters. Step is handed the
 * current mode and carries out one step, which usually names the next mode; clicks enter the same
 * chain through Tap. Listen has to hook up the buttons first. The rate in
 * SVO.m_ContinualBattlePreQuestClearRate ties the parts together: it is the value the gauge starts
 * from, and null means that there is nothing to animate.
 */
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_QuestPageCtrl;

namespace Tomoshibi;

/// <summary>A room of many battles: the gauge of what is won, its beginning anew, and who has done most once all is won.</summary>
public sealed class QuestPageBattleRoom(SceneModes<MODE> mode, ClickLock clicks, QuestPageParts parts, QuestPageChoice choice)
{
    const int ALL_RESET_DIALOG_TEXT_SIZE = 35;

    /// <summary>
    /// Set by BeginReset before the question opens and read again by Reset after a yes; it is empty
    /// when the whole room is reset.
    /// </summary>
    string m_ResetChapterID = "";
    bool m_IsAllReset;

    /// <summary>The question whether to begin anew is open.</summary>
    public bool m_IsOpenResetDialog { get; private set; }

    /// <summary>
    /// Needs a remembered rate that differs from the present one: 0.4 before and 0.6 now gives
    /// true, while null or an equal rate gives false.
    /// </summary>
    public bool IsSuppressionGaugeNeedAnimation =>
        choice.IsRoom && SVO.m_ContinualBattlePreQuestClearRate is { } before && !MathUtil.IsNear(before, choice.GetTotalEventQuestClearRateFromVOs());

    bool IsAllClear => choice.IsRoom && choice.IsAllClearSelectQuestFromEvent;
    ContinualBattleRoomAllClearDialogCtrl Dialog => parts.m_ContinualBattleDialogCtrl;

    /// <summary>
    /// True means that the mode belongs here and was handled; false leaves it to another handler.
    /// Several LOOP modes have no case because a callback, not a step, ends them.
    /// </summary>
    public bool Step(MODE now)
    {
        switch (now)
        {
            case MODE.SORTIE_HISTORY_API_INIT: mode.Call(MODE.SORTIE_HISTORY_API_LOOP, () => QuestProxy.ContinuouslBattleStatus(choice.EventId)); return true;
            case MODE.SORTIE_HISTORY_API_LOOP: mode.Await(QuestProxy.m_ContinuousBattleStatus, TakeRoom); return true;
            case MODE.SUPPRESSION_RESET_DIALOG_INIT: AskReset(); return true;
            case MODE.SUPPRESSION_RESET_API_INIT: Reset(); return true;
            case MODE.SUPPRESSION_RESET_API_LOOP: AwaitReset(); return true;
            case MODE.QUEST_LIST_CONTINUAL_BATTLE_GAUGE_EFFECT_INIT: BeginGaugeEffect(); return true;
            case MODE.QUEST_LIST_CONTINUAL_BATTLE_GAUGE_EFFECT_LOOP: AwaitGaugeEffect(); return true;
            case MODE.QUEST_LIST_CONTINUAL_BATTLE_TOTAL_SUPPRESSION_OPEN_INIT: BeginTotalSuppression(); return true;
            case MODE.QUEST_LIST_CONTINUAL_BATTLE_TOTAL_SUPPRESSION_ANIMATION_COMPLETE: EndTotalSuppression(); return true;
            case MODE.CONTINUAL_BATTLE_ROOM_MVP_CHARA_DIALOG_OPEN_LOAD: LoadEnd(); return true;
            case MODE.CONTINUAL_BATTLE_ROOM_MVP_CHARA_DIALOG_OPEN_INIT: OpenEnd(); return true;
            case MODE.CONTINUAL_BATTLE_ROOM_MVP_CHARA_DIALOG_CLOSE_INIT: CloseEnd(); return true;
            case MODE.CONTINUAL_BATTLE_ROOM_MVP_CHARA_DIALOG_CLOSE_LOOP: AwaitClosedEnd(); return true;
            default: return false;
        }
    }

    public void Listen()
    {
        parts.m_SuppressionGauge.SetOnAllOnResetButtonClickCallback(OnAllResetButtonClickCallback);
        parts.m_CompleteSuppressionButton.SetOnPointerClickCallback(OnCompleteSuppressionButtonClickCallback);
        parts.m_CompleteSuppressionButton.Node.Active = false;
        HideGauge();
    }

    /// <summary>
    /// Sets up the gauge only if it was hidden, so reopening the list leaves a visible gauge as it
    /// stands. A remembered rate comes first as the starting value, which lets BeginGaugeEffect
    /// move it on to the present one.
    /// </summary>
    public void OpenGauge()
    {
        var gauge = parts.m_SuppressionGauge;
        var isMoving = IsSuppressionGaugeNeedAnimation;
        if (!gauge.Node.Active)
        {
            gauge.Node.Active = true;
            gauge.Init(SVO.m_ContinualBattlePreQuestClearRate ?? choice.GetTotalEventQuestClearRateFromVOs(), isMoving);
            gauge.OpenRq();
        }
        // Needs a leader, and stays hidden while the gauge is still to climb to full. With 0.8
        // before and 1.0 now, the button waits for the end of the total suppression animation;
        // with no remembered rate, 1.0 shows it at once.
        parts.m_CompleteSuppressionButton.Node.Active = !string.IsNullOrEmpty(SVO.continual_battle_room?.LeaderCharaID)
            && !(isMoving && choice.GetTotalEventQuestClearRateFromVOs() >= 1f);
    }

    public void HideGauge() => parts.m_SuppressionGauge.Node.Active = false;

    void TakeRoom()
    {
        // Without a room the page still goes on to load its background; only the mark is left out.
        if (SVO.continual_battle_room is { } room)
            room.isContinualBattleRoomScene = true;
        mode.Change(MODE.EVENT_BACKGROUND_LOAD_WAIT);
    }

    void BeginGaugeEffect()
    {
        if (!IsSuppressionGaugeNeedAnimation)
        {
            mode.Change(MODE.CLICK_INIT);
            return;
        }
        // The target is handed over before the remembered rate is dropped. Dropping it turns
        // IsSuppressionGaugeNeedAnimation false, so the same gain isn't played twice.
        parts.m_SuppressionGauge.StartAnimation(choice.GetTotalEventQuestClearRateFromVOs());
        SVO.m_ContinualBattlePreQuestClearRate = null;
        mode.Change(MODE.QUEST_LIST_CONTINUAL_BATTLE_GAUGE_EFFECT_LOOP);
    }

    void AwaitGaugeEffect()
    {
        // A newly unlocked chapter goes before the celebration of a full clear; with neither, the
        // page simply takes clicks again.
        if (parts.m_SuppressionGauge.IsAnimationComplete())
            mode.Change(parts.m_QuestChapterListCtrl.IsUnlockChapter ? MODE.CONTINUAL_BATTLE_ROOM_UNLOCK_OPEN_INIT
                : IsAllClear ? MODE.QUEST_LIST_CONTINUAL_BATTLE_TOTAL_SUPPRESSION_OPEN_INIT : MODE.CLICK_INIT);
    }

    void BeginTotalSuppression()
    {
        // The waiting mode is set before the animation starts, so that the callback's own change
        // of mode comes last and isn't overwritten.
        mode.Change(MODE.QUEST_LIST_CONTINUAL_BATTLE_TOTAL_SUPPRESSION_OPEN_LOOP);
        parts.m_TotalSuppression.Node.Active = true;
        parts.m_TotalSuppression.Init(() =>
        {
            parts.m_SuppressionGauge.SetActiveAllResetButton(true);
            parts.m_SuppressionGauge.SetInteractiveAllResetButton(true);
            parts.m_CompleteSuppressionButton.Node.Active = true;
            mode.Change(MODE.QUEST_LIST_CONTINUAL_BATTLE_TOTAL_SUPPRESSION_ANIMATION_COMPLETE);
        });
        parts.m_TotalSuppression.PlaySpine();
    }

    void EndTotalSuppression()
    {
        parts.m_TotalSuppression.Node.Active = false;
        // Asks again whether all is clear, as the closing dialog is meant for a finished room
        // alone.
        mode.Change(IsAllClear ? MODE.CONTINUAL_BATTLE_ROOM_MVP_CHARA_DIALOG_OPEN_LOAD : MODE.CLICK_INIT);
    }

    void AskReset()
    {
        // Opens the question and goes straight to CLICK_INIT, so the page's mode doesn't wait for
        // the answer; m_IsOpenResetDialog tells others that it is still open. Both answers pass
        // through Answer, which refuses while clicks are locked.
        m_IsOpenResetDialog = true;
        var no = new MessageDialog.Choice("TEXT_NO", () => Answer(COMMON_SE_CANCEL));
        var yes = new MessageDialog.Choice("TEXT_YES", () =>
        {
            if (!Answer(COMMON_SE_OK))
                return;
            // Locks clicks again until the reset is through, and forgets the chosen chapter, so
            // that the list comes back with none selected.
            clicks.IsOn = true;
            choice.m_SelectQuestChapterNo = -1;
            mode.Change(MODE.SUPPRESSION_RESET_API_INIT);
        });
        if (m_IsAllReset)
            MessageDialog.Open(CommonDialogCtrl.TYPE_MIDDLE, text_mast_Proxy.Get_string("SUPPRESSION_ALL_RESET_DIALOG_TITLE"),
                text_mast_Proxy.Get_string("SUPPRESSION_ALL_RESET_DIALOG_TEXT"), left: no, right: yes);
        else
            MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, "", text_mast_Proxy.Get_string("SUPPRESSION_RESET_DIALOG_TEXT"), left: no, right: yes);
        SA.m_CommonDialogCtrl.EnableMessageRichText(true);
        if (m_IsAllReset)
        {
            SA.m_CommonDialogCtrl.SetMessageFontSize(ALL_RESET_DIALOG_TEXT_SIZE);
            SA.m_CommonDialogCtrl.SetRightButtonSize(CommonDialogCtrl.BUTTON_SIZE_LARGE);
        }
        mode.Change(MODE.CLICK_INIT);

        bool Answer(int sound)
        {
            if (clicks.IsOn)
                return false;
            m_IsOpenResetDialog = false;
            SA.m_SoundManagerCtrl.PlayCommonSE(sound);
            SA.m_CommonDialogCtrl.CloseRq();
            return true;
        }
    }

    void Reset()
    {
        // Remembers the rate from before the reset, also after OnAllResetButtonClickCallback has
        // cleared it. When the list reopens, the gauge can then run from, say, 0.7 down to the new
        // rate.
        SVO.m_ContinualBattlePreQuestClearRate = choice.GetTotalEventQuestClearRateFromVOs();
        mode.Call(MODE.SUPPRESSION_RESET_API_LOOP,
            () => QuestProxy.ContinuouslBattleResetStatus(choice.EventId, m_IsAllReset, m_ResetChapterID), MODE.CLICK_INIT);
    }

    void AwaitReset()
    {
        // The yes has only asked the dialog to close, so the answer of the reset isn't taken up
        // until it has gone.
        if (SA.m_CommonDialogCtrl.IsClose())
            mode.Await(QuestProxy.m_ContinuousBattleResetStatus, () =>
            {
                // Hidden again since the room is no longer fully cleared; the end of the total
                // suppression animation brings it back. The list is then closed and refilled with
                // the new state.
                parts.m_SuppressionGauge.SetActiveAllResetButton(false);
                mode.Change(MODE.QUEST_CHAPTER_LIST_CLOSE_TO_REOPEN_INIT);
            });
    }

    void LoadEnd()
    {
        if (SVO.continual_battle_room is not { } room)
        {
            mode.Change(MODE.CLICK_INIT);
            return;
        }
        Dialog.Node.Active = true;
        Dialog.Init(choice.m_SelectQuestListVO?.event_id ?? "", room, ContinualBattleRoomAllClearOnNextCB);
        mode.Change(MODE.CONTINUAL_BATTLE_ROOM_MVP_CHARA_DIALOG_OPEN_INIT);
    }

    void OpenEnd()
    {
        // The step ends here and the dialog stays until its next button is pressed; opening it
        // passes RememberView along.
        mode.Change(MODE.CONTINUAL_BATTLE_ROOM_MVP_CHARA_DIALOG_OPEN_LOOP);
        Dialog.OpenRq(RememberView);
    }

    void CloseEnd()
    {
        Dialog.CloseRq(null);
        mode.Change(MODE.CONTINUAL_BATTLE_ROOM_MVP_CHARA_DIALOG_CLOSE_LOOP);
    }

    void AwaitClosedEnd()
    {
        // The icons are destroyed and the node switched off only once the closing has ended, so
        // nothing vanishes while it is still moving.
        if (!Dialog.IsClose())
            return;
        Dialog.IconDestroy();
        Dialog.Node.Active = false;
        mode.Change(MODE.CLICK_INIT);
    }

    void ContinualBattleRoomAllClearOnNextCB()
    {
        // A press while the dialog is still opening or already closing is dropped, so closing
        // starts once.
        if (!Dialog.IsOpen())
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        mode.Change(MODE.CONTINUAL_BATTLE_ROOM_MVP_CHARA_DIALOG_CLOSE_INIT);
    }

    /// <summary>Events that are over make room in the list.</summary>
    void RememberView()
    {
        // Adds the present event to the comma-separated ids, drops doubles and keeps those still
        // found in event_chapters: "A,B" with C added and A over becomes "B,C".
        var seen = PlayerPrefsEx.GetString(OutGameConst.key_ViewContinualBattleRoomAllClearDialog, "").Split(',')
            .Append(choice.m_SelectQuestListVO?.event_id ?? "").Distinct().Where(static id => SVO.event_chapters.Exists(entry => entry.event_id == id));
        PlayerPrefsEx.SetString(OutGameConst.key_ViewContinualBattleRoomAllClearDialog, string.Join(',', seen));
        PlayerPrefsEx.Save();
    }

    public void OnResetButtonClickCallback(string chapterId)
    {
        if (clicks.Take())
            BeginReset(chapterId, false);
    }

    void OnAllResetButtonClickCallback()
    {
        if (!clicks.Take())
            return;
        // Drops any gain not yet played before the question opens; a yes sets the rate anew in
        // Reset.
        SVO.m_ContinualBattlePreQuestClearRate = null;
        BeginReset("", true);
    }

    void BeginReset(string chapterId, bool isAll)
    {
        (m_ResetChapterID, m_IsAllReset) = (chapterId, isAll);
        Tap(MODE.SUPPRESSION_RESET_DIALOG_INIT);
    }

    void OnCompleteSuppressionButtonClickCallback()
    {
        if (clicks.Take())
            Tap(MODE.CONTINUAL_BATTLE_ROOM_MVP_CHARA_DIALOG_OPEN_LOAD);
    }

    void Tap(MODE next)
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        mode.Change(next);
    }
}
