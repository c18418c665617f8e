namespace Tomoshibi;

public static class GrowthUtil
{
    /// <summary>A value between its first and its highest, as the growth curve has it at that level.</summary>
    public static float CalcParamByGrowthId(int defValue, int maxValue, string growthId, int level)
    {
        if (growth_mast_Proxy.GetGrowthTable(growthId) is not { Count: > 0 } table)
            return defValue;
        var rate = table[Math.Clamp(level - 1, 0, table.Count - 1)].rate;
        return (float)rate / 10000f * (float)(maxValue - defValue) + (float)defValue;
    }
}
