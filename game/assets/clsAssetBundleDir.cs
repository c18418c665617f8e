namespace Tomoshibi;

/// <summary>One folder of bundles, as the list of folders names it.</summary>
public sealed class clsAssetBundleDir
{
    /// <summary>Equal to that of the folder's file list when both are current.</summary>
    public string _sHashCode = "";
    public int _iVersion;
    public string _sDate = "";
    public string _sDirName = "";
    public long _lDirSize;
    public string _sPlatform = "";
    public string[]? _sInFiles;

    public clsAssetBundleDir() { }

    public clsAssetBundleDir(string name)
    {
        _sDirName = name;
        _sDate = Clock.Now.DateTime.ToPattern();
    }
}
