/*
 * Keeps a list of places and who may have them, so that enemies of a group spread out. OnStartMap
 * collects the places from the map's gimmicks, and a place's index in the list is its id in all
 * the other calls. An enemy settles with SetNewEnemyTerritoty, asks for a goal with
 * RequestNewTerritory and reports its arrival with OnFinishedMoveToTerritory. Between those two
 * calls its move is stored under its unit id, the old place stays Used and the new one is
 * Reserved. Without the report both places stay blocked.
 */
namespace Tomoshibi;

/// <summary>
/// Places that the shades of a group hold and leap between. Nobody plans to go where another already is or means to be, as long as there is room.
/// </summary>
public sealed class BattleTerritoryCtrl
{
    public enum PossessionState { Empty, Reserved, Used }

    public sealed class Territory(Vector3 position, string animeSuffix)
    {
        public Vector3 Position { get; } = position;
        public string AnimeSuffix { get; } = animeSuffix;
        public PossessionState State { get; set; }
    }

    public readonly record struct TerritoryMoveData(int OldTerritoryId, int NewTerritoryId);

    const int None = -1;
    /// <summary>
    /// Compared with a squared length, so places match within about 0.1.
    /// </summary>
    const float SamePlace = 0.010000001f;
    const float AboveGimmick = 0.15f;

    readonly List<Territory> m_Territories = [];
    readonly Dictionary<ushort, TerritoryMoveData> m_TerritoryMoveDataList = [];
    readonly List<int> m_TerritoryMoveCandidate = [];

    public void OnStartMap()
    {
        foreach (var gimmick in SQ_BattleCtrl.Instance!.Map.Gimmicks)
            if (gimmick != null && !string.IsNullOrEmpty(gimmick.TerritorySuffix))
                m_Territories.Add(new(gimmick.Node.Position + Vector3.UnitY * AboveGimmick, gimmick.TerritorySuffix));
    }

    /// <summary>
    /// Height is left out by giving both points the same Y. None if nothing is near enough.
    /// </summary>
    public int GetTerritotyIdByPos(Vector3 pos) =>
        m_Territories.FindIndex(territory => (territory.Position with { Y = pos.Y } - pos).LengthSquared() <= SamePlace);

    public int GetNewTerritory()
    {
        m_TerritoryMoveCandidate.Clear();
        for (var id = 0; id < m_Territories.Count; id++)
            if (m_Territories[id].State == PossessionState.Empty)
                m_TerritoryMoveCandidate.Add(id);
        return m_TerritoryMoveCandidate.Count == 0 ? None : m_TerritoryMoveCandidate[Dice.Range(0, m_TerritoryMoveCandidate.Count)];
    }

    public int SetNewEnemyTerritoty(Vector3 pos, out Vector3 replacePos)
    {
        // The position is handed back unchanged if the place is empty or there is none here. If it
        // is taken, a random empty one is used instead; if all are taken, the enemy shares this
        // one. The caller has to put the enemy at replacePos.
        replacePos = pos;
        var id = GetTerritotyIdByPos(pos);
        if (id == None)
            return None;
        if (m_Territories[id].State != PossessionState.Empty)
        {
            if (GetNewTerritory() is not None and var free)
                id = free;
            replacePos = m_Territories[id].Position;
        }
        SetState(id, PossessionState.Used);
        return id;
    }

    public int SetNewEnemyTerritotyForCoop(Vector3 pos)
    {
        // Takes the place without asking whether it is held. An unknown position gives None, and
        // SetState then does nothing.
        var id = GetTerritotyIdByPos(pos);
        SetState(id, PossessionState.Used);
        return id;
    }

    /// <summary>Null: there is nowhere to go.</summary>
    public Vector3? RequestNewTerritory(ushort unitId, int oldTerritoryId, out int newTerritoryId)
    {
        // A move already under way keeps its goal, so asking again gives the same position and
        // reserves nothing more.
        newTerritoryId = GetMoveToTerritoryId(unitId);
        if (newTerritoryId == None)
        {
            // With no empty place it leaps to where it stands, which is null only if it has no
            // place either.
            newTerritoryId = GetNewTerritory() is not None and var free ? free : oldTerritoryId;
            if (newTerritoryId == None)
                return null;
            SetNextTerritoryMove(unitId, oldTerritoryId, newTerritoryId);
        }
        return m_Territories[newTerritoryId].Position;
    }

    public void SetNextTerritoryMove(ushort unitId, int oldTerritoryId, int newTerritoryId)
    {
        // A new move cuts off an unfinished one: with 0 to 2 pending, a move from 2 to 3 leaves 0
        // Empty, 2 Used and 3 Reserved. The start is freed before the present place is marked, so
        // it stays Used if both are the same.
        if (m_TerritoryMoveDataList.TryGetValue(unitId, out var unfinished))
        {
            SetState(unfinished.OldTerritoryId, PossessionState.Empty);
            SetState(oldTerritoryId, PossessionState.Used);
        }
        m_TerritoryMoveDataList[unitId] = new(oldTerritoryId, newTerritoryId);
        SetState(newTerritoryId, PossessionState.Reserved);
    }

    public int OnFinishedMoveToTerritory(ushort unitId)
    {
        if (!m_TerritoryMoveDataList.Remove(unitId, out var move))
            return None;
        // Old before new: after a leap on the spot both ids are equal, and the other order would
        // leave the occupied place Empty.
        SetState(move.OldTerritoryId, PossessionState.Empty);
        SetState(move.NewTerritoryId, PossessionState.Used);
        return move.NewTerritoryId;
    }

    public int GetMoveToTerritoryId(ushort unitId) => m_TerritoryMoveDataList.TryGetValue(unitId, out var move) ? move.NewTerritoryId : None;
    public void RemoveTerritory(int territoryId) => SetState(territoryId, PossessionState.Empty);
    /// <summary>
    /// Needs a real id; None would be out of range here and in GetTerritoryPos.
    /// </summary>
    public string GetTerritoryAnimeSuffix(int territoryId) => m_Territories[territoryId].AnimeSuffix;
    public Vector3 GetTerritoryPos(int territoryId) => m_Territories[territoryId].Position;

    void SetState(int id, PossessionState state)
    {
        // Lets callers pass None without checking it themselves.
        if (id >= 0 && id < m_Territories.Count)
            m_Territories[id].State = state;
    }
}
