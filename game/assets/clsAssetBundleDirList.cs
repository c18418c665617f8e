namespace Tomoshibi;

/// <summary>All folders of bundles of one content version. Names are compared letter by letter.</summary>
public sealed class clsAssetBundleDirList
{
    public string _sAssetVersionName = "";
    public string _sHashCode = "";
    public int _iVersion;
    /// <summary>Empty on the device as long as the lists were never compared with the server's.</summary>
    public string _sDate = "";
    public long _lTotalSize;
    public string _sPlatform = "";
    public List<clsAssetBundleDir> _lAssetBundleDirLists = [];

    public void mfReset()
    {
        _sAssetVersionName = _sHashCode = _sDate = _sPlatform = "";
        _iVersion = 0;
        _lTotalSize = 0;
        _lAssetBundleDirLists.Clear();
    }

    public bool mfIsAssetBundleDir(string name) => mfGetAssetBundleDir(name) is not null;
    public clsAssetBundleDir? mfGetAssetBundleDir(string name) => _lAssetBundleDirLists.Find(dir => dir._sDirName == name);
    public void mfAddAssetBundleDir(clsAssetBundleDir dir) => _lAssetBundleDirLists.Add(dir);

    public void mfRemoveAssetBundleDir(string name)
    {
        if (mfGetAssetBundleDir(name) is { } dir)
            _lAssetBundleDirLists.Remove(dir);
    }
}
