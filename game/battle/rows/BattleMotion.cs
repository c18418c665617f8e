namespace Tomoshibi;

/// <summary>What an actor does in each of its modes.</summary>
public sealed class BattleMotion : BattleRows<BattleMotionData>
{
    Dictionary<CHARA_MODE, float>? m_PvpMotionCoinLostRate;

    /// <summary>In a race, how many coins an action costs whom it hits; null outside of races.</summary>
    public Dictionary<CHARA_MODE, float>? PvpMotionCoinLostRate => m_PvpMotionCoinLostRate;

    public BattleMotionData? Get(int id, float time) => FirstOpen(id, time);

    internal void Load(IReadOnlyList<string> owners)
    {
        if (BattleUtili.IsOsd)
            m_PvpMotionCoinLostRate = [];
        foreach (var position in motion_Proxy.PositionsOf(owners))
        {
            var row = motion_Proxy.Get_motion_VOs()!.elements[position];
            Add(new(row));
            var rate = 0f;
            if (m_PvpMotionCoinLostRate is not null && pvp_motion_coin_lost_mast_Proxy.TryGetMotionCoinLostRate(row.chara_id, row.id, ref rate))
                m_PvpMotionCoinLostRate.TryAdd((CHARA_MODE)row.id, rate);
        }
    }
}
