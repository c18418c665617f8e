namespace Tomoshibi.Tables;

/// <summary>A help image of a menu tutorial; a category's images are shown in the table's order.</summary>
public sealed class tutorial_outgame_mast_VO
{
    public int category;
    public string image = "";
}
