namespace Tomoshibi.Tables;

/// <summary>How a group of enemies takes turns.</summary>
public sealed class enemy_group_ai_VO
{
    [Key] public int id;
    public string description = "";
    public int attack_target;
    public float attack_cool_time;
    public int attacker_num; // below zero: 16
    public float put_attack_cool_time;
    public float wait_cool_time;
    public int damage_wait;
}
