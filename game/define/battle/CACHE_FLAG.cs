namespace Tomoshibi.BattleDefine;

/// <summary>Who keeps a loaded effect.</summary>
public enum CACHE_FLAG
{
    PLAYER = 0,
    STAGE = 1,
    CACHE = 2,
    NON = 3,
}
