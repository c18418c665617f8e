namespace Tomoshibi.BattleDefine;

/// <summary>How a picture is mixed into the screen.</summary>
public enum BLEND
{
    ALPHA = 0,
    ADD = 1,
    SUB = 2,
    MUL = 3,
    MUL2 = 4,
    NEGA = 5,
    MONO = 6,
    SEPIA = 7,
}
