namespace Tomoshibi;

/// <summary>Lets everybody who wants the same picture wait for one load, and can keep it until the next scene.</summary>
public sealed class BannerDownloaderCache
{
    readonly Dictionary<string, StackData> m_LoadStack = [];

    public enum CACHE_MODE
    {
        NON,
        /// <summary>Keeps the picture until the next scene.</summary>
        SCENE,
        /// <summary>Goes on loading through a change of scene.</summary>
        FORCE_TEMP,
    }

    public IReadOnlyDictionary<string, StackData> LoadStack => m_LoadStack;

    /// <summary>False when nobody loads that picture yet: the caller then does.</summary>
    public bool CheckCacheAndStackCallback(string id, string url, CACHE_MODE cacheMode, Action<Sprite?, string?, string?> callback)
    {
        if (!m_LoadStack.TryGetValue(url, out var entry))
        {
            m_LoadStack[url] = new(cacheMode) { CallBackList = { callback } };
            return false;
        }
        if (entry.IsComp)
        {
            callback(entry.Result, id, null);
            return true;
        }
        if (cacheMode == CACHE_MODE.SCENE && entry.CacheMode == CACHE_MODE.NON)
            entry.CacheMode = CACHE_MODE.SCENE;
        entry.CallBackList.Add(callback);
        return true;
    }

    /// <summary>All hear the id of the request that did the loading.</summary>
    public void Complete(Sprite? sprite, string id, string url, string errorString)
    {
        if (!m_LoadStack.TryGetValue(url, out var entry))
            return;
        if (entry.CacheMode == CACHE_MODE.SCENE)
            entry.Result = sprite;
        else
            m_LoadStack.Remove(url);
        entry.Answer(sprite, id, errorString);
    }

    public void OnChangeSQ()
    {
        foreach (var (url, entry) in m_LoadStack.ToArray())
        {
            if (entry.CacheMode == CACHE_MODE.FORCE_TEMP && !entry.IsComp)
                continue;
            m_LoadStack.Remove(url);
            entry.Answer(null, null, null);
        }
    }

    public sealed class StackData(CACHE_MODE cacheMode)
    {
        /// <summary>Null also after a failed load.</summary>
        public Sprite? Result { get; set; }
        public CACHE_MODE CacheMode { get; set; } = cacheMode;
        public List<Action<Sprite?, string?, string?>> CallBackList { get; } = [];
        public bool IsComp => CallBackList.Count == 0;

        internal void Answer(Sprite? sprite, string? id, string? errorString)
        {
            var waiting = CallBackList.ToArray();
            CallBackList.Clear();
            foreach (var callback in waiting)
                callback(sprite, id, errorString);
        }
    }
}
