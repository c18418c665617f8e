namespace Tomoshibi.BattleDefine;

/// <summary>Who stands on whose side.</summary>
public static class REGION_Extension
{
    const REGION PlayerSide = REGION.PLAYER | REGION.PLAYER_GIMMICK;
    const REGION EnemySide = REGION.ENEMY | REGION.ENEMY_GIMMICK;

    /// <summary>True when both stand on one side; the player's side decides first for somebody who has both.</summary>
    public static bool IsFriend(this REGION me, REGION target) =>
        (me & PlayerSide) != 0 ? (target & PlayerSide) != 0 : (me & EnemySide) != 0 && (target & EnemySide) != 0;

    /// <summary>True for gimmicks that hurt everybody.</summary>
    public static bool IsIndiscriminate(this REGION region) =>
        (region & (REGION.ENEMY_GIMMICK | REGION.PLAYER_GIMMICK)) == (REGION.ENEMY_GIMMICK | REGION.PLAYER_GIMMICK);
}
