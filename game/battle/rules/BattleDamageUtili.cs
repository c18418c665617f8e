/*
 * Carries one hit from the first question to a finished DamageResult. Damage lets
 * CheckGuardOrArmor and IsMissed end the hit early, then Roll adds up the damage of one or more
 * calls to DamageOnce. After that the amount is held back or replaced, Weigh compares it with the
 * target's health, and Save may take back the kill. Counter, luck and effect flags come last
 * because they read what those steps left in the result. The small buff readers at the end serve
 * every formula of the class.
 */
using static Tomoshibi.BattleDefine.ATTACK_CHARACTERISTIC;
using static Tomoshibi.BattleDefine.ATTACK_CHARACTERISTIC_2;
using static Tomoshibi.BattleDefine.BUFF_ID;

namespace Tomoshibi;

/// <summary>What a hit costs.</summary>
public static partial class BattleDamageUtili
{
    /// <summary>
    /// Fetched anew at each use. The battle instance must exist before any rule here is called,
    /// since the ! only silences the null check.
    /// </summary>
    static SQ_BattleCtrl Battle => SQ_BattleCtrl.Instance!;

    /// <summary>Works out one hit. Chance is asked in the same order every time: miss, then each roll, then a deadly end, then luck.</summary>
    public static DamageResult Damage(BattleCharacterBase attacker, BattleAttackData attackData,
        BattleSkill? skillData, BattleCharacterBase target, float finalDamageRate)
    {
        var res = new DamageResult();
        var (isHeal, isNoDamage) = (attackData.IsHeal, attackData.IsNoDamage);
        // Such a hit, like a heal, can be neither guarded nor missed. A hit without damage that
        // has a DamageMode or no buffs still can.
        var isBuffOnly = isNoDamage && attackData.Buffs is not null && attackData.DamageMode == CHARA_MODE.NONE;
        var isFrontAttack = BattleUtili.IsDamageReturnLeft(attacker, attackData, target, true) == target.IsLeft;
        var player = attacker.RootParent as BattlePlayer;
        var superSkillPlayer = FindSuperSkillPlayer(attacker, attackData);

        if (!isBuffOnly && !isHeal)
        {
            if (!CheckGuardOrArmor(attacker, attackData, target, isFrontAttack, res))
            {
                // A stopped hit normally ends here with nothing more; this characteristic lets its
                // buffs through all the same.
                if (attackData.Characteristic.Exists(INVALID_GURAD_ATTACH_BUFF))
                    DamageFromAttachBuff(attacker, attackData, player, skillData, superSkillPlayer, target, false, res);
                return res;
            }
            if (IsMissed(attacker, attackData, target))
            {
                res.m_IsMiss = true;
                return res;
            }
        }
        if (!isNoDamage)
            Roll(attacker, attackData, skillData, superSkillPlayer, target, !isFrontAttack, finalDamageRate, res);
        // A spared target keeps 1: 250 damage against 100 health becomes 99. This stands before
        // the FATAL tests, so those can still set the damage to all that is left.
        if (!isHeal && IsSpared(attacker, attackData, target) && res.m_Damage >= target.Hp)
            res.m_Damage = Math.Max(0f, target.Hp - 1f);
        res.m_Damage = DamageAtHpRateGuts(target, res.m_Damage, isHeal);
        if (attackData.Characteristic.Exists(DESTROY_BLOCK_BOX))
            res.m_Damage = target.HasBuff(IS_GIMMICK_BLOCK_BOX) ? target.Hp : 0f;
        if (attackData.Characteristic.Exists(FATAL))
            End(target, res);
        if (!target.IsDead && attackData.Characteristic2.Exists(COMMON_FATAL) && BattleUtili.CanFatal(target, Define.COMMON_FATAL_SUCCESS_RATE))
            End(target, res);
        // Has to follow every step that changes m_Damage, since it takes kill and overkill from
        // the final amount. Save comes next, so the steps below see a rescued target as not
        // killed.
        Weigh(attackData, target, isHeal, res);
        if (res.m_IsKilled)
            Save(attackData, target, res);
        DamageFromAttachBuff(attacker, attackData, player, skillData, superSkillPlayer, target, res.m_IsGuard, res);
        res.m_IsCounter = IsCountered(attackData, target, res);
        // A hit without damage can be lucky only if it killed, as through COMMON_FATAL. One with
        // damage needs a target that had health left before it.
        if (superSkillPlayer == null && player != null && !player.HasBuff(SUPER_SKILL_BUTTON_TIME_COUNT) && !attackData.IsBodyBullet && !Battle.IsOsd
            && (!isNoDamage && !res.m_IsDead || res.m_IsKilled))
            res.m_IsLuckyHit = CheckLuckyHit(player);
        res.m_IsTakenRateEffect = !isBuffOnly && !isHeal && target.HasBuff(DAMAGE_TAKEN_RATE_AND_GURAD_EFFECT) && !attackData.IsDanceOnly && res.m_IsSuperArmor;
        return res;
    }

    /// <summary>Whose great art it is; null for every other hit.</summary>
    static BattlePlayer? FindSuperSkillPlayer(BattleCharacterBase attacker, BattleAttackData attackData)
    {
        var action = (CHARA_MODE)attackData.Id;
        if (attacker is BattlePlayer player && (action.IsSuperSkillAndEnd() || action.IsNoStopSuperSkill()))
            return player;
        if (attacker is not BattleBullet { IsSuperSkillBullet: true } bullet)
            return null;
        // A bullet belongs first to the player set on it, and only without one to its root; if
        // that root is no player, the answer is null.
        return bullet.SuperSkillBuffAttachPlayer != null ? bullet.SuperSkillBuffAttachPlayer : bullet.RootParent as BattlePlayer;
    }

    static bool IsMissed(BattleCharacterBase attacker, BattleAttackData attackData, BattleCharacterBase target)
    {
        if (target.Buff is null || attackData.IsNoMiss || target.HasBuff(HYPER_ARMER) || target.Invalid == INVALID_TYPE.UNAVAILABLE_SUPER_ARMER_AND_BLIND)
            return false;
        // A miss rate of 20 and an attacker's rate of 0.9 give 0.72, so a draw of 0.8 misses. At 1
        // or more no number is drawn, which leaves the sequence of Dice untouched for the rolls
        // that follow.
        var hitRate = (1f - Sum(target, MISS_RATE) / 100f) * Product(attacker.RootParent, ATTACK_MISS_RATE);
        return hitRate < 1f && hitRate < Dice.Value;
    }

    /// <summary>Every critical roll adds another whole one, up to a limit.</summary>
    static void Roll(BattleCharacterBase attacker, BattleAttackData attackData, BattleSkill? skillData, BattlePlayer? superSkillPlayer,
        BattleCharacterBase target, bool isBackAttack, float finalDamageRate, DamageResult res)
    {
        var striker = superSkillPlayer != null && attackData.Characteristic2.Exists(DAMAGE_CHARA_ORIGIN_REFERENCE) ? superSkillPlayer : attacker;
        // The first roll that isn't critical still counts and ends the loop: 300 critical, 300
        // critical and 200 make 800, or 600 if the limit is two. Heals are never critical and so
        // roll once.
        for (var i = 0; i < Battle.GameConstCriticalRoolNum; i++)
        {
            var isCritical = !attackData.IsHeal && CheckCritical(striker, attackData, target);
            res.m_Damage += DamageOnce(striker, attackData, skillData, superSkillPlayer, target, isCritical, isBackAttack,
                out var isArmor, out var isSuperArmor, out var compatibility, out var elementBuff, finalDamageRate);
            // This is assigned, so a second roll clears it: armour is reported only if the first
            // roll was also the last. Super armour is added with |= instead, because CheckArmor
            // may have set it already.
            res.m_IsArmor = i == 0 && isArmor;
            res.m_IsSuperArmor |= i == 0 && isSuperArmor;
            res.m_IsCritical |= isCritical;
            res.m_IsWeakness |= compatibility > 0f;
            res.m_IsResist |= compatibility < 0f;
            if (elementBuff is not null)
            {
                res.m_ElementBuff = elementBuff;
                res.m_ElementBuffIdHash = elementBuff.BuffVo is { } row ? battle_buff_mast_Proxy.HashOf(row.id) : 0;
            }
            res.m_IsSuperSkill = superSkillPlayer != null;
            if (!isCritical)
                return;
        }
    }

    static bool IsSpared(BattleCharacterBase attacker, BattleAttackData attackData, BattleCharacterBase target) =>
        attackData.Characteristic.Exists(NO_KILL) || IsAmongFriends(attacker, attackData, target)
        || target is BattlePlayer { IsSwitchOutFlag: true } || target.IsPVPNoDamage;

    /// <summary>
    /// GetSetDamage uses this to set the damage to 1 and IsSpared to keep that 1 from killing: a
    /// friend with 1 health left takes 0.
    /// </summary>
    static bool IsAmongFriends(BattleCharacterBase attacker, BattleAttackData attackData, BattleCharacterBase target) =>
        attackData.Characteristic.Exists(FRIEND_ATTACK) && attacker.Region.IsFriend(target.Region);

    /// <summary>Whatever it has left.</summary>
    static void End(BattleCharacterBase target, DamageResult res)
    {
        res.m_IsFatal = true;
        res.m_Damage = target.Hp;
        res.m_IsCritical = false;
    }

    static void Weigh(BattleAttackData attackData, BattleCharacterBase target, bool isHeal, DamageResult res)
    {
        var hp = target.Hp;
        // Virtual health counts except against SLIP_DAMAGE. With 100 health, 50 virtual and 120
        // damage the target lives with no overkill; the same damage as SLIP_DAMAGE kills with 20
        // over.
        if (target.HasBuff(VIRTUAL_HP) && !attackData.Characteristic.Exists(SLIP_DAMAGE))
            hp += Sum(target, VIRTUAL_HP);
        res.m_IsKilled = hp > 0f && !isHeal && hp <= res.m_Damage;
        res.m_DamageOverKill = isHeal ? 0f : Math.Max(res.m_Damage - hp, 0f);
        // Tells of the state before this hit: a target that dies by it has m_IsKilled and not
        // m_IsDead.
        res.m_IsDead = hp <= 0f;
    }

    /// <summary>What keeps a target from the death that this hit would be.</summary>
    static void Save(BattleAttackData attackData, BattleCharacterBase target, DamageResult res)
    {
        // Only the mark of the kill is taken back; m_Damage and the overkill stay as Weigh left
        // them.
        if (Battle.IsEvent && !Battle.IsTutorialBattle || target.HealthOfLaterForms > 0f
            || target.HasBuff(GUTS) || target.HasBuff(GUTS_NO_COUNT) || target.HasBuff(GORVANE_SKILL_GUTS))
            res.m_IsKilled = false;
        if (target.HasBuff(WOODEN_DUMMY))
        {
            res.m_IsKilled = false;
            res.m_IsSuperArmor &= !target.HasBuff(PLAYER_RAID_SA);
        }
        if (attackData.Characteristic.Exists(COMBO_NO_KILL))
        {
            res.m_IsKilled = false;
            res.m_DamageOverKill++;
        }
    }

    /// <summary>It was hit in the moment in which it strikes back.</summary>
    static bool IsCountered(BattleAttackData attackData, BattleCharacterBase target, DamageResult res) =>
        attackData.DamageMode != CHARA_MODE.NONE && target.BattleChainData?.Contains(CONDITION.ON_COUNTER) == true
        && !res.m_IsArmor && !res.IsAnyGuard && !res.m_IsKilled && !(attackData.Characteristic.Exists(NO_GROUND_COUNTER) && !target.IsAir);

    // Buffs as the formulas read them: the sum in percent, one plus that sum, and products of single buffs.
    static float Sum(BattleCharacterBase actor, BUFF_ID id) => actor.Buff?.GetBuffParamSum(id, 1f) ?? 0f;
    /// <summary>
    /// An actor without Buff gets the value that changes nothing: 0 for sums, 1 for rates and
    /// products. The formulas can thus use these readers without a null test of their own.
    /// </summary>
    static float Rate(BattleCharacterBase actor, BUFF_ID id, float attenuation = 1f) => actor.Buff?.GetBuffParamSumMul(id, attenuation) ?? 1f;
    static float Product(BattleCharacterBase actor, BUFF_ID id) => actor.Buff?.GetBuffParamMul(id) ?? 1f;
    static float Share(BattleCharacterBase actor, BUFF_ID id) => actor.Buff?.GetBuffParamMulZeroStart(id) ?? 1f;
}
