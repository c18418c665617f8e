namespace Tomoshibi;

public static partial class BattleUtili
{
    public delegate bool EnableFunction(BattleCharacterBase target);
    /// <summary>True if the actor is better than the best so far; the score is the callback's own.</summary>
    public delegate bool ScoreFunction(BattleCharacterBase target, ref float score, BattleCharacterBase? best);

    /// <summary>The nearest one in range; with <paramref name="twoSide"/> also straight behind.</summary>
    public static BattleCharacterBase? FindTarget(Vector3 center, float range, float angle,
        float anglreRange, REGION target, bool twoSide, EnableFunction enableFunction)
    {
        var nearest = range * range;
        var behind = MathUtil.HalfTurn(angle + 180f);
        BattleCharacterBase? found = null;
        foreach (var actor in Nearby(target))
            if (actor != null && enableFunction(actor)
                && (GetTargetSqrRange(actor, center, range, angle, anglreRange, ref nearest)
                    || twoSide && GetTargetSqrRange(actor, center, range, behind, anglreRange, ref nearest)))
                found = actor;
        return found;
    }

    /// <summary>True if somebody living is in the angle and no farther than the nearest so far, whose place he then takes.</summary>
    public static bool GetTargetSqrRange(BattleCharacterBase target, Vector3 center, float range, float angle, float anglreRange, ref float resSqrRange)
    {
        if (target.IsDead)
            return false;
        var way = target.Node.Position - center;
        var distance = way.LengthSquared();
        if (distance > resSqrRange || MathF.Abs(MathUtil.HalfTurn(MathUtil.ToDegrees(MathF.Atan2(way.Z, way.X)) - angle)) > anglreRange)
            return false;
        resSqrRange = distance;
        return true;
    }

    /// <summary>The first in the order of a comparison, which gets null where nobody is there yet.</summary>
    public static BattleCharacterBase? FindTarget(REGION target, Comparison<BattleCharacterBase?> compare)
    {
        BattleCharacterBase? best = null;
        foreach (var actor in Sides(target))
            if (actor != null && compare(actor, best) < 0)
                best = actor;
        return best;
    }

    public static BattleCharacterBase? FindTarget_Old(REGION target, ScoreFunction scoreFunction)
    {
        var score = -1f;
        return FindTarget(target, (actor, best) => scoreFunction(actor!, ref score, best) ? -1 : 1);
    }

    /// <summary>The one of a rank, from 1. With an <paramref name="orderType"/> of 1, ranks beyond the last begin again.</summary>
    public static BattleCharacterBase? FindTargetOrder(REGION target, int order, int orderType, Comparison<BattleCharacterBase?> compare)
    {
        if (order < 2)
            return FindTarget(target, compare);
        var ranked = new BattleCharacterBase?[order];
        foreach (var actor in Sides(target))
            if (actor != null && compare(actor, ranked[^1]) < 0)
                Insert(ranked, actor, compare);
        var index = order - 1;
        if (orderType == 1 && ranked[^1] == null && ranked[0] != null)
            index %= Array.FindIndex(ranked, static actor => actor == null);
        return ranked[index];
    }

    /// <summary>Comparisons may change their mind on the way, which a library's sort does not forgive.</summary>
    static void Insert(BattleCharacterBase?[] ranked, BattleCharacterBase actor, Comparison<BattleCharacterBase?> compare)
    {
        var place = ranked.Length - 1;
        for (; place > 0 && compare(actor, ranked[place - 1]) < 0; place--)
            ranked[place] = ranked[place - 1];
        ranked[place] = actor;
    }

    public static int AliveCount(this IEnumerable<BattleCharacterBase> actors) => actors.Count(static actor => actor != null && !actor.IsDead);

    static IEnumerable<BattleCharacterBase> Sides(REGION region) => Fighters(region)
        .Concat(region.HasFlag(REGION.ENEMY_GIMMICK) ? Battle.Map.EnemyGimmicks : [])
        .Concat(region.HasFlag(REGION.PLAYER_GIMMICK) ? Battle.Map.PlayerGimmicks : []);

    /// <summary>Things count here by what they are now, not by the list that they stand in.</summary>
    static IEnumerable<BattleCharacterBase> Nearby(REGION region) =>
        Fighters(region).Concat(Things(region, REGION.ENEMY_GIMMICK)).Concat(Things(region, REGION.PLAYER_GIMMICK));

    static IEnumerable<BattleCharacterBase> Fighters(REGION region) =>
        (region.HasFlag(REGION.PLAYER) ? Battle.FieldPlayers : Enumerable.Empty<BattleCharacterBase>())
            .Concat(region.HasFlag(REGION.ENEMY) ? Battle.Enemies : []);

    static IEnumerable<BattleCharacterBase> Things(REGION region, REGION side) =>
        region.HasFlag(side) ? Battle.Map.Gimmicks.Where(thing => thing != null && thing.Region.HasFlag(side)) : [];
}
