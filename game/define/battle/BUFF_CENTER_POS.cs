namespace Tomoshibi.BattleDefine;

/// <summary>Where the effect of a buff sits on the body.</summary>
public enum BUFF_CENTER_POS
{
    NON = 0,
    HEAD = 2,
    BODY_SIZE = 10,
    BODY_SIZE_FOOT = 11,
}
