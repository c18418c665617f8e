/*
 * Decides whether a hit is stopped before its damage is worked out, and leaves the outcome as
 * flags in the DamageResult that the caller passes in. CheckGuardOrArmor asks the element pillars
 * first and then CheckGuard; only a hit that passes both reaches CheckArmor. False means stopped,
 * and that answer comes from Guard, which also empties the damage. CheckArmor answers true in
 * every case and speaks only through the super armour flags, so its return value says nothing
 * about the target's stance.
 */
using static Tomoshibi.BattleDefine.ATTACK_CHARACTERISTIC;
using static Tomoshibi.BattleDefine.BUFF_ID;
using static Tomoshibi.BattleDefine.INVALID_TYPE;

namespace Tomoshibi;

/// <summary>Whether a target stops a hit, and whether it keeps its stance when it doesn't.</summary>
public static partial class BattleDamageUtili
{
    /// <summary>True if the hit goes through.</summary>
    public static bool CheckGuardOrArmor(BattleCharacterBase attacker, BattleAttackData attackData,
        BattleCharacterBase target, bool isFrontAttack, DamageResult res)
    {
        if (CheckElementPillarGuard(attacker, target))
            return Guard(res, ref res.m_IsGuard);
        // The stance is read once and handed to both checks. CheckArmor stands to the right of the
        // && and so doesn't run for a guarded hit, which keeps armour flags off it.
        var targetInvalid = target.Invalid;
        return CheckGuard(attacker, attacker as BattleBullet, attackData, target, targetInvalid, isFrontAttack, res)
            && CheckArmor(attacker, null, attackData, target, targetInvalid, false, res);
    }

    /// <summary>True if the hit goes through.</summary>
    public static bool CheckGuard(BattleCharacterBase attacker, BattleBullet? attackerBullet, BattleAttackData attackData,
        BattleCharacterBase target, INVALID_TYPE targetInvalid, bool isFrontAttack, DamageResult res)
    {
        var characteristic = attackData.Characteristic;
        // These two cases leave before the attack's own GUARD_INVALID is looked at, so no guard
        // break is marked even if the target was guarding.
        if (target.Invalid == UNAVAILABLE_SUPER_ARMER_AND_BLIND || target.HasBuff(BUFF_ID.GUARD_INVALID))
            return true;
        if (characteristic.Exists(ATTACK_CHARACTERISTIC.GUARD_INVALID))
        {
            res.m_IsGuardBreak |= targetInvalid is INVALID_TYPE.FRONT_GUARD or FORCE_GUARD
                or DIRAZUR_GUARD or FORCE_GUARD_AND_FLYING or FORCE_GUARD_NO_DAMAGE_RETURN;
            return true;
        }
        if (target.Mode.IsBlowDamage() || target.Mode.IsUpperBlowDamage() || target.Mode.IsThrown())
            return true;

        var isGuardless = characteristic.Exists(GUARDLESS);
        // As && binds tighter than ||, these are three separate ways to guard. Forced guards hold
        // from any side and even against GUARDLESS. The front guards need a hit from the front
        // that isn't GUARDLESS: such a hit with GUARDLESS passes FRONT_GUARD but is stopped by
        // FORCE_GUARD.
        if (target.CanGuardBulletCounter && !isGuardless
            || targetInvalid is FORCE_GUARD or FORCE_GUARD_AND_FLYING or FORCE_GUARD_NO_DAMAGE_RETURN
            || isFrontAttack && !isGuardless && (targetInvalid is INVALID_TYPE.FRONT_GUARD or DIRAZUR_GUARD || target.HasBuff(BUFF_ID.FRONT_GUARD)))
            return Guard(res, ref res.m_IsGuard);
        if (characteristic.Exists(VUVEREDI_GATLING) && target.HasBuff(VUVEREDI_SLAYER))
            return Guard(res, ref res.m_IsExGuard);
        var isBullet = attackerBullet != null || characteristic.Exists(BULLET);
        // Guard must stay last in this chain of ||: it writes to the result, and runs only for a
        // bullet without MELEE whose target has a matching GUARD_FROM_BULLET. A target without
        // Buff gives null, which counts as no match.
        return !isBullet || characteristic.Exists(MELEE)
            || target.Buff?.CheckRaceTarget(attacker.RootParent, GUARD_FROM_BULLET, 1) != true || Guard(res, ref res.m_IsBulletGuard);
    }

    /// <summary>Never stops a hit. Tells whether the target keeps its stance, or loses an armour that should have kept it.</summary>
    public static bool CheckArmor(BattleCharacterBase attacker, BattleBullet? attackerBullet, BattleAttackData attackData,
        BattleCharacterBase target, INVALID_TYPE targetInvalid, bool isFrontAttack, DamageResult res)
    {
        if (target.Invalid == UNAVAILABLE_SUPER_ARMER_AND_BLIND)
            return true;
        // A dance assigns the flag, so the motion alone decides; every other hit adds to it with
        // |=.
        if (attackData.DamageMode.IsQuelmiDance())
            res.m_IsSuperArmor = target.BattleMotionData?.Characteristic.HasFlag(MOTION_CHARACTERISTIC.INVALID_DANCE) == true;
        else
            res.m_IsSuperArmor |= target.IsAllInvalid(attacker.RootParent)
                || attackData.Characteristic.Exists(STUN_ONLY) && target.IsStunInvalid
                || !GetsThroughStance(attackData, target, targetInvalid)
                || attackData.DamageMode.IsThrown() && IsHeldBack(attackData, target)
                || attackData.Characteristic2.Exists(ATTACK_CHARACTERISTIC_2.CHARM_ONLY) && target.IsCharmInvalid;
        // Needs the flag above to be final: the break is marked only when an armoured stance was
        // there and nothing kept it.
        res.m_IsSuperArmorBreak |= !res.m_IsSuperArmor && (targetInvalid is SUPER_ARMER or DOWN || targetInvalid.IsRaidSuperArmer());
        return true;
    }

    static bool GetsThroughStance(BattleAttackData attackData, BattleCharacterBase target, INVALID_TYPE targetInvalid) => targetInvalid switch
    {
        SUPER_ARMER => attackData.CheckLightArmorless(target),
        DOWN => attackData.CheckArmorless(target, true),
        RAID_SUPER_ARMER or RAID_SUPER_ARMER_AND_FLYING or RAID_ARMORLESS_INVALID_RAID_SUPER_ARMER => attackData.CheckRaidArmorless(target),
        _ => true,
    };

    /// <summary>A grip finds no hold.</summary>
    static bool IsHeldBack(BattleAttackData attackData, BattleCharacterBase target) =>
        target.IsThrowInvalid && !attackData.CheckArmorless(target, true) || attackData.CheckCoolTimeThrowInvalid(target)
        || target.BattleChainData is { } chain
            && (chain.Contains(CONDITION.ON_DAMAGE) || chain.Contains(CONDITION.ON_WEEK_ELEMENT_DAMAGE) || chain.Contains(CONDITION.ON_WEEK_ELEMENT_DAMAGE2));

    /// <summary>A pillar of light keeps off everybody of one kind.</summary>
    public static bool CheckElementPillarGuard(BattleCharacterBase a_attacker, BattleCharacterBase a_target) =>
        a_attacker.RootParent != null
        && a_attacker.RootParent.CharacterType is BattleCharacterBase.CHARACTER_TYPE.PLAYER or BattleCharacterBase.CHARACTER_TYPE.NPC
        && IsAttackFromMatchElement(a_attacker.RootParent, a_target);

    /// <summary>
    /// The first line spares the lookup for targets that guard against no element. After it the
    /// attacker's element must match the guard: element_type 2 against a target with only
    /// IsGuardJinAttack gives false, and so does a missing row.
    /// </summary>
    public static bool IsAttackFromMatchElement(BattleCharacterBase attacker, BattleCharacterBase target) =>
        (target.IsGuardJinAttack || target.IsGuardGIAttack || target.IsGuardReiAttack || target.IsGuardChiAttack || target.IsGuardShinAttack)
        && chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(attacker.Id)?.element_type switch
        {
            1 => target.IsGuardJinAttack,
            2 => target.IsGuardGIAttack,
            3 => target.IsGuardReiAttack,
            4 => target.IsGuardChiAttack,
            5 => target.IsGuardShinAttack,
            _ => false,
        };

    static bool Guard(DamageResult res, ref bool kind)
    {
        // Returns false so that callers can hand the answer straight on. The flag comes in by ref,
        // so the guard marks of DamageResult have to stay fields; a property can't be passed this
        // way.
        res.m_Damage = 0f;
        res.m_IsCritical = false;
        kind = true;
        return false;
    }
}
