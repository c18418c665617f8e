namespace Tomoshibi.Tables;

/// <summary>A kind of job; its id also names the picture.</summary>
public class request_type_mast_VO
{
    [Key] public string request_type_id = "";
    public string request_type_name = "";
    public string request_type_desc = "";
}
