/*
 * Links a gacha to its draws: gacha_control_mast_VO names a group, whose two gacha ids name rows
 * of gacha_mast_VO.
 */
namespace Tomoshibi.Tables;

/// <summary>A group of draws.</summary>
public sealed class gacha_group_mast_VO
{
    [Key] public string gacha_group_id = "";
    [IdOf<gacha_mast_VO>] public string gacha_id = "";
    public string name = "";
    public string desc = "";
    [IdOf<gacha_mast_VO>] public string pp_gacha_id = "";
    public string image_id = "";
}
