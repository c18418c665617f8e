namespace Tomoshibi.BattleDefine;

/// <summary>Where a condition of the AI counts.</summary>
public enum ENEMY_AI_AREA_CONDITION
{
    NON = 0,
    IN_AREA_OFFSET = 1,
    OUT_AREA_OFFSET = 2,
}
