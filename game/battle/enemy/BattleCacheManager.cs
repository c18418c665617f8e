namespace Tomoshibi;

/// <summary>Keeps what a stage has loaded; what the next one doesn't ask for again goes.</summary>
public sealed class BattleCacheManager<T>
{
    readonly Dictionary<string, (CACHE_FLAG Flag, T Item)> m_ObjectMap = [];

    public IReadOnlyDictionary<string, (CACHE_FLAG Flag, T Item)> ObjectMap => m_ObjectMap;

    public void Add(string key, CACHE_FLAG flag, T obj) => m_ObjectMap.Add(key, (flag, obj));
    public T? Get(string key) => m_ObjectMap.GetValueOrDefault(key).Item;
    public CACHE_FLAG GetCacheFlag(string key) => m_ObjectMap.TryGetValue(key, out var entry) ? entry.Flag : CACHE_FLAG.NON;

    /// <summary>Only ever makes it last longer.</summary>
    public void SetFlag(string key, CACHE_FLAG flag)
    {
        if (m_ObjectMap.TryGetValue(key, out var entry) && flag < entry.Flag)
            m_ObjectMap[key] = (flag, entry.Item);
    }

    public void StartPreLoad() => SetCacheFlag(m_ObjectMap);

    public void EndPreLoad()
    {
        foreach (var key in GetRemoveList(m_ObjectMap))
            m_ObjectMap.Remove(key);
    }

    /// <summary>What only the last stage needed goes at the end, unless it is asked for again.</summary>
    public static void SetCacheFlag(Dictionary<string, (CACHE_FLAG Flag, T Item)> map)
    {
        foreach (var (key, entry) in map.ToArray())
            if (entry.Flag == CACHE_FLAG.STAGE)
                map[key] = (CACHE_FLAG.CACHE, entry.Item);
    }

    public static string[] GetRemoveList(Dictionary<string, (CACHE_FLAG Flag, T Item)> map) =>
        [.. map.Where(static entry => entry.Value.Flag == CACHE_FLAG.CACHE).Select(static entry => entry.Key)];
}
