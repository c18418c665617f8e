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

    /// <summary>The same for values with a fraction: curves run over whole numbers, so that four places of them count.</summary>
    public static float CalcFineParamByGrowthId(float defValue, float maxValue, string growthId, int level)
    {
        const int Places = 10000;
        return CalcParamByGrowthId((int)(defValue * Places), (int)(maxValue * Places), growthId, level) / Places;
    }
}
