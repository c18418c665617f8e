namespace Tomoshibi.BattleDefine;

/// <summary>What kind of attack hit a weak point.</summary>
public enum WEEKNESS_DAMAGE_TYPE
{
    WEEKNESS_NON = 0,
    WEEKNESS_ELEMENT_COMMON_ATTACK = 1,
    WEEKNESS_SKILL = 2,
}
