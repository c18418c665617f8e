using System.Diagnostics.CodeAnalysis;

namespace Tomoshibi;

/// <summary>Pooled items by id, up to a number. All are of the kind of the first.</summary>
public sealed class PoolDictionaryBase
{
    readonly Dictionary<string, PoolItem> entries = new(StringComparer.Ordinal);
    Type? m_ParameterType;
    int m_MaxCouunt;

    public void MaxCount(int max) => m_MaxCouunt = max;

    [DisallowNull]
    public PoolItem? this[string key]
    {
        get => entries.GetValueOrDefault(key);
        set => entries[key] = value;
    }

    public IReadOnlyCollection<string> Keys => entries.Keys;
    public IReadOnlyCollection<PoolItem> Values => entries.Values;
    public int Count => entries.Count;
    public void Remove(string key) => entries.Remove(key);
    public void Clear() => entries.Clear();
    public bool Contains(string key) => entries.ContainsKey(key);

    /// <summary>False when the id is known, the pool full, or the item of another kind. The first item fixes the kind and always fits.</summary>
    public bool Add<T>(string key, T value) where T : PoolItem
    {
        if (m_ParameterType is null)
            m_ParameterType = typeof(T);
        else if (entries.ContainsKey(key) || typeof(T) != m_ParameterType || entries.Count >= m_MaxCouunt)
            return false;
        entries[key] = value;
        return true;
    }
}
