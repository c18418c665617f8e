/*
 * Keys a job by type and request together, so a request_id may recur under another type. The
 * conditions for success are kept as text.
 */
namespace Tomoshibi.Tables;

/// <summary>A job that people can be sent on.</summary>
public class request_mast_VO
{
    [Key, IdOf<request_type_mast_VO>] public string request_type_id = "";
    [Key] public string request_id = "";
    public uint duration_minute;
    public string success_condition_status = "";
    public string success_condition_chara_id = "";
    public string request_name = "";
    public string request_desc = "";
    public uint progress;
}
