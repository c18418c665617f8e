/*
 * Answers what the player is pressing, from the stick and the buttons, unless a wish was set in
 * one of the m_Ai fields. Most getters here read the wish first and fall back to the control when
 * it is null. LateUpdate clears the wishes, so they must be set again in each frame in which they
 * should count. The enable flags are a separate layer: stick and switch queries go quiet when
 * theirs is off.
 */
namespace Tomoshibi;

/// <summary>What the player's fingers want. Whoever fights by himself may say something else for one picture.</summary>
public sealed partial class BattleUI : IBattleInput
{
    /// <summary>
    /// Compared with a squared length: a push of 0.15 gives 0.0225 and is ignored, one of 0.16
    /// gives 0.0256 and counts.
    /// </summary>
    const float SmallestPush = 0.025f;

    /// <summary>
    /// Null means no wish, which is different from a wish for zero: a zero vector here holds the
    /// stick still even while the player pushes it.
    /// </summary>
    Vector2? m_AiStickInput;
    bool? m_AiIsAttackButtonPress, m_AiIsAttackButtonPressNow;
    float? m_AiAttackButtonPressTime;
    int? m_AiSkillButtonPressIndex;
    bool m_IsEnableChangeButton;

    public bool IsEnableInputStick { get; set; }
    /// <summary>
    /// The attack getters below answer without asking this flag.
    /// </summary>
    public bool IsEnableAttackButton { get; set; }
    public bool IsEnableSkillButton { get; set; }
    public bool IsEnableSuperSkillButton { get; set; }
    /// <summary>
    /// In coop this reads false whatever was stored, which also silences the switch queries that go
    /// through SwitchButton.
    /// </summary>
    public bool IsEnableChangeButton { get => m_IsEnableChangeButton && !Battle.IsCoop; set => m_IsEnableChangeButton = value; }

    /// <summary>
    /// A disabled stick withholds the wish as well as the finger.
    /// </summary>
    public Vector2 StickInput { get => IsEnableInputStick ? m_AiStickInput ?? m_StickController.InputVector : default; set => m_AiStickInput = value; }
    public bool IsStickInput => IsEnableInputStick && StickInput.LengthSquared() > SmallestPush;
    public bool IsStickInputWithoutAi => IsEnableInputStick && m_StickController.InputVector.LengthSquared() > SmallestPush;
    /// <summary>
    /// Counts the stick, the attack button and the first two skills; the great art and the switch
    /// buttons do not make it true.
    /// </summary>
    public bool IsAnyInput => IsStickInput || IsAttackButtonPress || IsSkillButtonPress(0) || IsSkillButtonPress(1);
    public Vector2 FlickInput { get => IsEnableInputStick ? m_StickController.FlickVector : default; set { } }
    public float LastFlickTime
    {
        get => IsEnableInputStick ? m_StickController.LastFlickTime : IBattleInput.Never;
        set => m_StickController.LastFlickTime = value;
    }
    public bool IsStickPress { get => m_StickController.IsPress; set { } }
    public float LastStickPressTime { get => m_StickController.LastPressTime; set => m_StickController.LastPressTime = value; }
    public bool IsAttackButtonPressNow { get => m_AiIsAttackButtonPressNow ?? m_AttackButton.IsPressNow; set => m_AiIsAttackButtonPressNow = value; }
    public bool IsAttackButtonPress { get => m_AiIsAttackButtonPress ?? m_AttackButton.IsPress; set => m_AiIsAttackButtonPress = value; }
    public float AttackButtonPressTime { get => m_AiAttackButtonPressTime ?? m_AttackButton.PressTime; set => m_AiAttackButtonPressTime = value; }
    public float AttackButtonLastHoldTime { get; set; }
    public float AttackButtonLastPressTime { get => m_AttackButton.LastPressTime; set => m_AttackButton.LastPressTime = value; }
    public int AttackButtonRepeatNum => m_AttackButton.RepeatNum;
    public bool IsSuperSkillButtonPress => m_SuperSkilllButton.IsPress;
    public float SuperSkillButtonLastPressTime { get => m_SuperSkilllButton.LastPressTime; set => m_SuperSkilllButton.LastPressTime = value; }

    /// <summary>
    /// Null both when switching is disabled and when the index is out of range, negative ones
    /// included. The callers turn that into false, Never or no action.
    /// </summary>
    BattleUICharacterSwitchButton? SwitchButton(int index) => IsEnableChangeButton ? m_CharacterSwitchButton.ElementAtOrDefault(index) : null;
    public bool IsCharacterSwitchButtonPressNow(int index) => SwitchButton(index) is { IsPressNow: true };
    public bool IsCharacterSwitchButtonPress(int index) => SwitchButton(index) is { IsPress: true };
    public float CharacterSwitchLastPressTime(int index) => SwitchButton(index).Alive() is { } button ? button.LastPressTime : IBattleInput.Never;
    public void ResetCharacterSwitchButtonLastPress(int index) => ResetLastInput(SwitchButton(index));
    /// <summary>-1 for none.</summary>
    public int CharacterSwitchButtonPressIndex => IsEnableChangeButton ? Array.FindIndex(m_CharacterSwitchButton, static button => button.IsPressNow) : -1;

    /// <summary>
    /// A wish counts as pressed now and as held alike. It adds to the real buttons: with a wish for
    /// 0, a finger on skill 1 is still reported.
    /// </summary>
    public bool IsSkillButtonPressNow(int index) => m_AiSkillButtonPressIndex == index || m_SkillButton.ElementAtOrDefault(index) is { IsPressNow: true };
    public bool IsSkillButtonPress(int index) => m_AiSkillButtonPressIndex == index || m_SkillButton.ElementAtOrDefault(index) is { IsPress: true };
    /// <summary>
    /// A wished skill answers 0 without a look at its button; an index with no button answers
    /// Never.
    /// </summary>
    public float SkillButtonLastPressTime(int index) =>
        m_AiSkillButtonPressIndex == index ? 0f : m_SkillButton.ElementAtOrDefault(index).Alive() is { } button ? button.LastPressTime : IBattleInput.Never;
    public void ResetSkillButtonLastPress(int index) => ResetLastInput(m_SkillButton.ElementAtOrDefault(index));

    static void ResetLastInput(ScaleButton2D? button)
    {
        if (button != null)
            button.ResetLastInput();
    }

    public void SetSkillButton(int index)
    {
        // An index without a button is dropped and leaves an earlier wish standing. Of several
        // valid wishes in one frame, the last holds.
        if (index >= 0 && index < m_SkillButton.Length)
            m_AiSkillButtonPressIndex = index;
    }

    public void ResetLastFlick() => m_StickController.LastFlickTime = IBattleInput.Never;
    public void ResetLastStickPress() => m_StickController.LastPressTime = IBattleInput.Never;
    public void ResetAttackButtonLastPress() => m_AttackButton.LastPressTime = IBattleInput.Never;
    public void ResetSuperSkillButtonLastPress() => m_SuperSkilllButton.LastPressTime = IBattleInput.Never;

    public void ResetAllLastTime()
    {
        ResetLastFlick();
        ResetLastStickPress();
        ResetAttackButtonLastPress();
        ResetSuperSkillButtonLastPress();
        // Goes to the buttons directly and not through SwitchButton, so the switch buttons are
        // cleared even while switching is disabled.
        foreach (var button in (ScaleButton2D[])[.. m_SkillButton, .. m_CharacterSwitchButton])
            button.ResetLastInput();
    }

    public void IsEnabledInput(bool isEnabled) =>
        m_IsEnableChangeButton = IsEnableInputStick = IsEnableAttackButton = IsEnableSkillButton = IsEnableSuperSkillButton = isEnabled;

    public void SetAttackButtonGrayout(bool isGray) => m_AttackButton.SetGrayout(isGray);

    /// <param name="isSuper">The great art stays as it is.</param>
    public void SetAllButtonGrayout(bool isGray, bool isSuper)
    {
        foreach (var button in m_SkillButton)
            button.SetGrayout(isGray);
        SetAttackButtonGrayout(isGray);
        // Lifting the grey turns both flags on, even if they were off before it. The attack
        // button's flag and the stick's flag are left alone; the stick is stopped at its
        // controller in the next line.
        IsEnableSkillButton = m_IsEnableChangeButton = !isGray;
        m_StickController.SetEnable(!isGray);
        if (!isSuper)
            m_SuperSkilllButton.SetGrayout(isGray);
    }

    /// <summary>Wishes hold for one picture.</summary>
    protected override void LateUpdate()
    {
        m_AiStickInput = null;
        m_AiIsAttackButtonPress = m_AiIsAttackButtonPressNow = null;
        m_AiAttackButtonPressTime = null;
        m_AiSkillButtonPressIndex = null;
        // Must come after the wishes are cleared: the getter then falls through to the real
        // button, so a wished press time is never remembered as the last hold.
        AttackButtonLastHoldTime = AttackButtonPressTime;
    }
}
