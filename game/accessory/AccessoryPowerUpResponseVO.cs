namespace Tomoshibi;

/// <summary>An accessory before and after it was made stronger.</summary>
public partial class AccessoryPowerUpResponseVO
{
    public const string SUCCESS_DEGREE_SUCCESS = "success";
    public const string SUCCESS_DEGREE_EXCELLENT = "excellent";

    public string success_degree = "";
    public long copper_coin_before;
    public long copper_coin_after;
    public long accessory_uqid;
    public string accessory_id = "";
    public int level_before;
    public int level_after;
    public long exp_before;
    public long exp_after;
    /// <summary>What it gives now when it is used up itself.</summary>
    public ulong material_exp;
    public int max_level;
    public List<long> exp_table = [];
}
