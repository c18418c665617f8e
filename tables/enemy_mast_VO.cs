/*
 * Describes an enemy by id, with its looks, buffs and stats. Eight stats, from hp to luck, come as
 * a default, a max and a growth id, which has to be kept complete for each. The tables for
 * behaviour, resistance and cooperation refer to these rows by enemy_id, motion_id or a word.
 */
namespace Tomoshibi.Tables;

/// <summary>An enemy or, with an id that begins with "o9", a part of the stage.</summary>
public sealed class enemy_mast_VO
{
    [Key] public string enemy_id = "";
    public string enemy_name = "";
    public string enemy_ruby = "";
    /// <summary>
    /// Matches the chara_id column of motion_VO, so several enemies can use one set of actions.
    /// </summary>
    [IdOf<motion_VO>(nameof(motion_VO.chara_id))] public string motion_id = "";
    public string anime_id = "";
    public string skin_name = "";
    [IdOf<battle_buff_mast_VO>] public string buff = "";
    public string buff_time_rate = "";
    public string races = "";
    public int hp_default;
    public int attack_default;
    public int defense_default;
    public int armor_default;
    public int super_armor_default;
    public int tech_default;
    public int speed_default;
    public int luck_default;
    /// <summary>
    /// Has neither a max nor a growth id, unlike the stats above it, so no curve applies to it.
    /// </summary>
    public int damage_weight_default;
    public int hp_max;
    public int attack_max;
    public int defense_max;
    public int armor_max;
    public int super_armor_max;
    public int tech_max;
    public int speed_max;
    public int luck_max;
    /// <summary>
    /// Names a curve with a point for every level from 1 on; a rate of 10000 there stands for
    /// hp_max.
    /// </summary>
    [IdOf<growth_mast_VO>] public string hp_growth_id = "";
    [IdOf<growth_mast_VO>] public string attack_growth_id = "";
    [IdOf<growth_mast_VO>] public string defense_growth_id = "";
    [IdOf<growth_mast_VO>] public string armor_growth_id = "";
    [IdOf<growth_mast_VO>] public string super_armor_growth_id = "";
    [IdOf<growth_mast_VO>] public string tech_growth_id = "";
    [IdOf<growth_mast_VO>] public string speed_growth_id = "";
    [IdOf<growth_mast_VO>] public string luck_growth_id = "";
    public int hp_gauge_num;
    public string hp_gauge_rate = "";
    public string form_prefix = "";
    public string buff_param_rate = "";
    public int charm_time_rate;
}
