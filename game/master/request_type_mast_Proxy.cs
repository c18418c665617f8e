/*
 * Names the request type id as the key of a row, the same id that the lookup hands to Find.
 */
namespace Tomoshibi;

public sealed class request_type_mast_Proxy : SingletonProxy<request_type_mast_Proxy, request_type_mast_VOs, request_type_mast_VO>
{
    public static request_type_mast_VOs? m_request_type_mast_VOs => Asset;

    protected override string KeyOf(request_type_mast_VO row) => row.request_type_id;

    public static request_type_mast_VO? Get_request_type_mast_VO(string a_request_type_id) => Find(a_request_type_id);
}
