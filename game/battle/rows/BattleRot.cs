namespace Tomoshibi;

/// <summary>How an actor leans in its actions.</summary>
public sealed class BattleRot : BattleRows<BattleRotData>
{
    public bool IsRot => Datas.Exists(static row => row.IsRot);
    public bool IsShift => Datas.Exists(static row => row.Offset != default);
    public bool IsScreenRot => Datas.Exists(static row => row.IsScreenCenterAngle);

    /// <summary>The window that is open; none behind the last one is left out, however short it was.</summary>
    public BattleRotData? Get(int id, float time, BattleRotData? beforeData)
    {
        var before = PlaceOf(beforeData);
        foreach (var place in PlacesOf(id))
            if (IsOpen(Datas[place], time) || place > before && Datas[place].EndTime >= 0f)
                return Datas[place];
        return null;
    }

    internal void Load(IReadOnlyList<string> owners)
    {
        foreach (var position in rot_Proxy.PositionsOf(owners))
            Add(new(rot_Proxy.Get_rot_VOs()!.elements[position]));
    }
}
