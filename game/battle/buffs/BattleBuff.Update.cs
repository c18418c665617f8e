/*
 * Ages the buffs and pays out what burns, drains or heals. Update lets each entry move on, removes
 * those that are over, then goes through s_PaidBySecond and lets PayOut send each kind to its
 * method. The amounts are popped from the entries' stacks and reach the actor through Hit as
 * ordinary damage. The paying methods need m_Parent to be set, which Update checks first.
 */
namespace Tomoshibi;

/// <summary>Buffs grow old, and some hurt or heal second by second.</summary>
public sealed partial class BattleBuff
{
    /// <summary>In the order in which they pay.</summary>
    static readonly BUFF_ID[] s_PaidBySecond = [BUFF_ID.RATE_REGENERATION, BUFF_ID.RATE_SLIP_DAMAGE,
        BUFF_ID.BURNING, BUFF_ID.MULTIPLE_BURNING, BUFF_ID.OSD_COIN_SLIP_DAMAGE];

    /// <summary>
    /// Hit writes the power into these rows before each use, so their ConstPower is only that of
    /// the latest payment.
    /// </summary>
    readonly BattleAttackData m_SlipDamage = BattleAttackData.SlipDamage,
        m_InvisibleSlipDamage = BattleAttackData.InvisibleSlipDamage, m_Regeneration = BattleAttackData.Regeneration;

    public void Update(bool isBackGround)
    {
        if (m_Parent == null)
            return;
        // Goes by index because entries are detached on the way; i-- then returns to the one that
        // has moved into the gap.
        for (var i = 0; i < m_BuffList.Count; i++)
        {
            var entry = m_BuffList[i];
            switch (entry.Update(m_Parent, isBackGround))
            {
                case BattleBuffData.UPDATE_RESULT.TIME_UP_REMOVE:
                    // Its last second is over, too.
                    PayOut(entry.BuffId);
                    // Comes after the payment, because the paying methods find the entry through
                    // m_BuffList. An entry that ends with REMOVE isn't paid.
                    DetachBuff(entry, true, false, false);
                    i--;
                    break;
                case BattleBuffData.UPDATE_RESULT.REMOVE:
                    DetachBuff(entry, false, false, false);
                    i--;
                    break;
                case BattleBuffData.UPDATE_RESULT.COND_CHANGE: OnConditionChange(entry); break;
            }
        }
        foreach (var id in s_PaidBySecond)
            if (IsBuff(id))
                PayOut(id);
    }

    void PayOut(BUFF_ID id)
    {
        switch (id)
        {
            case BUFF_ID.RATE_REGENERATION: RateRegeneration(id); break;
            case BUFF_ID.RATE_SLIP_DAMAGE: RateSlipDamage(id); break;
            case BUFF_ID.BURNING: DirectSlipDamage(id); break;
            case BUFF_ID.MULTIPLE_BURNING: DirectSlipDamageSeparate(id); break;
            case BUFF_ID.OSD_COIN_SLIP_DAMAGE when BattleUtili.IsOsd: SlipCoinDamage(id); break;
        }
    }

    /// <summary>All of a kind pay on the beat of the one that ends first.</summary>
    bool IsDue(BUFF_ID buffId) => GetBuffDataTimeMin(buffId)?.IsStackParam == true;

    public void RateRegeneration(BUFF_ID buffId)
    {
        // Heals at least 1: a stack of a hundredth of Percent on 50 MaxHp would be 0.5 and is
        // raised. The stack is popped only when due and alive.
        if (IsDue(buffId) && m_Parent!.Hp > 0f)
            Regeneration(Math.Max(1f, PopBuffStackParamSum(buffId) / Percent * m_Parent.MaxHp));
    }

    public void RateSlipDamage(BUFF_ID buffId)
    {
        if (IsDue(buffId) && m_Parent!.Hp > 0f)
            SlipDamage(PopBuffStackParamSum(buffId) / Percent * m_Parent.MaxHp, false);
    }

    public void DirectSlipDamage(BUFF_ID buffId)
    {
        if (IsDue(buffId))
            DirectSlipDamageSeparate(buffId);
    }

    public void DirectSlipDamageSeparate(BUFF_ID buffId)
    {
        // Called directly for MULTIPLE_BURNING, so each fire pays on its own beat. The stack is
        // popped before HP is checked, so it is used up even at zero HP.
        if (PopBuffStackParamSum(buffId) is > 0f and var damage && m_Parent!.Hp > 0f)
            SlipDamage(damage, true);
    }

    public void SlipCoinDamage(BUFF_ID buffId)
    {
        // Passes on a share of Percent, not a number of coins.
        if (IsDue(buffId) && m_Parent!.Hp > 0f && m_Parent is BattlePlayer player && player.PvpCtrl != null)
            player.PvpCtrl.OnBuffCoinLost(PopBuffStackParamSum(buffId) / Percent);
    }

    public void SlipDamage(float damage, bool isShowDamage)
    {
        var row = isShowDamage ? m_SlipDamage : m_InvisibleSlipDamage;
        // The row keeps the raw power, while the damage dealt first goes through
        // DamageAtHpRateGuts.
        Hit(row, damage, BattleDamageUtili.DamageAtHpRateGuts(m_Parent!, damage, row.IsHeal));
    }

    public void Regeneration(float heal) => Hit(m_Regeneration, heal, heal);

    void Hit(BattleAttackData row, float power, float damage)
    {
        row.ConstPower = power;
        // Half the body height above the node, so the hit lands in the middle of the body.
        var place = m_Parent!.Node.Position + new Vector3(0f, m_Parent.BodyHeight / 2f, 0f);
        m_Parent.Damage(new(null, null, row, null, place, 1f, true, new() { m_Damage = damage }));
    }
}
