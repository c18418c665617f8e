namespace Tomoshibi;

public partial class AssetBundleManager
{
    /// <summary>By folder, slash and name.</summary>
    readonly Dictionary<string, clsOnLoadAssetBundle> m_dcOnLoadAssetBundles = [];

    /// <summary>An open bundle, without taking a reference.</summary>
    public Bundle? GetAssetBundle(string key) => mfCacheGet(key);

    public Bundle? mfCacheGet(string key)
    {
        if (!m_dcOnLoadAssetBundles.TryGetValue(KeyOf(key), out var open))
            return null;
        open.m_iUseCount++;
        return open.m_aAssetBundleBody;
    }

    /// <summary>Takes a reference; one that is open already stays as it is.</summary>
    public void mfCacheRegist(string key, Bundle bundle)
    {
        key = KeyOf(key);
        if (!m_dcOnLoadAssetBundles.TryGetValue(key, out var open))
            m_dcOnLoadAssetBundles.Add(key, new(bundle));
        else
        {
            open.m_iRefCount++;
            open.m_iUseCount = 1;
        }
    }

    /// <summary>Gives a reference back; the bundle is closed when the game is idle.</summary>
    public void mfCacheUnLoad(string key, bool unloadAllLoadedObjects)
    {
        if (m_dcOnLoadAssetBundles.TryGetValue(KeyOf(key), out var open))
            open.m_iRefCount = Math.Max(0, open.m_iRefCount - 1);
    }

    /// <summary>Gives back the references to what the bundle itself depends on.</summary>
    public void mfAssetUnLoadDependencies(string path)
    {
        foreach (var dependency in mfAssetGetDependencies(path))
            mfCacheUnLoad(dependency, false);
    }

    /// <summary>Closes what nobody has needed for a while; assets taken from it stay.</summary>
    void mfCacheUnLoadTask()
    {
        if (m_dcOnLoadAssetBundles.Count == 0)
            return;
        foreach (var (key, open) in m_dcOnLoadAssetBundles)
            if (open.m_iRefCount <= 0 && --open.m_iUseCount <= 0)
            {
                open.m_aAssetBundleBody?.Unload();
                m_dcOnLoadAssetBundles.Remove(key);
            }
    }

    public void mfCacheUnLoadAll()
    {
        foreach (var open in m_dcOnLoadAssetBundles.Values)
            open.m_aAssetBundleBody?.Unload();
        m_dcOnLoadAssetBundles.Clear();
    }

    public int mfGetAssetBundleHeapLoadedCount() => m_dcOnLoadAssetBundles.Count;

    static string KeyOf(string path) => AssetBundleConst.ChangePathSeparator(path).ToLowerInvariant();
}
