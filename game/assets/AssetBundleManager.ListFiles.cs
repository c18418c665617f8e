namespace Tomoshibi;

public partial class AssetBundleManager
{
    const double SAVE_EVERY = 1;

    readonly int m_LimitDLFileNumToZip = 1000;
    /// <summary>Folders with bundles that no stored list names yet.</summary>
    readonly HashSet<string> m_Unsaved = [];
    double m_Saved;

    /// <summary>An empty name means the list of folders.</summary>
    public static string GetSaveAssetBundleListJsonPath(AssetBundleConst.enUpdateType eUpdateType, string sFileName) =>
        LocalFileManager.getFilePath(AssetBundleConst._STR_ASSETBUNDLE_JSON_DIR + "/" + AssetBundleConst.GetStrAssetUpdateType(eUpdateType)
            + Path.ChangeExtension(sFileName.Length == 0 ? AssetBundleConst._STR_BASEASSETLIST_NAME : sFileName, AssetBundleConst._STR_EXT_JSON));

    public static string mfLoadAssetBundleListJsonByLocal(AssetBundleConst.enUpdateType eUpdateType, string sFileName) =>
        PravostFileUtil.ReadAllText(GetSaveAssetBundleListJsonPath(eUpdateType, sFileName));

    public static void mfSaveAssetBundleListJsonToLocal(string sJsonBuff, AssetBundleConst.enUpdateType eUpdateType, string sFileName) =>
        PravostFileUtil.WriteAllText(GetSaveAssetBundleListJsonPath(eUpdateType, sFileName), sJsonBuff);

    public static void mfClearAssetBundleListJsonToLocal(AssetBundleConst.enUpdateType eUpdateType, string sFileName)
    {
        var path = GetSaveAssetBundleListJsonPath(eUpdateType, sFileName);
        if (File.Exists(path))
            PravostFileUtil.Delete(path);
    }

    /// <summary>Null when the text is no such list. Folders that would lie outside the content are left out.</summary>
    public static clsAssetBundleDirList? ReadFolders(string text)
    {
        if (JSONUtil.ReadRecord<clsAssetBundleDirList>(text) is not { _lAssetBundleDirLists: { } folders } list)
            return null;
        folders.RemoveAll(static folder => folder is null || LeadsOut(folder._sDirName));
        foreach (var folder in folders)
            folder._sHashCode ??= "";
        return list;
    }

    /// <summary>Null when the text is no such list. Bundles that would lie outside the content are left out.</summary>
    public static clsAssetBundleFileList? ReadFiles(string text)
    {
        if (JSONUtil.ReadRecord<clsAssetBundleFileList>(text) is not { _lAssetBundleFileLists: { } files } list)
            return null;
        files.RemoveAll(static file => file is null || LeadsOut(file._sName) || LeadsOut(file._sPath));
        foreach (var file in files)
        {
            file._sHashCode ??= "";
            file._lsInAssets ??= [];
            file._lsDependentAssetsBundles ??= [];
            file._lsInAssets.RemoveAll(static name => name is null);
            file._lsDependentAssetsBundles.RemoveAll(static path => path is null);
        }
        return list;
    }

    internal static bool LeadsOut(string? name)
    {
        if (!string.IsNullOrEmpty(name) && !name.Replace('\\', '/').Split('/').Contains("..")
            && Files.Below(LocalFileManager.getFilePath(AssetBundleConst._STR_ASSETBUNDLE_DIR), name) is not null)
            return false;
        Log.Warning($"the server names something outside the content folder: {name}");
        return true;
    }

    bool TrySave<T>(T list, AssetBundleConst.enUpdateType type, string name) where T : class
    {
        try
        {
            mfSaveAssetBundleListJsonToLocal(JSONUtil.WriteRecord(list), type, name);
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error("list of bundles", exception);
            m_tWwwIsNotEnoughFreeSize = true;
            return false;
        }
    }

    /// <summary>Deletes all downloaded content; the lists in memory stay.</summary>
    public void mfAssetBundleDeleteAll()
    {
        m_Unsaved.Clear();
        AssetBundleConst.ContentFolders.ForEach(LocalFileManager.DirectoryDelete);
    }

    /// <summary>Many downloads in a row are written down together: writing a list takes longer than fetching a bundle.</summary>
    void SaveDownloaded(bool waits = false)
    {
        if (m_Unsaved.Count == 0 || (waits && Clock.RealTime - m_Saved < SAVE_EVERY))
            return;
        foreach (var folder in m_Unsaved)
            if (m_dcABFList_Local.TryGetValue(folder, out var list))
                TrySave(list, AssetBundleConst.enUpdateType.NOW, folder);
        TrySave(m_cABDList_Local, AssetBundleConst.enUpdateType.NOW, "");
        m_Unsaved.Clear();
        m_Saved = Clock.RealTime;
    }

    /// <summary>Forgets how far the packs were downloaded; their list stays.</summary>
    public static void mfClearAssetBundleZipListJsonToLocal()
    {
        PlayerPrefsEx.SetInt(AssetBundleConst._STR_BASEASSETZIPSTATUS, 0);
        PlayerPrefsEx.SetInt(OutGameConst.flag_FinishedMovieDownload, 0);
        PlayerPrefsEx.SetInt(OutGameConst.flag_IsDownloadAll, 0);
        PlayerPrefsEx.Save();
    }

    public int GetLimitDLFileNumToZip() =>
        SVO.common_defines is { limit_dl_file_num_to_zip: not 0 } common ? common.limit_dl_file_num_to_zip : m_LimitDLFileNumToZip;

    /// <summary>A server without a limit sends a negative one.</summary>
    public bool IsLimitDLFileEnable() => GetLimitDLFileNumToZip() >= 0;

    protected override void OnQuit() => SaveDownloaded();
}
