/*
 * Serves bundles to clients in this process from a temporary folder of its own. The constructor
 * starts a server on that folder and points the content setting at it. Put writes an encrypted
 * bundle and remembers its entry; Publish turns the remembered entries into one list per folder
 * and a list of folders, and changes the version last. Write reaches the served files directly, so
 * a test can replace or damage them at any point.
 */
using System.Security.Cryptography;
using System.Text;
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>A content server with a few bundles of data, written and broken by the test.</summary>
sealed class TinyContent : IDisposable
{
    readonly Dictionary<string, clsAssetBundleFile> bundles = [];
    readonly GameServer server;

    public TinyContent()
    {
        Folder = Directory.CreateTempSubdirectory("tomoshibi-content-").FullName;
        // Start runs on the thread pool, so blocking here cannot deadlock with a continuation that
        // wants the test's own context.
        server = Task.Run(() => GameServer.Start(new()
        {
            DataFolder = Path.Combine(Folder, "data"), ContentFolder = Path.Combine(Folder, "served"),
            Settings = new Dictionary<string, string> { ["api.aesKey"] = "017084042003091069118065021108009070088027055112", ["api.passcode"] = "x" },
        })).GetAwaiter().GetResult();
        ServerSettings.Set("content", server.Url + "/content");
    }

    public string Folder { get; }
    public string Url => server.Url;

    /// <summary>Where a served file lies, such as "ArcList/Android/bg.json".</summary>
    public string FileOf(string name) => Path.Combine(Folder, "served", name);

    /// <summary>A bundle that holds one piece of data, "text".</summary>
    public clsAssetBundleFile Put(string path, string text, params string[] dependencies)
    {
        var encrypted = new MemoryStream();
        using (var stream = new CryptoFileStream(encrypted, null))
            stream.Write(Bundle.Write([(new(nameof(DataAsset), "text", ""), Encoding.UTF8.GetBytes(text))]));
        // Read only after the using has closed the crypto stream, so that nothing is held back in
        // it; a MemoryStream still gives its bytes once closed.
        var bytes = encrypted.ToArray();
        Write("Archive/Android/" + path, bytes);
        // The path needs a slash: "bg/a" gives folder "bg" and name "a", while a bare "a" makes
        // end -1 and the range throws. Size and hash are those of the encrypted bytes, as served.
        var end = path.LastIndexOf('/');
        return bundles[path] = new()
        {
            _sPath = path, _sDir = path[..end], _sName = path[(end + 1)..], _lFileSize = bytes.Length,
            _sHashCode = Convert.ToHexStringLower(MD5.HashData(bytes)), _lsDependentAssetsBundles = [.. dependencies]
        };
    }

    /// <summary>Writes the lists and makes them the version that clients hear of.</summary>
    public void Publish(string version, Action<clsAssetBundleDirList>? breakFolders = null, Action<clsAssetBundleFileList>? breakFiles = null)
    {
        var folders = new clsAssetBundleDirList { _sDate = "2026/12/01 00:00:00" };
        foreach (var group in bundles.Values.GroupBy(static file => file._sDir))
        {
            var list = new clsAssetBundleFileList { _sName = group.Key, _sDate = folders._sDate, _lAssetBundleFileLists = [.. group] };
            list._sHashCode = string.Concat(group.Select(static file => file._sHashCode));
            folders.mfAddAssetBundleDir(new(group.Key) { _sHashCode = list._sHashCode });
            // The folder's hash was copied above, so a change made here reaches the written list
            // but not that hash.
            breakFiles?.Invoke(list);
            Write($"ArcList/Android/{group.Key}.json", Encoding.UTF8.GetBytes(JSONUtil.WriteRecord(list)));
        }
        breakFolders?.Invoke(folders);
        Write("ArcList/Android/Android.json", Encoding.UTF8.GetBytes(JSONUtil.WriteRecord(folders)));
        SVO.fileListName = version;
    }

    public void Write(string name, byte[] bytes) => Files.WriteWhole(FileOf(name), bytes);

    public void Dispose()
    {
        Task.Run(async () => await server.DisposeAsync()).GetAwaiter().GetResult();
        Directory.Delete(Folder, recursive: true);
    }
}
