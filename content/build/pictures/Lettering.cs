/*
 * Replaces the words of a drawing with path data before it is rendered or saved. Outline is the
 * way in: it collects the style rules of palette and drawing, then swaps each text element for the
 * group that Draw returns. Draw settles the look from rules and attributes, lays the glyphs out in
 * one line from the origin, and shrinks and moves the finished path. Number and Draw report bad
 * input as FormatException, to which Outline adds file and line. The typefaces are loaded once and
 * shared by all calls.
 */
using System.Globalization;
using System.Security.Cryptography;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;
using SkiaSharp;

namespace Tomoshibi.Content;

/// <summary>
/// Turns the words of a drawing into outlines of the game's font, so that every machine draws them alike. They are placed and coloured as SVG says;
/// the classes stand in the palette's style. The outline of letters lies behind them. data-width says how wide the words may become before they shrink.
/// </summary>
static partial class Lettering
{
    /// <summary>
    /// Looked up on the ancestors too, and left off the finished group, because the paths already
    /// carry their effect.
    /// </summary>
    static readonly string[] inherited = ["font-size", "font-weight", "text-anchor", "letter-spacing", "fill", "stroke", "stroke-width"];

    static readonly string fonts = Path.Combine(AppContext.BaseDirectory, "fonts");
    static readonly bool hasOwnFont = Directory.Exists(fonts);
    /// <summary>
    /// Must stay below fonts and above Fingerprint: static initializers run in the order they are
    /// written, and each of these reads the one before.
    /// </summary>
    static readonly (int Weight, SKTypeface Face)[] faces = [Open(500, "Medium"), Open(700, "Bold"), Open(800, "ExtraBold"), Open(900, "Black")];

    public static SKTypeface Bold => faces[1].Face;

    /// <summary>Tells the fonts of this machine apart: whatever has words in it depends on them.</summary>
    public static string Fingerprint { get; } = string.Concat(Array.ConvertAll(faces, static item =>
    {
        // Hashes the font's bytes, so another font under the same name still changes the keys that
        // BundleFolder builds from this.
        using var file = item.Face.OpenStream();
        var bytes = new byte[file.Length];
        file.Read(bytes, bytes.Length);
        return Convert.ToHexStringLower(SHA256.HashData(bytes));
    }));

    /// <summary>Without the game's font the system's Japanese one.</summary>
    static (int, SKTypeface) Open(int weight, string name) =>
        (weight, SKTypeface.FromFile(Path.Combine(fonts, name + ".ttf"))
            ?? SKFontManager.Default.MatchCharacter(null, new SKFontStyle(weight, (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright), ["ja"], '灯')
            ?? SKTypeface.Default);

    /// <summary>Replaces each text element of the drawing, which was loaded with line numbers.</summary>
    public static void Outline(XElement drawing, XElement palette, string file)
    {
        // Copied to an array because ReplaceWith changes the tree that Descendants walks.
        var texts = drawing.Descendants(drawing.Name.Namespace + "text").ToArray();
        if (texts.Length == 0)
            return;
        // The palette comes first, so a rule of the same name in the drawing replaces the
        // palette's whole rule; the two are not merged.
        var rules = ReadRules(palette.Descendants().Concat(drawing.Descendants()).Where(static element => element.Name.LocalName == "style"));
        foreach (var text in texts)
        {
            try
            {
                text.ReplaceWith(Draw(text, rules));
            }
            catch (FormatException fault)
            {
                throw ContentException.At(file, ((IXmlLineInfo)text).LineNumber, fault.Message);
            }
        }
    }

    static Dictionary<string, Dictionary<string, string>> ReadRules(IEnumerable<XElement> styles)
    {
        var rules = new Dictionary<string, Dictionary<string, string>>();
        foreach (var rule in styles.SelectMany(static style => Rule().Matches(style.Value)))
            rules[rule.Groups["name"].Value] = ReadSettings(rule.Groups["settings"].Value);
        return rules;
    }

    /// <summary>
    /// "fill: #fff; bold" gives only fill, since a part without a colon is dropped. A name may
    /// stand only once in a list, or ToDictionary throws.
    /// </summary>
    static Dictionary<string, string> ReadSettings(string text) =>
        text.Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
            .Select(static setting => setting.Split(':', 2, StringSplitOptions.TrimEntries))
            .Where(static setting => setting.Length == 2).ToDictionary(static setting => setting[0], static setting => setting[1]);

    static XElement Draw(XElement text, Dictionary<string, Dictionary<string, string>> rules)
    {
        if (text.HasElements)
            throw new FormatException("a <text> holds one line of words and nothing else");
        // The search goes from the element outwards, so the nearest value wins.
        var look = inherited.Select(name => text.AncestorsAndSelf().Attributes(name).FirstOrDefault())
            .OfType<XAttribute>().ToDictionary(static setting => setting.Name.LocalName, static setting => setting.Value);
        // TryAdd only fills gaps: the general text rule is weaker than any attribute, even an
        // inherited one.
        foreach (var (name, value) in rules.GetValueOrDefault("text", []))
            look.TryAdd(name, value);
        var classes = ((string?)text.Attribute("class") ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries);
        // These overwrite what is there: classes in the order the element lists them, then its own
        // style, which wins over all.
        foreach (var (name, value) in classes.SelectMany(name => rules.TryGetValue("." + name, out var rule) ? rule
            : throw new FormatException($"the palette has no class {name} for words"))
            .Concat(ReadSettings((string?)text.Attribute("style") ?? "")))
            look[name] = value;

        var words = text.Value.Trim();
        var size = Number(look, "font-size", 1f, 16f);
        var weight = Number(look, "font-weight", 1f, 700f);
        // The nearest weight wins, and the earlier face on a tie: 600 is as far from 500 as from
        // 700 and gets Medium.
        using var font = new SKFont(faces.MinBy(item => Math.Abs(item.Weight - weight)).Face, size)
        {
            Subpixel = true, LinearMetrics = true, Hinting = SKFontHinting.None
        };
        var glyphs = font.GetGlyphs(words);
        // Glyph 0 stands for a missing letter. Only the game's own font must have them all; a
        // system font may lack some.
        if (hasOwnFont && Array.IndexOf(glyphs, (ushort)0) >= 0)
            throw new FormatException($"the font lacks a letter of \"{words}\"");
        var spacing = Number(look, "letter-spacing", size, 0f);
        var widths = font.GetGlyphWidths(glyphs);
        // Spacing lies only between letters: three of width 10 with spacing 2 make 34.
        var width = widths.Sum() + spacing * (glyphs.Length - 1);
        // With data-width 17 a width of 34 gives 0.5; words that fit keep 1 and are never
        // enlarged.
        var shrink = text.Attribute("data-width") is { } limit ? Math.Min(1f, Number(limit.Value, 1f) / width) : 1f;

        using var builder = new SKPathBuilder();
        // The anchor is put at zero, so shrinking keeps it in place: "middle" starts a width of 34
        // at -17.
        var x = -width * look.GetValueOrDefault("text-anchor") switch { "middle" => 0.5f, "end" => 1f, _ => 0f };
        // The step forward stands in the loop's head, so that a glyph without a path, such as a
        // space, still takes up its width.
        for (var i = 0; i < glyphs.Length; x += widths[i++] + spacing)
            if (font.GetGlyphPath(glyphs[i]) is { } letter)
                builder.AddPath(letter, x, 0f);
        using var outline = builder.Detach();
        // Shrinks first and moves afterwards; the other way round, x and y would shrink too.
        outline.Transform(SKMatrix.CreateScale(shrink, shrink).PostConcat(SKMatrix.CreateTranslation(Number(text, "x"), Number(text, "y"))));

        var kept = text.Attributes().Where(static attribute => attribute.Name.LocalName is not ("x" or "y" or "class" or "style" or "data-width")
            && !inherited.Contains(attribute.Name.LocalName));
        var group = new XElement(text.Name.Namespace + "g", kept);
        // Added before the fill and so drawn beneath it, which leaves only the outer half of the
        // stroke to see. Its width shrinks with the letters.
        if (look.GetValueOrDefault("stroke", "none") != "none")
            group.Add(new XElement(text.Name.Namespace + "path", new XAttribute("d", InSingleStrokes(outline)),
                new XAttribute("fill", "none"), new XAttribute("stroke", look["stroke"]),
                new XAttribute("stroke-width", Number(look, "stroke-width", size, 1f) * shrink), new XAttribute("stroke-linecap", "round")));
        // Words without a colour take that of the place where they are used.
        group.Add(new XElement(text.Name.Namespace + "path", new XAttribute("d", outline.ToSvgPathData()),
            look.TryGetValue("fill", out var fill) ? (XAttribute[])[new("fill", fill), new("stroke", "none")] : null));
        return group;
    }

    /// <summary>A line around the whole letter would leave slits where it meets itself in a narrow gap.</summary>
    static string InSingleStrokes(SKPath letters)
    {
        using var strokes = new SKPathBuilder();
        using var parts = letters.CreateIterator(forceClose: true);
        var points = new SKPoint[4];
        // Each segment becomes a line of its own that starts at points[0]; the round caps set by
        // Draw cover the joints.
        while (parts.Next(points) is var part and not SKPathVerb.Done)
        {
            // Nothing is lost here: a segment brings its own start, and forceClose delivers the
            // closing edge as a line before Close.
            if (part is SKPathVerb.Move or SKPathVerb.Close)
                continue;
            strokes.MoveTo(points[0]);
            if (part == SKPathVerb.Line)
                strokes.LineTo(points[1]);
            else if (part == SKPathVerb.Quad)
                strokes.QuadTo(points[1], points[2]);
            else
                strokes.CubicTo(points[1], points[2], points[3]);
        }
        using var path = strokes.Detach();
        return path.ToSvgPathData();
    }

    static float Number(XElement text, string name) => text.Attribute(name) is { } attribute ? Number(attribute.Value, 1f) : 0f;
    /// <summary>
    /// em is the number of pixels in one em: "0.1em" at size 20 is 2. The usual value is taken as
    /// it is.
    /// </summary>
    static float Number(Dictionary<string, string> look, string name, float em, float usual) =>
        look.TryGetValue(name, out var value) ? Number(value, em) : usual;

    /// <summary>A number, of pixels or of the letters' size.</summary>
    static float Number(string value, float em) =>
        value.EndsWith("em", StringComparison.Ordinal) ? Number(value[..^2], 1f) * em
        : float.TryParse(value.EndsWith("px", StringComparison.Ordinal) ? value[..^2] : value, CultureInfo.InvariantCulture, out var number) ? number
        : throw new FormatException($"\"{value}\" is no number");

    /// <summary>
    /// The name must stand right before the brace, so of ".a, .b { }" only ".b" gets the settings.
    /// </summary>
    [GeneratedRegex(@"(?<name>\.[\w-]+|text)\s*\{(?<settings>[^}]*)\}")]
    private static partial Regex Rule();
}
