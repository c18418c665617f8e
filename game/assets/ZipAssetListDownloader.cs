namespace Tomoshibi;

/// <summary>Fetches the names of the bundle lists that tell what the packs held.</summary>
public sealed class ZipAssetListDownloader() : ListDownloader(AssetBundleConst._STR_ZIP_INFO_ASSET_LIST_JSON);
