namespace Tomoshibi;

/// <summary>The sounds of an actor's actions.</summary>
public sealed class BattleSe : BattleRows<BattleSeData>
{
    readonly List<BattleSeData> m_LastDataChache = [];

    public BattleSeData? Get(int id, float time) => FirstOpen(id, time);

    /// <summary>The sounds that begin now. The list holds until the next call, by whomever.</summary>
    public List<BattleSeData> GetDatas(int id, float time, BattleSeData? beforeData)
    {
        FindBegun(m_LastDataChache, id, time, beforeData, null);
        return m_LastDataChache;
    }

    internal void Load(IReadOnlyList<string> owners)
    {
        foreach (var position in se_Proxy.PositionsOf(owners))
            Add(new(se_Proxy.Get_se_VOs()!.elements[position]));
    }
}
