namespace Tomoshibi;

/// <summary>One bundle, as a file list names it.</summary>
public sealed class clsAssetBundleFile
{
    /// <summary>Tells when the bundle has changed; empty on the device when it must be fetched again.</summary>
    public string _sHashCode = "";
    public int _iVersion;
    public string _sDate = "";
    /// <summary>Folder, slash and name.</summary>
    public string _sPath = "";
    /// <summary>With its ending.</summary>
    public string _sName = "";
    public string _sDir = "";
    public long _lFileSize;
    public string _sPlatform = "";
    public List<string> _lsInAssets = [];
    /// <summary>Paths of the bundles that must be loaded before this one.</summary>
    public List<string> _lsDependentAssetsBundles = [];
    public string _sAssetFileHash = "";
    public string _sTypeTreeHash = "";
}
