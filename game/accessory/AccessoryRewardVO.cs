/*
 * Describes an accessory given as a reward, with its count, and adds a rarity looked up from the
 * master data.
 */
namespace Tomoshibi;

public sealed class AccessoryRewardVO(string reward_type, bool present, int box_rarity, string chest_id, string accessory_id, int cnt)
    : RewardBase(reward_type, present, box_rarity, chest_id)
{
    public string accessory_id { get; set; } = accessory_id;
    public int cnt { get; set; } = cnt;

    /// <summary>
    /// Looked up on each read. An id without master data, or any other rarity, gives N.
    /// </summary>
    public RarityType m_Rarity => accessory_mast_Proxy.Get_accessory_mast_VO_From_accessory_id(accessory_id)?.rarity switch
    {
        AccessoryVO.RARITY_R => RarityType.R,
        AccessoryVO.RARITY_SR => RarityType.SR,
        AccessoryVO.RARITY_UR => RarityType.UR,
        _ => RarityType.N,
    };
}
