/*
 * Gives the reward of one mission at one difficulty of a quest.
 */
namespace Tomoshibi.Tables;

/// <summary>What a mission of a quest gives.</summary>
public sealed class battle_quest_mission_reward_mast_VO
{
    [Key] public string chapter_id = "";
    [Key] public string quest_id = "";
    [Key] public int dificality;
    /// <summary>
    /// As a key it may hold "1|2|3", which gives three missions the same reward.
    /// </summary>
    [Key] public uint mission_id;
    [IdOf<battle_quest_mission_mast_VO>] public string mission_type_id = "";
    [ItemInfo] public string item_info = "";
}
