namespace Tomoshibi;

/// <summary>What a racer can be best at.</summary>
public enum PvpCategoryTop { COIN_ALL, DAMAGE_ENEMY, KILL_ENEMY, LOST_COIN, LOST_COIN_DAMAGE, MOVE_DISTANCE, WARP_DISTANCE, USE_ITEM, NONE, MAX }
