namespace Tomoshibi.Tables;

/// <summary>A text of the menus and battle screens.</summary>
public sealed class text_mast_VO
{
    [Key] public string id = "";
    public string text_ja = "";
}
