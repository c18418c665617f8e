namespace Tomoshibi.Tables;

/// <summary>A person's story and what opens it.</summary>
public sealed class chara_story_condition_mast_VO
{
    public string chara_id = "";
    public string scenario_id = "";
    public string scenario_type = ""; // "main", "sub", "cos" or "awake"
    public uint scenario_num;
    public string scenario_title = "";
    public string scenario_name = "";
    public string relation_chara_id = "";
    public int chara_level;
    public int chara_trust_level;
    public string achievement_id = "";
}
