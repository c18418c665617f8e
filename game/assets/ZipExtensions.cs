using System.IO.Compression;

namespace Tomoshibi;

public static class ZipExtensions
{
    /// <summary>Unpacks into encrypted files, as bundles are stored. A file that exists already is an error.</summary>
    public static void ExtractAllOutputStream(this ZipArchive archive, string path)
    {
        foreach (var entry in archive.Entries)
        {
            var target = Files.Below(path, RelativeNameOf(entry)) ?? throw new InvalidDataException($"{entry.FullName} lies outside the folder");
            Directory.CreateDirectory(ZipUtil.IsFolder(entry) ? target : Path.GetDirectoryName(target)!);
            if (ZipUtil.IsFolder(entry))
                continue;
            using var source = entry.Open();
            using var file = new CryptoFileStream(target, FileMode.CreateNew, FileAccess.Write, null);
            source.CopyTo(file);
        }
    }

    /// <summary>Without a drive and a slash at the beginning.</summary>
    static string RelativeNameOf(ZipArchiveEntry entry)
    {
        var name = entry.FullName.Replace('\\', '/');
        if (name.Length > 1 && name[1] == ':')
            name = name[2..];
        return name.StartsWith('/') ? name[1..] : name;
    }
}
