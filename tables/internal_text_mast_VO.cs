namespace Tomoshibi.Tables;

/// <summary>A text that is needed before any content has been downloaded.</summary>
public sealed class internal_text_mast_VO
{
    [Key] public string id = "";
    public string text_ja = "";
}
