using System.Runtime.InteropServices;

namespace Tomoshibi;

/// <summary>
/// The rows of one table that count for one kind of actor, in the table's order. Those with one id are windows of time that follow one another.
/// </summary>
public abstract class BattleRows<T> where T : class, IBattleRow
{
    static readonly List<int> s_Nowhere = [];

    readonly Dictionary<int, List<int>> m_PlacesById = [];

    public List<T> Datas { get; } = [];

    public List<T> GetAll() => Datas;

    protected void Add(T row)
    {
        ref var places = ref CollectionsMarshal.GetValueRefOrAddDefault(m_PlacesById, row.Id, out _);
        (places ??= []).Add(Datas.Count);
        Datas.Add(row);
    }

    /// <summary>Where the rows with that id stand in <see cref="Datas"/>.</summary>
    protected List<int> PlacesOf(int id) => m_PlacesById.GetValueOrDefault(id, s_Nowhere);

    /// <summary>Behind every row for one that does not stand here.</summary>
    protected int PlaceOf(T? row)
    {
        if (row is not null)
            foreach (var place in PlacesOf(row.Id))
                if (Datas[place] == row)
                    return place;
        return int.MaxValue;
    }

    protected T? FirstOpen(int id, float time)
    {
        foreach (var place in PlacesOf(id))
            if (IsOpen(Datas[place], time))
                return Datas[place];
        return null;
    }

    protected static bool IsEndless(T row) => row.EndTime == Define.MASTER_INF_END_TIME;

    protected static bool IsOpen(T row, float time) => IsEndless(row) || time <= row.EndTime;

    /// <summary>
    /// What began since the row that was found last: at first every window up to the one that is open.
    /// A row that <paramref name="isLast"/> names keeps back those behind it.
    /// </summary>
    protected void FindBegun(List<T> found, int id, float time, T? beforeData, Predicate<T>? isLast)
    {
        found.Clear();
        var isGoingOn = beforeData?.Id == id;
        if (isGoingOn && (IsEndless(beforeData!) || time < beforeData!.EndTime))
        {
            found.Add(beforeData!);
            return;
        }
        var hasPassed = !isGoingOn;
        foreach (var place in PlacesOf(id))
        {
            var row = Datas[place];
            if (hasPassed)
            {
                found.Add(row);
                if (isLast?.Invoke(row) == true)
                    return;
            }
            else if (row != beforeData)
                continue;
            if (IsEndless(row) || time < row.EndTime)
                return;
            hasPassed = true;
        }
    }
}
