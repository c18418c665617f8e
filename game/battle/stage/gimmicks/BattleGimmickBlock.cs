/*
 * Runs a breakable obstacle from its placing to its end. Damage and GimmickSuicide both lead to
 * Break, which leaves the show to the motion rows if there are any and otherwise starts CoBreak.
 * That routine opens the way, swaps the model for the skeleton and finally sends the thing to
 * DEAD_END. Unbreakble is both a setting from outside and the lock that keeps a broken thing from
 * breaking again; ChargeMax lifts it and brings the model back.
 */
using System.Collections;

namespace Tomoshibi;

/// <summary>A box, a gate or a barrier: it stands in the way until it breaks.</summary>
public sealed class BattleGimmickBlock : BattleGimmick
{
    /// <summary>A part of it that can be hit.</summary>
    public sealed class CapsuleCollision
    {
        [Wired(Optional = true)] public Vector3 Offset;
        [Wired] public float Radius, Height;
    }

    /// <summary>
    /// Floor for the time scale in CoBreak: it prevents a division by zero and limits the wait to 1
    /// / 0.1 = 10 seconds.
    /// </summary>
    const float SlowestBreak = 0.1f;
    const float ObstacleRadius = 0.3f;

    [Wired(Optional = true)] string m_SeId = "";
    /// <summary>What is left of it still stands in the way.</summary>
    [Wired(Optional = true)] bool m_NoDestroy;
    [Wired(Optional = true)] CapsuleCollision[] m_Collisions = [];

    BattleMapEnemyParam? m_MapEnemyParam;
    BattleMapUniqueFlag? m_MapUniqueFlag;

    public bool Unbreakble { get; set; }
    public bool NoDestroy => m_NoDestroy;
    public List<BattleMapEnemyParam.DropItem>? DropItemList { get; private set; }
    public override BattleMapEnemyParam? EnemyParam => m_MapEnemyParam;
    public override BattleMapUniqueFlag? UniqueFlag => m_MapUniqueFlag;
    public override INVALID_TYPE Invalid => Unbreakble ? INVALID_TYPE.ALL : base.Invalid;

    public override bool IsLeft
    {
        get => base.IsLeft;
        set
        {
            if (m_Model == null)
            {
                base.IsLeft = value;
                return;
            }
            // With a model the base setter is passed by: the flag is set directly and only the
            // skeleton's node is mirrored, so the model never turns.
            m_IsLeft = value;
            if (m_Anim == null)
                return;
            m_Anim.Node.LocalScale = new(value ? 1f : -1f, 1f, 1f);
            if (m_IsBillBoard)
                m_Anim.Node.LocalEulerAngles = Battle.BattleCamera.Angle * ZSign;
        }
    }

    public void Init(BattleMapEnemyParam? mapEnemyParam, List<BattleMapEnemyParam.DropItem>? dropItemList,
        ushort unitId, BattleCharacterBase? rootParent, string id, int lv, BattleBuff buff, REGION region,
        bool isLeft, Vector3 angle, Vector3 scale, int attackLinkId, string territorySuffix, CHARA_MODE motionId)
    {
        // Set before the shared Init, so that EnemyParam and UniqueFlag already answer while the
        // actor is built.
        m_MapEnemyParam = mapEnemyParam;
        m_MapUniqueFlag = mapEnemyParam == null ? null : mapEnemyParam.Get<BattleMapUniqueFlag>();
        DropItemList = dropItemList;
        Init(unitId, rootParent, id, lv, buff, region, isLeft, angle, scale, null, attackLinkId, territorySuffix, motionId);
        Node.LocalEulerAngles = angle;
    }

    public override BattleCollisionUtil.CheckInRangeResult CheckDamageCollision(BattleCharacterBase? attacker,
        BattleShape shape, Vector3 centerPos, int shapeSign, BattleAttackData? attackData)
    {
        // Parts replace the usual body test altogether, and the first one hit in array order gives
        // the result. Offsets are added to the position as they are, without turn or mirroring.
        if (m_Collisions.Length == 0)
            return base.CheckDamageCollision(attacker, shape, centerPos, shapeSign, attackData);
        foreach (var part in m_Collisions)
        {
            var result = BattleCollisionUtil.CheckInRangeWithPoint(attacker, Node.Position + part.Offset, part.Radius, part.Height, shape, centerPos,
                attacker == null ? centerPos : attacker.LastAttackCenterPos, shapeSign, attackData);
            if (result.IsHit)
                return result;
        }
        return default;
    }

    public override BattleDamageUtili.DamageResult? Damage(DamageArg arg)
    {
        // Null means that no damage was worked out; a thing already broken ends here too.
        if (Unbreakble)
            return null;
        ShowInRace();
        var result = base.Damage(arg);
        if (result is { m_IsKilled: true })
            Break();
        return result;
    }

    /// <summary>What nobody is to strike yet lies in the way: racers are led round it.</summary>
    public void SetAutoTargetEnable(bool enable)
    {
        // Switches the opposite way to targeting. An obstacle is added only when one is needed and
        // missing; later calls just turn it on or off.
        if (Get<NavMeshObstacle>() is { } obstacle)
            obstacle.Enabled = !enable;
        else if (!enable)
            Node.Add<NavMeshObstacle>().Radius = ObstacleRadius;
    }

    void ShowInRace()
    {
        if (Battle.IsOsd && !Node.Active && FieldDisp)
            Node.Active = true;
    }

    /// <summary>With rows of its own they show how.</summary>
    void Break()
    {
        // Locked before anything else, so that a blow during CoBreak's wait cannot start a second
        // break.
        Unbreakble = true;
        if (m_BattleMotionData is not null)
            return;
        if (m_SeId != "")
            Battle.SoundManager.PlaySe(m_SeId, Node.Position, 1f, 1f);
        StartRoutine(CoBreak());
    }

    public override bool DamageModeChange(DamageArg arg, out bool isUpperBlocked)
    {
        isUpperBlocked = false;
        // Death comes first. A throwing attack is left to the base, and any other blow on a thing
        // that is not in the air changes no motion.
        if (FallIfDead())
            return true;
        if (arg.AttackData?.DamageMode == CHARA_MODE.NO_INVALID_THROWN)
            return base.DamageModeChange(arg, out isUpperBlocked);
        if (!IsThrown)
            return false;
        // Struck while thrown, it lands at once: from a height of 2 it is put on the ground with
        // an offset of -2 and goes back to waiting.
        var place = Node.Position;
        SetPos(place.OnGround(), new(0f, -place.Y, 0f));
        ModeChange(CHARA_MODE.WAIT);
        return true;
    }

    public override void GimmickSuicide(bool isOnDead)
    {
        if (IsDead || Unbreakble)
            return;
        ShowInRace();
        Suicide(isOnDead);
        Break();
    }

    IEnumerator CoBreak()
    {
        // The walls go before the hit stop is waited out, so the way is free from the moment of
        // breaking.
        if (!m_NoDestroy)
            RemoveWalls();
        while (m_HitStopTime > 0f)
            yield return null;
        if (m_Model != null)
            m_Model.Active = false;
        if (m_Anim != null)
        {
            m_Anim.Node.Active = true;
            m_Anim.Reset();
        }
        Node.LocalEulerAngles = default;
        // The scale is read once, as the wait begins: at 0.5 it lasts 2 seconds.
        yield return Wait.Seconds(1f / Math.Max(GameTimeScale, SlowestBreak));
        // Life is checked again because it may have been restored during the wait.
        if (!m_NoDestroy && IsDead)
            ModeChange(CHARA_MODE.DEAD_END);
    }

    void RemoveWalls()
    {
        foreach (var wall in Node.GetAll<BattleWallCollision>(withInactive: true))
            Battle.Map.RemoveWall(wall);
    }

    public override bool OnDeadEnd()
    {
        // Also reached by things whose walls CoBreak left standing or has already removed, so
        // RemoveWall can meet the same wall twice.
        RemoveWalls();
        return base.OnDeadEnd();
    }

    public override void ChargeMax()
    {
        if (m_BattleMotionData is null && m_Model != null && m_Anim != null)
        {
            m_Model.Active = true;
            m_Anim.Node.Active = false;
        }
        Unbreakble = false;
        base.ChargeMax();
    }
}
