namespace Tomoshibi;

/// <summary>The effects and commands of an actor's actions.</summary>
public sealed class BattleEffect : BattleRows<BattleEffectData>
{
    readonly List<BattleEffectData> m_LastDataChache = [];

    public bool IsFakeClone => Datas.Exists(static row => row.IsFakeClone);

    public BattleEffectData? GetData(int id) => PlacesOf(id) is [var first, ..] ? Datas[first] : null;

    /// <summary>The effects that begin now. A cut-in may hold back those behind it until it is over. The list holds until the next call, by whomever.</summary>
    public List<BattleEffectData> GetDatas(int id, float time, BattleEffectData? beforeData, bool isStopByCutIn)
    {
        FindBegun(m_LastDataChache, id, time, beforeData, isStopByCutIn ? static row => row.IsCutIn : null);
        return m_LastDataChache;
    }

    internal void Load(IReadOnlyList<string> owners)
    {
        foreach (var position in effect_Proxy.PositionsOf(owners))
        {
            var row = new BattleEffectData(effect_Proxy.Get_effect_VOs()!.elements[position], position, position);
            Add(row);
            if (row.IsCoopSyncBullet && SQ_BattleCtrl.Instance is { IsCoop: true } battle)
                battle.AddEffectData(position, row);
        }
    }
}
