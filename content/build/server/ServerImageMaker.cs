using System.Security.Cryptography;
using System.Xml.Linq;
using Tomoshibi.Engine;

namespace Tomoshibi.Content;

/// <summary>
/// Pictures of content/images are fetched one by one, by the address that the server names. A device keeps them by their names for ever, so that each name
/// ends with a fingerprint of the picture. Those of the picture book, which the program itself names, are not kept there and have plain names.
/// </summary>
sealed class ServerImageMaker : IMaker
{
    public const string Folder = "images";
    const string PlainNames = "book/";
    const int FingerprintLength = 8;

    public string Code => "server";

    public IEnumerable<Piece> Plan(Sources sources)
    {
        var palette = Path.Combine(sources.Folder, "art", "palette.svg");
        return sources.Files(Folder, "*.svg").Where(static file => CastMaker.PeopleIn(file).Count == 0)
            .Select(file => new Piece($"{Folder} {sources.NameOf(file, Folder)}", [file, palette],
                _ => [Make(sources.NameOf(file, Folder), file, palette)], Audience.Server));
    }

    /// <summary>What an asset's picture is called in content/images.</summary>
    public static string NameOf(string asset)
    {
        var name = Path.ChangeExtension(asset[(Folder.Length + 1)..], null);
        return name.StartsWith(PlainNames, StringComparison.Ordinal) ? name : name[..^(FingerprintLength + 1)];
    }

    public static Made Make(string name, string file, string palette, Action<XElement>? prepare = null)
    {
        using var picture = Picture.Draw(file, XElement.Load(palette), trims: false, prepare);
        var bytes = picture.Encode();
        var fingerprint = name.StartsWith(PlainNames, StringComparison.Ordinal) ? "" : "-" + Convert.ToHexStringLower(MD5.HashData(bytes))[..FingerprintLength];
        return Made.Of<Texture>($"{Folder}/{name}{fingerprint}.png", bytes);
    }
}
