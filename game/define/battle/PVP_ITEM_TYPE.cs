namespace Tomoshibi.BattleDefine;

/// <summary>The items of a race.</summary>
public enum PVP_ITEM_TYPE
{
    NON = 0,
    COIN_BOM = 1,
    SPIDER_WEB = 2,
    SUPER_SKILL = 3,
    NUM = 4,
    RANDOM = -1,
}
