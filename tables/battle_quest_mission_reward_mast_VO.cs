namespace Tomoshibi.Tables;

/// <summary>What a mission of a quest gives.</summary>
public sealed class battle_quest_mission_reward_mast_VO
{
    public string chapter_id = "";
    public string quest_id = "";
    public int dificality;
    public uint mission_id;
    public string mission_type_id = "";
    public string item_info = "";
}
