using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;
using Tomoshibi.Engine;

namespace Tomoshibi.Content;

/// <summary>
/// Puts what the game loads by name into bundles and writes them where the content server serves them, encrypted, with the lists that a client
/// compares its own with. All names of folders and files are in lower case.
/// </summary>
sealed partial class BundleFolder(Store store, Sources sources, string output)
{
    /// <summary>The list of folders.</summary>
    public const string FoldersName = AssetBundleConst._STR_PLATFORM_AND + AssetBundleConst._STR_EXT_JSON;

    const string Root = "Assets/ExternalResources/", TableFolder = Root + "ExcelMaster/",
        PackagedFolder = "Android/Tutorial/Archive/", Ending = AssetBundleConst._STR_EXT_ASSETBUNDLE;

    /// <summary>Clients only look whether there is a date. With the same one everywhere, the same content also gives the same lists.</summary>
    const string AnyDate = "2026/12/01 00:00:00";

    readonly string code = sources.Hash(sources.CodeHash("server"),
        [.. sources.Files("../engine/assets", nameof(Bundle) + ".cs"), .. sources.Files("../game/assets", nameof(CryptoFileStream) + ".cs")]);

    IReadOnlySet<string> firstPeople = new HashSet<string>();

    /// <summary>The folder that the content server serves.</summary>
    public string Server { get; } = Path.Combine(output, "server");
    public string Archive => Path.Combine(Server, "Archive", AssetBundleConst._STR_PLATFORM_AND);
    string Lists => Path.Combine(Server, "ArcList", AssetBundleConst._STR_PLATFORM_AND);

    /// <summary>How many assets no source makes, by kind.</summary>
    public Dictionary<string, int> Missing { get; } = [];
    /// <summary>Plain copies of what the game needs before its first download; they ship with the program.</summary>
    public List<Kept> Packaged { get; } = [];
    public List<clsAssetBundleFileList> Files { get; } = [];
    public clsAssetBundleDirList Folders { get; } = new();
    /// <summary>The lists as they are served, by file name.</summary>
    public Dictionary<string, string> ListTexts { get; } = [];

    public void Write(IReadOnlyCollection<Kept> assets)
    {
        var made = new Dictionary<string, Kept>(StringComparer.OrdinalIgnoreCase);
        foreach (var kept in assets)
            if (NameOf(kept.Entry) is { } name)
                made[kept.Entry.Kind + ":" + name] = kept with { Entry = kept.Entry with { Name = name } };

        var all = WantedAssets.Of(sources);
        firstPeople = all.FirstPeople;
        var served = assets.Where(static kept => kept.Entry.Name.StartsWith(ServerImageMaker.Folder, StringComparison.Ordinal))
            .ToLookup(static kept => ServerImageMaker.NameOf(kept.Entry.Name));
        foreach (var asset in all.All.Where(asset => asset.Served.Length > 0 && !made.ContainsKey(asset.Kind + ":" + asset.Path)))
            if (served[asset.Served].FirstOrDefault() is { } picture)
                made[asset.Kind + ":" + asset.Path] = picture with { Entry = picture.Entry with { Name = asset.Path } };
        var wanted = all.All.Where(asset => !made.ContainsKey(asset.Kind + ":" + asset.Path)).ToLookup(static asset => BundleOf(asset.Path));
        foreach (var group in wanted.SelectMany(static group => group)
            .Where(static asset => asset.Group != WantedAsset.Empty).GroupBy(static asset => asset.Group))
            Missing[group.Key] = group.Count();

        var contents = made.Values.ToLookup(static kept => BundleOf(kept.Entry.Name));
        var names = contents.Select(static group => group.Key).Union(wanted.Select(static group => group.Key)).Order(StringComparer.Ordinal).ToArray();
        var bundles = new (clsAssetBundleFile About, string File)[names.Length];
        Parallel.For(0, names.Length, new() { MaxDegreeOfParallelism = Math.Max(2, Environment.ProcessorCount / 2) },
            i => bundles[i] = MakeBundle(names[i], contents[names[i]], [.. wanted[names[i]]]));

        Mirror(Archive, bundles.ToDictionary(static bundle => bundle.About._sPath, static bundle => bundle.File));
        WriteLists(bundles.Select(static bundle => bundle.About));
        PackageBorrowings(bundles.Select(static bundle => bundle.About));
    }

    /// <summary>Before its first download the game has no lists that tell what else a bundle shows.</summary>
    void PackageBorrowings(IEnumerable<clsAssetBundleFile> bundles)
    {
        var lines = bundles.Where(static bundle => bundle._lsDependentAssetsBundles.Count > 0)
            .Select(static bundle => $"{bundle._sPath} {string.Join(' ', bundle._lsDependentAssetsBundles)}").ToArray();
        Packaged.Add(store.Get(KeyOf("borrowings", lines),
            () => [Made.Of<DataAsset>(PackagedFolder + AssetBundleConst.BORROWINGS, Encoding.UTF8.GetBytes(string.Join('\n', lines)))])[0]);
    }

    /// <summary>Null for what is no part of a bundle.</summary>
    static string? NameOf(AssetEntry entry) =>
        entry.Name.StartsWith(Root, StringComparison.OrdinalIgnoreCase) ? entry.Name
        : entry.Kind == nameof(DataAsset) && entry.Name.EndsWith("_VOs", StringComparison.Ordinal) ? $"{TableFolder}{entry.Name}.asset"
        : null;

    /// <summary>The folder of a kind of things, and one thing of it: all that lies in it is one bundle.</summary>
    internal static string BundleOf(string asset)
    {
        var parts = asset[Root.Length..].ToLowerInvariant().Split('/');
        if (parts.Length > 2)
            return $"{parts[0]}/{parts[1]}{Ending}";
        var name = Path.GetFileNameWithoutExtension(parts[1]);
        // A story that belongs to no group has a folder of its own.
        return parts[0] == "adventure_scriptdata" ? $"{parts[0]}/{name}/{name}{Ending}" : $"{parts[0]}/{name}{Ending}";
    }

    (clsAssetBundleFile, string) MakeBundle(string path, IEnumerable<Kept> made, WantedAsset[] missing)
    {
        var assets = made.ToList();
        if (missing.Length > 0)
            assets.AddRange(store.Get(KeyOf("stand-ins " + Lettering.Fingerprint, missing.Select(static asset => asset.ToString())),
                () => missing.Select(StandIns.Make)));
        assets.Sort(static (left, right) => string.CompareOrdinal(left.Entry.ToString(), right.Entry.ToString()));
        var sources = assets.Select(static kept =>
            $"{kept.Entry.Kind} {kept.Entry.Name} {Path.GetFileName(Path.GetDirectoryName(kept.File))}/{Path.GetFileName(kept.File)}");

        byte[] Plain() => Bundle.Write(assets.Select(static kept => (kept.Entry, kept.File.Length == 0 ? [] : File.ReadAllBytes(kept.File))));
        if (IsNeededAtFirst(path))
        {
            var plain = store.Get(KeyOf("plain", sources), () => [Made.Of<DataAsset>(path, Plain())])[0];
            lock (Packaged)
                Packaged.Add(plain with { Entry = plain.Entry with { Name = PackagedFolder + path } });
        }
        var (entry, file) = store.Get(KeyOf("encrypted", sources), () =>
        {
            var bytes = Encrypt(Plain());
            return [new Made(new(nameof(DataAsset), path, "", Convert.ToHexStringLower(MD5.HashData(bytes))), bytes)];
        })[0];
        var end = path.LastIndexOf('/');
        return (new()
        {
            _sHashCode = entry.Details, _iVersion = 1, _sDate = AnyDate,
            _sPath = path, _sName = path[(end + 1)..], _sDir = path[..end],
            _lFileSize = new FileInfo(file).Length, _lsDependentAssetsBundles = Borrowed(path, assets), _sPlatform = AssetBundleConst._STR_PLATFORM_AND,
            _lsInAssets = [.. assets.Select(static kept => kept.Entry.Name.ToLowerInvariant())], _sAssetFileHash = entry.Details,
        }, file);
    }

    /// <summary>Other bundles whose pictures its templates show.</summary>
    static List<string> Borrowed(string path, IEnumerable<Kept> assets) =>
    [
        .. assets.Where(static kept => kept.Entry.Kind == nameof(Node) && kept.File.Length > 0)
            .SelectMany(static kept => NamedAsset().Matches(File.ReadAllText(kept.File)))
            .Select(static match => BundleOf(match.Value)).Where(bundle => bundle != path).Distinct().Order(StringComparer.Ordinal),
    ];

    [GeneratedRegex("""Assets/ExternalResources/[^"/]+/[^"]+""")]
    private static partial Regex NamedAsset();

    /// <summary>The store's key for what is made here from these parts.</summary>
    internal string KeyOf(string kind, IEnumerable<string> parts) => sources.Hash($"{code}\n{kind}\n{string.Join('\n', parts)}", []);

    /// <summary>Everything but the people whom a new player meets later.</summary>
    bool IsNeededAtFirst(string path) =>
        path.Split('/') is not ["character" or "character_image" or "costume", var file] || firstPeople.Contains(Path.GetFileNameWithoutExtension(file));

    /// <summary>Salt and vector come from the content: whoever builds a bundle gets the same file, and no client downloads it again.</summary>
    static byte[] Encrypt(byte[] content)
    {
        var target = new MemoryStream();
        using (var stream = new CryptoFileStream(target, SHA256.HashData(content), null))
            stream.Write(content);
        return target.ToArray();
    }

    void WriteLists(IEnumerable<clsAssetBundleFile> bundles)
    {
        foreach (var folder in bundles.GroupBy(static bundle => bundle._sDir))
        {
            var files = folder.ToList();
            var list = new clsAssetBundleFileList
            {
                _sHashCode = AssetBundleConst.mfMakeMD5Hash(string.Concat(files.Select(static file => $"{file._sName} {file._sHashCode}\n"))),
                _iVersion = 1, _sDate = AnyDate,
                _sName = folder.Key, _lTotalFileSize = files.Sum(static file => file._lFileSize),
                _sPlatform = AssetBundleConst._STR_PLATFORM_AND, _lAssetBundleFileLists = files,
            };
            Files.Add(list);
            Folders.mfAddAssetBundleDir(new()
            {
                _sHashCode = list._sHashCode, _iVersion = 1, _sDate = AnyDate, _sDirName = folder.Key,
                _lDirSize = list._lTotalFileSize, _sPlatform = list._sPlatform, _sInFiles = [.. files.Select(static file => file._sName)],
            });
        }
        Folders._sHashCode =
            AssetBundleConst.mfMakeMD5Hash(string.Concat(Folders._lAssetBundleDirLists.Select(static folder => $"{folder._sDirName} {folder._sHashCode}\n")));
        Folders._iVersion = 1;
        Folders._sDate = AnyDate;
        Folders._lTotalSize = Files.Sum(static list => list._lTotalFileSize);
        Folders._sPlatform = AssetBundleConst._STR_PLATFORM_AND;

        var sounds = Path.Combine(Server, "ExternalSounds", AssetBundleConst._STR_PLATFORM_AND, Adx2Const.EXTERNAL_SOUND_LIST_NAME);
        Folders._sAssetVersionName = "v" + AssetBundleConst.mfMakeMD5Hash(Folders._sHashCode + (File.Exists(sounds) ? File.ReadAllText(sounds) : ""))[..12];
        foreach (var list in Files)
            ListTexts[list._sName + AssetBundleConst._STR_EXT_JSON] = JSONUtil.WriteRecord(list);
        ListTexts[FoldersName] = JSONUtil.WriteRecord(Folders);
        WriteTexts(Lists, ListTexts);
    }

    /// <summary>Names what is served: clients look again when it changes.</summary>
    public void WriteVersion() => WriteText(Path.Combine(Server, "version"), Folders._sAssetVersionName);

    /// <summary>What else lies in the folder goes, unless it is known.</summary>
    internal static void WriteTexts(string folder, Dictionary<string, string> texts, Func<string, bool>? isKnown = null)
    {
        foreach (var (name, text) in texts)
            WriteText(Path.Combine(folder, name), text);
        RemoveOthers(folder, name => texts.ContainsKey(name) || isKnown?.Invoke(name) == true);
    }

    static void WriteText(string path, string text)
    {
        if (!File.Exists(path) || File.ReadAllText(path) != text)
            Engine.Files.WriteWhole(path, Encoding.UTF8.GetBytes(text));
    }

    /// <summary>Brings a folder in line with files that lie elsewhere.</summary>
    internal static void Mirror(string folder, Dictionary<string, string> files, Func<string, bool>? isKnown = null)
    {
        foreach (var (name, file) in files)
        {
            var (there, here) = (new FileInfo(Path.Combine(folder, name)), new FileInfo(file));
            if (!there.Exists || there.Length != here.Length || there.LastWriteTimeUtc != here.LastWriteTimeUtc)
                Engine.Files.Link(file, there.FullName);
        }
        RemoveOthers(folder, name => files.ContainsKey(name) || isKnown?.Invoke(name) == true);
    }

    static void RemoveOthers(string folder, Func<string, bool> isWanted)
    {
        if (!Directory.Exists(folder))
            return;
        foreach (var old in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
            if (!isWanted(Path.GetRelativePath(folder, old).Replace('\\', '/')))
                File.Delete(old);
    }
}
