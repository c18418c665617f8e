namespace Tomoshibi;

/// <summary>The lists of packs on the device: what the server has, what was fetched, what is unpacked.</summary>
static class PackRecord
{
    /// <summary>Each pack once. A missing or damaged record holds none: those packs are then fetched again.</summary>
    public static List<Dictionary<string, object?>> Read(string name)
    {
        var text = LocalFileManager.ReadText(PathOf(name));
        try
        {
            return text.Length == 0 ? [] : [.. AssetBundleConst.GetAssetListHashTable(text).OfType<Dictionary<string, object?>>().DistinctBy(NameOf)];
        }
        catch (FormatException exception)
        {
            Log.Error(name, exception);
            return [];
        }
    }

    /// <summary>False when there was no room.</summary>
    public static bool TryWrite(string name, List<Dictionary<string, object?>> packs)
    {
        try
        {
            PravostFileUtil.WriteAllText(LocalFileManager.getFilePath(PathOf(name)), JSONUtil.Stringify(packs));
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error(name, exception);
            return false;
        }
    }

    public static string PathOf(string name) => AssetBundleConst._STR_ASSETBUNDLE_JSON_DIR + "/" + name;
    public static string NameOf(Dictionary<string, object?> pack) => DictionaryUtil.GetString(pack, AssetBundleConst._STR_ZIP_INFO_FILENAME_KEY);
}
