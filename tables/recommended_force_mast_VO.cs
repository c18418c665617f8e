namespace Tomoshibi.Tables;

/// <summary>A stat curve that counts towards the recommended force of a difficulty.</summary>
public sealed class recommended_force_mast_VO
{
    public int dificality;
    public int hp_default;
    public int attack_default;
    public int defense_default;
    public int hp_max;
    public int attack_max;
    public int defense_max;
    [IdOf<growth_mast_VO>] public string hp_growth_id = "";
    [IdOf<growth_mast_VO>] public string attack_growth_id = "";
    [IdOf<growth_mast_VO>] public string defense_growth_id = "";
    public int correction; // added to the result
}
