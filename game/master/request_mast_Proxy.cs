/*
 * Finds requests in the loaded table, either all those of one type or a single one by its full
 * key.
 */
namespace Tomoshibi;

public sealed class request_mast_Proxy : SingletonProxy<request_mast_Proxy, request_mast_VOs, request_mast_VO>
{
    public static request_mast_VOs? m_request_mast_VOs => Asset;

    public static List<request_mast_VO> Get_request_mast_VOs(string a_request_type_id) =>
        FindAll(a_request_type_id, static (row, id) => row.request_type_id == id);

    /// <summary>
    /// Type and request id must both match, so a request id under another type is not found.
    /// </summary>
    public static request_mast_VO? Get_request_mast_VO(string a_request_type_id, string a_request_id) =>
        Find((a_request_type_id, a_request_id), static (row, key) => row.request_type_id == key.a_request_type_id && row.request_id == key.a_request_id);
}
