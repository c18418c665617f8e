namespace Tomoshibi.Tables;

/// <summary>A line of a picture book page.</summary>
public sealed class load_scenario_mast_VO
{
    public string id = "";
    public int no;
    public string text = "";
}
