namespace Tomoshibi;

/// <summary>The body that blows can hit, and whom the actor itself has hit last.</summary>
public partial class BattleCharacterBase
{
    const float BehindRunner = 0.7f;

    /// <summary>Whom its last blow met, while he lives.</summary>
    public BattleCharacterBase? LastTarget => m_LastTarget != null && m_LastTarget.Hp > 0f ? m_LastTarget : null;

    public virtual bool IsTargetable() => true;

    /// <summary>The place that others aim at is not where it stands.</summary>
    public virtual bool HasHomingTargetPos() => false;

    public virtual Vector3 GetHomingTargetPos(Vector3 attackerPos, int sign) => Node.Position;

    /// <summary>Where a hit shows that somebody else has dealt.</summary>
    public virtual Vector3 GetCoopDamagePos(Vector3 attackerPos, int sign) =>
        GetHomingTargetPos(attackerPos, sign) + new Vector3(0f, Math.Min(DamageBodyHeight, Define.COOP_DAMAGE_HEIGHT), 0f);

    public virtual void OnAttackHit(BattleCharacterBase target, BattleDamageUtili.DamageResult? damageRes, bool isDamageAttack) => m_LastTarget = target;

    /// <summary>
    /// Whether a shape reaches it. Whoever dodges can still be met where the dodge began, and whoever rushes on can still be healed from behind.
    /// </summary>
    public virtual BattleCollisionUtil.CheckInRangeResult CheckDamageCollision(BattleCharacterBase? attacker,
        BattleShape shape, Vector3 centerPos, int shapeSign, BattleAttackData? attackData)
    {
        var position = Node.Position;
        if (Invalid == INVALID_TYPE.DODGE)
            return Test(position) is { IsHit: true } hit ? hit : Test(m_MoveStartPos);
        if (m_BattleMotionData?.Characteristic.HasFlag(MOTION_CHARACTERISTIC.FAST_ATTACK) == true
            && attacker != null && attacker.m_BattleAttackData?.IsHeal == true
            && Test(position with { X = position.X - BehindRunner * MoveSign }) is { IsHit: true } healed)
            return healed;
        return Test(position);

        BattleCollisionUtil.CheckInRangeResult Test(Vector3 place) => BattleCollisionUtil.CheckInRangeWithPoint(
            attacker, place, DamageBodySize, DamageBodyHeight, shape, centerPos,
            attacker != null ? attacker.m_LastAttackCenterPos : centerPos, shapeSign, attackData);
    }
}
