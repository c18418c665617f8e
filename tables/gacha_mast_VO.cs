namespace Tomoshibi.Tables;

/// <summary>A draw of a gacha group.</summary>
public sealed class gacha_mast_VO
{
    [Key] public string gacha_id = "";
    public string name = "";
    public string desc = "";
    public string gacha_weight_id = "";
    public string first_gacha_weight_id = "";
}
