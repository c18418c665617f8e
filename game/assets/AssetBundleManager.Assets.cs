using System.Collections;

namespace Tomoshibi;

public partial class AssetBundleManager
{
    const string PACKAGED_FOLDER = "Android/Tutorial/Archive/";
    const string ASSETS_BEGINNING = "assets/externalresources/";

    readonly List<string> m_LoadingStreamingAssetList = [];
    readonly HashSet<string> m_Missing = [];
    /// <summary>By bundle that comes with the program, those whose pictures it shows.</summary>
    readonly Lazy<Dictionary<string, string[]>> borrowings =
        new(static () => (Resources.FileOf(PACKAGED_FOLDER + AssetBundleConst.BORROWINGS) is { } file ? File.ReadAllLines(file) : [])
            .Select(static line => line.Split(' ')).ToDictionary(static words => words[0], static words => words[1..]));
    /// <summary>One at a time.</summary>
    bool m_IsLoadedDirectly;

    public enLoadMode LoadMode => enLoadMode.SERVER_ASSETBUNDLE;

    /// <summary>
    /// One asset out of a bundle; null when it can't be had. Until the lists have been compared with the server's, bundles come with the program.
    /// With <paramref name="tIsFinishUnload"/> the bundle is given back as soon as the asset was taken.
    /// </summary>
    public void mfAssetLoadAny<T>(string sAssetBundlePath, string sAssetName, Action<T?>? callbackLoadFinished, bool tIsFinishUnload) where T : class
    {
        if (m_cABDList_Local._sDate.IsNullOrNullStringOrEmpty())
        {
            StartRoutine(LoadStreamingAsset(sAssetBundlePath, sAssetName, callbackLoadFinished));
            return;
        }
        AppendDependencies(sAssetBundlePath, new(StringComparer.OrdinalIgnoreCase));
        mfAssetLoadAny_Server(sAssetBundlePath, sAssetName, callbackLoadFinished, tIsFinishUnload);
    }

    /// <summary>Without what the bundle depends on.</summary>
    public void mfAssetLoadAny_Server<T>(string sAssetBundlePath, string sAssetName, Action<T?>? callbackLoadFinished, bool tIsFinishUnload) where T : class =>
        Append(sAssetBundlePath, bundle =>
        {
            try
            {
                callbackLoadFinished?.Invoke(Take<T>(bundle, sAssetBundlePath, sAssetName));
            }
            finally
            {
                if (tIsFinishUnload && bundle is not null)
                    mfCacheUnLoad(sAssetBundlePath, false);
            }
        }, prepare: bundle => Prepare<T>(bundle, sAssetName));

    static T? Prepare<T>(Bundle bundle, string name) where T : class
    {
        // Objects are made on the main thread only.
        if (typeof(T).IsAssignableTo(typeof(EngineObject)))
            return null;
        var asset = bundle.Load<T>(name);
        (asset as Texture ?? (asset as Sprite)?.Texture)?.Prepare();
        return asset;
    }

    /// <summary>From a bundle that comes with the program.</summary>
    public IEnumerator LoadStreamingAsset<T>(string streamingAssetPath, string externalResourcesPath, Action<T?>? callback) where T : class
    {
        var path = KeyOf(streamingAssetPath);
        while (m_LoadingStreamingAssetList.Contains(path))
            yield return null;

        var bundle = mfCacheGet(path);
        if (bundle is null)
        {
            m_LoadingStreamingAssetList.Add(path);
            foreach (var borrowed in borrowings.Value.GetValueOrDefault(path, []))
                if (!m_LoadingStreamingAssetList.Contains(borrowed))
                    yield return StartRoutine(LoadStreamingAsset<object>(borrowed, "", null));
            var reading = Bundle.Open(Resources.FileOf(PACKAGED_FOLDER + path) ?? "");
            yield return reading;
            m_LoadingStreamingAssetList.Remove(path);
            bundle = reading.Result;
        }
        if (bundle is not null)
            mfCacheRegist(path, bundle);
        callback?.Invoke(Take<T>(bundle, path, externalResourcesPath));
    }

    /// <summary>From a stored bundle at a full path, past queue and cache.</summary>
    public IEnumerator CoLoadAssetFromLocalDirectly<T>(string path, string assetName, Action<T?> callbackLoadFinished) where T : class
    {
        if (!File.Exists(path))
        {
            callbackLoadFinished(null);
            yield break;
        }
        while (m_IsLoadedDirectly)
            yield return null;
        m_IsLoadedDirectly = true;
        var loading = AssetBundleExtensions.CoLoadFromEncryptoFile(path);
        yield return loading;
        m_IsLoadedDirectly = false;
        var asset = Take<T>(loading.Result, path, assetName);
        loading.Result?.Unload();
        callbackLoadFinished(asset);
    }

    /// <summary>Answers the name of the bundle's first scene; the bundle stays open, for the scene is loaded from it.</summary>
    public void mfAssetLoadScene(string sAssetBundlePath, Action<string?>? callbackLoadFinished) =>
        mfAssetbundleLoad(sAssetBundlePath,
            bundle => callbackLoadFinished?.Invoke(Path.GetFileNameWithoutExtension(bundle?.SceneNames.FirstOrDefault())), false);

    /// <summary>What the server's lists say is in a folder, as short names.</summary>
    public List<string> GetAssetFileNameList(string sAssetBundlePath, string searchPattern, string extension)
    {
        var names = new List<string>();
        if (!m_dcABFList_Server.TryGetValue(sAssetBundlePath, out var list))
            return names;
        foreach (var file in list._lAssetBundleFileLists)
        {
            var beginning = $"{ASSETS_BEGINNING}{sAssetBundlePath}/"
                + (file._lsInAssets.Count > 1 ? file._sName.Replace(AssetBundleConst._STR_EXT_ASSETBUNDLE, "", StringComparison.Ordinal) + "/" : "");
            names.AddRange(from asset in file._lsInAssets where asset.Contains(searchPattern, StringComparison.Ordinal)
                select asset.Replace(beginning, "", StringComparison.Ordinal));
        }
        // A bundle may hold several kinds of a thing under one name.
        return [.. names.Distinct()];
    }

    /// <summary>What is missing is said once in the log.</summary>
    T? Take<T>(Bundle? bundle, string path, string name) where T : class
    {
        T? asset = null;
        var reason = "";
        try
        {
            asset = bundle?.Load<T>(name);
        }
        catch (Exception exception)
        {
            // A broken asset is a missing one: whoever waits for it must hear so.
            reason = $": {exception.Message}";
        }
        if (asset is null && m_Missing.Add(path + name))
            Log.Warning(bundle is null ? $"there is no bundle {path} for {name}" : $"{path} has no {typeof(T).Name} {name}{reason}");
        return asset;
    }
}
