/*
 * Runs lessons of BattleTutorialCtrl in a small battle and ends them at awkward moments, by a
 * death, a missing enemy or a silent drum, to see that pause, input, time scale and guide window
 * are given back. Teach starts a lesson as a routine, Step lets it go on, and AssertFree checks
 * the whole set of things a lesson may hold. The players and enemies a lesson looks for are in
 * place before Teach is called.
 */
using Tomoshibi.BattleDefine;

namespace Tomoshibi.Tests.Battle;

/// <summary>A lesson holds the fight, and lets it go whatever happens.</summary>
public sealed class LessonTests : Stage
{
    readonly SmallBattle m_Battle;
    readonly BattleUI m_Display;
    readonly BattleTutorialCtrl m_Lessons;
    readonly BattlePlayer m_Player;

    public LessonTests()
    {
        var sounds = new Node("sounds");
        sounds.Add<SoundManagerCtrl>();
        sounds.Add<Adx2Manager>();
        var canvas = new Node("canvas");
        canvas.Add<Canvas>();
        m_Battle = new();
        m_Display = m_Battle.AddDisplay(canvas);
        _ = Copy("Tutorial/TutorialManager", canvas);
        m_Lessons = m_Battle.Ctrl.Node.Add<BattleTutorialCtrl>();
        m_Player = m_Battle.AddPlayer();
        m_Player.Id = "c01630";
        m_Battle.Ctrl.AllPlayer.Add(m_Player);
    }

    public override void Dispose()
    {
        m_Battle.Dispose();
        base.Dispose();
    }

    /// <summary>
    /// The routine runs up to its first wait within this call, so what a lesson sets at the start
    /// can be checked without a step.
    /// </summary>
    void Teach(int lesson) =>
        m_Battle.Ctrl.StartRoutine(m_Lessons.CoPlayTutorial(new() { tutorial_id = lesson, text1 = "one", text2 = "two", text3 = "three", text4 = "four" }));

    static bool IsSpeaking => SA.m_TutorialManager.GuideWindow.IsOpened;

    void AssertFree() => Assert.Equal((false, false, true, 1f, false),
        (m_Battle.Ctrl.IsTutorialPause, m_Battle.Ctrl.IsTutorialAttackDisable,
            m_Display.IsEnableInputStick && m_Display.IsEnableAttackButton && m_Display.IsEnableSkillButton, Clock.TimeScale, IsSpeaking));

    [Theory]
    [InlineData("lord", 0, false, 1f)] // before it grows dark
    [InlineData("lord", 30, true, 4f)] // while nobody sees it, and the lord still strikes
    [InlineData("player", 30, true, 4f)]
    [InlineData("lord", 60, false, 1f)] // before the great art
    [InlineData("player", 60, false, 1f)]
    public void The_duel_ends_with_either(string fallen, int frames, bool isBusy, float speed)
    {
        var lord = m_Battle.AddEnemy(3f);
        lord.Id = "o80110";
        Teach(1222);
        Step(17);
        Assert.True(IsSpeaking && lord.HasBuff(BUFF_ID.GUTS_NO_COUNT));
        // An attack under way keeps the lesson waiting at its fast speed, so the fall can be
        // placed within that wait.
        if (isBusy)
            lord.ModeChange(CHARA_MODE.ATTACK1);
        // Low health moves the lesson on from its first words; the number of frames then decides
        // which stage the fall interrupts.
        lord.Hp = 200f;
        Step(frames);
        Assert.Equal(speed, Clock.TimeScale);
        (fallen == "lord" ? (BattleCharacterBase)lord : m_Player).Hp = 0f;
        Step(30);
        AssertFree();
        // The lesson gave the lord this buff to keep him alive, so it has to go with the lesson,
        // whoever fell.
        Assert.False(lord.HasBuff(BUFF_ID.GUTS_NO_COUNT));
    }

    [Fact]
    public void The_finger_stays_at_its_button()
    {
        var (button, finger) = (m_Display.AttackButton.Node, SA.m_TutorialManager.TutorialTapIcon.GetRectTransform());
        m_Lessons.StartDispTapIcon(finger, button, BattleTutorialCtrl.TapIconType.NORMAL);
        // The distance at the start is what must stay: when the button moves by 100, the finger
        // has to follow within a frame.
        var between = finger.Position - button.Position;
        button.Position += new Vector3(100f, 0f, 0f);
        Step();
        Assert.Equal(between.X, finger.Position.X - button.Position.X, 0.01f);
    }

    [Fact]
    public void Without_a_lord_nobody_goes_on_talking()
    {
        Teach(1222);
        Step(30);
        AssertFree();
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(3, false)]
    public void Only_the_hard_form_lets_the_great_art_grow(int difficulty, bool isHeld)
    {
        // The quest is static and read by the lesson, so it is set before Teach and cleared
        // afterwards for other tests. Only the gauge depends on the difficulty; changing
        // characters is barred in both cases.
        SVO.battle_quest = new() { difficulty = difficulty };
        Teach(1111);
        Assert.Equal((isHeld, true, false), (m_Player.IsPauseSuperSKillGauge, m_Battle.Ctrl.IsDisableChange, m_Display.CharacterSwitchButtons[0].Node.Active));
        SVO.battle_quest = null;
    }

    [Fact]
    public void Whoever_falls_says_no_more()
    {
        Teach(1212);
        Step(20);
        Assert.True(IsSpeaking);
        m_Player.Hp = 0f;
        Step(2);
        Assert.False(IsSpeaking);
    }

    /// <summary>When Akari has fallen, Shizuku goes on, as long as the drum does.</summary>
    [Fact]
    public void Somebody_tells_of_the_drum_until_it_is_still()
    {
        var drum = m_Battle.AddThing("o91040");
        drum.Id = "o91040";
        m_Battle.Ctrl.Map.Gimmicks.Add(drum);
        var other = m_Battle.AddPlayer();
        other.Id = "c02350";
        m_Battle.Ctrl.AllPlayer.Add(other);
        m_Player.Id = "c00570";
        Teach(1312);
        Step(5);
        Assert.Equal((true, "one"), (IsSpeaking, Words()));
        // The window stays open, but the words change from the first text to the second, which
        // belongs to the other player.
        m_Player.Hp = 0f;
        Step(5);
        Assert.Equal((true, "two"), (IsSpeaking, Words()));
        // The second player still lives, so only the drum can be the reason for the silence.
        drum.Hp = 0f;
        Step(2);
        Assert.False(IsSpeaking);

        static string Words() => SA.m_TutorialManager.GuideWindow.Node.GetAll<Text>()[0].Value;
    }
}
