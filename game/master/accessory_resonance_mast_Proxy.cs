using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class accessory_resonance_mast_Proxy : SingletonProxy<accessory_resonance_mast_Proxy, accessory_resonance_mast_VOs, accessory_resonance_mast_VO>
{
    public static accessory_resonance_mast_VOs? m_accessory_resonance_mast_VOs => Asset;

    /// <summary>Unlike other tables, a missing one never counts as finished.</summary>
    public static new bool mfIsLoadFinish() => m_accessory_resonance_mast_VOs is not null;
}
