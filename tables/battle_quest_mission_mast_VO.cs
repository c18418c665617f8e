namespace Tomoshibi.Tables;

/// <summary>Something to achieve in a quest.</summary>
public sealed class battle_quest_mission_mast_VO
{
    [Key] public string mission_type_id = "";
    public string mission_desc = "";
    public string mission_type = "";
    public int mission_param;
}
