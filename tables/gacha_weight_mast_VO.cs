namespace Tomoshibi.Tables;

/// <summary>A prize and its weight in a draw.</summary>
public sealed class gacha_weight_mast_VO
{
    [Key] public string gacha_weight_id = "";
    [Key] public uint prize_id;
    public uint rarity;
    [ItemInfo] public string item_info = "";
    public uint weight;
}
