/*
 * Lets the player start the finished quest again from the result page, through a dialog driven by
 * the scene's modes. Listen wires the dialog's buttons and Ask opens it. A button stores the mode
 * that should follow and starts the closing; GoOn, polled while the dialog closes, then enters
 * that mode. From there the paths lead to the start request and Leave, to the recovery scene, or
 * back to waiting for input.
 */
using static Tomoshibi.SQ_QuestResultCtrl;

namespace Tomoshibi;

/// <summary>The same quest once more, without going back to its page.</summary>
public sealed class ResultAgain(SceneModes<MODE> mode, ClickLock m_ClickLock, PlayAgainDialogCtrl m_PlayAgainDialogCtrl)
{
    /// <summary>
    /// Written by Choose and read by GoOn, so it has meaning only after a button was accepted.
    /// </summary>
    MODE m_AfterCloseMode;

    public bool IsOpen => m_PlayAgainDialogCtrl.IsOpen();

    public void Listen() => m_PlayAgainDialogCtrl.SetButtonCallback(OnPlayAgainCallback, OnClosePlayAgainDialogCallback, OnRecoverActPointCallback);

    public void Ask()
    {
        var quest = SVO.battle_quest!;
        // Looks among the main quests first and turns to the event chapters when none matches. If
        // neither has the chapter, null goes to Init.
        var chapter = SVO.main_quests.SelectMany(static part => part.quests).FirstOrDefault(list => list.chapter_id == quest.chapter_id)
            ?? SVO.event_chapters.Find(chapter => chapter.IsExistQuestListByChapterId(quest.chapter_id))?.GetQuestListVOByChapterId(quest.chapter_id);
        m_PlayAgainDialogCtrl.Node.Active = true;
        m_PlayAgainDialogCtrl.Init(chapter, quest);
        m_PlayAgainDialogCtrl.OpenRq(null);
        // The quick answer while it still opens.
        m_ClickLock.IsOn = false;
        mode.Change(MODE.QUEST_PLAY_AGAIN_DIALOG_OPEN_LOOP);
    }

    public void Close()
    {
        m_PlayAgainDialogCtrl.CloseRq(null);
        mode.Change(MODE.QUEST_PLAY_AGAIN_DIALOG_CLOSE_LOOP);
    }

    /// <summary>
    /// Meant to be called repeatedly: it does nothing until the dialog reports itself closed, so
    /// the node is not switched off during the closing animation.
    /// </summary>
    public void GoOn()
    {
        if (!m_PlayAgainDialogCtrl.IsClose())
            return;
        m_PlayAgainDialogCtrl.Node.Active = false;
        mode.Change(m_AfterCloseMode);
    }

    public void OpenRecovery()
    {
        // The mode changes before the load starts, because the load's callback sets the next mode
        // and must have the last word.
        mode.Change(MODE.ACT_POINT_RECOVER_DIALOG_OPEN_LOOP);
        SA.m_SQManager.LoadAsyncAdditive(SQ.ACT_POINT_RECOVER, () => mode.Change(MODE.ACT_POINT_RECOVER_DIALOG_LOOP));
    }

    /// <summary>
    /// Counts additive scenes of whatever kind, so another one still loaded also keeps this false.
    /// </summary>
    public static bool IsRecoveryOver => SA.m_SQManager.AdditiveSceneCount == 0;

    public void Start() => mode.Call(MODE.QUEST_PLAY_AGAIN_START_API_LOOP, static () =>
    {
        // Drops the wish for a boost when none is left: with curr at 0 the request goes out
        // without it. If exp_boost is null, the flag stays as it was.
        if (SVO.m_IsExpBoost && SVO.user_data.exp_boost is { } boost)
            SVO.m_IsExpBoost = boost.curr > 0;
        QuestProxy.QuestStart(SVO.m_IsExpBoost,
            event_control_mast_Proxy.GetEventControlMastFromChapterId(SVO.battle_quest!.chapter_id)?.event_id ?? "", null, true);
    });

    /// <summary>
    /// The missions and round count of the finished battle are written to the quest before the
    /// loading view opens, as its callback loads the next battle. Mode NONE is set before that view
    /// opens, so no result step is current while the scene changes.
    /// </summary>
    public void Leave()
    {
        LoadVoice(SVO.GetPartyTopCharaVoiceId(), static () => SA.m_SoundManagerCtrl.PlayVoice(OutGameConst.questStartVoiceKey, 1f, 1f));
        SyncCharacterParameterAfterQuest();
        SVO.battle_quest!.RefreshMissionClear(SVO.m_QuestRegisterBattleVO.m_MissionClear);
        SVO.battle_quest.AddRoundCountOnLevelUpEvent(SVO.m_QuestRegisterResponseVO.add_round_cnt);
        mode.Change(MODE.NONE);
        // The people and things on the page go before it does.
        SA.m_ChangeViewLoadingCtrl.ComicImageCtrl.IsShowComicImage = false;
        SA.m_ChangeViewLoadingCtrl.OpenRq(static () => SA.m_SQManager.LoadAsync(SQ.BATTLE, null));
    }

    void OnPlayAgainCallback() => Choose(MODE.QUEST_PLAY_AGAIN_START_API_INIT, static () => SA.m_SoundManagerCtrl.PlaySE(OutGameConst.sortieButtonSE, 1f, 1f));
    void OnClosePlayAgainDialogCallback() => Choose(MODE.INPUT_WAIT_INIT, static () => SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_CANCEL));
    void OnRecoverActPointCallback() =>
        Choose(MODE.ACT_POINT_RECOVER_DIALOG_OPEN_INIT, static () => SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_DECIDE));

    void Choose(MODE next, Action sound)
    {
        // A refused tap returns before the sound and before m_AfterCloseMode is written, so a
        // second quick tap can't replace the first choice.
        if (!m_ClickLock.Take())
            return;
        sound();
        m_AfterCloseMode = next;
        mode.Change(MODE.QUEST_PLAY_AGAIN_DIALOG_CLOSE_INIT);
    }
}
