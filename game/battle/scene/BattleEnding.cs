/*
 * Runs the end of a battle as coroutines that steer the battle through its mode and dialog mode. A
 * victory goes from ClearAllMap through the slow last blow and CoroutineClear to
 * CoroutineClearCommon, which finalizes at once or after a story. A fall goes through
 * CoroutinePlayerDead, which returns to the battle loop, takes a forced defeat to that same last
 * step, or hands over to the dialog for a dead player. Both clear paths share one banner, loaded
 * once and dropped by Destroy. The game over panel is put in from outside and must be there before
 * CoroutineMissionFailed starts.
 */
using System.Collections;
using static Tomoshibi.BattleCharacterBase;
using static Tomoshibi.SQ_BattleCtrl;

namespace Tomoshibi;

/// <summary>Victory, time over, the fall of somebody, and defeat.</summary>
public sealed class BattleEnding(SQ_BattleCtrl battle)
{
    const BattleAcceleFlip.ACCELE_TYPE InOut = BattleAcceleFlip.ACCELE_TYPE.INOUT;
    const float LastBlowStop = 0.375f;
    /// <summary>
    /// Besides being a camera offset, this value marks a camera that already looks at somebody
    /// fallen; CoroutinePlayerBreak compares against it.
    /// </summary>
    static readonly Vector3 atFallen = new(0f, 1f, 0f);

    BattleUIGameClear? m_GameClear;
    /// <summary>
    /// True from the request until the callback. Waiting loops watch this and not m_GameClear,
    /// which stays null if the prefab can't be had.
    /// </summary>
    bool isLoadingBanner;

    public BattleUIGameOver? m_GameOver { get; set; }
    /// <summary>
    /// Decides whether CoroutineMissionFailed records an abort or a failure.
    /// </summary>
    public bool m_Retired { get; set; }

    BattleCamera Camera => battle.BattleCamera;
    BattleMap Map => battle.Map;
    SoundManagerCtrl Sounds => SA.m_SoundManagerCtrl;

    /// <summary>
    /// A race leaves here for its own ending. In a room where the own player lies dead, the mode
    /// becomes the wait after game over and open panels close, yet the last blow is still shown.
    /// </summary>
    public void ClearAllMap(BattleCharacterBase? lastEnemy)
    {
        battle.ModeChange(MODE.CLEAR_MAP_INIT);
        if (battle.IsOsd)
        {
            battle.Race.ClearAllMap();
            return;
        }
        if (battle.IsCoop && battle.Player is { IsDead: true } && battle.Player != null)
        {
            battle.ModeChange(MODE.COOP_GAMEOVER_WAIT);
            if (m_GameOver != null)
                m_GameOver.ShowGameOver(BattleUIGameOver.SHOW_MODE.CLOSE);
            SA.m_CommonDialogCtrl.CloseRq();
        }
        battle.DmodeChange(DIALOG_MODE.CLEAR);
        battle.StartRoutine(CoroutineLastEnemyDestroy(lastEnemy));
    }

    /// <summary>Everybody stops at the last blow, then the world goes on slowly and the camera goes to whoever fell.</summary>
    public IEnumerator CoroutineLastEnemyDestroy(BattleCharacterBase? enemy)
    {
        // The result is recorded before any waiting, so nothing that cuts the show short can lose
        // it.
        battle.SetResult(QuestRegisterBattleVO.RESULT_CLEAR, true);
        yield return null;
        SlowDown();
        var focus = BattleUtili.ShowCutInEffect("Focus_line", "", true, null);
        if (enemy != null)
        {
            // A copy is walked, so the list of enemies may change while the loop runs.
            foreach (var other in Map.Enemies.ToArray())
                if (other != null)
                    other.SetHitStop(LastBlowStop, default);
            Camera.LookTarget = enemy;
            // An enemy that ends at height 3 gets an offset of 3 if FinishAtHighPlace is set;
            // otherwise the offset is 1, whatever the height.
            Camera.LookOffset = new(0f, Camera.FinishAtHighPlace ? enemy.Node.Position.Y : 1f, 0f);
            Camera.ZoomTo(Camera.DefaultZoom * 0.8f, 0.2f, 1.5f, -1f, InOut);
        }
        Camera.ResetRot(0.2f);
        yield return Wait.Seconds(2.5f);

        SpeedUp();
        if (focus != null)
            focus.SetEnd();
        yield return Wait.Seconds(1f);
        Sounds.ResetSubVolume();
        battle.DmodeChange(DIALOG_MODE.CLEAR);
        if (battle.IsCoop)
            battle.SetRecordCount();
        yield return CoroutineClear();
    }

    /// <summary>The player stops for a moment, then the world goes on slowly and the music fades.</summary>
    public void SlowDown()
    {
        // The exemption from game time is lifted for enemies and field players first, so that the
        // 0.25 set below counts for them too.
        foreach (var actor in (BattleCharacterBase[])[.. Map.Enemies, .. battle.FieldPlayers])
            if (actor != null)
                actor.NoGameTimeScale = false;
        battle.m_BattleUI.Fade(false, 0f, false, false);
        // SpeedUp puts this same layer back to 1, so the two must go on naming one layer.
        battle.GameTimeScaleCtrl.SetAndAllClear(TIME_SCALE_LAYER.SYSTEM_PAUSE, 0.25f, -1f, false);
        // CoroutinePlayerBreak may have lowered this second scale; at 1, it adds nothing to the
        // slow game time.
        Clock.TimeScale = 1f;
        battle.SoundManager.PlaySe2D(Define.FOCUS_LINE_SE, 1f, 1f);
        Sounds.SetFadeCategoryVolume(Adx2Const.CATEGORY.BGM, 0f, 2f);
        if (battle.Player != null)
            battle.Player.SetHitStop(LastBlowStop, default);
    }

    /// <summary>The world has its speed again, and the camera its player.</summary>
    public void SpeedUp()
    {
        Camera.ResetLookOffset();
        Camera.LookTarget = battle.Player;
        Camera.ZoomTo(Camera.DefaultZoom, 0.4f, 1.5f, -1f, InOut);
        // The flag holds for one finish only: CoroutineLastEnemyDestroy has read it by now.
        Camera.FinishAtHighPlace = false;
        // The song was faded to 0 and is stopped here, before the caller resets the volumes a
        // second later; otherwise it would be heard again.
        Sounds.StopAllBGM();
        battle.GameTimeScaleCtrl.Set(TIME_SCALE_LAYER.SYSTEM_PAUSE, 1f, -1f);
    }

    public IEnumerator CoroutineClear()
    {
        Sounds.PlayBGM(battle.IsTutorialBattle ? Define.TUTORIAL_BGM_CLEAR : Define.BGM_CLEAR);
        battle.UIRadioChatParent.Active = false;
        battle.ReleaseThrowChildFieldPlayer();
        // Only the living strike the pose, and of those the own player and computers; a
        // PHOTON_PLAYER other than the own player is left as he is.
        foreach (var player in battle.AllPlayer)
            if (player != null && !player.IsDead && (player == battle.Player || player.CharacterType is CHARACTER_TYPE.PHOTON_NPC or CHARACTER_TYPE.NPC))
            {
                player.BreakIce();
                player.ModeChange(CHARA_MODE.CLEAR);
            }
        yield return ShowBanner();
        CoroutineClearCommon(isForceLoseClear: false);
    }

    /// <summary>Until somebody has read it.</summary>
    public IEnumerator ShowBanner()
    {
        LoadBanner();
        // The buff's sum is taken as seconds, so 1.5 holds the banner back for 1.5 seconds. The
        // load is already under way meanwhile. Without a player, a buff or a positive sum there is
        // no pause.
        if (battle.Player != null && battle.Player.Buff?.GetBuffParamSum(BUFF_ID.CLEAR_MOTION_OVER_TIME, 1f) is > 0f and var pause)
            yield return Wait.Seconds(pause);
        while (isLoadingBanner)
            yield return null;
        // A banner that could not be loaded is skipped, and the caller goes on to finish the
        // battle.
        if (m_GameClear == null)
            yield break;
        m_GameClear.Open();
        while (!m_GameClear.IsFinish)
            yield return null;
    }

    /// <summary>A defeat that the story wants.</summary>
    IEnumerator CoroutineForceLoseClear()
    {
        // The wipe covers the screen first, and the banner is then ended by ForceEnd without Open,
        // so this way differs from ShowBanner only in what is seen.
        battle.m_BattleUI.PlayWipeAnimation(battle.CloseWipeType, false);
        yield return Wait.Seconds(1f);
        battle.UIRadioChatParent.Active = false;
        LoadBanner();
        while (isLoadingBanner)
            yield return null;
        if (m_GameClear != null)
        {
            m_GameClear.ForceEnd();
            while (!m_GameClear.IsFinish)
                yield return null;
        }
        CoroutineClearCommon(isForceLoseClear: true);
    }

    void LoadBanner()
    {
        // A second call while the banner exists or is on its way does nothing, so there is never
        // more than one copy.
        if (m_GameClear != null || isLoadingBanner)
            return;
        isLoadingBanner = true;
        ResourceUtil.LoadBattlePrefab("BattleUIGameClear", (_, template) =>
        {
            // Lowered before the template is looked at, because a failed load must release the
            // waiting loops as well.
            isLoadingBanner = false;
            // The battle or its UI may be gone when the callback arrives.
            if (template != null && battle != null && battle.UIParent != null)
                m_GameClear = Node.Copy(template, battle.UIParent).Get<BattleUIGameClear>();
        }, false);
    }

    /// <summary>
    /// Runs at once in spite of its name, with nothing to wait for. Without a story for the clear,
    /// or with stories skipped, it goes straight to FINALIZE; otherwise the request is stored
    /// before the mode changes, and ChangeFinalizeMode is its callback.
    /// </summary>
    public void CoroutineClearCommon(bool isForceLoseClear)
    {
        Sounds.StopAllBGM();
        Sounds.ResetSubVolume(Adx2Const.CATEGORY.BGM);
        if (battle.m_AdvSkipFlg || !AdventureConst.mfIsExistMainScenario(battle.QuestMast, AdventureConst.enBattleScenario.Clear))
        {
            battle.ModeChange(MODE.FINALIZE);
            return;
        }
        battle.m_RequestAdvParam = new(AdventureConst.enBattleScenario.Clear, ChangeFinalizeMode, isForceLoseClear);
        battle.ModeChange(MODE.ADV_INIT);
    }

    /// <summary>The stage behind the story is empty by now, and isn't shown again.</summary>
    void ChangeFinalizeMode()
    {
        SA.m_CommonCanvasCtrl.SetFade2DIn();
        battle.ModeChange(MODE.FINALIZE);
    }

    public IEnumerator CoroutineTimeUp()
    {
        if (battle.IsCoop)
        {
            battle.OnMapTimeupCoop();
            yield break;
        }
        battle.DmodeChange(DIALOG_MODE.PLAYER_DEAD_END);
        battle.m_BattleUI.UICanvasGroup.BlocksTouches = false;
        battle.GameTimeScaleCtrl.SetAndAllClear(TIME_SCALE_LAYER.SYSTEM_PAUSE_FORCE, 0f, -1f, false);
        // Real seconds, because game time has just been set to 0.
        yield return Wait.RealSeconds(1f);
        battle.DmodeChange(DIALOG_MODE.GOLD_SHOP_LIST_API_INIT);
    }

    /// <summary>Somebody fell, or what had to be guarded.</summary>
    public IEnumerator CoroutinePlayerDead(BattleCharacterBase? target)
    {
        var isGameOver = IsOver(target);
        // Only a lost battle on a map marked for it counts as a forced defeat, and it is recorded
        // below as a clear.
        var isForceLose = isGameOver && Map.CurrentMapParam != null && Map.CurrentMapParam.m_ForceLoseBattle;
        if (isGameOver)
        {
            battle.DmodeChange(DIALOG_MODE.PLAYER_DEAD_END);
            battle.m_BattleUI.UICanvasGroup.BlocksTouches = false;
        }
        else
            battle.ModeChange(MODE.BATTLE_LOOP_DEAD);
        if (isForceLose)
            battle.SetResult(QuestRegisterBattleVO.RESULT_CLEAR);
        yield return CoroutinePlayerBreak(target, isGameOver);
        // In a room, the others may have cleared the last stage while the fall was shown. The mode
        // is then left alone, so that the victory isn't overwritten by the battle loop.
        if (battle.IsCoop && Map.IsAllMapEnd && battle.m_StageNo >= battle.StageCount)
            yield break;
        if (!isGameOver)
            battle.ModeChangeBattleLoop();
        else if (isForceLose)
        {
            battle.DmodeChange(DIALOG_MODE.CLEAR);
            yield return CoroutineForceLoseClear();
        }
        else
            battle.DmodeChange(DIALOG_MODE.PLAYER_DEAD_FINISH);
    }

    /// <summary>
    /// A lost map decides first. In a room only the own player counts. Alone, it is over if
    /// changing is disabled, or if the target is gone or dead and nobody in the background lives:
    /// one living reserve gives false.
    /// </summary>
    bool IsOver(BattleCharacterBase? target)
    {
        if (Map.IsLose)
            return true;
        if (battle.IsCoop)
            return battle.Player is { IsDead: true };
        return battle.IsDisableChange
            || (target == null || target.IsDead) && !battle.BackGroundPlayers.Exists(static player => player != null && !player.IsDead);
    }

    public IEnumerator CoroutinePlayerBreak(BattleCharacterBase? target, bool isGameOver)
    {
        // The camera follows only outside a room, and only for the own player or a final fall.
        if (!battle.IsCoop && target != null && (target == battle.Player || isGameOver))
        {
            Camera.LookTarget = target;
            // The target is tested again each frame, since it may vanish during the wait.
            while (target != null && (target.IsCutIn || target.IsHitStop))
                yield return null;
            // A default of 1 becomes 0.25 here; RunAtDefaultSpeed below ends the slow motion.
            Clock.TimeScale = battle.DefaultTimeScale * 0.25f;
            // Somebody else may have fallen a moment ago, and the camera still be with her.
            var before = Camera.LookOffset == atFallen ? Camera.DefaultLookOffset : Camera.LookOffset;
            Camera.LookOffset = atFallen;
            Camera.ZoomTo(Camera.DefaultZoom * 0.8f, 0.05f, 1.5f, -1f, InOut);
            yield return Wait.Seconds(target is { CharacterType: CHARACTER_TYPE.GIMMICK } ? 0.5f : 0.25f);
            Camera.ZoomTo(Camera.DefaultZoom, 0.4f, 1.5f, -1f, InOut);
            yield return Wait.Seconds(0.1f);
            Camera.LookOffset = before;
            Camera.LookTarget = battle.Player;
            battle.RunAtDefaultSpeed();
        }
        // A gimmick gets a fixed pause instead of the wait for the end of a fall.
        if (target is BattleGimmick)
        {
            yield return Wait.Seconds(2f);
            yield break;
        }
        // Ten real seconds at most. The dead are awaited until IsDeadEnd, the living until
        // IsDamage ends.
        var limit = new BattleLimit(10f);
        while (target != null && (target.IsDead ? !target.IsDeadEnd : target.IsDamage) && !limit.IsOver)
            yield return null;
    }

    public IEnumerator CoroutineMissionFailed()
    {
        battle.TutorialCtrl.Finish();
        battle.ForceCloseRetireLimit();
        Sounds.PlayBGM(battle.IsTutorialBattle ? Define.TUTORIAL_BGM_RETIRE : Define.BGM_RETIRE);
        if (battle.Player != null && battle.Player.m_BattleVoice?.GetRandomVoice("Retire") is { } voice)
            battle.SoundManager.PlayVoice2D(voice, 1f, 1f);
        m_GameOver!.ShowGameOver(BattleUIGameOver.SHOW_MODE.FAILED_CLOSE);
        battle.SetResult(m_Retired ? QuestRegisterBattleVO.RESULT_ABORT : QuestRegisterBattleVO.RESULT_FAILED);
        battle.GameTimeScaleCtrl.Set(TIME_SCALE_LAYER.SYSTEM_PAUSE_FORCE, 0f, -1f);
        battle.UIRadioChatParent.Active = false;
        m_GameOver.ShowMissionFailed();
        while (!m_GameOver.IsFinishedFailedAnim)
            yield return null;
        yield return null;
        battle.DmodeChange(DIALOG_MODE.GAME_OVER_FAILED_INPUT_WAIT);
    }

    public IEnumerator CoroutineMissionFailedEnd()
    {
        m_GameOver!.ShowMissionFailedEnd();
        battle.m_BattleUI.PlayWipeAnimation(battle.CloseWipeType, true);
        while (!battle.m_BattleUI.IsEndWipeAnimation)
            yield return null;
        // The dialog is cleared only after the wipe has closed, and before the battle finalizes.
        battle.DmodeChange(DIALOG_MODE.NONE);
        battle.ModeChange(MODE.FINALIZE);
    }

    public void ResetMiniCharaAndCache()
    {
        foreach (var player in battle.AllPlayer)
            if (player != null)
                player.PreFinalize();
        if (MiniCharaManagerCtrl.Instance != null)
            MiniCharaManagerCtrl.Instance.ReturnAll();
    }

    public void Destroy()
    {
        // The fields are emptied afterwards, so LoadBanner would fetch a new banner rather than
        // use a destroyed one.
        foreach (var panel in (Component?[])[m_GameClear, m_GameOver])
            if (panel != null)
                EngineObject.Destroy(panel.Node);
        (m_GameClear, m_GameOver) = (null, null);
    }
}
