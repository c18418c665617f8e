namespace Tomoshibi.Tables;

/// <summary>What a mission of a quest gives.</summary>
public sealed class battle_quest_mission_reward_mast_VO
{
    [Key, IdOf<battle_chapter_mast_VO>] public string chapter_id = "";
    [Key, IdOf<battle_quest_mast_VO>(nameof(battle_quest_mast_VO.quest_id))] public string quest_id = "";
    [Key] public int dificality;
    [Key] public uint mission_id;
    [IdOf<battle_quest_mission_mast_VO>] public string mission_type_id = "";
    [ItemInfo] public string item_info = "";
}
