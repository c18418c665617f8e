/*
 * Holds one special skill per person, keyed by chara_id alone. Power, revision and buff time each
 * come as a default, a max and a growth id, and the curve in growth_mast_VO leads from the default
 * to the max.
 */
namespace Tomoshibi.Tables;

/// <summary>The special skill of a person.</summary>
public sealed class chara_special_skill_level_mast_VO
{
    [Key, IdOf<chara_mast_VO>] public string chara_id = "";
    public string special_skill_name = "";
    public string special_skill_desc = "";
    /// <summary>
    /// Matches the chara_id column of motion_VO, not its id, so it names a set of segments rather
    /// than one.
    /// </summary>
    [IdOf<motion_VO>(nameof(motion_VO.chara_id))] public string motion_id = "";
    public int power_default;
    public float revision_default;
    public float buff_time_default;
    public int power_max;
    public float revision_max;
    public float buff_time_max;
    [IdOf<growth_mast_VO>] public string power_growth_id = "";
    [IdOf<growth_mast_VO>] public string revision_growth_id = "";
    [IdOf<growth_mast_VO>] public string buff_time_growth_id = "";
    public string attack_elements = "";
    public string characteristic = "";
    public uint max_charge;
    public string battle_icon_id = "";
    public string view_attack_elements = "";
}
