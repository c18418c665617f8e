namespace Tomoshibi;

/// <summary>What making an accessory stronger costs and gives.</summary>
[Answered]
public partial class AccessoryPowerUpCheckVO
{
    public long consume_copper_coin_par_material;
    public float exp_element_bonus_rate;
    /// <summary>Where each level begins, from the first on.</summary>
    public List<long> exp_table = [];
}
