/*
 * Decides the chances of a hit and keeps values within limits. CheckCritical rules out and grants
 * the certain cases before it throws the dice against a chance damped by DecayWithGomperz; the
 * other methods stand alone and return their result without changing the actors.
 */
using static Tomoshibi.BattleDefine.BUFF_ID;

namespace Tomoshibi;

public static partial class BattleDamageUtili
{
    const float CriticalChanceSlowsAt = 0.8f;

    public static bool CheckCritical(BattleCharacterBase attacker, BattleAttackData attackData, BattleCharacterBase target)
    {
        // Stands before the certain criticals, so even a CRITICAL buff can't get past these cases.
        if ((attackData.Characteristic & (ATTACK_CHARACTERISTIC.INVISIBLE_FINISH | ATTACK_CHARACTERISTIC.DESTROY_BLOCK_BOX)) != 0
            || target.HasBuff(HYPER_ARMER))
            return false;
        if (attacker.RootParent.HasBuff(CRITICAL) || attacker.RootParent.HasBuff(CRITICAL_ONLY)
            || attackData.Characteristic.Exists(ATTACK_CHARACTERISTIC.CRITICAL_FOR_STUN) && target.HasBuff(STUN))
            return true;
        return Dice.Value < DecayWithGomperz((attacker.Critical + attackData.Critical) * Battle.GameConstCtrRate, CriticalChanceSlowsAt, 1f);
    }

    /// <summary>
    /// The buff's sum is in percent: 25 wins when the dice fall below 0.25.
    /// </summary>
    public static bool CheckLuckyHit(BattleCharacterBase? attackerLuckyHit) =>
        attackerLuckyHit != null && attackerLuckyHit.HasBuff(SUPER_SKILL_GAUGE_UP_LUCKYHIT_RATE)
        && Dice.Value < Sum(attackerLuckyHit, SUPER_SKILL_GAUGE_UP_LUCKYHIT_RATE) / 100f;

    /// <summary>Some never fall below a part of their health.</summary>
    public static float DamageAtHpRateGuts(BattleCharacterBase target, float damage, bool isHeal)
    {
        if (isHeal || !target.HasBuff(HP_RATE_GUTS))
            return damage;
        // With 1000 maximum health and a sum of 30 the floor is 300. A blow of 250 at 400 health
        // is cut to 100, and at or below 300 health nothing is taken.
        var floor = Sum(target, HP_RATE_GUTS) * 0.01f * target.MaxHp;
        return target.Hp - damage < floor ? Math.Max(target.Hp - floor, 0f) : damage;
    }

    /// <summary>Beyond its start a value grows ever slower towards its end.</summary>
    public static float DecayWithGomperz(float param, float limitStart, float limitEnd)
    {
        if (limitStart >= limitEnd)
            return Math.Min(param, limitEnd);
        // From 1000 to 2000, a value just past the start gives about 1010, and 101000 gives about
        // 1919. The end is approached but not passed.
        return param <= limitStart ? param : limitStart + (limitEnd - limitStart) * MathF.Pow(0.01f, MathF.Exp(-0.00004f * (param - limitStart)));
    }

    /// <summary>
    /// A heal is worth at least 1, even at a rate of zero.
    /// </summary>
    public static float GetRateHealVolume(float max, float rate) => Math.Max(max * rate, 1f);
}
