/*
 * Defines the states of the battle and the entry points through which others drive it. Four state
 * machines run side by side: the battle's own mode, the dialogs, the pause menu and the co-op
 * connection. ModeChange passes the first to modes and, on FINISH, starts the routine that ends in
 * Leave; the dialog and pause modes go to their helpers, while the co-op mode is a plain field
 * that UpdateCoop acts on. Most of the remaining methods hand the call to the helper that owns the
 * flow.
 */
using System.Collections;

namespace Tomoshibi;

/// <summary>Where the battle stands.</summary>
public partial class SQ_BattleCtrl
{
    public enum MODE
    {
        NONE, EDITOR_START, EDITOR_START_LOAD_LOOP, EDITOR_START_COOP, START,
        LOAD_INIT, LOAD_LOOP,
        ADV_INIT, ADV_WAIT, ADV_LOOP,
        WAVE_IN_INIT, WAVE_IN_LOOP,
        NEXT_MAP_GUID_LOOP, NEXT_MAP_GUID_LOOP_COOP_WAIT,
        STAGE_OUT_GUID_INIT, STAGE_OUT_GUID_WAIT, STAGE_OUT_GUID_LOOP, STAGE_OUT_GUID_LOOP_COOP_WAIT,
        WAVE_OUT_LOOP, STAGE_FALL_OUT_INIT, STAGE_FALL_OUT_LOOP,
        BATTLE_LOOP, BATTLE_LOOP_DEAD,
        CLEAR_MAP_COOP_WAIT, CLEAR_MAP_INIT, COOP_GAMEOVER_WAIT, GAME_OVER_WAIT, PVP_GOAL,
        FINALIZE, FINALIZE_WAIT, FINISH, FINISH_END,
        RETRY_INIT, RETRY_WAIT, DIALOG_MODE_WAIT,
    }

    public enum COOP_MODE { NONE, ISCONNECTED_LOOP, DISCONNECT_INIT, DISCONNECT_WAIT, DISCONNECTED_LOOP }

    /// <summary>
    /// Some names also occur in MODE or PAUSE_MODE, such as PVP_GOAL and RETIRE_INIT. They are
    /// separate states: entering one here does not enter its namesake.
    /// </summary>
    public enum DIALOG_MODE
    {
        NONE, RETIRE_INIT, RETIRE_LOOP, MAP_TIMEUP_INIT, CLEAR, CLEAR_LOOP, PLAYER_DEAD_END, PLAYER_DEAD_FINISH,
        GAME_OVER_INIT, GAME_OVER_LOAD_WAIT, GAME_OVER_LOOP,
        GAME_OVER_CLOSE_TO_SHOP_DIALOG, GAME_OVER_CLOSE_TO_CONTINUE_GOLD_CONFIRM_DIALOG, GAME_OVER_CLOSE_TO_CONTINUE_SILVER_CONFIRM_DIALOG,
        GAME_OVER_CLOSE_TO_ESCAPE_CONFIRM_DIALOG, GAME_OVER_FAILED_COOP_DISCONNECT_INIT, GAME_OVER_FAILED_COOP_DISCONNECT_WAIT,
        GAME_OVER_FAILED_INIT, GAME_OVER_FAILED_LOOP,
        GAME_OVER_FAILED_INPUT_WAIT, GAME_OVER_FAILED_END_INIT, GAME_OVER_FAILED_END_LOOP,
        CONTINUE_INIT, CONTINUE_CLOSE_WAIT, CONTINUE_LOOP,
        GOLD_SHOP_LIST_API_INIT, GOLD_SHOP_LIST_API_LOOP, GOLD_SHOP_LIST_API_CLOSE_LOOP,
        CONTINUE_GAME_API_GOLD_INIT, CONTINUE_GAME_API_SILVER_INIT, CONTINUE_GAME_API_GOLD_LOOP, CONTINUE_GAME_API_SILVER_LOOP,
        SHOP_DIALOG_INIT, SHOP_DIALOG_LOOP, SHOP_IAP_DIALOG_INIT, SHOP_IAP_DIALOG_LOOP,
        CONTINUE_GOLD_CONFIRM_DIALOG, CONTINUE_SILVER_CONFIRM_DIALOG, ESCAPE_CONFIRM_DIALOG, CONTINUE_CONFIRM_WAIT,
        ERROR_DIALOG_LOOP, COOP_RETIRE_INIT, COOP_RETIRE_LOAD, COOP_RETIRE_LOOP, COOP_RETIRE_YES_LOOP, COOP_RETIRE_NO_LOOP,
        PVP_GOAL, PVP_GOAL_LOOP,
    }

    public enum PAUSE_MODE
    {
        NONE, PAUSE_INIT, PAUSE_LOAD, PAUSE_LOOP, PAUSE_CLOSE_LOOP, CLOSE_LOOP, PAUSE_CLOSE_LOOP_TO_RETIRE,
        RETIRE_INIT, RETIRE_LOAD, RETIRE_LOOP, RETIRE_CLOSE_LOOP, RETIRE_CLOSE_LOOP_TO_PAUSE,
    }

    /// <summary>A story that the battle is about to tell.</summary>
    public sealed record RequestAdvParam(AdventureConst.enBattleScenario ScenarioType, Action OnFinishedCallback, bool IsOverlay)
    {
        /// <summary>
        /// Can be set after creation, unlike the three parameters. As a property of a record it
        /// counts in equality and hash code, so changing it changes both.
        /// </summary>
        public string? RestoreBgm { get; set; }
    }

    /// <summary>
    /// START leaves a trace for crash reports before the change, so it is there even if the change
    /// itself fails. FINISH also begins the clean-up, which waits for the end of the frame.
    /// </summary>
    public void ModeChange(MODE mode)
    {
        if (mode == MODE.START)
            CrashReport.Breadcrumb($"{SVO.battle_quest?.chapter_id}-{SVO.battle_quest?.quest_id} {string.Join(' ', PartyNames())}");
        modes.Change(mode);
        if (mode != MODE.FINISH)
            return;
        if (SA.m_BattleDebugParam != null)
            Destroy(SA.m_BattleDebugParam.Node);
        StartRoutine(LeaveAfterFrame());
    }

    /// <summary>Whoever still moves in this picture needs the battle.</summary>
    IEnumerator LeaveAfterFrame()
    {
        yield return Wait.FrameEnd;
        Leave();
        // Leave resets the speed only while this battle is Instance; here it returns to 1 in
        // either case.
        Clock.TimeScale = 1f;
    }

    /// <summary>Back into the fight, or to where it had got.</summary>
    public void ModeChangeBattleLoop()
    {
        // The order of the tests decides: a current map means fighting on, maps left over mean the
        // way to the next, and only then does the stage count. Stage 2 of 3 goes to
        // STAGE_OUT_GUID_INIT; on the last stage with all maps ended the mode stays as it is.
        if (m_Map.CurrentMapParam != null)
            ModeChange(MODE.BATTLE_LOOP);
        else if (!m_Map.IsAllMapEnd)
            ModeChange(MODE.NEXT_MAP_GUID_LOOP);
        else if (m_StageNo < StageCount)
            ModeChange(MODE.STAGE_OUT_GUID_INIT);
    }

    public void DmodeChange(DIALOG_MODE mode) => dialogs.Change(mode);
    public void PauseModeChange(PAUSE_MODE mode) => pause.Change(mode);
    public void CoopModeChange(COOP_MODE mode) => m_CoopMode = mode;

    /// <summary>
    /// Only marks the wish; UpdateCoop does the work. Since it acts only from ISCONNECTED_LOOP,
    /// further calls during a disconnect change nothing.
    /// </summary>
    public void CoopDisconnect()
    {
        if (m_CoopMode == COOP_MODE.ISCONNECTED_LOOP)
            m_CoopMode = COOP_MODE.DISCONNECT_INIT;
    }

    /// <summary>
    /// Not the opposite of CoopIsDisconnected: in NONE, DISCONNECT_INIT and DISCONNECT_WAIT both
    /// are false.
    /// </summary>
    public bool CoopIsConnected() => m_CoopMode == COOP_MODE.ISCONNECTED_LOOP;
    public bool CoopIsDisconnected() => m_CoopMode == COOP_MODE.DISCONNECTED_LOOP;

    void UpdateCoop()
    {
        if (m_CoopMode != COOP_MODE.DISCONNECT_INIT)
            return;
        // With the connection already gone there is nothing to wait for, so the loading sign is
        // skipped.
        if (!SA.m_PhotonNetworkCtrl.IsConnected())
        {
            m_CoopMode = COOP_MODE.DISCONNECTED_LOOP;
            return;
        }
        // Set before the network calls, so that the next update does not ask again and a callback
        // that comes at once is not overwritten. CloseRq in that callback pairs with OpenRq below.
        m_CoopMode = COOP_MODE.DISCONNECT_WAIT;
        SA.m_APILoadingCtrl.OpenRq();
        SA.m_PhotonNetworkCtrl.LeaveRoom(null, null);
        SA.m_PhotonNetworkCtrl.Disconnect(() =>
        {
            SA.m_APILoadingCtrl.CloseRq();
            m_CoopMode = COOP_MODE.DISCONNECTED_LOOP;
        });
    }

    /// <summary>
    /// Names the three party places and the helper as character:accessory. An empty place still
    /// shows, as null:null, so the positions in the report stay readable.
    /// </summary>
    static IEnumerable<string> PartyNames()
    {
        CharaVO?[] company = [SVO.battle_party?.GetByInex(0), SVO.battle_party?.GetByInex(1), SVO.battle_party?.GetByInex(2), SVO.battle_helper?.m_HelperChara];
        return company.Select(static chara => $"{chara?.chara_id ?? "null"}:{chara?.slot.FirstOrDefault()?.accessory_id ?? "null"}");
    }

    /// <summary>The engine's speed while nothing holds it.</summary>
    public void RunAtDefaultSpeed(bool isTimeFree = true)
    {
        if (isTimeFree)
            Clock.TimeScale = DefaultTimeScale;
        // The cap on a frame's time is halved at double speed. It is set even when isTimeFree is
        // false, where the running speed is left alone. Change the auto mode first, as both values
        // derive from it.
        Clock.MaximumDelta = Define.MAXIMUM_DELTA_TIME_BATTLE / DefaultTimeScale;
    }

    /// <summary>Nothing can go on here: says so, and brings the player home. Others in the room fight on without him.</summary>
    public void Fail(string code)
    {
        // Routines and modes stop first, so that the battle does not move on behind the error
        // dialog. With the retry flag false, Leave will also drop the action point campaign.
        StopAllRoutines();
        modes.Stop();
        SVO.m_BattleRetriedFlg = false;
        if (IsCoop)
            SA.m_PhotonNetworkCtrl.Disconnect(null);
        SA.m_APIErrorDialogCtrl.OpenErrorDialog(code, static _ => SA.m_SQManager.LoadForce(SQ.MY_PAGE), "", true);
    }

    // The flows, as everybody calls them
    public void WinWithoutLastEnemy()
    {
        // The dialogs are already in CLEAR when the ending's routine is started.
        DmodeChange(DIALOG_MODE.CLEAR);
        StartRoutine(ending.CoroutineClear());
    }

    public void OnMapTimeupCoop() => dialogs.OnMapTimeup();
    public void OnRetireMenuOpen() => dialogs.OnRetireMenuOpen();
    public void OnPauseOrRetireMenu() => pause.OnPauseOrRetireMenu();
    public void OnAuto() => pause.OnAuto();
    public void ChangeWaveInInitMode() => waves.ChangeWaveInInitMode();
    public void SetRecordCount() => record.SetRecordCount();
    public void SetOpenAward() => record.ShowTitles(true);
    public void CloseRqAward() => record.ShowTitles(false);

    /// <summary>
    /// The screen is null once the battle has been taken apart; the call then does nothing.
    /// </summary>
    public void ForceCloseRetireLimit()
    {
        if (m_RetireLimit != null)
            m_RetireLimit.ForceClose();
    }

    /// <summary>
    /// Starts nothing by itself: the caller must run the returned enumerator as a routine. LoseMap
    /// and WinWithoutLastEnemy, by contrast, start theirs.
    /// </summary>
    public System.Collections.IEnumerator CoroutineWaitCoopPlayerPhase(int phase, Action? callBack = null) =>
        waves.CoroutineWaitCoopPlayerPhase(phase, callBack);
    public void ClearMap(BattleCharacterBase? lastEnemy) => waves.ClearMap(lastEnemy);
    public void StartNextMap() => waves.StartNextMap();
    public void ClearStage() => waves.ClearStage();
    public void ClearAllMap(BattleCharacterBase? lastEnemy) => ending.ClearAllMap(lastEnemy);

    /// <summary>
    /// Goes through the dialog state, not through MODE.PVP_GOAL.
    /// </summary>
    public void PvpGoal() => DmodeChange(DIALOG_MODE.PVP_GOAL);
    public void PvpGoalFireworks() => race.PvpGoalFireworks();
    public void SendNpcPvpRecord() => race.SendNpcPvpRecord();

    public void LoseMap()
    {
        // The last moment has no picture of its own in which it could be told.
        ShowRemainingTime();
        StartRoutine(ending.CoroutineTimeUp());
    }

    public void SetResult(string result, bool isCoroutineLast = false) => record.SetResult(result, isCoroutineLast);
    public void SetAuto(BattleAutoModeCtrl.AUTO_MODE mode) => pause.SetAuto(mode);
    public System.Collections.IEnumerator CoroutinePlayerDead(BattleCharacterBase? target) => ending.CoroutinePlayerDead(target);
    public System.Collections.IEnumerator CoroutinePlayerBreak(BattleCharacterBase? target, bool isGameOver) => ending.CoroutinePlayerBreak(target, isGameOver);
    public void PlayAdvFromExternal(string scenarioName) => waves.PlayAdvFromExternal(scenarioName);
    public bool IsFinishedAdvFromExternal() => waves.IsFinishedAdvFromExternal;
    /// <summary>
    /// Starts the routine at once, so TutorialCtrl must exist by then.
    /// </summary>
    public void StartTutorialFromExternal(tutorial_battle_mast_VO tutorial_mast) => StartRoutine(TutorialCtrl.CoPlayTutorial(tutorial_mast));
}
