/*
 * Keeps an input state that other code sets and answers the questions of IBattleInput from it.
 * Actors start with one in m_Input. Values are written singly or taken over from another input by
 * CopyParam, and the skill buttons share one index, so at most one of them is held at a time.
 */
namespace Tomoshibi;

/// <summary>Input that code writes. Nothing in it ages: whoever writes a wish takes it back.</summary>
public sealed class BattleInputDummy : IBattleInput
{
    /// <summary>
    /// Compared with the squared length, so the stick must tilt by more than about 0.158: (0.1,
    /// 0.1) gives 0.02 and doesn't count, (0.16, 0) gives 0.0256 and does.
    /// </summary>
    const float SmallestTilt = 0.025f;
    const int NoButton = -1;

    public Vector2 StickInput { get; set; }
    public Vector2 FlickInput { get; set; }
    public float LastFlickTime { get; set; } = IBattleInput.Never;
    public bool IsStickPress { get; set; }
    public float LastStickPressTime { get; set; } = IBattleInput.Never;
    public bool IsAttackButtonPressNow { get; set; }
    public bool IsAttackButtonPress { get; set; }
    public float AttackButtonPressTime { get; set; }
    public float AttackButtonLastHoldTime { get; set; }
    public float AttackButtonLastPressTime { get; set; } = IBattleInput.Never;
    public int SkillButtonPressIndex { get; set; } = NoButton;
    public bool IsSuperSkillButtonPress { get; set; }
    public float SuperSkillButtonLastPressTime { get; set; } = IBattleInput.Never;

    public bool IsStickInput => StickInput.LengthSquared() > SmallestTilt;
    /// <summary>
    /// A flick or the super skill button doesn't count as input here.
    /// </summary>
    public bool IsAnyInput => IsStickInput || IsAttackButtonPress || SkillButtonPressIndex is 0 or 1;
    public int AttackButtonRepeatNum => 0;

    public bool IsCharacterSwitchButtonPressNow(int index) => false;
    public bool IsCharacterSwitchButtonPress(int index) => false;
    public float CharacterSwitchLastPressTime(int index) => IBattleInput.Never;
    public void ResetCharacterSwitchButtonLastPress(int index) { }

    /// <summary>
    /// Gives the same answer as the held test below, so a button stays newly pressed until the
    /// index changes.
    /// </summary>
    public bool IsSkillButtonPressNow(int index) => index == SkillButtonPressIndex;
    public bool IsSkillButtonPress(int index) => index == SkillButtonPressIndex;
    public float SkillButtonLastPressTime(int index) => index == SkillButtonPressIndex ? 0f : IBattleInput.Never;
    /// <summary>
    /// Releases whichever skill button is held, whatever index is passed.
    /// </summary>
    public void ResetSkillButtonLastPress(int index) => SkillButtonPressIndex = NoButton;
    public void SetSkillButton(int index) => SkillButtonPressIndex = index;

    /// <summary>
    /// Skill button, IsStickPress and the attack button's press and hold times keep the values they
    /// have here.
    /// </summary>
    public void CopyParam(IBattleInput target)
    {
        StickInput = target.StickInput;
        FlickInput = target.FlickInput;
        LastStickPressTime = target.LastStickPressTime;
        LastFlickTime = target.LastFlickTime;
        IsAttackButtonPressNow = target.IsAttackButtonPressNow;
        IsAttackButtonPress = target.IsAttackButtonPress;
        AttackButtonLastPressTime = target.AttackButtonLastPressTime;
        IsSuperSkillButtonPress = target.IsSuperSkillButtonPress;
        SuperSkillButtonLastPressTime = target.SuperSkillButtonLastPressTime;
    }
}
