namespace Tomoshibi.Tables;

/// <summary>The text of an error code of the game's server or of the client.</summary>
public sealed class app_error_text_mast_VO
{
    [Key] public string id = "";
    public string category = "";
    public string discrimination_code = ""; // shown beside the text, for enquiries
    public string text_ja = "";
}
