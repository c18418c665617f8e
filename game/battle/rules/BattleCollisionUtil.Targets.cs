/*
 * Collects the actors that a shape reaches, as pairs of target and touched place. FindTargets
 * works out the center and facing once, then goes through the sides that the region flags name, in
 * a fixed order. Most candidates pass through FindTargets_One, which applies the region's
 * exclusions, the caller's filter and the collision test. A few are taken directly at their own
 * place without a collision test. Later steps look into the list built so far to avoid repeats, so
 * their order matters.
 */
namespace Tomoshibi;

public static partial class BattleCollisionUtil
{
    /// <summary>
    /// Pos is where the shape touched the target, or the target's own position when it was taken
    /// without a test.
    /// </summary>
    public readonly record struct FindTargetsResult(BattleCharacterBase Target, Vector3 Pos);

    /// <summary>True if the actor may be hit.</summary>
    public delegate bool FindTargetsFunction(BattleCharacterBase target);

    /// <summary>Whom a shape reaches, in a list that every such search uses again.</summary>
    public static List<FindTargetsResult> FindTargets(BattleCharacterBase attacker,
        SHAPE_TARGET shapeTarget, BattleShape shape, REGION targetRegion, FindTargetsFunction func)
    {
        // The list is shared, so the result holds only until the next such search clears it; copy
        // it before searching again. With no second filter, those who need no place are accepted.
        FindTargets(attacker, null, shapeTarget, shape, targetRegion, func, Battle.BattleFindTargetsCache, null);
        return Battle.BattleFindTargetsCache;
    }

    /// <summary>
    /// Whom a shape reaches, in the order in which a blow hits them. The sides of the region are searched one after the other,
    /// so who belongs to two of them may stand there twice. Whoever needs no place, such as the attacker himself, passes the other filter.
    /// </summary>
    public static void FindTargets(BattleCharacterBase attacker, BattleAttackData? attackData, SHAPE_TARGET shapeTarget, BattleShape shape, REGION targetRegion,
        FindTargetsFunction func, List<FindTargetsResult> list, FindTargetsFunction? selfTargetFunc)
    {
        var center = BattleUtili.GetShapeTargetPos(attacker, shapeTarget, attacker.HomingTarget);
        var sign = attacker.MoveSign;
        // Cleared even if nobody is found, so earlier entries of the caller don't survive.
        list.Clear();
        if (Has(REGION.ENEMY))
            TestEach(Battle.Enemies);
        if (Has(REGION.ENEMY_GIMMICK))
            TestEach(Battle.Map.EnemyGimmicks);
        // The controlled player alone takes precedence: with both flags set, the other field
        // players are not searched here.
        if (Has(REGION.CRTL_PLAYER_ONLY))
            Test(Battle.Player);
        else if (Has(REGION.PLAYER))
            TestEach(Battle.FieldPlayers);
        if (Has(REGION.PLAYER_GIMMICK))
            TestEach(Battle.Map.PlayerGimmicks);
        // The shadow player is taken without a shape test and without either filter, but not if
        // the search of the sides already found it.
        if (Has(REGION.MY_PET) && attacker is BattlePlayer { ShadowAvater.ShadowPlayer: { } shadow } && shadow != null && !IsFound(list, shadow))
            Take(shadow);
        // This has to follow the sides: an attacker whom the shape already hit would otherwise be
        // listed twice.
        if (Has(REGION.SELF) && !IsFound(list, attacker) && IsAccepted(attacker))
            Take(attacker);
        if (Has(REGION.BACK_GROUND_PLAYERS))
            foreach (var player in Battle.BackGroundPlayers)
                if (player != null && IsAccepted(player))
                    Take(player);
        if (Has(REGION.ONLY_HOMING_TARGET))
            Test(attacker.HomingTarget);
        // The enemy's chosen friend needs only to be touched by the shape. It goes past the
        // caller's filter and the region's exclusions, and the test gets no attack data.
        if (Has(REGION.AI_HEAL_TARGET) && attacker is BattleEnemy { TargetCharacter: { } friend } && friend != null && friend.Region.HasFlag(REGION.ENEMY)
            && friend.CheckDamageCollision(attacker, shape, center, sign, null) is { IsHit: true } touched)
            list.Add(new(friend, touched.Pos));
        // Those whom the root parent's collider has hit are tested again against this shape; the
        // next step does the same with the attacker's own older hits.
        if (Has(REGION.PARENT_HIT_TARGET) && attacker.RootParent.AttackCollider != null)
            TestEachOther(attacker.RootParent.AttackCollider.HitList);
        if (Has(REGION.PLAYER_HIT_TARGET) && attacker.AttackCollider != null)
            TestEachOther(attacker.AttackCollider.OldHitList);
        if (Has(REGION.ROOT_PARENT_ONLY) && IsAccepted(attacker.RootParent))
            Take(attacker.RootParent);

        bool Has(REGION side) => (targetRegion & side) != 0;

        bool IsAccepted(BattleCharacterBase target) => selfTargetFunc is null || selfTargetFunc(target);

        void Take(BattleCharacterBase target) => list.Add(new(target, target.Node.Position));

        void Test(BattleCharacterBase? target)
        {
            if (target != null)
                FindTargets_One(attacker, shapeTarget, shape, targetRegion, func, list, sign, center, target, attackData);
        }

        void TestEach<T>(List<T> targets) where T : BattleCharacterBase
        {
            foreach (var target in targets)
                Test(target);
        }

        // The list is asked again before each test, so somebody named twice in these targets is
        // still added only once.
        void TestEachOther(List<BattleCharacterBase> targets)
        {
            foreach (var target in targets)
                if (!IsFound(list, target))
                    Test(target);
        }
    }

    /// <summary>
    /// The filter runs before the collision test, so it is also called for targets that the shape
    /// then misses. It must not count a call as a hit.
    /// </summary>
    public static void FindTargets_One(BattleCharacterBase attacker, SHAPE_TARGET shapeTarget, BattleShape shape, REGION targetRegion, FindTargetsFunction func,
        List<FindTargetsResult> list, int shapeSign, Vector3 centerPos, BattleCharacterBase target, BattleAttackData? attackData)
    {
        if (!CheckRegionEnable(attacker, targetRegion, target) || !func(target))
            return;
        var touched = target.CheckDamageCollision(attacker, shape, centerPos, shapeSign, attackData);
        // A touch is not enough: COMMON_MODE also demands a common target, and
        // NOT_UNBREAKABLE_GIMMICK drops whoever has HYPER_ARMER.
        if (touched.IsHit
            && ((targetRegion & REGION.COMMON_MODE) == 0 || target.IsCommon)
            && ((targetRegion & REGION.NOT_UNBREAKABLE_GIMMICK) == 0 || !target.HasBuff(BUFF_ID.HYPER_ARMER)))
            list.Add(new(target, touched.Pos));
    }

    /// <summary>False for those whom a region leaves out by name.</summary>
    public static bool CheckRegionEnable(BattleCharacterBase attacker, REGION targetRegion, BattleCharacterBase target)
    {
        // Each flag is paired with its own condition, and one matching pair is enough to leave the
        // target out.
        if ((targetRegion & REGION.NOT_SELF) != 0 && target == attacker
            || (targetRegion & REGION.NOT_THROWN) != 0 && target.IsThrown
            || (targetRegion & REGION.NOT_PARENT) != 0 && target == attacker.RootParent)
            return false;
        // With this flag, a target that carries SAME_ATTACK_INVALID is left out only if the buff's
        // first text equals the attacker's name. Buff is read only after HasBuff has confirmed
        // that there is one.
        return (targetRegion & REGION.NOT_SAME_ATTACK_INVALID_OTHER_ONLY) == 0 || !target.HasBuff(BUFF_ID.SAME_ATTACK_INVALID)
            || (target.Buff!.GetBuffDataTimeMin(BUFF_ID.SAME_ATTACK_INVALID)?.TryGetStringParam(0, "") ?? "") != attacker.Name;
    }

    /// <summary>
    /// Compares the actors alone, whatever place they were found at.
    /// </summary>
    static bool IsFound(List<FindTargetsResult> list, BattleCharacterBase target)
    {
        foreach (var found in list)
            if (found.Target == target)
                return true;
        return false;
    }
}
