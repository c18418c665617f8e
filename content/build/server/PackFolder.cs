/*
 * Groups the bundle files by their top folder into uncompressed zip archives, adds one for the
 * sounds and mirrors them into the server's Zip folder with the lists that describe them. Write
 * plans the packs, has Make build them in parallel and fills Packs from the results, which
 * InstalledFolder reads later. SoundsOf serves both classes. Write adds to Packs without clearing
 * it, so a second call on the same object would list each pack twice.
 */
using System.IO.Compression;
using System.Text;
using Tomoshibi.Engine;

namespace Tomoshibi.Content;

/// <summary>
/// Packs for the first data load: one for each folder of bundles, those of the later folders apart, and one with the sounds that everybody needs.
/// Nothing is compressed, for encrypted files don't get smaller.
/// </summary>
sealed class PackFolder(Store store, BundleFolder bundles)
{
    /// <summary>
    /// A new zip entry takes the current time by default, which would give other bytes at each
    /// build; one fixed time keeps them the same for the same content.
    /// </summary>
    static readonly DateTimeOffset anyTime = new(2026, 1, 1, 0, 0, 0, TimeSpan.Zero);

    string Folder => Path.Combine(bundles.Server, "Zip", AssetBundleConst._STR_PLATFORM_AND);

    /// <summary>As the list of packs names them.</summary>
    public List<Dictionary<string, object?>> Packs { get; } = [];

    public void Write()
    {
        // Only the first part of the directory counts: a file in chara/icon goes to
        // ExternalResources_chara. The test for the later packs is made for each file, so one top
        // folder can end up in two packs.
        var packs = bundles.Files.SelectMany(static list => list._lAssetBundleFileLists)
            .GroupBy(static file => (AssetBundleConst.IsSubList(file._sDir + "/") && !AssetBundleConst.IsExceptListFromSub(file._sPath)
                ? AssetBundleConst._STR_ZIP_RESOURCE_FILE_NAME_SUB : "ExternalResources") + "_" + file._sDir.Split('/')[0])
            .Select(group => (Name: group.Key,
                Files: group.Select(file => (Name: file._sPath, Hash: file._sHashCode, Place: Path.Combine(bundles.Archive, file._sPath))).ToArray()))
            .ToList();
        // Every client fetches the list itself.
        var sounds = SoundsOf(bundles.Server).Where(static sound => sound.Hash.Length > 0 && !Adx2Const.IsExceptDownLoadDirectory(sound.Name)).ToArray();
        // Without a list of sounds SoundsOf yields nothing, and the pack is then left out instead
        // of being made empty.
        if (sounds.Length > 0)
            packs.Add((AssetBundleConst._STR_ZIP_SOUND_FILE_NAME, sounds));

        // Each turn of the loop writes only its own slot, so no lock is needed, and Packs keeps
        // the planned order whichever pack is finished first.
        var made = new Kept[packs.Count];
        Parallel.For(0, packs.Count, i => made[i] = Make(packs[i].Name, packs[i].Files));
        foreach (var (entry, file) in made)
            Packs.Add(new()
            {
                [AssetBundleConst._STR_ZIP_INFO_FILENAME_KEY] = entry.Name, [AssetBundleConst._STR_ZIP_INFO_FILEHASH_KEY] = entry.Details,
                [AssetBundleConst._STR_ZIP_INFO_FILESIZE_KEY] = new FileInfo(file).Length,
            });

        // A copy, so that the two lists added below don't get into bundles.ListTexts, which
        // InstalledFolder reads as well.
        var texts = bundles.ListTexts.ToDictionary();
        texts[AssetBundleConst._STR_ZIP_INFO_LIST_JSON] = JSONUtil.Stringify(Packs);
        // Names go in without their ending: a list called a.json is named as a.
        texts[AssetBundleConst._STR_ZIP_INFO_ASSET_LIST_JSON] =
            JSONUtil.Stringify(bundles.ListTexts.Keys.Select(static name => Path.ChangeExtension(name, null)).ToList());
        var archives = made.ToDictionary(static kept => kept.Entry.Name + AssetBundleConst._STR_EXT_ZIP, static kept => kept.File);
        BundleFolder.Mirror(Folder, archives, texts.ContainsKey);
        BundleFolder.WriteTexts(Folder, texts, archives.ContainsKey);
    }

    Kept Make(string name, (string Name, string Hash, string Place)[] files)
    {
        // It tells what is inside: a pack that was only made anew isn't fetched again.
        var hash = AssetBundleConst.mfMakeMD5Hash(string.Concat(files.Select(static file => $"{file.Name} {file.Hash}\n")));
        return store.Get(bundles.KeyOf("pack", [name, hash]), () =>
        {
            var target = new MemoryStream();
            // Disposing the archive writes the directory at the end of the zip, so this block has
            // to be over before target.ToArray is called; taken earlier, the bytes would be no
            // complete zip.
            using (var archive = new ZipArchive(target, ZipArchiveMode.Create, leaveOpen: true))
                foreach (var file in files)
                {
                    Add(archive, file.Name, File.ReadAllBytes(file.Place));
                    // Sounds carry their hash in an entry beside them, named as InstalledFolder
                    // names the same text.
                    if (name == AssetBundleConst._STR_ZIP_SOUND_FILE_NAME)
                        Add(archive, file.Name + ".hash", Encoding.UTF8.GetBytes(file.Hash));
                }
            return [new Made(new(nameof(DataAsset), name, "", hash), target.ToArray())];
        })[0];
    }

    static void Add(ZipArchive archive, string name, byte[] bytes)
    {
        var entry = archive.CreateEntry(name, CompressionLevel.NoCompression);
        // The time has to be set before the entry is opened, for an archive in Create mode refuses
        // it afterwards.
        entry.LastWriteTime = anyTime;
        using var stream = entry.Open();
        stream.Write(bytes);
    }

    /// <summary>The list of sounds and all that it names, with their hashes.</summary>
    internal static IEnumerable<(string Name, string Hash, string Place)> SoundsOf(string server)
    {
        var folder = Path.Combine(server, Adx2Const.EXTERNAL_SOUND_FOLDER_NAME, AssetBundleConst._STR_PLATFORM_AND);
        var list = Path.Combine(folder, Adx2Const.EXTERNAL_SOUND_LIST_NAME);
        if (!File.Exists(list))
            yield break;
        // A line with fewer than two fields is skipped, and fields after the second are ignored.
        // The list itself follows last.
        foreach (var line in File.ReadLines(list))
            if (line.Split(Adx2Const.EXTERNAL_SOUND_LIST_SEPARATOR) is [var name, var hash, ..])
                yield return (name, hash, Path.Combine(folder, name));
        yield return (Adx2Const.EXTERNAL_SOUND_LIST_NAME, "", list);
    }
}
