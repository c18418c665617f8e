namespace Tomoshibi.Tables;

/// <summary>Who may join a quest. Ids alone decide when there are any, then buffs; a 0 in a list admits everybody.</summary>
public sealed class battle_group_mast_VO
{
    [Key] public string group_id = "";
    public List<int> rarity = [];
    public List<int> element_type = [];
    public List<int> chara_type = [];
    [IdOf<chara_mast_VO>] public List<string> chara_id_list = [];
    [IdOf<battle_buff_mast_VO>] public List<string> buff_list = [];
}
