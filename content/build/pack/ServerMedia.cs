using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Tomoshibi.Engine;

namespace Tomoshibi.Content;

/// <summary>
/// Puts movies, pictures and downloadable sounds where the content server serves them, with the list that tells a client which sounds are new.
/// </summary>
static class ServerMedia
{
    const string SoundListName = "external_sound.list";

    public static void Write(string output, IEnumerable<Kept> assets)
    {
        var all = assets.ToList();
        var server = Path.Combine(output, "server");
        Fill(Path.Combine(server, "mov"), "mov/", all);
        Fill(Path.Combine(server, "images"), "images/", all);

        var folder = Path.Combine(server, "ExternalSounds", "Android");
        var list = Fill(folder, "ExternalSounds/", all, SoundListName).Select(static file =>
        {
            var bytes = File.ReadAllBytes(file.Value);
            return string.Create(CultureInfo.InvariantCulture, $"{file.Key},{Convert.ToHexStringLower(MD5.HashData(bytes))},{bytes.Length}\n");
        });
        Files.WriteWhole(Path.Combine(folder, SoundListName), Encoding.UTF8.GetBytes(string.Concat(list)));
    }

    /// <summary>Brings a folder in line with the assets of a prefix; their names below it and the files in the store.</summary>
    static SortedDictionary<string, string> Fill(string folder, string prefix, List<Kept> assets, string? alsoThere = null)
    {
        var wanted = new SortedDictionary<string, string>(StringComparer.Ordinal);
        foreach (var (entry, file) in assets)
            if (entry.Name.StartsWith(prefix, StringComparison.Ordinal))
                wanted[entry.Name[prefix.Length..]] = file;
        Directory.CreateDirectory(folder);
        foreach (var (name, file) in wanted)
        {
            var target = Path.Combine(folder, name);
            if (!File.Exists(target) || File.GetLastWriteTimeUtc(target) != File.GetLastWriteTimeUtc(file))
                Files.Link(file, target);
        }
        foreach (var old in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
            if (Path.GetRelativePath(folder, old).Replace('\\', '/') is var name && name != alsoThere && !wanted.ContainsKey(name))
                File.Delete(old);
        return wanted;
    }
}
