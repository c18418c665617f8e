/*
 * Carries one limit-over answer through the session: LimitOverDeserialize fills it, then
 * LimitOverAfterNormalize copies the values after the rise into the accessory.
 */
namespace Tomoshibi;

/// <summary>An accessory before and after its limit rose.</summary>
public partial class AccessoryLimitOverResponseVO
{
    public long accessory_uqid;
    public string accessory_id = "";
    public int max_level_before;
    public int max_level_after;
    public uint limit_over_before;
    public uint limit_over_after;
    public List<long> exp_table = [];
    public long copper_coin_before;
    public long copper_coin_after;
}
