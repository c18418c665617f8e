/*
 * Runs the lessons of the festival as routines, each with a table row whose texts it lets somebody
 * say. The usual course is to hold the fight or some buttons, show a text, look every frame for
 * the awaited event, then close the guide and give back what was held. Pause, input, gray and tap
 * icon belong to the shared battle and its UI, so they outlast a routine that doesn't undo them.
 * Many waits also end when the speaker or the target is gone.
 */
using System.Collections;
using static Tomoshibi.TutorialGuideWindowCtrl;

namespace Tomoshibi;

// The festival: take turns, leave the red, end it with a great art, stop what calls the shades.
public sealed partial class BattleTutorialCtrl
{
    const string Akari = "c00570", Gantetsu = "c01630", Shizuku = "c02350";
    const string PaperLord = "o8011", Drum = "o9104", GroundSign = "EffectArea";
    const float LongestWait = 30f;
    const float DarkeningTime = 0.25f;
    /// <summary>How fast the world runs while nobody sees it.</summary>
    const float DarkTimeScale = 4f;
    const float WeakLordHpRate = 0.25f;
    /// <summary>Whoever comes with a full gauge still meets the lord first.</summary>
    const float MetLordHpRate = 0.6f;
    const float StageArea = 1.5f;

    static readonly Vector3 s_LordPlace = new(2.5f, 0f, 0f), s_AsidePlace = new(-StageArea, 0f, StageArea);

    /// <summary>
    /// True while no effect is watched. AddAlertEffectCallback1_1_5 clears it, and the completion
    /// of the effect sets it again.
    /// </summary>
    bool m_IsAlertEffectComplete = true;

    static bool IsHard => SVO.battle_quest is { difficulty: OutGameConst.CHAPTER_DIFFICULTY_HARD };

    /// <summary>Nobody changes yet.</summary>
    IEnumerator CoTutorial1_1_1(tutorial_battle_mast_VO row)
    {
        Ui.CharacterSwitchButtons[0].Node.Active = false;
        // Stays in force when this routine is over, like the hidden button. CoTutorial1_1_2 gives
        // both back.
        Battle.IsDisableChange = true;
        if (!IsHard)
            SetActiveSuperSkillGauge(false);
        yield break;
    }

    /// <summary>Somebody comes to help, and the two change.</summary>
    IEnumerator CoTutorial1_1_2(tutorial_battle_mast_VO row)
    {
        Battle.IsTutorialPause = true;
        SetBasicInput(false);
        Ui.IsEnableSuperSkillButton = Ui.IsEnableChangeButton = false;
        SetGray(true);
        SetActiveSuperSkillGauge(false);
        yield return Wait.Seconds(1.75f);
        if (Battle.BackGroundPlayers is [var after, ..])
        {
            Say(row.text1, Chara.C02350);
            var before = Battle.Player!;
            var place = before.MotionCenterPos;
            after.SetActive(true);
            // Half a unit to the side, and two units in depth across the middle line: from z 1 to
            // -1, from z -1 to 1.
            after.SetPos(place + new Vector3(0.5f, 0f, place.Z > 0f ? -2f : 2f));
            after.InitialStagePos = after.Node.Position;
            after.ModeChange(CHARA_MODE.START);
            yield return null;
            after.ModeChange(CHARA_MODE.START_WAVE_IN);
            while (after.Mode == CHARA_MODE.START_WAVE_IN)
                yield return null;
            Ui.CharacterSwitchButtons[0].Node.Active = true;
            before.IsTutorialSwitch = after.IsTutorialSwitch = true;
            StartDispTapIcon(Guides.TutorialTapIcon.GetRectTransform(), Ui.CharacterSwitchButtons[0].Node, TapIconType.FOR_CHANGE);
        }
        // Outside the block above, so the change comes back even if nobody waits in the
        // background.
        Ui.IsEnableChangeButton = true;
        Battle.IsDisableChange = false;
        // Goes on when Shizuku leads or is no longer alive, as a change to her could not come any
        // more.
        while (IsAlive(Shizuku) && Battle.Player!.Id != Shizuku)
            yield return null;
        CloseGuide();
        EndDispTapIcon();
        // The pause is lifted only after whoever leads now is back in the common state.
        while (!Battle.Player!.IsCommon)
            yield return null;
        Battle.IsTutorialPause = false;
        SetBasicInput(true);
        SetGray(false);
        if (IsHard)
        {
            Ui.IsEnableSuperSkillButton = true;
            SetActiveSuperSkillGauge(true);
        }

        Say(row.text2, Chara.C02350);
        var boss = Battle.Enemies.FirstOrDefault();
        while (IsOnField(Shizuku) && boss != null && !boss.IsDead)
            yield return null;
        CloseGuide();
    }

    /// <summary>The first red sign on the ground.</summary>
    IEnumerator CoTutorial1_1_5(tutorial_battle_mast_VO row)
    {
        BattleEffectBase? effect;
        while ((effect = Battle.Effects.Find(static shown => shown != null && shown.Name.Contains(GroundSign, StringComparison.Ordinal))) == null)
            yield return null;
        // Subscribed in the same frame in which the effect is found, so its completion can't be
        // missed before the loop below reads the flag.
        AddAlertEffectCallback1_1_5(effect);
        if (Guides == null)
            yield break;
        Guides.GuideWindow.Open(row.text1, Chara.C02350, AddImage.None, "", GUIDE_WINDOW_CLOSE_DEFAULT_TIME, false);
        var icon = Guides.TutorialDangerIcon;
        // The effect may be gone, report its completion, or drop out of the battle's list, and
        // each of these ends the warning. Until then the icon is placed anew every frame, because
        // effect and camera may move.
        while (effect != null && !m_IsAlertEffectComplete && Battle.Effects.Contains(effect))
        {
            icon.LocalPosition = new(CameraUtil.WorldPosToCanvasLocalPosForBattle(Battle.BattleCamera.TargetCamera,
                Battle.Canvas, effect.Node.Position, icon.Parent!, true), 0f);
            icon.Active = true;
            yield return null;
        }
        icon.Active = false;
    }

    void AddAlertEffectCallback1_1_5(BattleEffectBase effect)
    {
        m_IsAlertEffectComplete = false;
        effect.OnCompleteEvent += CompleteAlertEffect1_1_5;
    }

    void CompleteAlertEffect1_1_5(BattleEffectBase effect)
    {
        m_IsAlertEffectComplete = true;
        // Takes itself off again, so this effect can't set the flag later while another one is
        // being watched.
        effect.OnCompleteEvent -= CompleteAlertEffect1_1_5;
    }

    IEnumerator CoTutorial1_2_1B(tutorial_battle_mast_VO row)
    {
        yield return m_WaitALittle;
        Say(row.text1, Chara.C01630);
        var map = Battle.Map.CurrentMapIndex;
        // Begun on map 1, this ends when the index reaches 2, or when Gantetsu leaves the field.
        while (Battle.Map.CurrentMapIndex <= map && IsOnField(Gantetsu))
            yield return null;
        CloseGuide();
    }

    /// <summary>
    /// A lord is brought down by a great art: it can't fall before, and in the dark both take their places.
    /// If one of them is gone by then, the fight goes on as it was.
    /// </summary>
    IEnumerator CoTutorial1_2_2(tutorial_battle_mast_VO row)
    {
        yield return m_WaitALittle;
        if (IsAlive(Gantetsu))
            Say(row.text1, Chara.C01630);
        if (Battle.Enemies.Find(static enemy => enemy != null && enemy.Id.StartsWith(PaperLord, StringComparison.Ordinal)).Alive() is not { } boss)
        {
            CloseGuide();
            yield break;
        }
        // Whoever changes the ways out below must keep the buff's removal: TakePlaces does it for
        // the duel, and the end of this routine for a lord who is still there.
        boss.Buff!.AttachBuffFromID(BUFF_ID.GUTS_NO_COUNT, 1f, -1f);
        var time = 0f;
        // Ends when the lord is gone, at a quarter of its health, after 30 seconds of game time,
        // or from 0.6 down once a living player has the great art ready. At 0.5 an empty gauge
        // keeps waiting and a full one goes on; at 0.7 even a full one waits.
        while (boss != null && boss.HpRate > WeakLordHpRate
            && (boss.HpRate > MetLordHpRate || Battle.Player!.IsDead || !Battle.Player.IsSuperSkillEnable()) && (time += Battle.GameDeltTime) < LongestWait)
        {
            if (Battle.Player!.IsDead && Battle.Player.Id == Gantetsu)
                CloseGuide();
            yield return null;
        }
        while (Battle.IsPlayerBreak)
            yield return null;
        CloseGuide();
        // Asked again after the waits, in which the lord or the player may have fallen.
        if (IsDuel(boss))
            yield return EndDuel(row, boss!);
        if (boss != null)
            boss.Buff?.DetachBuff(BUFF_ID.GUTS_NO_COUNT);
    }

    static bool IsDuel(BattleEnemy? boss) => boss != null && !boss.IsDead && !Battle.Player!.IsDead;

    IEnumerator EndDuel(tutorial_battle_mast_VO row, BattleEnemy boss)
    {
        HoldFight(true);
        Ui.Screenfade.Reset();
        Ui.Screenfade.ColorToUpdate(Color.Black, Color.Black, DarkeningTime);
        yield return Wait.Seconds(DarkeningTime);
        Clock.TimeScale = DarkTimeScale;
        // Nobody is moved in the middle of an action: both have to be in the common state, unless
        // one of them falls first. The fourfold speed shortens this wait behind the black screen.
        while (IsDuel(boss) && !(Battle.Player!.IsCommon && boss.IsCommon))
            yield return null;
        // Ends the fourfold speed with the rate held by the battle's own control, not with a fixed
        // 1.
        BattleTimeScaleCtrl.SetEngineTimeScale(Battle.GameTimeScaleCtrl.EngineTimeScale);
        // Either may have fallen in the dark. One stored answer decides both the new places and
        // the request for the great art, while the fade back and the release of the fight happen
        // in any case.
        var isDuel = IsDuel(boss);
        if (isDuel)
            TakePlaces(boss);
        Ui.Screenfade.ColorToUpdate(Color.Clear, Color.Clear, DarkeningTime);
        yield return Wait.Seconds(DarkeningTime);
        if (isDuel)
        {
            // Somebody other than these three gets no text, but still the icon and the button.
            switch (Battle.Player!.Id)
            {
                case Akari: Say(row.text2, Chara.C00570); break;
                case Gantetsu: Say(row.text3, Chara.C01630); break;
                case Shizuku: Say(row.text4, Chara.C02350); break;
            }
            StartDispTapIcon(Guides.TutorialTapIcon.GetRectTransform(), Ui.SuperSkilllButton.Node, TapIconType.FOR_SPECIAL_SKILL);
            // HoldFight has switched the input off, and this button alone is given back, so the
            // great art is what leads on.
            Ui.IsEnableSuperSkillButton = true;
            while (IsDuel(boss) && !Battle.Player.IsSuperSkill)
                yield return null;
            CloseGuide();
            EndDispTapIcon();
        }
        HoldFight(false);
    }

    static void HoldFight(bool isHeld)
    {
        Battle.IsTutorialPause = Battle.IsTutorialAttackDisable = isHeld;
        Ui.IsEnabledInput(!isHeld);
        SetGray(isHeld);
    }

    static void TakePlaces(BattleEnemy boss)
    {
        var player = Battle.Player!;
        // The wait may have ended by weak health or by time with no great art ready, so the player
        // is charged here.
        player.ChargeSuperSkillNum(1f);
        Put(player, default, isLeft: false);
        Put(boss, s_LordPlace, isLeft: true);
        // One point of health without the buff lets the great art bring the lord down, however
        // much it had left.
        boss.Hp = 1f;
        boss.Buff?.DetachBuff(BUFF_ID.GUTS_NO_COUNT);
        // Clears the middle, where the player now stands. An enemy at (1, 0, 0) is within 1.5 and
        // goes to (-0.5, 0, 1.5); one at (2, 0, 0) has a squared distance of 4, above 2.25, and
        // stays.
        foreach (var other in Battle.Enemies)
            if (other != null && other != boss && other.Node.Position.LengthSquared() <= StageArea * StageArea)
                other.SetPos(other.Node.Position + s_AsidePlace, s_AsidePlace);
    }

    /// <summary>Shades come as long as the drum is heard.</summary>
    IEnumerator CoTutorial1_3_1B(tutorial_battle_mast_VO row)
    {
        if (Battle.Map.Gimmicks.Find(static thing => thing != null && thing.Id.StartsWith(Drum, StringComparison.Ordinal)).Alive() is not { } drum)
            yield break;
        Say(row.text1, Chara.C00570);
        // The first text stays for 30 seconds at most, or until Akari falls. If the drum goes
        // first, the loop leaves the guide open and the last CloseGuide shuts it.
        for (var time = 0f; IsHeard(drum); )
        {
            time += Clock.Delta;
            if (time >= LongestWait || !IsAlive(Akari))
            {
                CloseGuide();
                break;
            }
            yield return null;
        }
        while (Battle.IsPlayerBreak)
            yield return null;
        if (IsHeard(drum) && IsAlive(Shizuku))
            Say(row.text2, Chara.C02350);
        while (IsHeard(drum) && IsAlive(Shizuku))
            yield return null;
        CloseGuide();
    }

    static bool IsHeard(BattleGimmick drum) => drum != null && !drum.IsDead;

    IEnumerator CoTutorial1_4_1(tutorial_battle_mast_VO row)
    {
        yield return m_WaitALittle;
        Say(row.text1, Chara.C00010);
        var map = Battle.Map.CurrentMapIndex;
        // IsFightingOn has to come first, because it checks that the map is there before GameTime
        // is read from it.
        while (IsFightingOn(map) && Battle.Map.GameTime <= GUIDE_WINDOW_CLOSE_DEFAULT_TIME)
            yield return null;
        CloseGuide();
    }
}
