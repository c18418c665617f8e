namespace Tomoshibi;

/// <summary>Knows which packs are unpacked, also after the program has ended, and which are being fetched or unpacked.</summary>
public sealed class UnZipListManager
{
    readonly List<string> m_Running = [];
    List<Dictionary<string, object?>> m_UnzipFinishedAssetZipList = [];

    public void Init()
    {
        m_UnzipFinishedAssetZipList = PackRecord.Read(AssetBundleConst._STR_BASEASSETUNZIPLIST_NAME);
        m_Running.Clear();
    }

    public void StartDownloadOrUnzip(string fileName)
    {
        if (!m_Running.Contains(fileName))
            m_Running.Add(fileName);
        // Recorded at once: after a kill, a pack that is fetched anew must not pass for unpacked.
        if (m_UnzipFinishedAssetZipList.RemoveAll(pack => PackRecord.NameOf(pack) == fileName) > 0)
            Save();
    }

    public void EndUnzip(string fileName) => m_Running.Remove(fileName);
    public void OnFailed(string fileName) => m_Running.Remove(fileName);

    public void OnSuccess(string fileName)
    {
        m_Running.Remove(fileName);
        m_UnzipFinishedAssetZipList.Add(new() { [AssetBundleConst._STR_ZIP_INFO_FILENAME_KEY] = fileName });
        Save();
    }

    public bool IsEnd(string fileName) => m_UnzipFinishedAssetZipList.Exists(pack => PackRecord.NameOf(pack) == fileName);
    public bool IsRunning() => m_Running.Count > 0;
    public bool IsRunningOrEnd(string fileName) => m_Running.Contains(fileName) || IsEnd(fileName);

    public void Clear()
    {
        m_UnzipFinishedAssetZipList.Clear();
        Save();
    }

    /// <summary>A record that can't be written goes: without one, every pack that is still there is unpacked.</summary>
    void Save()
    {
        if (!PackRecord.TryWrite(AssetBundleConst._STR_BASEASSETUNZIPLIST_NAME, m_UnzipFinishedAssetZipList))
            LocalFileManager.DeletePath(AssetBundleConst._STR_ASSETBUNDLE_JSON_DIR, AssetBundleConst._STR_BASEASSETUNZIPLIST_NAME);
    }
}
