namespace Tomoshibi.BattleDefine;

/// <summary>Index into the pairs of hit effects and hit sounds.</summary>
public enum HIT_PARAM_INDEX
{
    DEFAULT = 0,
    GURAD_INVALID = 1,
    MAX = 2,
}
