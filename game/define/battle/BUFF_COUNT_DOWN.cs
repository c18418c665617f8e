namespace Tomoshibi.BattleDefine;

/// <summary>How the remaining time of a buff runs down.</summary>
public enum BUFF_COUNT_DOWN
{
    NORMAL = 0,
    BACK_GROUND = 1,
    USE_TIME_SCAE = 2,
    ROOT_ATTACKER_SPECIAL = 3,
    EFFECT_TIME_SCALE_BATTLE_SCENE = 4,
    NO_SUPER_SKILL_BUTTON_TIME_COUNT = 5,
    PVP_TIME_AND_MOVE = 6,
}
