namespace Tomoshibi;

/// <summary>
/// What every table's accessor has. All of it is used through static members; one object of the accessor's class
/// holds the rows of the latest load, and whatever <see cref="Setup"/> makes of them.
/// </summary>
public abstract class MasterProxy<TSelf, TAsset, TRow>
    where TSelf : MasterProxy<TSelf, TAsset, TRow>, new()
    where TAsset : MasterAsset<TRow>, new()
    where TRow : class, new()
{
    static readonly List<TRow> s_NoRows = [];

    readonly Dictionary<string, TRow> m_FirstByKey = [];

    public static TSelf? singletonInstance { get; private set; }
    public static bool m_tIsLoadFinish { get; private set; }

    /// <summary>Null before the first load, and when the table is missing.</summary>
    public static TAsset? Asset => singletonInstance?.m_Asset;

    TAsset? m_Asset;

    public static bool mfIsLoadFinish() => m_tIsLoadFinish;

    /// <summary>The load is over and has brought nothing.</summary>
    public static bool IsMissing() => m_tIsLoadFinish && Asset is null;

    public static void Make() { }

    protected static List<TRow> Rows => Asset?.elements ?? s_NoRows;

    /// <summary>The key that <see cref="Find(string?)"/> looks for; null for a table that has none.</summary>
    protected virtual string? KeyOf(TRow row) => null;

    /// <summary>Runs when a load has brought the table, before it counts as finished.</summary>
    protected virtual void Setup(List<TRow> rows) { }

    /// <summary>The first row with that key.</summary>
    protected static TRow? Find(string? key) => key is null ? null : singletonInstance?.m_FirstByKey.GetValueOrDefault(key);

    /// <summary>The first row that matches.</summary>
    protected static TRow? Find<TKey>(TKey key, Func<TRow, TKey, bool> matches)
    {
        foreach (var row in Rows)
        {
            if (matches(row, key))
                return row;
        }

        return null;
    }

    /// <summary>A new list of every row that matches, in the table's order.</summary>
    protected static List<TRow> FindAll<TKey>(TKey key, Func<TRow, TKey, bool> matches)
    {
        var found = new List<TRow>();
        foreach (var row in Rows)
        {
            if (matches(row, key))
                found.Add(row);
        }

        return found;
    }

    private protected static void BeginLoad(bool keepRows)
    {
        m_tIsLoadFinish = false;
        if (!keepRows)
            singletonInstance = null;
    }

    private protected static void EndLoad(byte[]? bytes)
    {
        var loaded = new TSelf { m_Asset = MasterAsset<TRow>.From<TAsset>(bytes) };
        var rows = loaded.m_Asset?.elements ?? [];
        foreach (var row in rows)
        {
            if (loaded.KeyOf(row) is { } key)
                loaded.m_FirstByKey.TryAdd(key, row);
        }

        singletonInstance = loaded;
        loaded.Setup(rows);
        m_tIsLoadFinish = true;
    }
}
