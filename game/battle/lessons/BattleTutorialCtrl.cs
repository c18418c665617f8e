using System.Collections;
using System.Collections.Frozen;

namespace Tomoshibi;

/// <summary>
/// Lessons in a fight: each lets the player do one thing, and waits for it.
/// A row says where and when one begins and what is said; what happens is a routine of its own.
/// Two lessons share one balloon and one finger.
/// </summary>
public sealed partial class BattleTutorialCtrl : Component
{
    const float GUIDE_WINDOW_NO_AUTO_CLOSE = -1f;
    const float GUIDE_WINDOW_CLOSE_DEFAULT_TIME = 5f;
    const string TapSound = "se050";

    /// <summary>From a button to the finger that points at it, in the button's own units.</summary>
    static readonly Vector3 TAPICON_OFFSET = new(40f, -40f, 0f);

    static readonly FrozenDictionary<TutorialId, Func<BattleTutorialCtrl, tutorial_battle_mast_VO, IEnumerator>> s_Lessons =
        new Dictionary<TutorialId, Func<BattleTutorialCtrl, tutorial_battle_mast_VO, IEnumerator>>
        {
            [TutorialId.TUTORIAL_1_0_1A] = static (lessons, row) => lessons.CoTutorial1_0_1A(row),
            [TutorialId.TUTORIAL_1_0_1B] = static (lessons, row) => lessons.CoTutorial1_0_1B(row),
            [TutorialId.TUTORIAL_1_0_2] = static (lessons, row) => lessons.CoTutorial1_0_2(row),
            [TutorialId.TUTORIAL_1_0_3] = static (lessons, row) => lessons.CoTutorial1_0_3(row),
            [TutorialId.TUTORIAL_1_0_4] = static (lessons, row) => lessons.CoTutorial1_0_4C(row),
            [TutorialId.TUTORIAL_1_0_5] = static (lessons, row) => lessons.CoTutorial1_0_5C(row),
            [TutorialId.TUTORIAL_1_1_1] = static (lessons, row) => lessons.CoTutorial1_1_1(row),
            [TutorialId.TUTORIAL_1_1_2] = static (lessons, row) => lessons.CoTutorial1_1_2(row),
            [TutorialId.TUTORIAL_1_1_5] = static (lessons, row) => lessons.CoTutorial1_1_5(row),
            [TutorialId.TUTORIAL_1_2_1B] = static (lessons, row) => lessons.CoTutorial1_2_1B(row),
            [TutorialId.TUTORIAL_1_2_2] = static (lessons, row) => lessons.CoTutorial1_2_2(row),
            [TutorialId.TUTORIAL_1_3_1B] = static (lessons, row) => lessons.CoTutorial1_3_1B(row),
            [TutorialId.TUTORIAL_1_4_1] = static (lessons, row) => lessons.CoTutorial1_4_1(row),
        }.ToFrozenDictionary();

    readonly Wait m_WaitALittle = Wait.Seconds(0.5f);
    tutorial_battle_mast_VO? m_TutorialVo;
    Node? m_CurrentTapIcon, pointedButton;
    Routine? m_TapSound;

    static SQ_BattleCtrl Battle => SQ_BattleCtrl.Instance!;
    static BattleUI Ui => Battle.m_BattleUI;
    static TutorialManager Guides => SA.m_TutorialManager;

    /// <summary>Nothing happens for any other number.</summary>
    public static bool HasLesson(int tutorialId) => s_Lessons.ContainsKey((TutorialId)tutorialId);

    /// <summary>The lesson of the present map for that moment, if there is one.</summary>
    public IEnumerator PlayTutorial(TutorialTiming timing)
    {
        if (SVO.battle_quest is { } quest
            && tutorial_battle_mast_Proxy.GetTutorialBattle(quest.chapter_id, quest.quest_id, Battle.Map.CurrentMapIndex + 1, (int)timing) is { } row)
            yield return CoPlayTutorial(row);
    }

    public IEnumerator CoPlayTutorial(tutorial_battle_mast_VO tutorialVo)
    {
        m_TutorialVo = tutorialVo;
        TutorialAutoButtonConfig(tutorialVo.tutorial_id);
        if (s_Lessons.TryGetValue((TutorialId)tutorialVo.tutorial_id, out var lesson))
            yield return StartRoutine(lesson(this, tutorialVo));
    }

    /// <summary>Whoever has just learned to let the lanterns fight doesn't switch it off by the next touch.</summary>
    public bool IsForceAutoTutorial() => m_TutorialVo is { tutorial_id: (int)TutorialId.TUTORIAL_1_0_3 or (int)TutorialId.TUTORIAL_1_0_4 };

    public static bool IsAutoTutorial(int tutorialId) =>
        (TutorialId)tutorialId is TutorialId.TUTORIAL_1_0_3 or TutorialId.TUTORIAL_1_0_4 or TutorialId.TUTORIAL_1_4_1 or TutorialId.TUTORIAL_3_1_1;

    public static void TutorialAutoButtonConfig(int tutorialId)
    {
        var isAuto = IsAutoTutorial(tutorialId);
        Ui.AutoButton.SetInteractiveWithChild(isAuto);
        if (!isAuto)
            Battle.SetAuto(BattleAutoModeCtrl.AUTO_MODE.NON);
    }

    public void StartDispTapIcon(Node tapIcon, Node button, TapIconType tapIconType)
    {
        (m_CurrentTapIcon, pointedButton) = (tapIcon, button);
        Point();
        tapIcon.Active = true;
        if (tapIcon.GetInChildren<TutorialTapIcon>() is { } finger)
            switch (tapIconType)
            {
                case TapIconType.NORMAL: Pose(finger, false, default, 0f, finger.TapObjectInitialOffset); break;
                case TapIconType.FOR_CHANGE: Pose(finger, true, new(-80f, 0f), 0f, finger.TapObjectInitialOffset); break;
                case TapIconType.FOR_SPECIAL_SKILL: Pose(finger, false, new(20f, 30f), 25f, new(-30f, 110f)); break;
            }
        m_TapSound = StartRoutine(CoCheckTapAnimation());
    }

    /// <summary>Another size of the window moves the buttons.</summary>
    protected override void LateUpdate() => Point();

    void Point()
    {
        if (m_CurrentTapIcon != null && pointedButton != null)
            m_CurrentTapIcon.Position = pointedButton.TransformPoint(TAPICON_OFFSET);
    }

    static void Pose(TutorialTapIcon finger, bool isFlipped, Vector2 offset, float angle, Vector2 light)
    {
        finger.SetFlipFinger(isFlipped);
        finger.SetFingerOffset(offset);
        finger.SetRotationFinger(angle);
        finger.SetTapEffectOffset(light);
    }

    public void EndDispTapIcon()
    {
        if (m_CurrentTapIcon != null)
            m_CurrentTapIcon.Active = false;
        m_CurrentTapIcon = pointedButton = null;
        StopRoutine(m_TapSound);
        m_TapSound = null;
    }

    /// <summary>The finger is heard whenever it begins another movement.</summary>
    IEnumerator CoCheckTapAnimation()
    {
        if (m_CurrentTapIcon == null || m_CurrentTapIcon.GetInChildren<Animator>() is not { } machine)
            yield break;
        var before = machine.State.Hash;
        while (machine != null)
        {
            if (machine.State.Hash != before)
                SA.m_SoundManagerCtrl.PlaySE(TapSound);
            before = machine.State.Hash;
            yield return null;
        }
    }

    public static void SetActiveSuperSkillGauge(bool activeFlag)
    {
        foreach (var player in Battle.AllPlayer)
            player.IsPauseSuperSKillGauge = !activeFlag;
        Ui.SuperSkilllButton.SetGrayout(!activeFlag);
    }

    /// <summary>The menu of the pause lies where the guide speaks. What is said goes on after it.</summary>
    public static void Show(bool isShown)
    {
        if (Battle.IsTutorialBattle && Guides != null)
            Guides.Node.Ensure<CanvasGroup>().Alpha = isShown ? 1f : 0f;
    }

    /// <summary>The fight is over: nobody waits for anything any more.</summary>
    public void Finish()
    {
        StopAllRoutines();
        if (Battle.IsTutorialBattle && Guides != null)
            Guides.Node.Active = false;
    }

    /// <summary>On the field or waiting.</summary>
    public static bool IsAlive(string charID) => Battle.AllPlayer.Exists(player => player != null && player.Id == charID && !player.IsDead);

    static void Say(string text, TutorialGuideWindowCtrl.Chara guide) =>
        Guides.GuideWindow.Open(text, guide, TutorialGuideWindowCtrl.AddImage.None, "", GUIDE_WINDOW_NO_AUTO_CLOSE, false);

    static void CloseGuide() => Guides.GuideWindow.Close();

    /// <summary>Stick, attack and skill.</summary>
    static void SetBasicInput(bool isEnabled) => Ui.IsEnableInputStick = Ui.IsEnableAttackButton = Ui.IsEnableSkillButton = isEnabled;

    static void SetGray(bool isGray)
    {
        Ui.SetAttackButtonGrayout(isGray);
        Ui.SkillButtons[0].SetGrayout(isGray);
    }

    static void Put(BattleCharacterBase actor, Vector3 place, bool isLeft)
    {
        actor.SetPos(place, place - actor.Node.Position);
        actor.IsLeft = isLeft;
    }

    static bool IsOnField(string charID) => Battle.Player.Alive() is { IsDead: false } player && player.Id == charID;
}
