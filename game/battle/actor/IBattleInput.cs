namespace Tomoshibi;

/// <summary>What steers an actor: fingers, or code that writes down what it wants. Times count the seconds since something happened; 999 is never.</summary>
public interface IBattleInput
{
    /// <summary>Seconds that stand for "never", or for a press that has been used.</summary>
    const float Never = 999f;

    Vector2 StickInput { get; set; }
    bool IsStickInput { get; }
    bool IsAnyInput { get; }
    Vector2 FlickInput { get; set; }
    float LastFlickTime { get; set; }
    bool IsStickPress { get; set; }
    float LastStickPressTime { get; set; }
    bool IsAttackButtonPressNow { get; set; }
    bool IsAttackButtonPress { get; set; }
    float AttackButtonPressTime { get; set; }
    /// <summary>How long the button had been held in the picture before.</summary>
    float AttackButtonLastHoldTime { get; set; }
    float AttackButtonLastPressTime { get; set; }
    int AttackButtonRepeatNum { get; }

    bool IsCharacterSwitchButtonPressNow(int index);
    bool IsCharacterSwitchButtonPress(int index);
    float CharacterSwitchLastPressTime(int index);
    void ResetCharacterSwitchButtonLastPress(int index);

    bool IsSkillButtonPressNow(int index);
    bool IsSkillButtonPress(int index);
    float SkillButtonLastPressTime(int index);
    void ResetSkillButtonLastPress(int index);
    void SetSkillButton(int index);

    bool IsSuperSkillButtonPress { get; }
    float SuperSkillButtonLastPressTime { get; set; }
}
