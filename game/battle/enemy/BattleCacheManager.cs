namespace Tomoshibi;

/// <summary>Keeps what a stage has loaded; what the next one doesn't ask for again goes.</summary>
public sealed class BattleCacheManager<T> where T : class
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

    public void StartPreLoad()
    {
        foreach (var key in KeysAt(CACHE_FLAG.STAGE))
            m_ObjectMap[key] = (CACHE_FLAG.CACHE, m_ObjectMap[key].Item);
    }

    public void EndPreLoad()
    {
        foreach (var key in KeysAt(CACHE_FLAG.CACHE))
            m_ObjectMap.Remove(key);
    }

    List<string> KeysAt(CACHE_FLAG flag) => [.. m_ObjectMap.Where(entry => entry.Value.Flag == flag).Select(static entry => entry.Key)];
}
