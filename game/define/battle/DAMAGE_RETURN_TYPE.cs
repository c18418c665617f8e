/*
 * Names ways to turn a target; negating a value gives its INV partner, such as 3 and -3. NON,
 * FORCE_RETURN and ATTACKER_REVERCE_ANGLE have none.
 */
namespace Tomoshibi.BattleDefine;

/// <summary>How a hit turns its target.</summary>
public enum DAMAGE_RETURN_TYPE
{
    NON = 0,
    ATTACKER_ANGLE = 1,
    DAMAGE_POS_ANGLE = 2,
    ATTACKER_POS_ANGLE = 3,
    FORCE_RETURN = 4,
    ATTACKER_REVERCE_ANGLE = 5,
    ATTACKER_X_SCALE = 6,
    ATTACKER_ANGLE_INV = -1,
    DAMAGE_POS_ANGLE_INV = -2,
    ATTACKER_POS_ANGLE_INV = -3,
    ATTACKER_X_SCALE_INV = -6,
}
