using System.Globalization;
using System.Xml.Linq;
using Tomoshibi.Engine;

namespace Tomoshibi.Content;

/// <summary>
/// Puts the icons of things together. content/art/icons/icons.csv names for each the parts, which lie one on the other, and up to two colours.
/// The parts are the groups in the drawings beside it; they take the colours as "tint" and "second". What comes from signs.svg is cut out in white.
/// </summary>
sealed class IconMaker : IMaker
{
    internal const string Folder = "art/icons";
    const float Size = 96f;

    static readonly XNamespace svg = "http://www.w3.org/2000/svg";

    public string Code => "icons";

    public IEnumerable<Piece> Plan(Sources sources)
    {
        var files = sources.Files(Folder);
        if (files.Count > 0)
            yield return new(Folder, [Path.Combine(sources.Folder, "art", "palette.svg"), .. files], _ => Make(sources), Audience.Server);
    }

    static IEnumerable<Made> Make(Sources sources)
    {
        var list = sources.Files(Folder, "*.csv").Single();
        var rows = File.ReadLines(list).Select(static (line, index) => (Cells: $"{line},,,,".Split(','), Number: index + 1)).Skip(1).ToArray();
        var colours = rows.Where(static row => row.Cells[0] == "colour").ToDictionary(static row => row.Cells[1], static row => (row.Cells[3], row.Cells[4]));
        var palette = XElement.Load(Path.Combine(sources.Folder, "art", "palette.svg"));
        var sheets = sources.Files(Folder, "*.svg").Select(static file => (Name: Path.GetFileNameWithoutExtension(file), Root: XElement.Load(file))).ToArray();
        var parts = sheets.SelectMany(static sheet => sheet.Root.Elements(svg + "g").Select(part => (Part: part, IsSign: sheet.Name == "signs"))).ToDictionary(static item => item.Part.Attribute("id")!.Value);
        var shared = palette.Elements(svg + "defs").Concat(sheets.SelectMany(static sheet => sheet.Root.Elements(svg + "defs"))).Elements().ToArray();

        (string, string) Colours(string name, int line) =>
            name.Length == 0 ? ("#FFFFFF", "#B0B0B0")
            : name.Split(' ') is [var light, var dark] ? (light, dark)
            : colours.TryGetValue(name, out var known) ? known : throw ContentException.At(list, line, $"there is no colour {name}");

        byte[] Draw(string names, string tint, string second, int line, int pixels)
        {
            var used = names.Split(' ').Select(name => parts.TryGetValue(name, out var part) ? part : throw ContentException.At(list, line, $"no drawing has a part {name}")).ToArray();
            var root = new XElement(svg + "svg", new XAttribute("width", Size), new XAttribute("height", Size), new XAttribute("viewBox", $"0 0 {Size} {Size}"),
                new XElement(svg + "defs", shared, Gradient("tint", Colours(tint, line)), Gradient("second", Colours(second, line))),
                used.SelectMany(static part => part.IsSign ? Sign(part.Part) : [part.Part]));
            using var picture = Picture.Render(root, pixels / Size) ?? throw ContentException.At(list, line, "nothing is drawn");
            using var data = picture.Encode(SkiaSharp.SKEncodedImageFormat.Png, 100);
            return data.ToArray();
        }

        return rows.Where(static row => row.Cells[0] is not ("" or "colour")).AsParallel().AsOrdered().WithDegreeOfParallelism(4).SelectMany(row =>
        {
            var (id, names, tint, second) = (row.Cells[1], row.Cells[2], row.Cells[3], row.Cells[4]);
            Made Icon(string asset, int pixels, string? colour = null) => Made.Of<Texture>(asset, Draw(names, colour ?? tint, second, row.Number, pixels));
            return row.Cells[0] switch
            {
                "item" => (IEnumerable<Made>)[Icon(AssetRules.ItemIcon.AssetName(id), 192), Icon(AssetRules.ItemIconAlone.AssetName(id), 192)],
                "accessory" => [Icon(AssetRules.AccessoryIcon.AssetName(id), 192), Icon(AssetRules.AccessoryBattleIcon.AssetName(id), 128)],
                "buff" => [Icon(AssetRules.BuffIcon.AssetName(id), 64)],
                "soul" => [Icon(AssetRules.CharaRevise.AssetName(id.Split(' ')[0], int.Parse(id.Split(' ')[1], CultureInfo.InvariantCulture)), 96)],
                "request" => [Icon(AssetRules.RequestTypeInSlot.AssetName(id), 192), Icon(AssetRules.RequestTypeInList.AssetName(id), 192)],
                "award" => ResourceUtil.m_AwardRarities.SelectMany(rarity => (Made[])
                [
                    Icon(AssetRules.Award.AssetName(id, rarity, "icon", $"award_{id}_{rarity}"), 192, Metal(rarity)),
                    Icon(AssetRules.Award.AssetName(id, rarity, "mini_icon", $"award_small_{id}_{rarity}"), 96, Metal(rarity)),
                ]),
                var kind => throw ContentException.At(list, row.Number, $"{kind} is no kind of icon"),
            };
        }).ToList();
    }

    static string Metal(string rarity) => rarity == "bronze" ? "copper" : rarity;

    /// <summary>With a soft shadow, so that it can be told from a light ground.</summary>
    static IEnumerable<XElement> Sign(XElement part)
    {
        XElement Layer(string colour, string opacity, string width, string place) =>
            new(svg + "g", new XAttribute("fill", colour), new XAttribute("stroke", colour), new XAttribute("opacity", opacity), new XAttribute("stroke-width", width), new XAttribute("stroke-linejoin", "round"),
                new XAttribute("transform", place), part.Elements());
        yield return Layer("#10142B", ".5", "9", "translate(18.2 20.6) scale(.62)");
        yield return Layer("#FFFDF2", "1", "1", "translate(18.2 18.2) scale(.62)");
    }

    static XElement Gradient(string name, (string Light, string Dark) colours) =>
        new(svg + "linearGradient", new XAttribute("id", name), new XAttribute("x1", 0), new XAttribute("y1", 0), new XAttribute("x2", 0), new XAttribute("y2", 1),
            new XElement(svg + "stop", new XAttribute("offset", 0), new XAttribute("stop-color", colours.Light)), new XElement(svg + "stop", new XAttribute("offset", 1), new XAttribute("stop-color", colours.Dark)));
}
