/*
 * Finds accessories by id through the index that the base class builds from KeyOf. The index is
 * gone from the start of a reload until its answer arrives, so lookups give null in between.
 */
namespace Tomoshibi;

public sealed class accessory_mast_Proxy : SingletonProxy<accessory_mast_Proxy, accessory_mast_VOs, accessory_mast_VO>
{
    public static accessory_mast_VOs? m_accessory_mast_VOs => Asset;

    protected override string KeyOf(accessory_mast_VO row) => row.accessory_id;

    /// <summary>Unlike other tables, a missing one never counts as finished.</summary>
    public static new bool mfIsLoadFinish() => m_accessory_mast_VOs is not null;

    public static accessory_mast_VO? Get_accessory_mast_VO_From_accessory_id(string accessory_id) => Find(accessory_id);
}
