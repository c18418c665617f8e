namespace Tomoshibi.Tables;

/// <summary>A title that the player can show.</summary>
public sealed class award_mast_VO
{
    [Key] public string award_id = "";
    public string award_name = "";
    public string ruby = "";
    public int rarity;
    public int award_category;
    public string description = "";
}
