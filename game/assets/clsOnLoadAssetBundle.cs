namespace Tomoshibi;

/// <summary>An open bundle.</summary>
public sealed class clsOnLoadAssetBundle(Bundle? bundle)
{
    public Bundle? m_aAssetBundleBody = bundle;
    /// <summary>References that were taken and not given back.</summary>
    public int m_iRefCount = 1;
    /// <summary>Idle frames that it stays open without references.</summary>
    public int m_iUseCount = 1;
}
