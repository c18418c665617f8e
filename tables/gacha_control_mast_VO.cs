namespace Tomoshibi.Tables;

/// <summary>A gacha, and what its screen shows.</summary>
public sealed class gacha_control_mast_VO
{
    [Key] public string gacha_control_id = "";
    public string name = "";
    public uint term_display;
    public uint gacha_help;
    [IdOf<gacha_group_mast_VO>] public string gacha_group_id = "";
    public uint present_mini_chara;
}
