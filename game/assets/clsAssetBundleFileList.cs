namespace Tomoshibi;

/// <summary>The bundles of one folder: all that the server has, or those on the device.</summary>
public sealed class clsAssetBundleFileList
{
    public string _sHashCode = "";
    public int _iVersion;
    public string _sDate = "";
    public string _sName = "";
    public long _lTotalFileSize;
    public string _sPlatform = "";
    public List<clsAssetBundleFile> _lAssetBundleFileLists = [];

    public bool mfIsAssetBundleFile(string name) => mfGetAssetBundleFile(name) is not null;
    public clsAssetBundleFile? mfGetAssetBundleFile(string name) => _lAssetBundleFileLists.Find(file => file._sName == name);
    public void mfAddAssetBundleFile(clsAssetBundleFile file) => _lAssetBundleFileLists.Add(file);

    public void mfRemoveAssetBundleFile(string name)
    {
        if (mfGetAssetBundleFile(name) is { } file)
            _lAssetBundleFileLists.Remove(file);
    }

    public bool mfCompare(string targetName, string targetHash) =>
        _lAssetBundleFileLists.Exists(file => file._sName == targetName && file._sHashCode == targetHash);

    /// <summary>Takes the head of the server's list once every bundle of it is here; false as long as one is missing or old.</summary>
    public bool mfCompareAndUpdate(clsAssetBundleFileList cABFList)
    {
        if (_lAssetBundleFileLists.Count < cABFList._lAssetBundleFileLists.Count)
            return false;
        if (_sHashCode == cABFList._sHashCode)
            return true;
        var here = _lAssetBundleFileLists.Select(static file => (file._sName, file._sHashCode)).ToHashSet();
        if (!cABFList._lAssetBundleFileLists.TrueForAll(file => here.Contains((file._sName, file._sHashCode))))
            return false;
        _sHashCode = cABFList._sHashCode;
        _iVersion = cABFList._iVersion;
        _sDate = cABFList._sDate;
        _sName = cABFList._sName;
        _sPlatform = cABFList._sPlatform;
        _lTotalFileSize = cABFList._lTotalFileSize;
        return true;
    }
}
