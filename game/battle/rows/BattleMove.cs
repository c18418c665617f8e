/*
 * Finds the row that moves an actor at a given time of an action. Load fills the list, Get returns
 * the first row of the id that is not yet over, and GetNext steps on from a row in hand. Ends are
 * worked out per call, because marked rows take theirs from the hit times passed in.
 */
namespace Tomoshibi;

/// <summary>How an actor moves in its actions. Some windows last as long as a hit holds it.</summary>
public sealed class BattleMove : BattleRows<BattleMoveData>
{
    public bool IsTerritory => Datas.Exists(static row => row.IsTerritory);

    public BattleMoveData? Get(int id, float time, float damageFrame, float damageGroundFrame,
        float damageAirFrame, float damageUpperFrame, float motionStartTime, BattleCharacterBase? parent)
    {
        foreach (var place in PlacesOf(id))
        {
            var end = Datas[place].GetEndTime(damageFrame, damageGroundFrame, damageAirFrame, damageUpperFrame, motionStartTime, parent);
            // The end itself still counts: a row ending at 10 is open at 10. The infinite mark is
            // tested apart because it is no time to compare with.
            if (end == Define.MASTER_INF_END_TIME || time <= end)
                return Datas[place];
        }
        return null;
    }

    /// <summary>When the last window closes; 0 without any.</summary>
    public float GetEndTime(int id, float damageFrame, float damageGroundFrame, float damageAirFrame, float damageUpperFrame, BattleCharacterBase? parent) =>
        PlacesOf(id) is [.., var last] ? Datas[last].GetEndTime(damageFrame, damageGroundFrame, damageAirFrame, damageUpperFrame, 0f, parent) : 0f;

    public BattleMoveData? GetNext(BattleMoveData? current)
    {
        var place = PlaceOf(current);
        // Looks only at the direct neighbour, so rows of one id must lie together in Datas.
        return place < Datas.Count - 1 && Datas[place + 1].Id == current!.Id ? Datas[place + 1] : null;
    }

    internal void Load(IReadOnlyList<string> owners)
    {
        foreach (var position in move_Proxy.PositionsOf(owners))
            Add(new(move_Proxy.Get_move_VOs()!.elements[position]));
    }
}
