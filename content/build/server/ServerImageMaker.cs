using System.Xml.Linq;
using Tomoshibi.Engine;

namespace Tomoshibi.Content;

/// <summary>Pictures of content/images are fetched one by one, by the address that the server names.</summary>
sealed class ServerImageMaker : IMaker
{
    public const string Folder = "images";

    public string Code => "server";

    public IEnumerable<Piece> Plan(Sources sources)
    {
        var palette = Path.Combine(sources.Folder, "art", "palette.svg");
        return sources.Files(Folder, "*.svg").Where(static file => CastMaker.PeopleIn(file).Count == 0)
            .Select(file => new Piece($"{Folder} {sources.NameOf(file, Folder)}", [file, palette],
                _ => [Make(sources.NameOf(file, Folder), file, palette)], Audience.Server));
    }

    /// <summary>What an asset's picture is called in content/images.</summary>
    public static string NameOf(string asset) => ServedName.SourceOf(asset)[(Folder.Length + 1)..];

    public static Made Make(string name, string file, string palette, Action<XElement>? prepare = null)
    {
        using var picture = Picture.Draw(file, XElement.Load(palette), trims: false, prepare);
        var bytes = picture.Encode();
        return Made.Of<Texture>(ServedName.Of($"{Folder}/{name}.png", bytes), bytes);
    }
}
