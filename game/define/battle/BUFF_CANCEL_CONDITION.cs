namespace Tomoshibi.BattleDefine;

/// <summary>Which buffs of a group are taken away.</summary>
public enum BUFF_CANCEL_CONDITION
{
    NORMAL = 0,
    ATTACKER_MATCH = 1,
    ON_SET_NPC = 2,
}
