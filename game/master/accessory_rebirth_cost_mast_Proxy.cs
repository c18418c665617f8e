namespace Tomoshibi;

public sealed class accessory_rebirth_cost_mast_Proxy
    : SingletonProxy<accessory_rebirth_cost_mast_Proxy, accessory_rebirth_cost_mast_VOs, accessory_rebirth_cost_mast_VO>
{
    /// <summary>The answer of <see cref="GetCost"/> for what has no price: it can't be bought.</summary>
    public const long NoCost = -1;

    static readonly BaseDebug s_Debug = new();

    public static new void Make()
    {
        if (!isExist())
            Log.Error("ExcelMaster Not Loaded!![accessory_rebirth_cost_mast_VOs]");
    }

    /// <summary>The copper coins for each material of the next limit-over, or <see cref="NoCost"/>.</summary>
    public static long GetCost(uint rarity, uint limit_over_count)
    {
        if (Find((rarity, limit_over_count), static (row, key) => row.rarity == key.rarity && row.limit_over_count == key.limit_over_count) is { } row)
            return row.rebirth_cost;

        s_Debug.LogError($"data not found: rarity:{rarity}, limit over:{limit_over_count}");
        return NoCost;
    }
}
