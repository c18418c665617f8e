/*
 * Copies the kept sheets whose names begin with the prefix into the server's folder, writes the
 * list of them, and then deletes what the list does not name. Each entry holds a name, a hash and
 * a size. Running it again copies just the files whose date differs.
 */
using System.Globalization;
using System.Security.Cryptography;
using Tomoshibi.Engine;

namespace Tomoshibi.Content.Sounds;

/// <summary>Puts downloadable sheets where the content server serves them, with the list that tells a client what is new.</summary>
static class ServerSounds
{
    const string Prefix = "ExternalSounds/";
    const string ListName = "external_sound.list";

    public static void Write(string output, IEnumerable<Kept> assets)
    {
        var folder = Directory.CreateDirectory(Path.Combine(output, "server", "ExternalSounds", "Android")).FullName;
        // Ordinal order keeps the list the same, whatever order the assets come in.
        var list = new SortedDictionary<string, string>(StringComparer.Ordinal);
        foreach (var (entry, file) in assets)
        {
            if (!entry.Name.StartsWith(Prefix, StringComparison.Ordinal))
                continue;
            var name = entry.Name[Prefix.Length..];
            var target = Path.Combine(folder, name);
            // A name may contain folders of its own.
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            if (!File.Exists(target) || File.GetLastWriteTimeUtc(target) != File.GetLastWriteTimeUtc(file))
                ProgramFolder.Copy(file, target);
            // The store's folder is named by all that the file was made from.
            var hash = Convert.ToHexStringLower(MD5.HashData(global::System.Text.Encoding.UTF8.GetBytes(Path.GetFileName(Path.GetDirectoryName(file))!)));
            list.Add(name, $"{name},{hash},{new FileInfo(file).Length.ToString(CultureInfo.InvariantCulture)}\n");
        }
        // Written after the copies and before the deletions, so the files it names are already
        // there.
        Files.WriteWhole(Path.Combine(folder, ListName), global::System.Text.Encoding.UTF8.GetBytes(string.Concat(list.Values)));
        foreach (var old in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
            if (Path.GetRelativePath(folder, old).Replace('\\', '/') is var name && name != ListName && !list.ContainsKey(name))
                File.Delete(old);
    }
}
