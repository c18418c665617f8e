/*
 * Puts drawn people into SVG pictures as embedded PNG data, so that the finished image needs no
 * other file for them. Plan scans each file's text for person ids, skips files without any, and
 * ties each id to its character file. Only when a piece is made does Fill walk the parsed tree and
 * draw the stills. Fill looks its ids up in the dictionary from that text scan, so both must find
 * the same ones.
 */
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;

namespace Tomoshibi.Content;

/// <summary>
/// Pictures of content/images with people in them: an image element with data-person="c01001" and data-still="stand" (or another of <see cref="Stills.Sizes"/>)
/// gets that person, as wide and high as it says.
/// </summary>
sealed partial class CastMaker : IMaker
{
    /// <summary>Pixels for a unit.</summary>
    const float Sharpness = 2f;

    /// <summary>
    /// Matches double quotes and word characters only; an id written otherwise is missing from
    /// Fill's dictionary.
    /// </summary>
    [GeneratedRegex("data-person=\"(\\w+)\"")]
    private static partial Regex Role { get; }

    public string Code => "people";

    public static HashSet<string> PeopleIn(string file) => [.. Role.Matches(File.ReadAllText(file)).Select(static match => match.Groups[1].Value)];

    public IEnumerable<Piece> Plan(Sources sources)
    {
        var palette = Path.Combine(sources.Folder, "art", "palette.svg");
        return from file in sources.Files(ServerImageMaker.Folder, "*.svg")
               let people = PeopleIn(file).ToDictionary(static id => id, id => Path.Combine(sources.Folder, "characters", id + ".json"))
               where people.Count > 0
               let name = sources.NameOf(file, ServerImageMaker.Folder)
               select new Piece($"cast {name}", [file, palette, .. people.Values, .. sources.Files("build/server", "Serve*.cs")],
                   _ => [ServerImageMaker.Make(name, file, palette, root => Fill(root, file, people))], Audience.Server);
    }

    static void Fill(XElement root, string file, Dictionary<string, string> people)
    {
        foreach (var image in root.Descendants().Where(static element => element.Attribute("data-person") is not null).ToList())
        {
            var still = (string?)image.Attribute("data-still") ?? "stand";
            if (!Stills.Sizes.TryGetValue(still, out var size))
                throw ContentException.At(file, ((IXmlLineInfo)image).LineNumber, $"there is no still {still}");
            // Width is required. A width of 100 asks for 200 pixels, so a still 400 wide is drawn
            // at 0.5; the cap at 1 prevents enlarging.
            var scale = Math.Min(1f, (float)image.Attribute("width")! * Sharpness / size.Width);
            image.SetAttributeValue("href",
                "data:image/png;base64," + Convert.ToBase64String(PeopleMaker.StillsOf(people[(string)image.Attribute("data-person")!]).Draw(still, scale)));
        }
    }
}
