namespace Tomoshibi;

public sealed partial class accessory_resonance_mast_Proxy
    : SingletonProxy<accessory_resonance_mast_Proxy, accessory_resonance_mast_VOs, accessory_resonance_mast_VO>
{
    const int ShownAndApplied = 0;
    const int ShownOnly = 1;
    const int AppliedOnly = 2;

    public static accessory_resonance_mast_VOs? m_accessory_resonance_mast_VOs => Asset;

    /// <summary>Unlike other tables, a missing one never counts as finished.</summary>
    public static new bool mfIsLoadFinish() => m_accessory_resonance_mast_VOs is not null;

    /// <summary>The rows that lists show.</summary>
    public static List<accessory_resonance_mast_VO> Get(string accessory_id) =>
        FindAll(accessory_id, static (row, id) => row.accessory_id == id && row.is_equip_view is ShownAndApplied or ShownOnly);
}
