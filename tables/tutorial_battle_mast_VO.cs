namespace Tomoshibi.Tables;

/// <summary>A battle tutorial, and the moment of a stage at which it runs.</summary>
public sealed class tutorial_battle_mast_VO
{
    [Key] public string stage_id = ""; // chapter id, "-", quest id
    [Key] public int wave; // from 1
    [Key] public int timing; // 1 entrance, 2 start of the fight, 3 last enemy defeated
    public int tutorial_id;
    public string text1 = "";
    public string addtext1 = "";
    public string text2 = "";
    public string addtext2 = "";
    public string text3 = "";
    public string addtext3 = "";
    public string text4 = "";
    public string addtext4 = "";
}
