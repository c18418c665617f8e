namespace Tomoshibi.Tables;

/// <summary>The text of an error code of the publisher's SDK.</summary>
public sealed class glimmet_error_text_mast_VO
{
    public string response_code = "";
    [Key] public string error_code = "";
    public string discrimination_code = ""; // shown beside the text, for enquiries
    public string text_ja = "";
}
