/*
 * Adds up, multiplies or draws down the buffs of one kind for the rest of the battle code. Each
 * method walks m_BuffList and skips entries whose m_EnableCondition is off. Only the sums built on
 * GetBuffParamSumCalculation know repeats and caps; the products and the other sums take the
 * values as they are. The time queries all rest on GetBuffDataTimeMin and answer -1 when no such
 * buff holds.
 */
namespace Tomoshibi;

/// <summary>What all buffs of a kind come to. Only those count that hold.</summary>
public sealed partial class BattleBuff
{
    /// <summary>
    /// The table's cap_type is cast to this, so the order of the names is part of the data format.
    /// </summary>
    enum BUFF_CAP_STATUS { UP_CAP_ONLY, DOWN_CAP_ONLY, UP_AND_DOWN_CAP }

    /// <param name="attenuationRate">What a repeat of the same row is worth; one that hinders loses it only once.</param>
    public static float GetBuffParamSumCalculation(List<BattleBuffData> buffDatas, BUFF_ID buffId, float attenuationRate)
    {
        // Kept apart because the cap applies only to entries with a limiter.
        var (capped, free) = (0f, 0f);
        for (var i = 0; i < buffDatas.Count; i++)
        {
            var entry = buffDatas[i];
            if (entry.BuffId != buffId || !entry.m_EnableCondition || entry.Param == 0f)
                continue;
            var param = entry.Param;
            // Each earlier entry with the same row multiplies once more. At a rate of 0.5, three
            // of 10 give 10 + 5 + 2.5 = 17.5, while three of -10 give -10 - 5 - 5 = -20, as the
            // break stops after one step. A rate of 1 skips the inner loop.
            if (attenuationRate != 1f)
                for (var k = 0; k < i; k++)
                    if (entry.BuffVo is not null && buffDatas[k].BuffVo == entry.BuffVo)
                    {
                        param *= attenuationRate;
                        if (param < 0f)
                            break;
                    }
            if (entry.HasLimiter)
                capped += param;
            else
                free += param;
        }
        if (buff_cap_mast_Proxy.Get_buff_cap_mast_VO_From_Buff_id((int)buffId) is { } limit)
        {
            var kind = (BUFF_CAP_STATUS)limit.cap_type;
            if (kind is BUFF_CAP_STATUS.UP_CAP_ONLY or BUFF_CAP_STATUS.UP_AND_DOWN_CAP)
                capped = Math.Min(capped, limit.cap);
            if (kind is BUFF_CAP_STATUS.DOWN_CAP_ONLY or BUFF_CAP_STATUS.UP_AND_DOWN_CAP)
                capped = Math.Max(capped, limit.down_cap);
        }
        // With a cap of 50, limited buffs of 70 and free ones of 20 come to 70.
        return free + capped;
    }

    public float GetBuffParamSum(BUFF_ID buffId, float attenuationRate) => GetBuffParamSumCalculation(m_BuffList, buffId, attenuationRate);
    /// <summary>
    /// The list is filtered first, so repeats are counted only among the buffs of this attacker.
    /// </summary>
    public float GetBuffParamSumAttachParentOnly(BattleCharacterBase? rootAttacker, BUFF_ID buffId, float attenuationRate) =>
        GetBuffParamSumCalculation(m_BuffList.FindAll(entry => entry.RootAttacker == rootAttacker), buffId, attenuationRate);
    /// <summary>
    /// A factor around 1: a sum of half of Percent gives 1.5, and no buffs give 1.
    /// </summary>
    public float GetBuffParamSumMul(BUFF_ID buffId, float attenuationRate) => 1f + GetBuffParamSum(buffId, attenuationRate) / Percent;

    public float GetBuffParamMul(BUFF_ID buffId)
    {
        // Each entry multiplies by itself: two of half of Percent give 1.5 * 1.5 = 2.25, where the
        // sum would give 2.
        var product = 1f;
        foreach (var entry in m_BuffList)
            if (entry.BuffId == buffId && entry.m_EnableCondition)
                product *= 1f + entry.Param / Percent;
        return product;
    }

    public float GetBuffParamMulZeroStart(BUFF_ID buffId)
    {
        // Here each entry is the factor itself, so two of half of Percent give 0.25. Without any
        // the result is 1, not 0.
        var product = 1f;
        foreach (var entry in m_BuffList)
            if (entry.BuffId == buffId && entry.m_EnableCondition)
                product *= entry.Param / Percent;
        return product;
    }

    public float GetBuffDefaultParamSum(BUFF_ID buffId)
    {
        var sum = 0f;
        foreach (var entry in m_BuffList)
            if (entry.BuffId == buffId && entry.m_EnableCondition)
                sum += entry.DefaultParam;
        return sum;
    }

    /// <summary>Takes something out of a store; what it doesn't hold is the answer.</summary>
    public float SubBuffParam(BUFF_ID buffId, float val)
    {
        foreach (var entry in m_BuffList)
        {
            if (entry.BuffId != buffId || !entry.m_EnableCondition)
                continue;
            // Stores are emptied in list order. Taking 40 from stores of 30 and 50 leaves 0 and 40
            // and returns 0; taking 100 empties both and returns 20.
            var taken = Math.Min(val, entry.Param);
            entry.Param -= taken;
            val -= taken;
            if (m_Parent != null)
                m_Parent.ChangeBuffParam(entry);
            if (val <= 0f)
                break;
        }
        // Waits until the loop is over, since removing an entry inside the foreach would make it
        // throw.
        DetachEach(static entry => entry.IsParamEnd, nameof(SubBuffParam));
        return val;
    }

    public float PopBuffStackParamSum(BUFF_ID buffId)
    {
        var sum = 0f;
        foreach (var entry in m_BuffList)
            if (entry.BuffId == buffId && entry.m_EnableCondition)
                sum += entry.PopStackParam();
        return sum;
    }

    public float PopBuffIntervalStackParamSum(BUFF_ID buff_id)
    {
        var sum = 0f;
        foreach (var entry in m_BuffList)
            if (entry.BuffId == buff_id && entry.m_EnableCondition)
                sum += entry.PopIntervalStackParam();
        return sum;
    }

    /// <summary>The one that ends first.</summary>
    public BattleBuffData? GetBuffDataTimeMin(BUFF_ID buffId)
    {
        BattleBuffData? first = null;
        // On equal times the earlier entry in the list stays.
        foreach (var entry in m_BuffList)
            if (entry.BuffId == buffId && entry.m_EnableCondition && (first is null || entry.EffectTime < first.EffectTime))
                first = entry;
        return first;
    }

    public float GetBuffTimeMin(BUFF_ID buffId) => GetBuffDataTimeMin(buffId)?.EffectTime ?? -1f;
    /// <summary>
    /// The time already run, not the time left, of the entry that ends first.
    /// </summary>
    public float GetBuffUpdateTimeMin(BUFF_ID buffId) => GetBuffDataTimeMin(buffId) is { } entry ? entry.DefaultEffectTime - entry.EffectTime : -1f;
    /// <summary>
    /// The share of time left: 3 of 12 seconds give 0.25. A full time of 0 gives 0 instead of a
    /// division by zero.
    /// </summary>
    public float GetBuffTimeRateMin(BUFF_ID buffId) =>
        GetBuffDataTimeMin(buffId) is { } entry ? entry.DefaultEffectTime == 0f ? 0f : entry.EffectTime / entry.DefaultEffectTime : -1f;
}
