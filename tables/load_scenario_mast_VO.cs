namespace Tomoshibi.Tables;

/// <summary>A line of a picture book page.</summary>
public sealed class load_scenario_mast_VO
{
    [Key, IdOf<load_main_mast_VO>] public string id = "";
    [Key] public int no;
    public string text = "";
}
