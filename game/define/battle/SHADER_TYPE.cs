namespace Tomoshibi.BattleDefine;

/// <summary>How an actor is coloured.</summary>
public enum SHADER_TYPE
{
    NORMAL = 0,
    MONOCHROME = 1,
}
