namespace Tomoshibi.Tables;

/// <summary>A long-term mission; those of one category and number are the levels of one chain.</summary>
public sealed class achievement_mast_VO
{
    [Key] public string achievement_id = "";
    [IdOf<event_achievement_control_mast_VO>] public string event_achievement_control_id = "";
    public string achievement_category = "";
    public uint achievement_category_num;
    public uint level;
    public string desc = "";
    public int gpgs_type;
    public int conceal_name; // 1 hides the reward's name
}
