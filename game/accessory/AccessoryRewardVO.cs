namespace Tomoshibi;

public sealed class AccessoryRewardVO : RewardBase
{
    public AccessoryRewardVO(string a_reward_type, bool a_present, int a_box_rarity, string a_chest_id, string a_accessory_id, int a_cnt)
    {
        (reward_type, present, box_rarity, chest_id) = (a_reward_type, a_present, a_box_rarity, a_chest_id);
        (accessory_id, cnt) = (a_accessory_id, a_cnt);
    }

    public override string reward_type { get; set; }
    public override bool present { get; set; }
    public override int box_rarity { get; set; }
    public string accessory_id { get; set; }
    public int cnt { get; set; }

    public RarityType m_Rarity => accessory_mast_Proxy.Get_accessory_mast_VO_From_accessory_id(accessory_id)?.rarity switch
    {
        AccessoryVO.RARITY_R => RarityType.R,
        AccessoryVO.RARITY_SR => RarityType.SR,
        AccessoryVO.RARITY_UR => RarityType.UR,
        _ => RarityType.N,
    };
}
