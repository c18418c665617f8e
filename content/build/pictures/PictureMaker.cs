using System.Xml.Linq;
using Tomoshibi.Engine;

namespace Tomoshibi.Content;

/// <summary>
/// Draws content/art. The small pictures of each first folder share textures; large ones and those that ask for it get their own.
/// A picture goes by its path below art without ending.
/// </summary>
sealed class PictureMaker : IMaker
{
    const int LargestShared = 1200;

    public string Code => "pictures";

    public IEnumerable<Piece> Plan(Sources sources)
    {
        var palette = Path.Combine(sources.Folder, "art", "palette.svg");
        return sources.Files("art", "*.svg").Where(file => file != palette && !IsServed(sources.NameOf(file, "art")))
            .GroupBy(file => sources.NameOf(file, "art") is var name && name.IndexOf('/') is >= 0 and var end ? name[..end] : "")
            .Select(group => new Piece(group.Key, [palette, .. group],
                _ => Make(group.Key, [.. group.Select(file => (sources.NameOf(file, "art"), file))], XElement.Load(palette))));
    }

    /// <summary>Icons and places come in bundles.</summary>
    static bool IsServed(string name) =>
        name.StartsWith("icons/", StringComparison.Ordinal) || name.StartsWith("bg/", StringComparison.Ordinal) && PlaceMaker.IsPlace(name[3..]);

    static List<Made> Make(string group, (string Name, string File)[] files, XElement palette)
    {
        var pictures = files.AsParallel().AsOrdered().WithDegreeOfParallelism(4)
            .Select(item => (item.Name, Picture: Picture.Draw(item.File, palette))).ToArray();
        var made = new List<Made>();
        foreach (var (name, picture) in pictures.Where(IsAlone))
        {
            made.Add(new(picture.ToEntry(name, name, 0, 0), []));
            made.Add(Made.Of<Texture>(name, picture.Encode()));
        }
        made.AddRange(Atlas.Make(group, pictures.Where(item => !IsAlone(item))));
        foreach (var (_, picture) in pictures)
            picture.Dispose();
        return made;
    }

    static bool IsAlone((string Name, Picture Picture) item) =>
        item.Picture.IsAlone || Math.Max(item.Picture.Bitmap.Width, item.Picture.Bitmap.Height) > LargestShared;
}
