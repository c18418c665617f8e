/*
 * Runs the first lessons as routines, each with a table row that holds its texts. They mostly shut
 * the input, show a text with an icon, open the control that is being taught, and look every frame
 * until the battle shows that it was used or the fight has moved on. Some state passes from one to
 * the next: CoTutorial1_0_1A empties and stops the first skill, and CoTutorial1_0_2 fills and
 * frees it, so their order matters.
 */
using System.Collections;
using static Tomoshibi.TutorialGuideWindowCtrl;

namespace Tomoshibi;

// The practice before the festival: strike, walk, skill, dodge, and lanterns that fight by themselves.
public sealed partial class BattleTutorialCtrl
{
    /// <summary>Where the first skill reaches everybody who waits in the practice.</summary>
    static readonly Vector3 s_BeforeTheCrowd = new(6f, 0f, 0f);

    /// <summary>Who fights with keys reads on with them.</summary>
    static bool IsAnswered => Input.Touches.Count > 0 || Input.WasAnyPressed;

    /// <summary>Arts come later.</summary>
    IEnumerator CoTutorial1_0_1A(tutorial_battle_mast_VO row)
    {
        if (Battle.Player is { Skills: [{ } skill, ..] })
        {
            // Emptied and then stopped, or the skill would fill up again during the lesson on
            // striking. A player without skills doesn't match the pattern and is passed over.
            skill.ChargeEmpty();
            skill.IsPauseCharge = true;
        }
        Ui.SkillButtons[0].SetGrayout(true);
        SetActiveSuperSkillGauge(false);
        yield break;
    }

    /// <summary>Strike, then walk on.</summary>
    IEnumerator CoTutorial1_0_1B(tutorial_battle_mast_VO row)
    {
        Ui.IsEnabledInput(false);
        yield return m_WaitALittle;
        Guides.GuideWindow.Open(row.text1, Chara.C00570, AddImage.AttackButton, row.addtext1, GUIDE_WINDOW_NO_AUTO_CLOSE, false);
        StartDispTapIcon(Guides.TutorialTapIcon.GetRectTransform(), Ui.AttackButton.Node, TapIconType.NORMAL);
        // Only the attack is open until no enemy is left. The stick follows with the second text,
        // so nobody walks on before having struck.
        Ui.IsEnableAttackButton = true;
        while (Battle.EnemyNum > 0)
            yield return null;
        EndDispTapIcon();
        CloseGuide();
        yield return m_WaitALittle;

        Say(row.text2, Chara.C00570);
        Guides.TutorialVirtualPadIcon.Active = true;
        Ui.IsEnableInputStick = true;
        while (Ui.CurrentGuidGoType != BattleUI.GuidGoType.Close)
            yield return null;
        CloseGuide();
        Guides.TutorialVirtualPadIcon.Active = false;
    }

    /// <summary>A skill for many at once, then a dodge.</summary>
    IEnumerator CoTutorial1_0_2(tutorial_battle_mast_VO row)
    {
        Battle.IsTutorialPause = true;
        Ui.IsEnabledInput(false);
        Ui.SetAttackButtonGrayout(true);
        yield return m_WaitALittle;
        Say(row.text1, Chara.C00570);
        Put(Battle.Player!, s_BeforeTheCrowd, isLeft: false);
        // Undoes what CoTutorial1_0_1A did: the skill is full at once and charges by itself from
        // now on.
        if (Battle.Player is { Skills: [{ } skill, ..] })
        {
            skill.ChargeMax();
            skill.IsPauseCharge = false;
        }
        Ui.SkillButtons[0].SetGrayout(false);
        StartDispTapIcon(Guides.TutorialTapIcon.GetRectTransform(), Ui.SkillButtons[0].Node, TapIconType.NORMAL);
        Ui.IsEnableSkillButton = true;
        // Lifted before the wait below, which needs the player to act. The skill button is the one
        // just opened, while attack and stick follow with the second text.
        Battle.IsTutorialPause = false;
        while (!Battle.Player!.IsSkill)
            yield return null;
        EndDispTapIcon();
        CloseGuide();
        // The loop before saw the skill begin, this one sees it end, so the text about dodging
        // doesn't come up in the middle of it.
        while (Battle.Player.IsSkill)
            yield return null;
        yield return m_WaitALittle;

        Say(row.text2, Chara.C00570);
        Guides.TutorialDashIcon.Active = true;
        Ui.IsEnableInputStick = Ui.IsEnableAttackButton = true;
        Ui.SetAttackButtonGrayout(false);
        // The end of the wave closes this lesson, not a dodge, so whoever wins without one goes on
        // as well.
        while (Battle.m_Mode != SQ_BattleCtrl.MODE.WAVE_OUT_LOOP)
            yield return null;
        CloseGuide();
        Guides.TutorialDashIcon.Active = false;
    }

    /// <summary>A lantern may fight by itself.</summary>
    IEnumerator CoTutorial1_0_3(tutorial_battle_mast_VO row)
    {
        Battle.IsTutorialPause = true;
        Ui.IsEnabledInput(false);
        SetGray(true);
        yield return m_WaitALittle;
        Say(row.text1, Chara.C00570);
        StartDispTapIcon(Guides.TutorialMiniTapIcon, Ui.AutoButton.Node, TapIconType.NORMAL);
        // Any mode other than NON is an answer, and until then the fight stays paused.
        while (Battle.AutoMode == BattleAutoModeCtrl.AUTO_MODE.NON)
            yield return null;
        Battle.IsTutorialPause = false;
        Ui.IsEnabledInput(true);
        SetGray(false);
        EndDispTapIcon();
        CloseGuide();
    }

    IEnumerator CoTutorial1_0_4C(tutorial_battle_mast_VO row)
    {
        yield return m_WaitALittle;
        Say(row.text1, Chara.C00570);
        var map = Battle.Map.CurrentMapIndex;
        while (IsFightingOn(map))
            yield return null;
        CloseGuide();
    }

    /// <summary>
    /// Begun on map 0, this is true for index 0 and false for 1, and also false once the battle
    /// leaves BATTLE_LOOP. The pattern covers a missing battle, and the map is checked before its
    /// index is read.
    /// </summary>
    static bool IsFightingOn(int map) => Battle is { m_Mode: SQ_BattleCtrl.MODE.BATTLE_LOOP } && Battle.Map != null && Battle.Map.CurrentMapIndex <= map;

    /// <summary>Two things to read, each until the screen is touched.</summary>
    IEnumerator CoTutorial1_0_5C(tutorial_battle_mast_VO row)
    {
        Battle.IsTutorialPause = true;
        Ui.IsEnabledInput(false);
        foreach (var text in (string[])[row.text1, row.text2])
        {
            // IsAnswered knows only the input of the moment, so this pause gives the touch that
            // closed the first text time to lift before the second one asks.
            yield return m_WaitALittle;
            Say(text, Chara.C00570);
            Guides.GuideWindow.AskToGoOn();
            while (!IsAnswered)
                yield return null;
            CloseGuide();
        }
        Battle.IsTutorialPause = false;
        Ui.IsEnabledInput(true);
    }
}
