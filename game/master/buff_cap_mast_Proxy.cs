/*
 * Finds the cap for a kind of buff in a map that Setup fills by buff_type; the old caps go on
 * answering during a reload.
 */
namespace Tomoshibi;

public sealed class buff_cap_mast_Proxy : StaticProxy<buff_cap_mast_Proxy, buff_cap_mast_VOs, buff_cap_mast_VO>
{
    /// <summary>
    /// Belongs to the object of one load, so rows of two loads don't mix.
    /// </summary>
    readonly Dictionary<int, buff_cap_mast_VO> m_BuffCapMastByBuffId = [];

    /// <summary>The last row for that kind of buff.</summary>
    public static buff_cap_mast_VO? Get_buff_cap_mast_VO_From_Buff_id(int buffId) => singletonInstance?.m_BuffCapMastByBuffId.GetValueOrDefault(buffId);

    protected override void Setup(List<buff_cap_mast_VO> rows)
    {
        foreach (var row in rows)
            m_BuffCapMastByBuffId[row.buff_type] = row;
    }
}
