/*
 * Hands out the resident resource table whole, with no lookup by row; callers must expect null.
 */
namespace Tomoshibi;

public sealed class resident_resource_mast_Proxy : StaticProxy<resident_resource_mast_Proxy, resident_resource_mast_VOs, resident_resource_mast_VO>
{
    public static resident_resource_mast_VOs? Get_resident_resource_VOs() => Asset;
}
