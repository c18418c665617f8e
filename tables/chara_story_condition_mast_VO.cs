namespace Tomoshibi.Tables;

/// <summary>A person's story and what opens it.</summary>
public sealed class chara_story_condition_mast_VO
{
    [IdOf<chara_mast_VO>] public string chara_id = "";
    [Key] public string scenario_id = "";
    public string scenario_type = ""; // "main", "sub", "cos" or "awake"
    public uint scenario_num;
    public string scenario_title = "";
    public string scenario_name = "";
    [IdOf<chara_mast_VO>] public string relation_chara_id = "";
    public int chara_level;
    public int chara_trust_level;
    [IdOf<achievement_mast_VO>] public string achievement_id = "";
}
