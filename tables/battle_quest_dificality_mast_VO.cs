/*
 * Holds what one difficulty of a quest asks and gives, under a key of chapter, quest and
 * difficulty that the map and mission reward tables repeat and extend by one more column.
 */
namespace Tomoshibi.Tables;

/// <summary>One difficulty of a quest.</summary>
public sealed class battle_quest_dificality_mast_VO
{
    [Key] public string chapter_id = "";
    [Key] public string quest_id = "";
    /// <summary>
    /// With "1|2" here and "q1|q2" as quest_id, one line becomes four rows, one for each pair.
    /// </summary>
    [Key] public int dificality;
    [ItemInfo] public string first_clear_item_info = "";
    public uint recommended_force;
    public string condition_id = "";
    public string condition_desc = "";
    [IdOf<battle_quest_mission_mast_VO>] public string mission_type_1 = "";
    [IdOf<battle_quest_mission_mast_VO>] public string mission_type_2 = "";
    [IdOf<battle_quest_mission_mast_VO>] public string mission_type_3 = "";
    [IdOf<enemy_mast_VO>] public string enemy_list = "";
    public uint cost;
    public bool recommended_force_automated;
    public uint recommended_level;
    public uint limit_add_lv_clear_cnt;
    public uint add_round_recommended_force;
}
