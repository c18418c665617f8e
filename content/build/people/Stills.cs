/*
 * Draws one person's illustration once, then makes fixed pictures such as icons, busts and banners
 * from it by placing the face. The constructor builds layers and sheet, which feed both the
 * finished file and the preview that later drawing uses. Draw looks up a picture's size by name,
 * paints a night background where the picture has one, lets Look place the face and, for some,
 * fades the sides. Line and Icon are static and need no person: one letters words, the other sets
 * a shade's figure before a dark ground.
 */
using SkiaSharp;
using Tomoshibi.Engine;

namespace Tomoshibi.Content;

/// <summary>A person's illustration, and the pictures that stand still, cut from it.</summary>
sealed class Stills
{
    readonly Person m_Person;
    readonly IllustrationPreview m_Preview;

    public Stills(Person person)
    {
        m_Person = person;
        // One call makes both results, so the file in Illustration and the pictures drawn through
        // m_Preview come from the same layers and sheet.
        var (layers, sheet) = IllustrationMaker.Make(person, 1);
        m_Preview = new(layers, sheet);
        Illustration = FigureFile.Write(layers, sheet);
    }

    /// <summary>The illustration as a file.</summary>
    public byte[] Illustration { get; }

    /// <summary>Name and size of each picture.</summary>
    public static IReadOnlyDictionary<string, (int Width, int Height)> Sizes { get; } = new Dictionary<string, (int, int)>
    {
        // Draw takes the size from here and then chooses by the same name, so a new picture needs
        // an entry here and a case there; with the entry alone it would stay blank. A name without
        // an entry throws.
        ["icon"] = (192, 192), ["banner"] = (512, 192), ["bust"] = (800, 900), ["stand"] = (1000, 1900), ["cutin"] = (1334, 400),
        ["round"] = (320, 320), ["hurt"] = (320, 320), ["fallen"] = (760, 300), ["clothes"] = (512, 216),
    };

    /// <summary>One of them, in that part of its usual size.</summary>
    public byte[] Draw(string name, float scale = 1f)
    {
        var (width, height) = Sizes[name];
        // The surface is cut to whole pixels while the canvas is scaled by the same factor, so the
        // drawing code goes on in full-size units: "icon" at 0.5 is a surface of 96 by 96 on which
        // 192 by 192 is drawn.
        using var surface = SKSurface.Create(new SKImageInfo((int)(width * scale), (int)(height * scale), SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Scale(scale);
        Draw(surface.Canvas, name);
        using var image = surface.Snapshot();
        return PngFile.Write(image);
    }

    public void Draw(SKCanvas canvas, string name)
    {
        var (width, height) = Sizes[name];
        switch (name)
        {
            case "icon":
                Night(canvas, width, height);
                Look(canvas, width, height, 0.5f, 0.53f, 0.56f, "微笑");
                break;
            case "round": Round(canvas, width, "微笑", new(0xF2, 0xB4, 0x41)); break;
            case "hurt": Round(canvas, width, "困り", new(0xE8, 0x44, 0x2C)); break;
            case "banner":
                Night(canvas, width, height);
                Look(canvas, width, height, 0.66f, 0.6f, 0.72f, "微笑");
                break;
            case "clothes":
                Night(canvas, width, height);
                Look(canvas, width, height, 0.44f, 0.25f, 0.44f, "微笑");
                break;
            // Of 800 across, the face's middle stands at 344 for "bow" and 376 for "gourd",
            // against 400 for the rest.
            case "bust":
                // Air for the highest hood, and for lamps that hang far out.
                Look(canvas, width, height, m_Person.Lantern switch { "bow" => 0.43f, "gourd" => 0.47f, _ => 0.5f }, 0.34f, 1f, "平常");
                // The left side keeps the default fade of 64 pixels, the right gets 32.
                SoftenSides(canvas, width, right: 0.04f);
                break;
            case "stand":
                Look(canvas, width, height, 0.5f, 0.14f, 0.96f, "平常");
                SoftenSides(canvas, width, 0f, 0.04f);
                break;
            case "cutin":
                Look(canvas, width, height, 0.5f, 0.5f, 1.5f, "真剣");
                SoftenSides(canvas, width, 0f, 0.04f);
                break;
            case "fallen":
                Look(canvas, width, height, 0.5f, 0.44f, 1.05f, "悲しみ");
                SoftenSides(canvas, width);
                break;
        }
    }

    void Round(SKCanvas canvas, int size, string face, SKColor rim)
    {
        // At size 320 the circle is 308 wide. The rim is 10 wide and centred on its edge, so it
        // reaches 5 outwards and 1 pixel stays free.
        var area = SKRect.Create(6, 6, size - 12, size - 12);
        canvas.Save();
        canvas.ClipRoundRect(new(area, area.Width / 2), antialias: true);
        Night(canvas, size, size);
        Look(canvas, size, size, 0.5f, 0.55f, 0.86f, face);
        // The clip has to go before the rim is drawn, or the rim's outer half would be cut off.
        canvas.Restore();
        using var line = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 10f, Color = rim };
        canvas.DrawOval(area, line);
    }

    /// <summary>A person's words, in large letters.</summary>
    public static byte[] Line(string words)
    {
        using var surface = SKSurface.Create(new SKImageInfo(900, 220, SKColorType.Rgba8888, SKAlphaType.Premul));
        var lines = words.Split('/');
        // Up to 13 characters in the longest line keep size 64; 20 bring it down to 43. The lower
        // limit of 1 keeps empty words from dividing by zero.
        using var font = new SKFont(Lettering.Bold, Math.Min(64, 860f / Math.Max(1, lines.Max(line => line.Length))));
        using var ink = new SKPaint
        {
            IsAntialias = true, Color = new(0x2A, 0x1E, 0x3E), Style = SKPaintStyle.StrokeAndFill, StrokeWidth = 12, StrokeJoin = SKStrokeJoin.Round
        };
        using var light = new SKPaint { IsAntialias = true, Color = new(0xFF, 0xF8, 0xE8) };
        // The outlines of all lines go down before any fill, so one line's thick edge cannot cover
        // its neighbour's letters. Lines stand 1.3 font sizes apart around the middle: two at size
        // 64 have their baselines near 91 and 175.
        foreach (var paint in (SKPaint[])[ink, light])
            foreach (var (i, line) in lines.Index())
                surface.Canvas.DrawText(line, 450, 110 + font.Size * (0.36f + (i - (lines.Length - 1) / 2f) * 1.3f), SKTextAlign.Center, font, paint);
        using var image = surface.Snapshot();
        return PngFile.Write(image);
    }

    /// <summary>A shade's icon: the figure in the dark.</summary>
    public static byte[] Icon(Shade shade, SkeletonPreview figure)
    {
        using var surface = SKSurface.Create(new SKImageInfo(192, 192, SKColorType.Rgba8888, SKAlphaType.Premul));
        var canvas = surface.Canvas;
        using var night = SKShader.CreateRadialGradient(new(96, 90), 130, [new(0x4C, 0x3A, 0x7E), new(0x14, 0x10, 0x2C)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = night };
        canvas.DrawPaint(paint);
        var tall = shade.Kind is "lord" or "paper" or "king" or "vigil";
        // The background is already painted, since this move and the scale would shift its
        // gradient too. Moving before scaling keeps these offsets in the icon's own pixels.
        canvas.Translate(shade.Kind == "horns" ? 104 : 96, (tall ? 186 : 168) + shade.Flight * 1.36f);
        // Dividing by Size evens out the shades: one of Size 2 is drawn at 0.68 instead of 1.36.
        canvas.Scale((tall ? 1.08f : 1.36f) / shade.Size);
        figure.Draw(canvas, "stand", 0.3f);
        using var image = surface.Snapshot();
        return PngFile.Write(image);
    }

    // The middle of the face comes to a share of the picture's width and height.
    void Look(SKCanvas canvas, int width, int height, float x, float y, float scale, string face)
    {
        var area = m_Preview.Area("face");
        canvas.Save();
        // The steps act on the figure from the last to the first: the point 56% down the face's
        // area goes to the origin, is scaled there, and lands on the chosen place, which for
        // "icon" is 96 across and about 102 down.
        canvas.Translate(width * x, height * y);
        canvas.Scale(scale);
        canvas.Translate(-area.X - area.Width / 2, -area.Y - area.Height * 0.56f);
        m_Preview.Draw(canvas, 0.4f, face);
        canvas.Restore();
    }

    // The light of a lantern reaches beyond the picture and must not end in a line.
    static void SoftenSides(SKCanvas canvas, int width, float left = 0.08f, float right = 0.08f)
    {
        // DstIn multiplies what is already on the canvas by the gradient's alpha, so this runs
        // after the drawing. A share of 0 leaves that side without a fade.
        using var sides = SKShader.CreateLinearGradient(new(0, 0), new(width, 0),
            [SKColors.Transparent, SKColors.Black, SKColors.Black, SKColors.Transparent], [0f, left, 1f - right, 1f], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = sides, BlendMode = SKBlendMode.DstIn };
        canvas.DrawPaint(paint);
    }

    // The coat's colour, turned to night, with the lantern's light in it.
    void Night(SKCanvas canvas, int width, int height)
    {
        // This fills the whole canvas, or the clip that Round sets, so it has to come before Look.
        var coat = Tone.Of(m_Person.Coat.Color);
        var light = SKColor.Parse(new LanternArt(m_Person).Color);
        using var sky = SKShader.CreateLinearGradient(new(0, 0), new(0, height),
            [Tone.Mix(coat.Base, new(0x20, 0x2A, 0x58), 0.55f), Tone.Mix(coat.Deep, new(0x10, 0x14, 0x2B), 0.6f)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = sky };
        canvas.DrawPaint(paint);
        new Brush(canvas).Glow(width * 0.78f, height * 0.24f, height * 0.9f, light, 0.7f);
    }
}
