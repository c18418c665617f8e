namespace Tomoshibi.Tables;

/// <summary>A page of the picture book shown during a download.</summary>
public sealed class load_main_mast_VO
{
    [Key] public string id = "";
    public string title = "";
    public string character = ""; // the subtitle
    public string img = "";
}
