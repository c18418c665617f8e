using System.Security.Cryptography;
using Tomoshibi.Engine;

namespace Tomoshibi.Content;

/// <summary>
/// Writes what ships with the program: the asset list, files named by their contents, and the small files that are read as they are. A file that
/// exists is right, so only new ones are written; old ones stay a while for a game that still runs.
/// </summary>
static class ProgramFolder
{
    const string FilesName = "files";
    static readonly string[] mirrored = [FolderAssets.ScreensName, "machines", "effects"];
    static readonly TimeSpan GraceTime = TimeSpan.FromDays(1);

    public static void Write(string output, Sources sources, IEnumerable<Kept> assets)
    {
        var files = Directory.CreateDirectory(Path.Combine(output, FilesName)).FullName;
        var entries = new List<AssetEntry>();
        var names = new HashSet<string>();
        foreach (var (entry, file) in assets)
        {
            if (file.Length == 0)
            {
                entries.Add(entry);
                continue;
            }
            var name = NameOf(file);
            names.Add(name);
            if (!File.Exists(Path.Combine(files, name)))
                Files.Link(file, Path.Combine(files, name));
            entries.Add(entry with { Place = $"{FilesName}/{name}" });
        }
        foreach (var folder in mirrored)
            Mirror(sources, folder, Path.Combine(output, folder));
        entries.Sort(static (left, right) => string.CompareOrdinal(left.ToString(), right.ToString()));
        Replace(Path.Combine(output, FolderAssets.ListName), AssetEntry.WriteAll(entries));

        foreach (var old in new DirectoryInfo(files).EnumerateFiles())
            if (!names.Contains(old.Name) && Clock.UtcNow - old.LastWriteTimeUtc > GraceTime)
                old.Delete();
    }

    /// <summary>The store's folder is named by what made the file, so its name and place tell its contents without reading it.</summary>
    static string NameOf(string file) =>
        Convert.ToHexStringLower(
            SHA256.HashData(global::System.Text.Encoding.UTF8.GetBytes(Path.GetFileName(Path.GetDirectoryName(file)) + "/" + Path.GetFileName(file))))[..32];

    static void Mirror(Sources sources, string folder, string target)
    {
        var wanted = new HashSet<string>();
        foreach (var file in sources.Files(folder, "*.xml"))
        {
            var copy = Path.Combine(target, Path.GetRelativePath(Path.Combine(sources.Folder, folder), file));
            wanted.Add(copy);
            if (File.Exists(copy) && File.GetLastWriteTimeUtc(copy) == File.GetLastWriteTimeUtc(file))
                continue;
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            Copy(file, copy);
        }
        if (Directory.Exists(target))
            foreach (var old in Directory.EnumerateFiles(target, "*", SearchOption.AllDirectories))
                if (!wanted.Contains(old))
                    File.Delete(old);
    }

    /// <summary>The copy appears whole and with the date that its source had before, so that one changed meanwhile is copied again.</summary>
    public static void Copy(string from, string to)
    {
        var unfinished = $"{to}.{Guid.NewGuid():N}";
        var date = File.GetLastWriteTimeUtc(from);
        File.Copy(from, unfinished);
        File.SetLastWriteTimeUtc(unfinished, date);
        File.Move(unfinished, to, overwrite: true);
    }

    static void Replace(string file, string text)
    {
        var unfinished = $"{file}.{Guid.NewGuid():N}";
        File.WriteAllText(unfinished, text);
        File.Move(unfinished, file, overwrite: true);
    }
}
