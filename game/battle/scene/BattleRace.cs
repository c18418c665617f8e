/*
 * Stages the end of a race, first for whoever arrives and then for the room. CoroutinePvpGoal and
 * CoroutinePvpGoalNpc let a racer finish his motion before he turns to CLEAR. ClearAllMap stops
 * the race, sends the records and starts CoroutinePvpEnd, which slows the picture, shows the
 * banner, waits for the records and then sets the result. IsRecordSync links these steps: it
 * decides whether a record is still to be sent and how long the end waits.
 */
using System.Collections;
using static Tomoshibi.SQ_BattleCtrl;

namespace Tomoshibi;

/// <summary>The finish of a race: each racer at the line, and the end for all.</summary>
public sealed class BattleRace(SQ_BattleCtrl battle, BattleEnding ending)
{
    const float LastPush = 0.2f;
    const float LongestMotion = 10f;

    BattleMap Map => battle.Map;
    SoundManagerCtrl Sounds => SA.m_SoundManagerCtrl;

    /// <summary>
    /// The offset is counted inwards from the end the race runs to: on a map from 0 to 100 with an
    /// offset of 5 the line is at 95, or at 5 in reverse.
    /// </summary>
    float GoalLineX => Map.IsReverseScroll ? Map.MoveArea.X + battle.PvpManager!.GoalLineOffset : Map.MoveArea.XMax - battle.PvpManager!.GoalLineOffset;

    /// <summary>The player has arrived; the others run on.</summary>
    public IEnumerator CoroutinePvpGoal()
    {
        battle.SoundManager.PlaySe2D(Define.PVP_GOAL_SE, 1f, 1f);
        var isShown = true;
        var words = BattleUtili.ShowCutInEffect(Define.PVP_GOAL_EFFECT, "", true, () => isShown = false);
        Play(Define.PVP_CONFETTI_EFFECT, new(GoalLineX, battle.PvpManager!.ConfettiHeight, 0f));
        var ui = battle.m_BattleUI;
        ui.AutoButton.SetInteractive(false);
        ui.PauseButton.SetInteractive(false);
        ui.IsEnabledInput(false);
        if (battle.Player.Alive() is { } player)
        {
            if (player.IsCommon || player.BattleMotionData is { ChargeEffectId: not 0 } or { ChargeLoopEffectId: not 0 })
            {
                // Whoever holds a blow back lets go of it with a push.
                ui.IsEnableInputStick = true;
                yield return Wait.Seconds(LastPush);
                ui.IsEnabledInput(false);
            }
            else
                yield return Until(player, () => player.IsCommon || player.CanMoveMotion);
            // The player may have gone during the wait, so he is looked at again before his mode
            // is changed.
            if (player != null)
                player.ModeChange(CHARA_MODE.CLEAR);
        }
        var limit = new BattleLimit(LongestMotion);
        // The callback, IsEnd or the limit ends this, whichever comes first; without an effect it
        // ends at once.
        while (isShown && words != null && !words.IsEnd && !limit.IsOver)
            yield return null;
        if (words != null)
            EngineObject.Destroy(words.Node);
    }

    public IEnumerator CoroutinePvpGoalNpc(BattlePlayer player)
    {
        if (player == null || player.CharacterType != BattleCharacterBase.CHARACTER_TYPE.PHOTON_NPC)
            yield break;
        yield return Until(player, () => player.IsCommon);
        if (player != null)
            player.ModeChange(CHARA_MODE.CLEAR);
    }

    /// <summary>
    /// Returns when the player is ready, gone or ten seconds late, without telling which; callers
    /// check him for null afterwards.
    /// </summary>
    static IEnumerator Until(BattlePlayer player, Func<bool> isReady)
    {
        var limit = new BattleLimit(LongestMotion);
        while (player != null && !isReady() && !limit.IsOver)
            yield return null;
    }

    public void PvpGoalFireworks() => Play(Define.PVP_GOAL_FIREWORKS_EFFECT, battle.PvpManager!.FireworksPos + new Vector3(GoalLineX, 0f, 0f));

    void Play(string name, Vector3 place)
    {
        if (battle.EffectManager.GetInstance(name).Alive() is not { } effect)
            return;
        effect.Node.SetParent(battle.EffectParent, keepWorldPlace: false);
        effect.Init("", 1f, 0f, place, default, 1f, EFFECT_TURN_TYPE.NON, Vector3.One, Color.White, null);
    }

    /// <summary>All have arrived, or time is up. What each has done goes round while the picture slows down.</summary>
    public void ClearAllMap()
    {
        battle.DmodeChange(DIALOG_MODE.CLEAR);
        battle.m_BattleUI.ScreenCaptureEffect.CapturePvpTexture();
        battle.PvpManager!.SetPvpClear();
        if (battle.Player is { PvpCtrl.IsRecordSync: false })
            SA.m_PhotonNetworkCtrl.SendPvpRecord(battle.Player);
        SendNpcPvpRecord();
        // Once the room has reached the phase, the leader sends again; IsLeading and IsRecordSync
        // are asked anew, so records synced in the meantime are left out.
        battle.StartRoutine(battle.CoroutineWaitCoopPlayerPhase(CoopPlayerVO.PHASE_PVP_RECORD_SYNC, SendNpcPvpRecord));
        battle.StartRoutine(CoroutinePvpEnd());
    }

    /// <summary>The first of the room speaks for whoever has nobody.</summary>
    public void SendNpcPvpRecord()
    {
        if (!battle.IsLeading)
            return;
        foreach (var player in battle.AllPlayer)
            if (player is { IsNpc: true, PvpCtrl.IsRecordSync: false })
                SA.m_PhotonNetworkCtrl.SendPvpRecord(player);
    }

    IEnumerator CoroutinePvpEnd()
    {
        yield return null;
        ending.SlowDown();
        BattleEffectCutIn?[] cutIns = [BattleUtili.ShowCutInEffect(Define.PVP_ROUND_CALL_EFFECT, Define.PVP_ROUND_CALL_ACTION_NAME_END, true, null),
            BattleUtili.ShowCutInEffect("Focus_line", "", true, null)];
        // The end call has 0.7 + 1.8 = 2.5 seconds of slowed picture; one more second follows
        // after SpeedUp before the field is cleared.
        yield return Wait.Seconds(0.7f);
        battle.SoundManager.PlaySe2D("se004_a", 1f, 1f);
        yield return Wait.Seconds(1.8f);

        ending.SpeedUp();
        foreach (var cutIn in cutIns)
            if (cutIn != null)
                cutIn.SetEnd();
        yield return Wait.Seconds(1f);

        battle.ReleaseThrowChildFieldPlayer();
        // The goal coroutines turn arrivals to CLEAR; this reaches those still on the way.
        foreach (var player in battle.AllPlayer)
            if (player is { IsCoopChainEnable: true, PvpCtrl.IsGoal: false })
                player.ModeChange(CHARA_MODE.CLEAR);
        Sounds.ResetSubVolume();
        battle.GameTimeScaleCtrl.Set(TIME_SCALE_LAYER.SYSTEM_PAUSE, 1f, -1f);
        battle.DmodeChange(DIALOG_MODE.CLEAR);
        Sounds.PlayBGM("bgm004003");
        battle.UIRadioChatParent.Active = false;
        yield return ending.ShowBanner();
        // The result is set after this wait, so that it can count what comes in late from the
        // others.
        yield return AwaitRecords();
        battle.SetResult(QuestRegisterBattleVO.RESULT_CLEAR);
        ending.CoroutineClearCommon(isForceLoseClear: false);
    }

    /// <summary>Somebody whose line broke may never tell what he did; he counts with what is known here.</summary>
    IEnumerator AwaitRecords()
    {
        SA.m_APILoadingCtrl.OpenRq();
        var limit = new BattleLimit(Define.COOP_TIME_OUT);
        // Null players and those without PvpCtrl do not match the pattern and hold nobody up.
        while (battle.AllPlayer.Exists(static player => player is { PvpCtrl.IsRecordSync: false }) && !limit.IsOver)
            yield return null;
        SA.m_APILoadingCtrl.CloseRq();
    }
}
