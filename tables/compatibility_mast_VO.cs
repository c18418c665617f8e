namespace Tomoshibi.Tables;

/// <summary>What an element does to a race.</summary>
public sealed class compatibility_mast_VO
{
    [Key] public string attack_element = "";
    [Key] public string target_race = "";
    public float bonus; // above zero: the race is weak to the element
    public float element_buff_bonus_rate;
    public int common_attack_week_damage_limit_bonus;
    public int chara_skill_week_damage_limit_bonus;
    public int acce_skill_week_damage_limit_bonus;
    public int special_skill_week_damage_limit_bonus;
}
