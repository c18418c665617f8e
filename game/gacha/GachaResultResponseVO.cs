/*
 * Holds the answer to a spin: three lists of rewards, the currency before and after, and the
 * accessory counts. GachaProxy.GachaResultResponseDeserialize fills it in two passes over the same
 * data, first this object and then m_RewardApplicationResponseVO.
 */
namespace Tomoshibi;

/// <summary>What a draw brought.</summary>
[Answered]
public sealed class GachaResultResponseVO
{
    public List<string> reward_order { get; set; } = [];
    public List<RewardBase> gacha { get; set; } = [];
    public List<RewardBase> bonus { get; set; } = [];
    /// <summary>For having drawn so often.</summary>
    public List<RewardBase> ceil { get; set; } = [];
    public string currency { get; set; } = "";
    public int currency_before { get; set; }
    public int currency_after { get; set; }
    public int curr_skl_accessory_cnt { get; set; }
    public int max_skl_accessory_cnt { get; set; }
    public int max_skl_accessory_cnt_limit { get; set; }
    public int curr_equ_accessory_cnt { get; set; }
    public int max_equ_accessory_cnt { get; set; }
    public int max_equ_accessory_cnt_limit { get; set; }

    public RewardApplicationResponseVO m_RewardApplicationResponseVO { get; } = new();
    /// <summary>
    /// Summed anew at each read over gacha and bonus: 10 in one and 5 in the other give 15.
    /// </summary>
    public int m_AddSoul => gacha.Concat(bonus).Sum(static reward => reward.m_Soul);

    public bool HasRewardBonus() => bonus.Count > 0;
    public bool HasCeilingReward() => ceil.Count > 0;
}
