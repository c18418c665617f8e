namespace Tomoshibi.BattleDefine;

/// <summary>The kind of a race battle.</summary>
public enum OSD_TYPE
{
    NON = 0,
    VS = 1,
    COOP = 2,
}
