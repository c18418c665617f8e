namespace Tomoshibi;

public static partial class BattleUtili
{
    public static int GetWaveRandom() => Dice.Range(0, 100);

    /// <summary>A blow may end a shade outright: small ones always, lords near their end, the greatest never.</summary>
    public static bool CanFatal(BattleCharacterBase? target, float successRate)
    {
        if (target is not BattleEnemy || target == null || successRate < 1f && Dice.Value >= successRate)
            return false;
        return GetEnemyRankCategory(target.Id) switch
        {
            ENEMY_RANK.COMMON or ENEMY_RANK.ELITE => true,
            ENEMY_RANK.BOSS or ENEMY_RANK.SCENARIO_BOSS => target.HpRate <= Define.FATAL_HP_RATE && target.Hp <= Define.FATAL_HP,
            _ => false,
        };
    }
}
