/*
 * Carries the party from one map or stage to the next. CoroutineWaveIn picks an opening, freezes
 * fight time while the characters still move, plays the entrance and hands over to
 * OnBattleStartFromWaveIn, which lets time run and starts the battle loop. ClearMap then chooses
 * between the next map, the way out of the stage and victory. ClearStage and BackStage set
 * m_StageNo and lead through a closing wipe to LOAD_INIT. In coop, CoroutineWaitCoopPlayerPhase
 * keeps the room together at the call and at the start.
 */
using System.Collections;
using static Tomoshibi.BattleDefine.CHARA_MODE;
using static Tomoshibi.SQ_BattleCtrl;

namespace Tomoshibi;

/// <summary>How a stage opens, how one map follows another, and how the party leaves it.</summary>
public sealed class BattleWaves(SQ_BattleCtrl battle)
{
    const BattleAcceleFlip.ACCELE_TYPE InOut = BattleAcceleFlip.ACCELE_TYPE.INOUT;
    /// <summary>
    /// A boss entrance that does not end by itself is given up after this many seconds; time spent
    /// reading a story is not counted.
    /// </summary>
    const float LongestEntrance = 30f;

    /// <summary>What a stage opens with; the first that applies.</summary>
    enum Opening { Lord, Treasure, First, Last, Plain }

    /// <summary>
    /// The first flag opens the time in which an outside call may start a story, the second is up
    /// while one plays. The entrance that raised the first lowers both again before it goes on.
    /// </summary>
    bool m_IsEnableAdvFromExternal, m_IsPlayingAdvFromExternal;

    BattleUI Ui => battle.m_BattleUI;
    BattleMap Map => battle.Map;
    BattleCamera Camera => battle.BattleCamera;

    /// <summary>
    /// True in the open window with no story running, which holds before one has started as well as
    /// after it has ended.
    /// </summary>
    public bool IsFinishedAdvFromExternal => m_IsEnableAdvFromExternal && !m_IsPlayingAdvFromExternal;

    /// <summary>A lord's entrance may tell a story; at any other time, and in company, nothing happens.</summary>
    public void PlayAdvFromExternal(string scenarioName)
    {
        if (!m_IsEnableAdvFromExternal || battle.IsCoop)
            return;
        battle.m_AdventureCtrl.Play(scenarioName, battle.m_StageBgmID, true);
        m_IsPlayingAdvFromExternal = true;
    }

    public IEnumerator CoroutineWaveIn()
    {
        var isNew = battle.IsNewEntryStage;
        // The order decides: a first visit to stage 1 with a boss is Lord, not First. On a later
        // visit even a boss stage opens as Last or Plain.
        var opening = Map.IsBoss && isNew ? Opening.Lord : Map.IsGimmickWave && isNew ? Opening.Treasure : battle.m_StageNo == 1
            && isNew ? Opening.First : battle.IsLastMap() ? Opening.Last : Opening.Plain;
        if (opening != Opening.Plain)
        {
            Ui.Fade(false, 0f, true, false);
            if (isNew)
                battle.SetOpenAward();
        }
        else
        {
            Ui.Fade(true, 0f, false, false);
            Ui.UICanvasGroup.BlocksTouches = false;
        }
        // The layer set to 0 would stop everybody; the characters are taken out of game time so
        // that they can still walk in. OnBattleStartFromWaveIn undoes both.
        SetFreeOfTime(true);
        battle.GameTimeScaleCtrl.Set(TIME_SCALE_LAYER.SYSTEM_PAUSE, 0f, -1f);
        foreach (var bullet in battle.Bullets)
            if (bullet != null && bullet.IsNoWaveDelete)
            {
                bullet.NoGameTimeScale = true;
                bullet.SetTimeScaleSelf(1f);
            }
        yield return null;

        if (opening is Opening.Lord or Opening.Treasure or Opening.First)
        {
            // A lord's tutorial waits until his entrance is over, near the end of EnterLords;
            // WalkIn has its own call.
            if (opening != Opening.Lord)
                yield return battle.TutorialCtrl.PlayTutorial(BattleTutorialCtrl.TutorialTiming.ENRTY_PLAYER);
            Ui.PlayWipeAnimation(battle.OpenWipeType, false);
            if (opening == Opening.First)
                yield return Wait.Seconds(0.5f);
            battle.ModeChangePlayer(START_WAVE_IN);
            yield return Wait.Seconds(0.2f);
        }
        switch (opening)
        {
            case Opening.Lord: yield return EnterLords(); break;
            case Opening.Treasure: yield return ShowTreasure(); break;
            case Opening.First:
                battle.UIRadioChatParent.Active = battle.IsCoop;
                battle.ModeChangeFriendAndPhotonNpc(START_WAVE_IN);
                yield return Wait.Seconds(1.3f);
                Call();
                break;
            default: yield return WalkIn(); break;
        }
        yield return Announce(opening);
        if (isNew)
            battle.m_ReachStageNoMax = battle.m_StageNo;
        // In a room the battle starts in the callback, when everybody has reached the phase; alone
        // it starts at once.
        if (battle.IsCoop)
            yield return CoroutineWaitCoopPlayerPhase(CoopPlayerVO.PHASE_BATTLE_LOOP, OnBattleStartFromWaveIn);
        else
            OnBattleStartFromWaveIn();
    }

    IEnumerator WalkIn()
    {
        // BackStage leaves m_BackStageByFall set, so a party that fell comes in by falling.
        var entrance = battle.m_BackStageByFall ? FALL_WAVE_IN : START_WAVE_IN;
        Ui.PlayWipeAnimation(battle.OpenWipeType, false);
        battle.ModeChangePlayer(entrance);
        yield return Wait.Seconds(0.2f);
        battle.UIRadioChatParent.Active = battle.IsCoop;
        yield return battle.TutorialCtrl.PlayTutorial(BattleTutorialCtrl.TutorialTiming.ENRTY_PLAYER);
        battle.ModeChangeFriendAndPhotonNpc(entrance);
        yield return Wait.Seconds(1.3f);
        // Nobody introduces the bosses here, so they go straight to WAIT. The copy keeps the loop
        // whole if a mode change alters the list.
        foreach (var boss in Map.BossEnemies.ToArray())
            boss.ModeChange(WAIT);
    }

    void Call()
    {
        battle.ModeChangePlayer(START_CALL);
        battle.ModeChangeFriendAndPhotonNpc(START_CALL);
    }

    IEnumerator EnterLords()
    {
        var bosses = Map.BossEnemies.ToArray();
        if (battle.m_AdvSkipFlg)
            foreach (var boss in bosses)
            {
                boss.SetPos(boss.EnemyParam!.Node.Position);
                boss.ModeChange(WAIT);
            }
        battle.ModeChangeFriendAndPhotonNpc(START_WAVE_IN);
        if (Map.CurrentMapParam.Alive() is { } map && map.IsRareEnemyAppear)
        {
            yield return Wait.Seconds(0.45f);
            BattleUtili.ShowCutInEffect(map.GetRareWaveEffectName(), "", true, null);
            battle.SoundManager.PlaySe2D(map.GetRareWaveSEName(), 1f, 1f);
            yield return Wait.Seconds(1.85f);
        }
        else
            yield return Wait.Seconds(1.3f);
        battle.UIRadioChatParent.Active = battle.IsCoop;
        if (battle.m_AdvSkipFlg)
        {
            PlayStageMusic();
            yield return Wait.Seconds(1.5f);
        }
        else
            yield return IntroduceLords(bosses);
        yield return battle.TutorialCtrl.PlayTutorial(BattleTutorialCtrl.TutorialTiming.ENRTY_PLAYER);
        // && binds tighter than ||: the call comes on stage 1 whatever the aim, elsewhere only if
        // the map asks for something other than ALL_KILL.
        if (battle.m_StageNo == 1 || Map.CurrentMapParam.Alive() is { } current && current.m_ClearCondition != CLEAR_CONDITION.ALL_KILL)
            Call();
    }

    /// <summary>
    /// Moves the camera to the bosses, lets them act and perhaps tell a story, shows their names
    /// and brings the camera back. The bosses turn to WAIT at the very end, when the camera has the
    /// player as its target again.
    /// </summary>
    IEnumerator IntroduceLords(BattleEnemy[] bosses)
    {
        Camera.SetExHeight(0f);
        // The average place of the bosses, with BodyHeight for height: two at X 10 and 14 without
        // offset give 12. Max avoids a division by zero when there are none.
        var middle = bosses.Aggregate(Vector3.Zero,
            static (sum, boss) => sum + boss.Node.Position with { X = boss.Node.Position.X + boss.AppearOffsetX, Y = boss.BodyHeight })
            / Math.Max(bosses.Length, 1);
        var before = Camera.Node.Position;
        Camera.LookTarget = null;
        Camera.MoveTo(middle, 1f, 1.5f, -1f, InOut);
        foreach (var boss in bosses)
            boss.ModeChange(boss.IsAnotherBossAppear ? BOSS_APPEAR2_START : BOSS_APPEAR_START);
        m_IsEnableAdvFromExternal = true;
        var limit = new BattleLimit(LongestEntrance);
        // The body runs first, so at least one frame passes in which a story can begin. A running
        // story holds the loop whatever the limit says; otherwise it lasts while the first boss is
        // appearing and time is left.
        do
        {
            if (m_IsPlayingAdvFromExternal && battle.m_AdventureCtrl.IsFinished())
            {
                battle.m_AdventureCtrl.Release();
                m_IsPlayingAdvFromExternal = false;
                // Reading takes as long as it takes; the entrance goes on after it.
                limit = new(LongestEntrance);
            }
            yield return null;
        }
        while (m_IsPlayingAdvFromExternal || bosses is [var first, ..] && first != null && first.IsBossAppear && !limit.IsOver);
        m_IsEnableAdvFromExternal = false;

        Ui.ShowLeftPanel(true);
        var cutIn = BattleUtili.ShowCutInEffect("CutInBossAppear", "", true, static () => { });
        var name = cutIn != null ? cutIn.GetInChildren<BattleEffectBossNameCutIn>() : null;
        battle.SoundManager.PlaySe2D("jingle004014", 1f, 1f);
        // The cues below are counted from this moment and not from one another, so a late frame
        // does not push the rest back.
        var begin = battle.m_ModeTime;
        yield return Until(begin + 1.45f);
        battle.SoundManager.PlaySe2D("se087", 1f, 1f);
        yield return Until(begin + 1.75f);
        if (name != null)
        {
            foreach (var boss in bosses)
                name.SetBossNameText(boss.CharaName, boss.NameRuby);
            name.Open();
        }
        yield return Until(begin + 2.967f);
        if (name != null)
            name.Close();
        yield return Until(begin + 3.13f);
        foreach (var boss in bosses)
            boss.ModeChange(boss.IsAnotherBossAppear ? BOSS_APPEAR2_BACK : BOSS_APPEAR_BACK);
        yield return Until(begin + 3.667f);
        if (cutIn != null)
            EngineObject.Destroy(cutIn.Node);
        PlayStageMusic();
        Camera.MoveTo(before, 1f, 1.5f, -1f, InOut);
        yield return Wait.Seconds(1.5f);
        Camera.LookTarget = battle.Player;
        Camera.ResetExHeight();
        foreach (var boss in bosses)
            boss.ModeChange(WAIT);
    }

    IEnumerator Until(float time) { while (battle.m_ModeTime < time) yield return null; }

    void PlayStageMusic()
    {
        battle.m_StageBgmID = Map.BattleStageParam!.m_BgmId;
        SA.m_SoundManagerCtrl.PlayBGM(battle.m_StageBgmID, 1f, Map.BattleStageParam.m_ReplayBgm);
    }

    /// <summary>What the party has to guard, or to break.</summary>
    IEnumerator ShowTreasure()
    {
        battle.ModeChangeFriendAndPhotonNpc(START_WAVE_IN);
        yield return Wait.Seconds(1.3f);
        battle.UIRadioChatParent.Active = battle.IsCoop;
        // No wave gives an empty array, which the division by at least 1 and the list pattern for
        // the name below both allow. Each thing counts with a height of 0.5, so the middle lies at
        // 0.5 as well.
        var things = Map.CurrentMapParam!.m_ClearConditionWaveParam.Alive() is { } wave ? wave.Gimmicks.Where(static thing => thing != null).ToArray() : [];
        var middle = things.Aggregate(Vector3.Zero, static (sum, thing) => sum + thing.Node.Position with { Y = 0.5f }) / Math.Max(things.Length, 1);
        var before = Camera.Node.Position;
        Camera.LookTarget = null;
        Camera.MoveTo(middle, 1f, 1.5f, -1f, InOut);
        Camera.LensTo(Camera.DefaultLens, 1f, 1.5f, -1f, InOut);
        Camera.ZoomTo(16f, 1f, 1.8f, -1f, InOut);
        yield return Wait.Seconds(1f);
        if (battle.m_StageNo == 1)
        {
            // Set before the call, as PlayAdvFromExternal refuses without it. Only stage 1 can
            // tell this story, and the loop has no limit, since reading may take any time.
            m_IsEnableAdvFromExternal = !battle.m_AdvSkipFlg && !battle.IsCoop;
            if (m_IsEnableAdvFromExternal && AdventureConst.mfIsExistMainScenario(battle.QuestMast, AdventureConst.enBattleScenario.FirstGimmick))
            {
                PlayAdvFromExternal(AdventureConst.mfGetMainScenarioName(battle.QuestMast, AdventureConst.enBattleScenario.FirstGimmick)!);
                while (!battle.m_AdventureCtrl.IsFinished())
                    yield return null;
                battle.m_AdventureCtrl.Release();
                m_IsPlayingAdvFromExternal = false;
            }
            m_IsEnableAdvFromExternal = false;
            Ui.ShowLeftPanel(true);
        }
        // Only things to be guarded get a title, named after the first of them. Its 2 + 1.3 +
        // 0.367 seconds make 3.667, the same as the lords' titles.
        if (Map.CurrentMapParam.m_ClearCondition == CLEAR_CONDITION.GIMMICK_ALIVE)
        {
            var cutIn = BattleUtili.ShowCutInEffect("DefenseAppear", "", true, static () => { });
            var name = cutIn != null ? cutIn.GetInChildren<BattleEffectDefenseNameCutIn>() : null;
            battle.SoundManager.PlaySe2D("jingle004015", 1f, 1f);
            if (name != null && things is [var guarded, ..])
                name.SetDefenseNameText(guarded.CharaName, guarded.NameRuby);
            yield return Wait.Seconds(2f);
            if (name != null)
                name.Open();
            battle.SoundManager.PlaySe2D("se282", 1f, 1f);
            yield return Wait.Seconds(1.3f);
            if (name != null)
                name.Close();
            yield return Wait.Seconds(0.367f);
            if (cutIn != null)
                EngineObject.Destroy(cutIn.Node);
            PlayStageMusic();
        }
        // The way back has 1.5 seconds before the camera takes the player as its target again.
        Camera.MoveTo(before, 1f, 1.5f, -1f, InOut);
        Camera.LensTo(Camera.DefaultLens, 1f, 1.5f, -1f, InOut);
        Camera.ZoomTo(Camera.DefaultZoom, 1f, 1.5f, -1f, InOut);
        yield return Wait.Seconds(1.5f);
        Camera.LookTarget = battle.Player;
        Call();
    }

    IEnumerator Announce(Opening opening)
    {
        // The room gathers here first, so that nobody sees the call while others are still in
        // their entrance.
        if (battle.IsCoop)
            yield return CoroutineWaitCoopPlayerPhase(CoopPlayerVO.PHASE_BATTLE_CALL, null);
        var isAnnounced = battle.IsOsd || opening != Opening.Plain;
        if (isAnnounced)
            Ui.ShowBattleCondition();
        if (battle.IsOsd)
        {
            BattleUtili.ShowCutInEffect("PvpRoundCall", "start_call", true, null);
            yield return Drum(4, 0.2f);
        }
        else if (opening == Opening.Lord)
        {
            BattleUtili.ShowCutInEffectNoFullScreen("RoundCall", "boss_round_call", null);
            yield return Drum(2, 0.8f);
        }
        else if (opening == Opening.First || opening == Opening.Treasure && battle.m_StageNo == 1)
        {
            BattleUtili.ShowCutInEffect("RoundCall", "round_call", true, null);
            yield return Drum(4, 0.2f);
        }
        else if (isAnnounced)
            yield return Wait.Seconds(1.4f);
        if (isAnnounced && battle.IsNewEntryStage)
            battle.CloseRqAward();
        foreach (var button in Ui.SkillButtons)
            button.ResetAnimatorTime();
        Ui.SuperSkilllButton.ResetAnimatorTime();
        Ui.Fade(true, 1f, false, false);
        if (isAnnounced)
            yield return Wait.Seconds(1f);
    }

    /// <summary>
    /// Beats of 0.3 seconds, then a last stroke and a rest. Four with 0.2 and two with 0.8 both
    /// make 1.4 seconds, as long as the silent wait in Announce.
    /// </summary>
    IEnumerator Drum(int beats, float rest)
    {
        for (var i = 0; i < beats; i++)
        {
            battle.SoundManager.PlaySe2D("se004_a", 1f, 1f);
            yield return Wait.Seconds(0.3f);
        }
        battle.SoundManager.PlaySe2D("se004_b", 1f, 1f);
        yield return Wait.Seconds(rest);
    }

    /// <summary>
    /// Turns back what CoroutineWaveIn set up: bullets and characters return to game time and the
    /// SYSTEM_PAUSE layer goes back to 1. BATTLE_LOOP comes last, when the party has been moved
    /// from its entrance modes to WAIT.
    /// </summary>
    public void OnBattleStartFromWaveIn()
    {
        foreach (var bullet in battle.Bullets)
            if (bullet != null && bullet.IsNoWaveDelete)
                bullet.NoGameTimeScale = false;
        battle.GameTimeScaleCtrl.Set(TIME_SCALE_LAYER.SYSTEM_PAUSE, 1f, -1f);
        battle.RunAtDefaultSpeed();
        battle.ModeChangePlayer(WAIT);
        battle.ModeChangeFriendAndPhotonNpc(WAIT);
        SetFreeOfTime(false);
        battle.StartRoutine(battle.TutorialCtrl.PlayTutorial(BattleTutorialCtrl.TutorialTiming.START_WAVE));
        battle.ModeChange(MODE.BATTLE_LOOP);
    }

    /// <summary>Everybody moves while the fight's own time stands still.</summary>
    void SetFreeOfTime(bool isFree)
    {
        foreach (var actor in (BattleCharacterBase[])[.. battle.AllPlayer, .. Map.Enemies, .. Map.Gimmicks])
            if (actor != null)
                actor.NoGameTimeScale = isFree;
    }

    public void ChangeWaveInInitMode()
    {
        battle.ModeChange(MODE.WAVE_IN_INIT);
        Ui.PlayWipeAnimation(BattleUI.WipeType.ForceClose, false);
    }

    public void ClearMap(BattleCharacterBase? lastEnemy)
    {
        battle.ModeChange(MODE.CLEAR_MAP_INIT);
        if (Map.CurrentMapParam != null)
            Map.ClearMap();
        // Maps come first, then stages: with three stages, the last map of stage 2 leads to the
        // way out and that of stage 3 to ClearAllMap.
        if (!Map.IsAllMapEnd)
        {
            Ui.ShowGuidGo(Map.BattleStageParam!.m_ReverseScroll);
            battle.ModeChange(MODE.NEXT_MAP_GUID_LOOP);
        }
        else if (battle.m_StageNo < battle.StageCount)
            battle.ModeChange(MODE.STAGE_OUT_GUID_INIT);
        else
            battle.ClearAllMap(lastEnemy);
    }

    public void StartNextMap()
    {
        // The number shown is CurrentMapIndex + 1, read after the map has started: index 1 of
        // three maps reads as 2 of 3.
        Map.StartMap(Map.NextMapParam!);
        Ui.ShowMapNum(Map.CurrentMapIndex + 1, Map.AllMapNum);
        Ui.HideGuidGo();
        battle.StartRoutine(battle.TutorialCtrl.PlayTutorial(BattleTutorialCtrl.TutorialTiming.START_WAVE));
        battle.ModeChange(MODE.BATTLE_LOOP);
    }

    public IEnumerator CoroutineWaveOutGuid()
    {
        Ui.ShowGuidGo(Map.BattleStageParam!.m_ReverseScroll);
        yield return Wait.Seconds(1f);
        // The mode may have changed during the second of waiting; then it is left as it is.
        if (battle.m_Mode == MODE.STAGE_OUT_GUID_WAIT)
            battle.ModeChange(MODE.STAGE_OUT_GUID_LOOP);
    }

    public void ClearStage()
    {
        // A stage may name its successor; a negative number or no stage data means the next in
        // order, so stage 2 with -1 leads to 3.
        battle.m_StageNo = Map.BattleStageParam is { m_NextStageNo: >= 0 } stage ? stage.m_NextStageNo : battle.m_StageNo + 1;
        battle.m_BackStageByFall = false;
        if (battle.m_StageNo <= battle.StageCount)
        {
            battle.ModeChange(MODE.WAVE_OUT_LOOP);
            battle.StartRoutine(CoroutineWaveOut());
            return;
        }
        // Whoever leaves by the last way out has won, too.
        battle.SetResult(QuestRegisterBattleVO.RESULT_CLEAR);
        battle.WinWithoutLastEnemy();
    }

    IEnumerator CoroutineWaveOut()
    {
        Camera.ResetZoomDefaultTime();
        Camera.ResetOnStage();
        Ui.UICanvasGroup.BlocksTouches = false;
        battle.UIRadioChatParent.Active = false;
        battle.ReleaseThrowChildFieldPlayer();
        var isReverse = Map.BattleStageParam!.m_ReverseScroll;
        if (battle.Player is { IsDead: false } player && player != null)
            player.IsLeft = isReverse;
        battle.ModeChangePlayer(WAVE_OUT);
        battle.ModeChangeFriendAndPhotonNpc(WAVE_OUT, isReverse);
        // The party walks out the way the stage scrolls while the wipe closes. The second of
        // waiting gives it time; only then do the sign and the voices stop and the loading begin.
        Ui.PlayWipeAnimation(battle.CloseWipeType, false);
        yield return Wait.Seconds(1f);
        Ui.HideGuidGo();
        foreach (var member in battle.FieldPlayers)
            member.StopVoice();
        OnStagetOut();
        battle.ModeChange(MODE.LOAD_INIT);
    }

    /// <summary>Somebody fell off the field, and the party tries the stage before again.</summary>
    public void BackStage()
    {
        Map.BackupBossHp();
        Ui.CloseDeadEndBossHp();
        battle.m_BackStageByFall = true;
        // Not below 1: a fall on stage 1 repeats it, a fall on stage 3 goes back to 2.
        battle.m_StageNo = Math.Max(battle.m_StageNo - 1, 1);
        battle.ModeChange(MODE.STAGE_FALL_OUT_INIT);
    }

    public IEnumerator CoroutineStageFallOut()
    {
        // The fall is given ten seconds to end, so that a player whose IsFallEnd stays false does
        // not keep the stage from loading.
        var limit = new BattleLimit(10f);
        while (battle.Player != null && !battle.Player.IsFallEnd && !limit.IsOver)
            yield return null;
        Ui.PlayWipeAnimation(battle.CloseWipeType, false);
        yield return Wait.Seconds(1f);
        Camera.ResetZoomDefaultTime();
        Camera.ResetOnStage();
        battle.ReleaseThrowChildFieldPlayer();
        OnStagetOut();
        battle.ModeChange(MODE.LOAD_INIT);
    }

    void OnStagetOut()
    {
        foreach (var player in battle.AllPlayer)
        {
            if (player == null || player.Buff is not { } buffs)
                continue;
            buffs.DetachBuff(BUFF_ID.NEXT_STAGE_DELETE_BUFF);
            // COUNT_BUFF is taken only from those who also carry COUNT_BUFF_RESET_CHANGE_STAGE;
            // for the others this method leaves the count alone.
            if (buffs.IsBuff(BUFF_ID.COUNT_BUFF_RESET_CHANGE_STAGE))
                buffs.DetachBuff(BUFF_ID.COUNT_BUFF);
        }
    }

    /// <summary>Goes on when everybody has come as far. Somebody who never does costs the room, not the battle.</summary>
    public IEnumerator CoroutineWaitCoopPlayerPhase(int phase, Action? callBack)
    {
        // The callback raises this when the whole room has reported the phase. If COOP_TIME_OUT
        // passes first, the connection is dropped; the coroutine that waits on this one goes on
        // either way.
        var isPassed = false;
        SA.m_PhotonNetworkCtrl.UpdatePlayerPhaseAndCallBackAllUser(phase, () =>
        {
            isPassed = true;
            callBack?.Invoke();
        });
        var limit = new BattleLimit(Define.COOP_TIME_OUT);
        while (!isPassed && !limit.IsOver)
            yield return null;
        if (!isPassed)
            SA.m_PhotonNetworkCtrl.Disconnect(null);
    }
}
