namespace Tomoshibi.Tables;

/// <summary>One map of a difficulty.</summary>
public sealed class battle_quest_rarity_mast_VO
{
    [Key] public string chapter_id = "";
    [Key] public string quest_id = "";
    [Key] public int dificality;
    [Key] public int rarity;
    public string map_file = ""; // empty: named after the four keys
    public int map_add_lv;
    public int map_mul_lv;
    public uint map_num;
    public uint aim_time;
    public int friend_appear_map;
    public uint evaluation_type;
    public uint map_clear_add_lv;
}
