using System.Runtime.InteropServices;

namespace Tomoshibi;

/// <summary>Finds the rows of an action table by owner; every answer is that of a scan in the table's order.</summary>
public sealed class ActionRows<T> where T : class
{
    readonly List<T> m_Rows;
    readonly int[] m_Keys;
    readonly Dictionary<string, List<int>> m_PositionsByOwner = [];

    ActionRows(List<T> rows, int[] keys, Func<T, string> owner)
    {
        m_Rows = rows;
        m_Keys = keys;
        for (var position = 0; position < rows.Count; position++)
        {
            ref var positions = ref CollectionsMarshal.GetValueRefOrAddDefault(m_PositionsByOwner, owner(rows[position]), out _);
            (positions ??= []).Add(position);
        }
    }

    /// <summary>The key is what a more specific owner's row replaces: an action, a voice, a state.</summary>
    public static ActionRows<T> Create<TKey>(List<T> rows, Func<T, string> owner, Func<T, TKey> key) where TKey : notnull
    {
        var numbers = new Dictionary<TKey, int>();
        var keys = new int[rows.Count];
        for (var position = 0; position < keys.Length; position++)
        {
            ref var number = ref CollectionsMarshal.GetValueRefOrAddDefault(numbers, key(rows[position]), out var known);
            if (!known)
                number = numbers.Count;
            keys[position] = number;
        }

        return new ActionRows<T>(rows, keys, owner);
    }

    /// <summary>The owner's first row; null when it has none.</summary>
    public T? FirstOf(string? owner) =>
        owner is not null && m_PositionsByOwner.TryGetValue(owner, out var positions) ? m_Rows[positions[0]] : null;

    /// <summary>
    /// The positions, in the table's order, of the rows that count for an actor with these owners, most specific first.
    /// A row gives way to a later one with its key whose owner stands earlier in the list.
    /// </summary>
    public List<int> PositionsOf(IReadOnlyList<string> owners)
    {
        var listed = new List<(int Position, int Rank)>();
        for (var rank = 0; rank < owners.Count; rank++)
        {
            if (m_PositionsByOwner.TryGetValue(owners[rank], out var positions) && IsFirst(owners, rank))
                listed.AddRange(positions.Select(position => (position, rank)));
        }

        listed.Sort();

        var bestLaterRank = new Dictionary<int, int>();
        var taken = new List<int>(listed.Count);
        for (var i = listed.Count - 1; i >= 0; i--)
        {
            var (position, rank) = listed[i];
            ref var best = ref CollectionsMarshal.GetValueRefOrAddDefault(bestLaterRank, m_Keys[position], out var known);
            if (known && best < rank)
                continue;

            best = rank;
            taken.Add(position);
        }

        taken.Reverse();
        return taken;
    }

    static bool IsFirst(IReadOnlyList<string> owners, int rank)
    {
        for (var i = 0; i < rank; i++)
        {
            if (owners[i] == owners[rank])
                return false;
        }

        return true;
    }
}
