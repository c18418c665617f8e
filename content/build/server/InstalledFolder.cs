/*
 * Gathers two maps keyed by the path inside the installed folder, one leading to files that
 * already exist and one to texts, and hands both to BundleFolder at the end. The files are bundles
 * from the archive, served movies and sounds; the texts are bundle lists, sound hashes, the sound
 * version and two lists of packs. PackFolder.Write has to run first, for Packs is empty until then
 * and both lists of packs would be empty too.
 */
namespace Tomoshibi.Content;

/// <summary>What a device has after its first data load, as links to the served files: tests and single scenes begin with it instead of downloading.</summary>
static class InstalledFolder
{
    public static void Write(string output, BundleFolder bundles, PackFolder packs)
    {
        var folder = Path.Combine(output, InstalledContent.FolderName);
        var files = new Dictionary<string, string>();
        foreach (var file in bundles.Files.SelectMany(static list => list._lAssetBundleFileLists))
            files[$"{AssetBundleConst._STR_ASSETBUNDLE_DIR}/{file._sPath}"] = Path.Combine(bundles.Archive, file._sPath);
        foreach (var movie in Directory.EnumerateFiles(Path.Combine(bundles.Server, "mov")))
            files[$"{AssetBundleConst._STR_MOVIE_DIR}/{Path.GetFileName(movie)}"] = movie;

        var texts = new Dictionary<string, string>();
        // Each list is stored twice, once under the prefix for NOW and once under that for NEW.
        // Only the list called FoldersName changes its name on the way; the others keep theirs.
        foreach (var (name, text) in bundles.ListTexts)
            foreach (var type in (AssetBundleConst.enUpdateType[])[AssetBundleConst.enUpdateType.NOW, AssetBundleConst.enUpdateType.NEW])
                texts[$"{AssetBundleConst._STR_ASSETBUNDLE_JSON_DIR}/{AssetBundleConst.GetStrAssetUpdateType(type)}{(name == BundleFolder.FoldersName ? AssetBundleConst._STR_BASEASSETLIST_NAME + AssetBundleConst._STR_EXT_JSON : name)}"] = text;
        foreach (var (name, hash, place) in PackFolder.SoundsOf(bundles.Server))
        {
            files[$"{AssetBundleConst._STR_SOUNDDATA_DIR}/{name}"] = place;
            // The list of sounds comes with an empty hash and so gets no .hash text beside it.
            if (hash.Length > 0)
                texts[$"{AssetBundleConst._STR_SOUNDDATA_DIR}/{name}.hash"] = hash;
        }
        texts[$"{AssetBundleConst._STR_SOUNDDATA_DIR}/{Adx2Const.EXTERNAL_SOUND_VERSION_FILE_NAME}"] = bundles.Folders._sAssetVersionName;

        // The later packs come only when the player asks for everything.
        var main = packs.Packs.FindAll(static pack => !((string)pack[AssetBundleConst._STR_ZIP_INFO_FILENAME_KEY]!)
            .Contains(AssetBundleConst._STR_ZIP_RESOURCE_FILE_NAME_SUB, StringComparison.Ordinal));
        texts[$"{AssetBundleConst._STR_ASSETBUNDLE_JSON_DIR}/{AssetBundleConst._STR_BASEASSETZIPLIST_NAME}"] = JSONUtil.Stringify(main);
        // The second list repeats the same packs with nothing but their file names.
        texts[$"{AssetBundleConst._STR_ASSETBUNDLE_JSON_DIR}/{AssetBundleConst._STR_BASEASSETUNZIPLIST_NAME}"] =
            JSONUtil.Stringify(main.ConvertAll(static pack =>
                new Dictionary<string, object?> { [AssetBundleConst._STR_ZIP_INFO_FILENAME_KEY] = pack[AssetBundleConst._STR_ZIP_INFO_FILENAME_KEY] }));
        // Both calls fill the same folder, and each gets a key test for the other's map, so a path
        // has to be in one of the maps to be known to both.
        BundleFolder.Mirror(folder, files, texts.ContainsKey);
        BundleFolder.WriteTexts(folder, texts, files.ContainsKey);
    }
}
