namespace Tomoshibi;

public enum BoxRarity { NONE, NORMAL, SILVER, GOLD, MAX }

/// <summary>A box that a battle holds.</summary>
public sealed class DropVO
{
    public DropVO(BoxRarity rarity, string drop_token, string chest_id, string reward_id, string reward_type) =>
        Init(rarity, drop_token, chest_id, reward_id, reward_type);
    public DropVO(DropVO drop) => Init(drop.rarity, drop.drop_token, drop.chest_id, drop.reward_id, drop.reward_type);

    public BoxRarity rarity { get; set; }
    /// <summary>The server's name for this box; it goes back with the result.</summary>
    public string drop_token { get; set; } = "";
    public string chest_id { get; set; } = "";
    public string reward_id { get; set; } = "";
    public string reward_type { get; set; } = "";

    public bool IsGold => rarity > BoxRarity.NORMAL;
    public bool IsBronze => rarity < BoxRarity.SILVER;

    /// <summary>Currencies have the name of their kind for an id.</summary>
    public void Init(BoxRarity rarity, string drop_token, string chest_id, string reward_id, string reward_type)
    {
        (this.rarity, this.drop_token, this.chest_id, this.reward_type) = (rarity, drop_token, chest_id, reward_type);
        this.reward_id = reward_type is "gold_coin" or "copper_coin" or "silver_coin" or "soul" ? reward_type : reward_id;
    }
}
