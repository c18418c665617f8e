/*
 * Brings enemies and gimmicks onto the map and takes them off again. Enemies reuse the bodies in
 * m_BattleEnemyPool, which LoadEnemy fills, while a gimmick is copied from its prefab and
 * destroyed at its end. The shorter AddEnemy and AddGimmick overloads lead to a long one that sets
 * the actor up, enters it in the shared lists and subscribes to its end. That end has two steps:
 * OnDeadEvent drops items and may lose the battle, and the later dead-end callback takes the actor
 * out of the lists.
 */
namespace Tomoshibi;

/// <summary>Placements become shades and things, and leave again.</summary>
public sealed partial class BattleMap
{
    /// <summary>
    /// Hands out the counter and then raises it. From UNIT_ID_END_ENEMY on it gives
    /// UNIT_ID_UNDEFINE, which AddEnemy answers with null.
    /// </summary>
    public ushort IssueEnemyUnitId() => EnemyUnitId >= Define.UNIT_ID_END_ENEMY ? Define.UNIT_ID_UNDEFINE : EnemyUnitId++;

    /// <summary>Leaves out what names bullets, and nobody.</summary>
    public ushort IssueGimmickUnitId()
    {
        if (GimmickUnitId.IsBulletUnitId())
            GimmickUnitId = Define.UNIT_ID_END_BULLET;
        // Comes after the jump over the bullet ids, so that the number landed on is checked as
        // well.
        if (GimmickUnitId == Define.UNIT_ID_UNDEFINE)
            GimmickUnitId++;
        return GimmickUnitId++;
    }

    /// <summary>
    /// The position falls back to that of the placement, and the AI id to the enemy id where no
    /// other is written.
    /// </summary>
    public BattleEnemy? AddEnemy(BattleMapEnemyParam placement, Vector3? pos) =>
        AddEnemy(placement, placement.UnitId, placement.m_EnemyId, placement.m_Lv,
            placement.Buff, pos ?? placement.Node.Position, placement.IsLeft, placement.m_AiType,
            placement.m_OverWriteAiId.IsNullOrNullStringOrEmpty() ? placement.m_EnemyId : placement.m_OverWriteAiId, (CHARA_MODE)placement.m_MotionId);

    public BattleEnemy? AddExEnemy(string enemyId, int lv, Vector3 pos, bool isLeft, int aiGroupId, CHARA_MODE motionId) =>
        AddEnemy(null, IssueEnemyUnitId(), enemyId, lv, new(), pos, isLeft, aiGroupId, enemyId, motionId);

    /// <summary>Null if there is no room for it.</summary>
    public BattleEnemy? AddEnemy(BattleMapEnemyParam? placement, ushort unitId, string enemyId, int lv,
        BattleBuff buff, Vector3 pos, bool isLeft, int aiGroupId, string aiId, CHARA_MODE motionId)
    {
        // The id is checked first: without a valid one no body is looked for, and no dying enemy
        // is cut short for nothing.
        if (unitId == Define.UNIT_ID_UNDEFINE || TakeFromPool().Alive() is not { } enemy)
            return null;
        enemy.Node.Active = true;
        var isBoss = buff.IsBuff(BUFF_ID.BOSS);
        // Counts earlier enemies of the same id: the first gets 0, the second 1. The count is
        // raised only after Init has succeeded, so a failed try leaves no gap.
        var index = m_EnemyIndex.GetValueOrDefault(enemyId);
        if (!enemy.Init(placement, unitId, isLeft, pos, enemyId, lv, buff, index, m_GroupAi.GetValueOrDefault(aiGroupId), aiId, motionId, OnDeadEndEnemy))
        {
            // An inactive body counts as free, so this gives it back to the pool.
            enemy.Node.Active = false;
            return null;
        }
        // Subscribed anew for each life of a pooled body; OnDeadEnemy unsubscribes, or a reused
        // body would report its death twice.
        enemy.OnDeadEvent += OnDeadEnemy;
        m_BattleEnemies.Add(enemy);
        if (isBoss)
        {
            BossEnemies.Add(enemy);
            if (Battle.IsCoop && placement != null)
                SA.m_PhotonNetworkCtrl.AttachBossCoreToEnemy(placement, enemy);
        }
        m_EnemyIndex[enemyId] = index + 1;
        Battle.m_BattleUI.OnChangeEnemyNum();
        return enemy;
    }

    /// <summary>One that is free, else one that lies dying.</summary>
    BattleEnemy? TakeFromPool()
    {
        if (m_BattleEnemyPool.Find(static enemy => enemy != null && !enemy.Node.Active).Alive() is { } free)
            return free;
        // Reached only when no body is inactive. The dying enemy's end is brought forward, so that
        // its old life is closed before Init starts the new one.
        if (m_BattleEnemyPool.Find(static enemy => enemy != null && enemy.IsDead).Alive() is not { } dying)
            return null;
        dying.OnDeadEnd();
        return dying;
    }

    public BattleGimmick? AddGimmick(BattleMapEnemyParam placement)
    {
        var node = placement.Node;
        return AddGimmick(placement, placement.DropItemList, placement.UnitId, null,
            placement.m_EnemyId, placement.m_Lv, placement.Buff, placement.Region, node.Position,
            !MathUtil.IsNear(node.EulerAngles.Y, 0f), node.EulerAngles, node.LocalScale, placement.m_GimmickParam, placement.m_AttackLinkId,
            placement.m_TerritorySuffix, placement.WallChain, (CHARA_MODE)placement.m_MotionId, placement.Get<BattleNavMeshObstacleParam>());
    }

    public BattleGimmick? AddGimmick(List<BattleMapEnemyParam.DropItem>? drops, BattleCharacterBase? rootParent, string enemyId, int lv,
        REGION region, Vector3 pos, bool isLeft, Vector3 angle, Vector3 scale, string? gimmickParam,
        CHARA_MODE motionId, ushort unitId, BattleNavMeshObstacleParam? obstacle) =>
        AddGimmick(null, drops, unitId, rootParent, enemyId, lv, new(), region, pos, isLeft, angle, scale, gimmickParam, 0, "", null, motionId, obstacle);

    /// <summary>Null for a thing that could not be loaded.</summary>
    public BattleGimmick? AddGimmick(BattleMapEnemyParam? placement, List<BattleMapEnemyParam.DropItem>? drops, ushort unitId, BattleCharacterBase? rootParent,
        string enemyId, int lv, BattleBuff buff, REGION region, Vector3 pos, bool isLeft, Vector3 angle, Vector3 scale, string? gimmickParam,
        int attackLinkId, string territorySuffix, BattleMapEnemyParam? wallChain, CHARA_MODE motionId, BattleNavMeshObstacleParam? obstacle)
    {
        // Null if there is no prefab for the id, or if the copy carries no BattleGimmick.
        if (Battle.EnemyManager.GetGimmickPrefab(enemyId).Alive() is not { } template
            || Node.Copy(template.Node, Battle.Node).Get<BattleGimmick>() is not { } gimmick)
            return null;
        gimmick.Node.Position = pos;
        buff.Init(gimmick, null, null, null);
        // Only a block is given the placement and the drop list, which is why OnDeadGimmick looks
        // for drops on blocks alone. The others get gimmickParam instead.
        if (gimmick is BattleGimmickBlock block)
            block.Init(placement, drops, unitId, rootParent, enemyId, lv, buff, region, isLeft, angle, scale, attackLinkId, territorySuffix, motionId);
        else
            gimmick.Init(unitId, rootParent, enemyId, lv, buff, region, isLeft, angle, scale, gimmickParam, attackLinkId, territorySuffix, motionId);
        gimmick.SetNavMeshObstacle(obstacle);
        AddGimmick(gimmick, wallChain);
        return gimmick;
    }

    /// <summary>
    /// Enters a gimmick that is already set up. Its Region and DamageBodySize choose the lists, so
    /// both must be final by now.
    /// </summary>
    public void AddGimmick(BattleGimmick gimmick, BattleMapEnemyParam? wallChainTarget)
    {
        ReliveGimmick(gimmick);
        gimmick.OnDeadEndEvent += OnDeadEndGimmick;
        Gimmicks.Add(gimmick);
        foreach (var list in SidesOf(gimmick))
            list.Add(gimmick);
        if (gimmick.Get<BattleWallCollision>() is not { } wall)
            return;
        wall.InitGimmick(gimmick);
        AddWall(wall);
        if (wallChainTarget != null)
            CloseGap(gimmick, wall, wallChainTarget.Node.Position);
    }

    /// <summary>
    /// With a body size of 0 or less the gimmick stands in Gimmicks alone. Otherwise one that has
    /// both region flags goes into the player's and the enemy's list, and one with REGION.NON into
    /// that of the NPCs.
    /// </summary>
    IEnumerable<List<BattleGimmick>> SidesOf(BattleGimmick gimmick)
    {
        if (gimmick.DamageBodySize <= 0f)
            yield break;
        if (gimmick.Region.HasFlag(REGION.PLAYER_GIMMICK))
            yield return PlayerGimmicks;
        if (gimmick.Region.HasFlag(REGION.ENEMY_GIMMICK))
            yield return EnemyGimmicks;
        if (gimmick.Region == REGION.NON)
            yield return NpcGimmicks;
    }

    /// <summary>A wall between two things, which goes with the first of them.</summary>
    void CloseGap(BattleGimmick gimmick, BattleWallCollision wall, Vector3 other)
    {
        wall.Init();
        // The new wall sits halfway and stretches along the longer axis. From (2, 0, 1) to (2, 0,
        // 5) the way is (0, 0, 4), so it stands at (2, 0, 3) with a Z size of 2, half the
        // distance, and keeps the other sizes of the first wall. On a tie X is taken.
        var way = other - wall.Node.Position;
        var between = new Node("Wall", gimmick.Node) { Position = (other + wall.Node.Position) / 2f }.Add<BattleWallCollision>();
        between.CreateChainWall(BattleWallCollision.BODY_SHAPE.RECT, MathF.Abs(way.X) < MathF.Abs(way.Z)
            ? wall.WallSize with { Z = MathF.Abs(way.Z) * 0.5f } : wall.WallSize with { X = MathF.Abs(way.X) * 0.5f });
        AddWall(between);
    }

    /// <summary>It stands again, and its next end counts as well.</summary>
    public void ReliveGimmick(BattleGimmick gimmick)
    {
        // Removing before adding leaves exactly one subscription even if the gimmick never died.
        // With two, one death would drop its items twice.
        gimmick.OnDeadEvent -= OnDeadGimmick;
        gimmick.OnDeadEvent += OnDeadGimmick;
    }

    /// <summary>
    /// A null list drops nothing, and ids that are no gimmick are passed over. What is dropped has
    /// no placement and no unit id of its own.
    /// </summary>
    public void DropItem(List<BattleMapEnemyParam.DropItem>? list, Vector3 position)
    {
        foreach (var drop in list ?? [])
            if (enemy_mast_Proxy.IsGimmickId(drop.m_EnemyId))
                AddGimmick(null, null, drop.m_EnemyId, drop.m_Lv, REGION.ENEMY_GIMMICK, position.OnGround(),
                    false, default, Vector3.One, null, CHARA_MODE.WAIT, Define.UNIT_ID_UNDEFINE, null);
    }

    void OnDeadEnemy(BattleCharacterBase enemy)
    {
        enemy.OnDeadEvent -= OnDeadEnemy;
        Battle.m_BattleUI.OnChangeEnemyNum();
        // An enemy without EnemyParam gives a null list and so drops nothing.
        DropItem(enemy.EnemyParam.Alive()?.DropItemList, enemy.Node.Position);
    }

    /// <summary>
    /// Until this runs, a dead enemy still stands in m_BattleEnemies, so whoever walks that list
    /// has to check IsDead. The body itself stays in the pool.
    /// </summary>
    void OnDeadEndEnemy(BattleCharacterBase actor)
    {
        var enemy = (BattleEnemy)actor;
        m_BattleEnemies.Remove(enemy);
        BossEnemies.Remove(enemy);
        CloseBossPanel(enemy);
    }

    void OnDeadGimmick(BattleCharacterBase actor)
    {
        actor.OnDeadEvent -= OnDeadGimmick;
        // On a map where gimmicks must survive, the battle is lost once no deciding gimmick on the
        // player's side is left. Of two, the first death changes nothing and the second loses.
        if (m_BattleMapParam != null && m_BattleMapParam.m_ClearCondition == CLEAR_CONDITION.GIMMICK_ALIVE
            && !DecidingGimmicks.Exists(static thing => thing != null && !thing.IsDead && thing.Region == REGION.PLAYER_GIMMICK))
            Battle.OnLosePlayer(actor);
        if (actor is BattleGimmickBlock block)
            DropItem(block.DropItemList, actor.Node.Position);
    }

    void OnDeadEndGimmick(BattleCharacterBase actor)
    {
        actor.OnDeadEndEvent -= OnDeadEndGimmick;
        var gimmick = (BattleGimmick)actor;
        // Taken out of all four lists whatever its region is now, so a change of side since it was
        // added leaves nothing behind.
        foreach (var list in (List<BattleGimmick>[])[Gimmicks, PlayerGimmicks, EnemyGimmicks, NpcGimmicks])
            list.Remove(gimmick);
        // Includes the wall that CloseGap hung below this node. Each must leave Walls before the
        // node is destroyed, or searches would meet walls that are gone.
        foreach (var wall in gimmick.Node.GetAll<BattleWallCollision>(withInactive: true))
            RemoveWall(wall);
        CloseBossPanel(gimmick);
        Destroy(gimmick.Node);
    }
}
