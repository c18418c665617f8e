namespace Tomoshibi;

/// <summary>Fetches the lists of the bundles that came with the packs and enters them in the lists of what is on the device.</summary>
public sealed class ZipAssetInfoDownloader : ContentDownloader
{
    List<string> m_AssetInfoList = [];
    Action<int, int>? m_CallbackProgress;

    public void SetCallbackProgress(Action<int, int>? callback) => m_CallbackProgress = callback;

    public void Run()
    {
        m_AssetInfoList = ReadNames();
        // Only lists of this run are merged.
        DeleteTempFiles();
        for (var i = 0; i < m_AssetInfoList.Count; i++)
        {
            var name = m_AssetInfoList[i];
            var list = name == AssetBundleConst.GetPlatformName() ? "" : name;
            var type = File.Exists(PathOf(AssetBundleConst.enUpdateType.NOW, list)) ? AssetBundleConst.enUpdateType.TEMP : AssetBundleConst.enUpdateType.NOW;
            m_CommonDownloader.AddRequestQueue(i, AssetBundleConst.GetAssetZipBaseUrl() + "/" + name + AssetBundleConst._STR_EXT_JSON,
                AssetBundleManager.LeadsOut(name) ? null : PathOf(type, list));
        }
        m_CommonDownloader.Run();
        m_CallbackProgress?.Invoke(0, m_AssetInfoList.Count);
    }

    public override void OnWorkerSuccess(int index, int leftCount, float elapsedTime) =>
        m_CallbackProgress?.Invoke(m_AssetInfoList.Count - leftCount, m_AssetInfoList.Count);

    public override void OnFinished(int errorCount)
    {
        try
        {
            UpdateAssetBundleFileList();
            DeleteTempFiles();
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error("lists of the packs", exception);
            m_CallbackFinished?.Invoke(APIErrorDialogCtrl.ERROR_CODE_NOT_ENOUGHT_FREE_SIZE);
            return;
        }
        base.OnFinished(errorCount);
    }

    /// <summary>Takes over what the later packs have brought: new bundles, and newer versions of those that are theirs alone.</summary>
    public void UpdateAssetBundleFileList()
    {
        foreach (var name in ReadNames())
        {
            if (!AssetBundleConst.IsSubList(name + "/") || !File.Exists(PathOf(AssetBundleConst.enUpdateType.TEMP, name)))
                continue;
            if (Read(AssetBundleConst.enUpdateType.TEMP, name) is not { } arrived)
                Log.Warning($"the packs' list {name} is none");
            else if (Read(AssetBundleConst.enUpdateType.NOW, name) is not { } here)
            {
                Log.Warning($"the list {name} on the device is damaged");
                AssetBundleManager.mfClearAssetBundleListJsonToLocal(AssetBundleConst.enUpdateType.NOW, name);
            }
            else
            {
                Merge(here, arrived);
                AssetBundleManager.mfSaveAssetBundleListJsonToLocal(JSONUtil.WriteRecord(here), AssetBundleConst.enUpdateType.NOW, name);
            }
        }
    }

    public void DeleteTempFiles()
    {
        foreach (var name in ReadNames().Append(""))
            if (name.Length == 0 || !AssetBundleManager.LeadsOut(name))
                AssetBundleManager.mfClearAssetBundleListJsonToLocal(AssetBundleConst.enUpdateType.TEMP, name);
    }

    static void Merge(clsAssetBundleFileList here, clsAssetBundleFileList arrived)
    {
        var known = here._lAssetBundleFileLists.DistinctBy(static file => file._sName).ToDictionary(static file => file._sName);
        foreach (var file in arrived._lAssetBundleFileLists)
            if (!known.TryGetValue(file._sName, out var own))
                here.mfAddAssetBundleFile(file);
            else if (!AssetBundleConst.IsExceptListFromSub(file._sPath))
                (own._iVersion, own._sHashCode) = (file._iVersion, file._sHashCode);
    }

    static List<string> ReadNames() =>
        JSONUtil.Parse(LocalFileManager.ReadText(PackRecord.PathOf(AssetBundleConst._STR_ZIP_INFO_ASSET_LIST_JSON))) is List<object?> names
            ? [.. names.OfType<string>().Distinct()] : [];

    static string PathOf(AssetBundleConst.enUpdateType type, string name) => AssetBundleManager.GetSaveAssetBundleListJsonPath(type, name);
    static clsAssetBundleFileList? Read(AssetBundleConst.enUpdateType type, string name) =>
        AssetBundleManager.ReadFiles(AssetBundleManager.mfLoadAssetBundleListJsonByLocal(type, name));
}
