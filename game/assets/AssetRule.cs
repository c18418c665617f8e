using System.Globalization;

namespace Tomoshibi;

/// <summary>Where the assets of one kind lie, with {0} for the id.</summary>
/// <param name="Bundle">The bundle's path without ending.</param>
/// <param name="Asset">The asset's name below the folder of all of them; one that begins with a slash goes on from the bundle's path.</param>
public sealed record AssetRule(string Bundle, string Asset)
{
    public string BundlePath(params ReadOnlySpan<object?> ids) =>
        string.Format(CultureInfo.InvariantCulture, Bundle + AssetBundleConst._STR_EXT_ASSETBUNDLE, ids);

    public string AssetName(params ReadOnlySpan<object?> ids) =>
        AssetBundleConst._STR_ORG_ASSETBUNDLE_PATH + string.Format(CultureInfo.InvariantCulture, Asset.StartsWith('/') ? Bundle + Asset : Asset, ids);
}
