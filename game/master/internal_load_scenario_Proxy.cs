namespace Tomoshibi;

public sealed class internal_load_scenario_Proxy : BuiltInProxy<internal_load_scenario_Proxy, load_scenario_mast_VOs, load_scenario_mast_VO>
{
    public static load_scenario_mast_VOs? Get_load_scenario_mast_VOs() => Asset;

    /// <summary>The lines of a page in the order of their numbers.</summary>
    public static List<load_scenario_mast_VO> GetById(string id)
    {
        var lines = FindAll(id, static (row, id) => row.id == id);
        lines.Sort(static (a, b) => a.no.CompareTo(b.no));
        return lines;
    }
}
