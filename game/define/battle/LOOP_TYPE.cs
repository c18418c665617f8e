namespace Tomoshibi.BattleDefine;

/// <summary>Which animations of a motion repeat.</summary>
public enum LOOP_TYPE
{
    NON = 0,
    LOOP = 1,
    ANIME2_ONLY = 2,
}
