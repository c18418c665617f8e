namespace Tomoshibi;

/// <summary>A prize of a box, or how many of one rarity it holds.</summary>
[Answered]
public sealed class GachaBoxItemVO
{
    public string reward_type { get; set; } = "";
    /// <summary>In the full box.</summary>
    public int include_cnt { get; set; }
    public int remain_cnt { get; set; }
    public string chara_id { get; set; } = "";
    public string accessory_id { get; set; } = "";
    /// <summary>For things and coins: "I:ID:3", "C:1000".</summary>
    public string item_info { get; set; } = "";
    public int accessory_rarity { get; set; }

    public string m_RewardId => GetRewardId();

    /// <summary>A coin's is its letter.</summary>
    public string GetRewardId() => (reward_type, item_info.Split(':')) switch
    {
        ("chara", _) => chara_id,
        ("accessory", _) => accessory_id,
        ("item", [_, var item, _, ..]) => item,
        ("copper_coin" or "silver_coin" or "gold_coin", [var letter, _, ..]) => letter,
        _ => "",
    };

    /// <summary>What makes two rows the same prize.</summary>
    public string GetInfo() => reward_type switch { "chara" => chara_id, "accessory" => accessory_id, _ => item_info };
}
