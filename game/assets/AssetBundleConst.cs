namespace Tomoshibi;

/// <summary>Names that the whole content pipeline shares.</summary>
public static partial class AssetBundleConst
{
    /// <summary>Address of the content server, without a slash at its end.</summary>
    public static string _URL_S3BASE_PATH { get; set; } = "";
}
