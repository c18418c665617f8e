namespace Tomoshibi.BattleDefine;

/// <summary>Special hit counts; a positive count limits the targets hit.</summary>
public enum MAX_HIT_NUM
{
    NO_LIMIT = -1,
    EXTERN_AND_NO_LIMIT = -2,
    NO_LIMIT_NO_ONCE_3SEC = -3,
    NO_LIMIT_NO_ONCE_1SEC = -4,
    UNTIL_THROW_NO_LIMIT = -5,
    HOMING_TARGET_OR_ONE = -6,
    NO_LIMIT_NO_ONCE_MSEC_START = -10,
    NO_LIMIT_NO_ONCE_100MSEC = -11,
    NO_LIMIT_NO_ONCE_200MSEC = -12,
    NO_LIMIT_NO_ONCE_MSEC_END = -20,
}
