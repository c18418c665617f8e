namespace Tomoshibi;

/// <summary>The growth curves; there are none from the start of a reload until its end.</summary>
public sealed class growth_mast_Proxy : SingletonProxy<growth_mast_Proxy, growth_mast_VOs, growth_mast_VO>
{
    readonly Dictionary<string, List<growth_mast_VO>> m_CurveById = [];

    protected override void Setup(List<growth_mast_VO> rows)
    {
        foreach (var curve in rows.GroupBy(static row => row.growth_id))
            m_CurveById.Add(curve.Key, [.. curve.OrderBy(static row => row.level)]);
    }

    /// <summary>The curve's points by ascending level, or null.</summary>
    public static List<growth_mast_VO>? GetGrowthTable(string growth_id)
    {
        if (singletonInstance?.m_CurveById.TryGetValue(growth_id, out var curve) ?? false)
            return curve;

        Log.Error($"成長ID[{growth_id}]のテーブルが見つかりません");
        return null;
    }
}
