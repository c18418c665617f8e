namespace Tomoshibi.Tables;

/// <summary>A point of a growth curve; a curve has one for every level from 1 on.</summary>
public sealed class growth_mast_VO
{
    [Key] public string growth_id = "";
    [Key] public int level;
    public int rate; // 10000 reaches the maximum
}
