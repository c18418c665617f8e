namespace Tomoshibi;

/// <summary>How an actor is tinted in its actions.</summary>
public sealed class BattleColor : BattleRows<BattleColorData>
{
    public BattleColorData? Get(int id, float time) => FirstOpen(id, time);

    internal void Load(IReadOnlyList<string> owners)
    {
        foreach (var position in color_Proxy.PositionsOf(owners))
            Add(new(color_Proxy.Get_color_VOs()!.elements[position]));
    }
}
