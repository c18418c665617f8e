namespace Tomoshibi.BattleDefine;

/// <summary>What fails a stage.</summary>
public enum FAILED_CONDITION
{
    NON = 0,
    TIME_LIMIT = 1,
}
