using System.Security.Cryptography;
using System.Text;

namespace Tomoshibi.Content;

/// <summary>The files of a checkout that content is made from.</summary>
public sealed class Sources(string root)
{
    /// <summary>What the engine's files hold, how the layers of people bend, and what the game calls everything.</summary>
    static readonly (string Folder, string Pattern)[] shared =
    [
        ("engine", "*File.cs"), ("engine/animation", "*Data.cs"), ("engine/animation", "Key*.cs"), ("engine/animation", "AtlasRegion.cs"),
        ("engine/animation", "LayerWarp.cs"), ("engine/assets", "AssetEntry.cs"), ("game/assets", "AssetRule*.cs"),
    ];

    public string Root { get; } = root;
    public string Folder { get; } = Path.Combine(root, "content");

    /// <summary>The checkout around a folder.</summary>
    public static Sources Around(string folder)
    {
        for (var above = new DirectoryInfo(folder); above is not null; above = above.Parent)
            if (File.Exists(Path.Combine(above.FullName, "Tomoshibi.slnx")))
                return new(above.FullName);
        throw new DirectoryNotFoundException($"{folder} lies in no checkout");
    }

    /// <summary>All files of a folder below content/, in a fixed order.</summary>
    public List<string> Files(string folder, string pattern = "*")
    {
        var path = Path.Combine(Folder, folder);
        return Directory.Exists(path) ? [.. Directory.EnumerateFiles(path, pattern, SearchOption.AllDirectories).Order(StringComparer.Ordinal)] : [];
    }

    /// <summary>Path below content/FOLDER without ending, as assets are named.</summary>
    public string NameOf(string file, string folder) => Path.ChangeExtension(Path.GetRelativePath(Path.Combine(Folder, folder), file), null).Replace('\\', '/');

    /// <summary>A fingerprint of a maker's code, and of what it shares with the engine and the game.</summary>
    public string CodeHash(string folder) =>
        Hash("", [.. Files("build/" + folder, "*.cs"), .. shared.SelectMany(code => Files("../" + code.Folder, code.Pattern))]);

    /// <summary>A fingerprint of a text and of the names and contents of files.</summary>
    public string Hash(string text, IEnumerable<string> files)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData(Encoding.UTF8.GetBytes(text));
        foreach (var file in files)
        {
            hash.AppendData(Encoding.UTF8.GetBytes("\n" + Path.GetRelativePath(Root, file).Replace('\\', '/') + "\n"));
            hash.AppendData(SHA256.HashData(File.ReadAllBytes(file)));
        }
        return Convert.ToHexStringLower(hash.GetHashAndReset())[..40];
    }
}
