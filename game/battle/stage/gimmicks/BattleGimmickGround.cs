/*
 * Lends a buff to those inside a shape and takes it back when they leave. Init loads the buff row
 * and builds the shape; without a row the ground is only a picture. Each Update compares the
 * actors found now with m_OldHitList, attaches to those who lack the buff and releases those who
 * have gone. ResetGimmickBuff releases the rest when the ground ends.
 */
namespace Tomoshibi;

/// <summary>Ground that does something to whoever stands on it.</summary>
public sealed class BattleGimmickGround : BattleGimmick
{
    [Wired(Optional = true)] ATTACK_SHAPE m_ShapeType;
    [Wired(Optional = true)] internal float m_ShapeParam1, m_ShapeParam2, m_ShapeParam3;
    [Wired(Optional = true)] string m_BuffId = "";
    [Wired(Optional = true)] float m_BuffParam = 0.3f;

    BattleBuffData? m_OnBuff;
    BattleShape? m_Shape;
    List<BattleCharacterBase> m_OldHitList = [];
    REGION m_TargetRegion;

    public float ShapeParam1 => m_ShapeParam1;
    public float ShapeParam2 => m_ShapeParam2;
    public float ShapeParam3 => m_ShapeParam3;
    public override REGION TargetRegion => m_TargetRegion;
    public override INVALID_TYPE Invalid => INVALID_TYPE.ALL;

    /// <summary>
    /// Must come before Init, which copies the numbers into the shape; later changes do not reach
    /// it.
    /// </summary>
    public void SetShapeParam(float param1, float param2, float param3) => (m_ShapeParam1, m_ShapeParam2, m_ShapeParam3) = (param1, param2, param3);

    public override void Init(ushort unitId, BattleCharacterBase? rootParent, string? enemy_id, int lv, BattleBuff buff, REGION region, bool isLeft,
        Vector3 angle, Vector3 scale, string? gimmickParam, int attackLinkId, string territorySuffix, CHARA_MODE motionId)
    {
        m_IsBillBoard = m_IsEffectBillBoard = false;
        m_TargetRegion = region switch
        {
            REGION.ENEMY_GIMMICK => REGION.PLAYER,
            REGION.PLAYER_GIMMICK => REGION.ENEMY,
            _ => REGION.PLAYER | REGION.ENEMY,
        };
        // Always passed as not left, and the gimmick parameter is held back because here it names
        // the skeleton's animation.
        base.Init(unitId, rootParent, enemy_id, lv, buff, region, false, angle, scale, null, attackLinkId, territorySuffix, motionId);
        Node.LocalEulerAngles = angle;
        if (battle_buff_mast_Proxy.Get_buff_mast_VO_From_id(m_BuffId) is { } row)
        {
            m_OnBuff = new() { BuffId = (BUFF_ID)row.type, Param = m_BuffParam };
            m_OnBuff.Init(row, this, null, this);
            m_Shape = new(m_ShapeType, m_ShapeParam1, m_ShapeParam2, m_ShapeParam3);
        }
        if (m_Anim == null)
            return;
        if (!string.IsNullOrEmpty(gimmickParam))
            m_Anim.AnimationName = gimmickParam;
        // Every other tile lies below its neighbours.
        if (((int)Node.Position.X + (int)Node.Position.Z) % 2 == 1 && m_Anim.SortingOrder == Define.ORDER_GROUND_GIMMICK_A)
            m_Anim.SortingOrder--;
    }

    protected override void Update()
    {
        if (m_Shape is not null && m_OnBuff is not null)
            Affect(m_Shape, m_OnBuff);
        base.Update();
    }

    void Affect(BattleShape shape, BattleBuffData buff)
    {
        // Flying actors are left out, so one who takes off counts as having left and loses the
        // buff.
        var found = BattleCollisionUtil.FindTargets(this, SHAPE_TARGET.SELF, shape, m_TargetRegion, actor => !actor.IsAllInvalid(RootParent) && !actor.IsFlying)
            .ConvertAll(static hit => hit.Target);
        // Checked by buff row, so standing still does not stack it; each actor gets a clone of its
        // own.
        foreach (var actor in found)
            if (actor.Buff is { } buffs && !buffs.IsBuff(buff.BuffVo!))
                buffs.AttachGroundBuff(buff.CloneNoEffect);
        foreach (var actor in m_OldHitList)
            if (!found.Contains(actor))
                Release(actor, buff);
        m_OldHitList = found;
    }

    static void Release(BattleCharacterBase actor, BattleBuffData buff)
    {
        if (actor == null || actor.Buff is not { } buffs)
            return;
        // Everything from the same row goes, even if another ground gave it; that ground attaches
        // it again at its next Update. FindAll returns a new list, so detaching does not disturb
        // the loop.
        foreach (var given in buffs.BuffList.FindAll(data => data.BuffVo == buff.BuffVo))
            buffs.DetachBuff(given, false, true, false);
    }

    public override void ResetGimmickBuff()
    {
        // Without a buff or a running battle there is nobody to release. Clearing the list
        // afterwards makes a second call harmless.
        if (m_OnBuff is null || SQ_BattleCtrl.Instance == null)
            return;
        foreach (var actor in m_OldHitList)
            Release(actor, m_OnBuff);
        m_OldHitList.Clear();
    }

    public override BattleDamageUtili.DamageResult? Damage(DamageArg arg) => null;

    public override bool DamageModeChange(DamageArg arg, out bool isUpperBlocked)
    {
        isUpperBlocked = false;
        return false;
    }
}
