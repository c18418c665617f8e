namespace Tomoshibi.Tables;

/// <summary>Rates, in percent, that scale a person's kinds of attack.</summary>
public sealed class chara_attack_rate_mast_VO
{
    [Key, IdOf<chara_mast_VO>] public string chara_id = "";
    public int common_attack_rate;
    public int skill_attack_rate;
    public int spe_skill_attack_rate;
    public int throw_attack_rate;
}
