namespace Tomoshibi;

/// <summary>What may follow an action.</summary>
public sealed class BattleChain : BattleRows<BattleChainData>
{
    public List<BattleChainData> AllDatas => Datas;

    /// <summary>The window that is open, but none between the last one and it is left out, however short it was.</summary>
    public BattleChainData? Get(int id, float time, BattleChainData? beforeData)
    {
        var before = PlaceOf(beforeData);
        foreach (var place in PlacesOf(id))
            if (place > before || IsOpen(Datas[place], time))
                return Datas[place];
        return null;
    }

    internal void Load(IReadOnlyList<string> owners)
    {
        foreach (var position in chain_Proxy.PositionsOf(owners))
            Add(new(chain_Proxy.Get_chain_VOs()!.elements[position]));
    }
}
