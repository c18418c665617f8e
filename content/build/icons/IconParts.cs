/*
 * Builds each icon as a small SVG document and has Picture render it. The constructor reads the
 * list, the palette and all sheets once; Draw then looks up the parts and colours of a row and
 * puts them together with the shared definitions. Draw changes no field, which matters because
 * IconMaker calls it from several threads.
 */
using System.Xml.Linq;
using SkiaSharp;

namespace Tomoshibi.Content;

/// <summary>Draws the icons that content/art/icons describes.</summary>
sealed class IconParts
{
    /// <summary>
    /// The side of the square on which the parts are drawn; Draw scales from it.
    /// </summary>
    const float Size = 96f;

    static readonly XNamespace svg = "http://www.w3.org/2000/svg";

    readonly string list;
    /// <summary>
    /// By the id of the group, over all sheets together, so an id may stand in only one of them.
    /// </summary>
    readonly Dictionary<string, (XElement Part, bool IsSign)> parts;
    readonly Dictionary<string, (string Light, string Dark)> colours;
    readonly XElement[] shared;

    public IconParts(Sources sources)
    {
        list = sources.Files(IconMaker.Folder, "*.csv").Single();
        // The added commas make sure of five cells, so a short line gives empty ones instead of an
        // index error. The line number is taken before the heading is skipped.
        var rows = File.ReadLines(list).Select(static (line, index) => ($"{line},,,,".Split(','), index + 1)).Skip(1).ToArray();
        colours = rows.Where(static row => row.Item1[0] == "colour").ToDictionary(static row => row.Item1[1], static row => (row.Item1[3], row.Item1[4]));
        Rows = [.. rows.Where(static row => row.Item1[0] is not ("" or "colour"))
            .Select(static row => new Row(row.Item1[0], row.Item1[1], row.Item1[2], row.Item1[3], row.Item1[4], row.Item2))];

        var palette = XElement.Load(Path.Combine(sources.Folder, "art", "palette.svg"));
        var sheets = sources.Files(IconMaker.Folder, "*.svg")
            .Select(file => (Name: Path.GetFileNameWithoutExtension(file), Root: Picture.Load(file, palette))).ToArray();
        // Only groups directly below the root are parts, and each must have an id. Those from the
        // sheet "signs" are marked, as Draw treats them differently.
        parts = sheets.SelectMany(static sheet => sheet.Root.Elements(svg + "g").Select(part => (part, sheet.Name == "signs")))
            .ToDictionary(static item => item.part.Attribute("id")!.Value);
        shared = [.. palette.Elements(svg + "defs").Concat(sheets.SelectMany(static sheet => sheet.Root.Elements(svg + "defs"))).Elements()];
    }

    public sealed record Row(string Kind, string Id, string Parts, string Tint, string Second, int Line);

    public IReadOnlyList<Row> Rows { get; }

    public ContentException Fault(Row row, string message) => ContentException.At(list, row.Line, message);

    public SKBitmap Draw(Row row, int pixels)
    {
        // The order of the names is the order of drawing, so the last lies on top. A double blank
        // gives an empty name, which is a fault.
        var used = row.Parts.Split(' ')
            .Select(name => parts.TryGetValue(name, out var part) ? part : throw Fault(row, $"no drawing has a part {name}")).ToArray();
        // Elements that already have a parent are copied when added to a new one, so the shared
        // definitions and the parts can serve many icons.
        var root = new XElement(svg + "svg", new XAttribute("width", Size), new XAttribute("height", Size), new XAttribute("viewBox", $"0 0 {Size} {Size}"),
            new XElement(svg + "defs", shared, Gradient("tint", ColoursOf(row.Tint, row)), Gradient("second", ColoursOf(row.Second, row))),
            used.SelectMany(static part => part.IsSign ? Sign(part.Part) : [part.Part]));
        // 192 pixels give a scale of 2.
        return Picture.Render(root, pixels / Size) ?? throw Fault(row, "nothing is drawn");
    }

    (string, string) ColoursOf(string name, Row row) =>
        name.Length == 0 ? ("#FFFFFF", "#B0B0B0")
        : name.Split(' ') is [var light, var dark] ? (light, dark)
        : colours.TryGetValue(name, out var known) ? known : throw Fault(row, $"there is no colour {name}");

    /// <summary>With a soft shadow, so that it can be told from a light ground.</summary>
    static IEnumerable<XElement> Sign(XElement part)
    {
        // Takes only what is inside the group and leaves its own attributes behind. At .62 the 96
        // wide drawing measures about 59.5, so a shift of 18.2 centres it; the shadow lies 2.4
        // lower and has a wider stroke.
        XElement Layer(string colour, string opacity, string width, string place) =>
            new(svg + "g", new XAttribute("fill", colour), new XAttribute("stroke", colour), new XAttribute("opacity", opacity),
                new XAttribute("stroke-width", width), new XAttribute("stroke-linejoin", "round"),
                new XAttribute("transform", place), part.Elements());
        yield return Layer("#10142B", ".5", "9", "translate(18.2 20.6) scale(.62)");
        yield return Layer("#FFFDF2", "1", "1", "translate(18.2 18.2) scale(.62)");
    }

    /// <summary>
    /// Runs from top to bottom, with the light colour above.
    /// </summary>
    static XElement Gradient(string name, (string Light, string Dark) colours) =>
        new(svg + "linearGradient", new XAttribute("id", name), new XAttribute("x1", 0),
            new XAttribute("y1", 0), new XAttribute("x2", 0), new XAttribute("y2", 1),
            new XElement(svg + "stop", new XAttribute("offset", 0), new XAttribute("stop-color", colours.Light)),
            new XElement(svg + "stop", new XAttribute("offset", 1), new XAttribute("stop-color", colours.Dark)));
}
