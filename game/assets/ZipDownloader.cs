using System.Globalization;

namespace Tomoshibi;

/// <summary>Fetches the packs that are missing or have changed, and records each as soon as it is here.</summary>
public sealed class ZipDownloader : ContentDownloader
{
    List<Dictionary<string, object?>> m_DownLoadAssetZipList = [], m_DownLoadFinishedAssetZipList = [];
    List<float> m_DownloadProgressList = [];
    Action<int, int>? m_CallbackProgress;
    Action<string>? m_CallbackOneFinished;
    int m_CurCount, m_MaxCount;
    bool m_IsAllDownload;
    /// <summary>Without its record, a pack would be fetched but never unpacked.</summary>
    bool m_IsRecorded = true;

    public int MaxCount => m_MaxCount;

    public override void Init(CommonDownloader commonDownloader)
    {
        base.Init(commonDownloader);
        m_DownloadProgressList = [];
        m_CurCount = m_MaxCount = 0;
        m_IsRecorded = true;
        InitForSizeCheck(false);
    }

    public void InitForSizeCheck(bool isAllDownload) =>
        m_IsAllDownload = isAllDownload || PlayerPrefsEx.GetInt(OutGameConst.flag_IsDownloadAll, ZipDownloadStatus.TYPE_NONE) == ZipDownloadStatus.TYPE_ALL;

    public void SetCallbackProgress(Action<int, int>? callback) => m_CallbackProgress = callback;
    public void SetCallbackOneFinished(Action<string>? callback) => m_CallbackOneFinished = callback;

    /// <summary>Belongs to the content that comes only when the player asks for everything.</summary>
    public static bool IsSubFile(string fileName) => fileName.Contains(AssetBundleConst._STR_ZIP_RESOURCE_FILE_NAME_SUB, StringComparison.Ordinal);
    public static string GetUrl(string fileName) => AssetBundleConst.GetAssetZipBaseUrl() + "/" + fileName;

    /// <summary>Compares the server's list with the packs on the device.</summary>
    public void SetDownloadList()
    {
        m_DownLoadAssetZipList = [];
        m_DownLoadFinishedAssetZipList = [];
        var stored = PackRecord.Read(AssetBundleConst._STR_BASEASSETZIPLIST_NAME).ToDictionary(PackRecord.NameOf);
        foreach (var pack in PackRecord.Read(AssetBundleConst._STR_ZIP_INFO_LIST_JSON))
            if (stored.TryGetValue(PackRecord.NameOf(pack), out var here) && HashOf(here) == HashOf(pack))
                m_DownLoadFinishedAssetZipList.Add(here);
            else
                m_DownLoadAssetZipList.Add(pack);
    }

    public long GetTotalBytesZipList() => m_DownLoadAssetZipList.Where(IsWanted).Sum(static pack =>
        long.TryParse(DictionaryUtil.GetString(pack, AssetBundleConst._STR_ZIP_INFO_FILESIZE_KEY),
            NumberStyles.Integer, CultureInfo.InvariantCulture, out var size) ? size : 0);

    public void Run(UnZipListManager unZipListManager)
    {
        m_DownloadProgressList = [.. new float[m_DownLoadAssetZipList.Count]];
        m_MaxCount = 0;
        for (var i = 0; i < m_DownLoadAssetZipList.Count; i++)
        {
            if (!IsWanted(m_DownLoadAssetZipList[i]))
                continue;
            var name = PackRecord.NameOf(m_DownLoadAssetZipList[i]);
            m_CommonDownloader.AddRequestQueue(i, GetUrl(name + AssetBundleConst._STR_EXT_ZIP),
                AssetBundleManager.LeadsOut(name) ? null : new ZipExtractor.PathSet(name).sourcePath);
            unZipListManager.StartDownloadOrUnzip(name);
            m_MaxCount++;
        }
        m_CommonDownloader.Run();
        m_CallbackProgress?.Invoke(m_CurCount, m_MaxCount);
    }

    public float GetProgress() => m_MaxCount > 0 ? m_DownloadProgressList.Sum() / m_MaxCount : 1f;

    /// <summary>The next run fetches that pack again.</summary>
    public void ExcludeFileFromDownloadList(string targetFileName)
    {
        m_DownLoadFinishedAssetZipList = PackRecord.Read(AssetBundleConst._STR_BASEASSETZIPLIST_NAME)
            .FindAll(pack => PackRecord.NameOf(pack) != targetFileName);
        PackRecord.TryWrite(AssetBundleConst._STR_BASEASSETZIPLIST_NAME, m_DownLoadFinishedAssetZipList);
    }

    public override void OnWorkerDownloading(int index, float progress) => m_DownloadProgressList[index] = Math.Max(m_DownloadProgressList[index], progress);

    public override void OnWorkerSuccess(int index, int leftCount, float elapsedTime)
    {
        m_DownloadProgressList[index] = 1f;
        m_DownLoadFinishedAssetZipList.Add(m_DownLoadAssetZipList[index]);
        m_IsRecorded = PackRecord.TryWrite(AssetBundleConst._STR_BASEASSETZIPLIST_NAME, m_DownLoadFinishedAssetZipList);
        m_CallbackOneFinished?.Invoke(PackRecord.NameOf(m_DownLoadAssetZipList[index]));
        m_CallbackProgress?.Invoke(++m_CurCount, m_MaxCount);
    }

    public override void OnFinished(int errorCount)
    {
        if (errorCount > 0 || m_IsRecorded)
            base.OnFinished(errorCount);
        else
            m_CallbackFinished?.Invoke(APIErrorDialogCtrl.ERROR_CODE_NOT_ENOUGHT_FREE_SIZE);
    }

    protected override void OnDestroy()
    {
        m_DownLoadAssetZipList = [];
        m_DownLoadFinishedAssetZipList = [];
    }

    bool IsWanted(Dictionary<string, object?> pack) => m_IsAllDownload || !IsSubFile(PackRecord.NameOf(pack));
    static string HashOf(Dictionary<string, object?> pack) => DictionaryUtil.GetString(pack, AssetBundleConst._STR_ZIP_INFO_FILEHASH_KEY);
}
