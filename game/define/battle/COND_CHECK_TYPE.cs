namespace Tomoshibi.BattleDefine;

/// <summary>How the transitions of an AI row are tested.</summary>
public enum COND_CHECK_TYPE
{
    ALL = 0,
    FIRST_HIT_RECORD = 1,
}
