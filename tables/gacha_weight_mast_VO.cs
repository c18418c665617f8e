namespace Tomoshibi.Tables;

/// <summary>A prize and its weight in a draw.</summary>
public sealed class gacha_weight_mast_VO
{
    public string gacha_weight_id = "";
    public uint prize_id;
    public uint rarity;
    public string item_info = "";
    public uint weight;
}
