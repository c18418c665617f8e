namespace Tomoshibi;

/// <summary>How far the download of the packs has come; it outlives the program, so that the next start goes on from there.</summary>
public sealed class ZipDownloadStatus
{
    public const int STATUS_DOWNLOAD_ZIP_NONE = 0;
    public const int STATUS_DOWNLOAD_ZIP_FILES = 1;
    /// <summary>All packs are here, not all unpacked.</summary>
    public const int STATUS_DOWNLOAD_ZIP_EXTRACT = 2;
    public const int STATUS_DOWNLOAD_JSON_ASSET_LIST = 3;
    public const int STATUS_DOWNLOAD_FINISHED = 4;
    /// <summary>With the later packs.</summary>
    public const int STATUS_TOTAL_DOWNLOAD_FINISHED = 5;

    /// <summary>What the player chose to download.</summary>
    public const int TYPE_NONE = 0;
    public const int TYPE_ONLY_MAIN = 1;
    public const int TYPE_ALL = 2;

    public void Set(int status)
    {
        PlayerPrefsEx.SetInt(AssetBundleConst._STR_BASEASSETZIPSTATUS, status);
        PlayerPrefsEx.Save();
    }

    public int Get() => PlayerPrefsEx.GetInt(AssetBundleConst._STR_BASEASSETZIPSTATUS, STATUS_DOWNLOAD_ZIP_NONE);
}
