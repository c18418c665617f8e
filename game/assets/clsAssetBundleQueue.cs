namespace Tomoshibi;

/// <summary>One wish for a bundle; folder and name in lower case.</summary>
public sealed class clsAssetBundleQueue
{
    public string m_sAssetBundleDir = "";
    public string m_sAssetBundleName = "";
    public Bundle? m_aAssetBundleBody;
    public Action<Bundle?>? m_cbfLoadFinished;
    /// <summary>The file shall be on the device and is not opened.</summary>
    public bool m_tIsDownloadOnly;
    /// <summary>0 when nobody knows.</summary>
    public long m_DownloadSize;

    public clsAssetBundleQueue() { }

    public clsAssetBundleQueue(string dir, string name, Action<Bundle?>? loadFinished, bool isDownloadOnly, long downloadSize)
    {
        (m_sAssetBundleDir, m_sAssetBundleName) = (dir, name);
        m_cbfLoadFinished = loadFinished;
        m_tIsDownloadOnly = isDownloadOnly;
        m_DownloadSize = downloadSize;
    }

    /// <summary>Takes the wanted asset out as soon as the bundle is open, beside the game, so that a large picture holds up no frame.</summary>
    internal Func<Bundle, object?>? Prepare { get; init; }

    internal string Key => m_sAssetBundleDir + "/" + m_sAssetBundleName;
}
