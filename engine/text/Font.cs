using SkiaSharp;

namespace Tomoshibi.Engine;

/// <summary>A typeface whose characters are drawn once into an atlas that grows. What it lacks comes from another font of the system.</summary>
public sealed class Font
{
    /// <summary>Every line is this high, and its characters' square stands in the middle, whichever font they come from.</summary>
    internal const float LineHeight = 1.25f;
    /// <summary>From a line's top down to the foot of its letters.</summary>
    internal const float Baseline = 0.88f + (LineHeight - 1f) / 2f;

    /// <summary>Stands for a character that no font has, as in Japanese print.</summary>
    const int Missing = '〓';

    readonly SKFontStyle style;
    readonly Dictionary<int, FontGlyph> glyphs = [];
    readonly List<(SKTypeface Face, SKFont Measure)> faces = [];

    Font(string name, SKFontStyle style)
    {
        Name = name;
        this.style = style;
    }

    public string Name { get; }

    /// <summary>The atlas was made anew: every text with this font fills its mesh again.</summary>
    public event Action? Rebuilt;

    public static Font Bold { get; } = new("Bold", SKFontStyle.Bold);
    public static Font Medium { get; } = new("Medium", new SKFontStyle(SKFontStyleWeight.Medium, SKFontStyleWidth.Normal, SKFontStyleSlant.Upright));

    /// <summary>The font of that name, or the bold one.</summary>
    public static Font Find(string name) => name == "Medium" ? Medium : Bold;

    internal static void RaiseRebuilt()
    {
        Bold.Rebuilt?.Invoke();
        Medium.Rebuilt?.Invoke();
    }

    /// <summary>Width of a character in a text of size 1.</summary>
    internal float Advance(int codepoint) => codepoint switch
    {
        '\t' => 2f,
        < ' ' or 0x200B or 0xFE0E or 0xFE0F => 0f,
        _ => Glyph(codepoint).Advance,
    };

    internal SKTypeface Face(FontGlyph glyph) => faces[glyph.Face].Face;

    internal FontGlyph Glyph(int codepoint)
    {
        if (glyphs.TryGetValue(codepoint, out var known))
            return known;
        if (faces.Count == 0)
            faces.Add(Open(Own()));

        var found = Search(codepoint);
        if (found.Index == 0)
            found = codepoint == Missing ? new(0, 0, 1f) : Glyph(Missing);
        return glyphs[codepoint] = found;
    }

    FontGlyph Search(int codepoint)
    {
        for (var i = 0; i < faces.Count; i++)
            if (faces[i].Measure.GetGlyph(codepoint) is not 0 and var index)
                return new(i, index, faces[i].Measure.GetGlyphWidths([index])[0] / MeasureSize);

        if (SKFontManager.Default.MatchCharacter(null, style, ["ja"], codepoint) is not { } other)
            return default;
        faces.Add(Open(other));
        var last = faces[^1].Measure;
        var glyph = last.GetGlyph(codepoint);
        return glyph == 0 ? default : new(faces.Count - 1, glyph, last.GetGlyphWidths([glyph])[0] / MeasureSize);
    }

    SKTypeface Own()
    {
        var file = Path.Combine(AppContext.BaseDirectory, "fonts", $"{Name}.ttf");
        var face = File.Exists(file) ? SKTypeface.FromFile(file) : null;
        return face ?? SKFontManager.Default.MatchCharacter(null, style, ["ja"], 'あ') ?? SKTypeface.Default;
    }

    const float MeasureSize = 1000f;

    static (SKTypeface, SKFont) Open(SKTypeface face) =>
        (face, new SKFont(face, MeasureSize) { Subpixel = true, LinearMetrics = true, Hinting = SKFontHinting.None });
}
