/*
 * Writes zip packs into the folder that a TinyContent serves, along with the lists that announce
 * them. Put packs the files, notes in Expected where they belong on the device, and calls
 * Announce, which rewrites the whole pack list each time.
 */
using System.Text;

namespace Tomoshibi.Tests;

/// <summary>Packs of a tiny content server, with the lists that belong to them.</summary>
sealed class TinyPacks(TinyContent content)
{
    const string Folder = "Zip/Android/";

    readonly List<Dictionary<string, object?>> packs = [];

    /// <summary>What a device must hold below its data folder in the end.</summary>
    public Dictionary<string, byte[]> Expected { get; } = [];

    public string FileOf(string pack) => content.FileOf(Folder + pack + ".zip");

    public void Put(string pack, string hash, params (string Name, byte[] Bytes)[] files)
    {
        var source = Directory.CreateDirectory(Path.Combine(content.Folder, "sources", pack)).FullName;
        foreach (var (name, bytes) in files)
        {
            Files.WriteWhole(Path.Combine(source, name), bytes);
            // A file "a" of a pack named "ExternalSounds1" is expected at "ExternalSounds/a", and
            // one of a pack without that word at "Archive/a".
            Expected[(pack.Contains("ExternalSounds", StringComparison.Ordinal) ? "ExternalSounds/" : "Archive/") + name] = bytes;
        }
        Directory.CreateDirectory(Path.GetDirectoryName(FileOf(pack))!);
        // Takes away the zip of an earlier Put of the same pack. The folder must exist by now,
        // since Delete throws when it is missing.
        File.Delete(FileOf(pack));
        ZipUtil.Compress(source, files.Select(file => Path.Combine(source, file.Name)), FileOf(pack));
        Announce(pack, hash);
    }

    public void Announce(string pack, string hash)
    {
        packs.RemoveAll(known => (string?)known["fileName"] == pack);
        // Without a zip on the server the size is given as 1, so a test can announce a pack that
        // cannot be fetched.
        packs.Add(new() { ["fileName"] = pack, ["hash"] = hash, ["fileSize"] = File.Exists(FileOf(pack)) ? new FileInfo(FileOf(pack)).Length : 1 });
        content.Write(Folder + "ziplist.json", Encoding.UTF8.GetBytes(JSONUtil.Stringify(packs)));
    }

    public void PutLists(params clsAssetBundleFileList[] lists)
    {
        foreach (var list in lists)
            content.Write($"{Folder}{list._sName}.json", Encoding.UTF8.GetBytes(JSONUtil.WriteRecord(list)));
        content.Write(Folder + "zipAssetlist.json", Encoding.UTF8.GetBytes(JSONUtil.Stringify(lists.Select(static list => list._sName).ToList())));
    }
}
