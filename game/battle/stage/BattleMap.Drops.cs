/*
 * Spreads the drops of the quest's start response over the enemy placements of all stages, so it
 * needs every stage loaded. Placements are grouped by m_DropRarity. Each drop goes to a placement
 * of its own rarity that has none yet, then to any of that rarity, and failing that to one of the
 * lowest rarity there is.
 */
namespace Tomoshibi;

/// <summary>Which shade carries which of the treasures that the server has decided on.</summary>
public partial class BattleMap
{
    public void InitResultDropRarity()
    {
        // A race, or a quest without a drop list, leaves the placements as they are.
        if (SQ_BattleCtrl.Instance!.IsOsd || SVO.m_QuestStartResponseVO?.GetDropListInBattle() is not { } drops)
            return;
        var carriers = new Dictionary<BoxRarity, List<BattleMapEnemyParam>>();
        BoxRarity? first = null;
        foreach (var placement in AllPlacements())
        {
            first ??= placement.m_DropRarity;
            if (!carriers.TryGetValue(placement.m_DropRarity, out var same))
                carriers.Add(placement.m_DropRarity, same = []);
            same.Add(placement);
        }
        // No placements at all, so nobody could carry anything.
        if (first is not { } fallback)
            return;
        // The lists are copied, so that taking somebody from free leaves carriers whole for AnyOf.
        var free = carriers.ToDictionary(static entry => entry.Key, static entry => entry.Value.ToList());
        foreach (var drop in drops)
        {
            // With two placements of a rarity and three such drops, the first two drops go to
            // different placements and the third to either. The last branch is reached only if no
            // rarity present lies between NORMAL and MAX.
            var carrier = carriers.TryGetValue(drop.rarity, out var wanted) ? Take(free[drop.rarity]).Alive() ?? AnyOf(wanted)
                : LowestOther(carriers, drop.rarity) is { } lower ? AnyOf(carriers[lower])
                : TakeAny(carriers[fallback], free[fallback]);
            (carrier.ResultDropRarity ??= []).Add(drop);
        }
    }

    /// <summary>All but those whom only a lord calls.</summary>
    IEnumerable<BattleMapEnemyParam> AllPlacements() =>
        from stage in m_BattleStageParams
        where stage != null
        from map in stage.MapParams
        from wave in map.WaveParams
        where wave.m_ActiveType != BattleWave.ACTIVE_TYPE.BOSS_EVENT_ALIVE_ENEMY_NUM
        from placement in wave.EnemyParams
        select placement;

    /// <summary>Whoever carries something for want of anybody better still counts as free for what was meant for it.</summary>
    static BoxRarity? LowestOther(Dictionary<BoxRarity, List<BattleMapEnemyParam>> carriers, BoxRarity wanted)
    {
        for (var rarity = BoxRarity.NORMAL; rarity <= BoxRarity.MAX; rarity++)
            if (rarity != wanted && carriers.ContainsKey(rarity))
                return rarity;
        return null;
    }

    /// <summary>
    /// The list must not be empty. Those in carriers hold at least one placement, and Take checks
    /// its list beforehand.
    /// </summary>
    static BattleMapEnemyParam AnyOf(List<BattleMapEnemyParam> carriers) => carriers[Dice.Range(0, carriers.Count)];

    static BattleMapEnemyParam TakeAny(List<BattleMapEnemyParam> carriers, List<BattleMapEnemyParam> free)
    {
        var taken = AnyOf(carriers);
        // The one taken may have left free earlier; then this does nothing.
        free.Remove(taken);
        return taken;
    }

    static BattleMapEnemyParam? Take(List<BattleMapEnemyParam> free)
    {
        if (free.Count == 0)
            return null;
        var taken = AnyOf(free);
        free.Remove(taken);
        return taken;
    }
}
