using System.Security.Cryptography;
using System.Text;
using SkiaSharp;
using Tomoshibi.Engine;

namespace Tomoshibi.Content;

/// <summary>
/// What stands in a bundle as long as no source makes the real thing: a plate with the name on it, an evening landscape, a plain figure, nothing.
/// </summary>
static class StandIns
{
    static readonly SKColor night = SKColor.Parse("#182041"), gold = SKColor.Parse("#F2B441"), paper = SKColor.Parse("#FFF0D2");

    /// <summary>
    /// A wide picture without a label is taken for a background: 1334 by 750 with no label becomes
    /// a landscape, while a cut-in of 1334 by 400 with a person's name becomes a plate.
    /// </summary>
    public static Made Make(WantedAsset wanted) => new(new(wanted.Kind, wanted.Path, ""), wanted.Kind switch
    {
        nameof(Texture) => wanted.Width > 1200 && wanted.Label.Length == 0 ? Landscape(wanted) : Plate(wanted),
        nameof(Node) => Encoding.UTF8.GetBytes(Template(wanted)),
        _ => Encoding.UTF8.GetBytes($"; {Path.GetFileName(wanted.Path)}\n"),
    });

    /// <summary>
    /// The group decides, not the path: "small figures" and "enemy figures" end in "figures" and
    /// get a skeleton that stands in a loop, while "cut-ins" or "battle stages" get an empty
    /// object.
    /// </summary>
    static string Template(WantedAsset wanted)
    {
        var name = Path.GetFileNameWithoutExtension(wanted.Path);
        return wanted.Group.EndsWith("figures", StringComparison.Ordinal)
            ? $"""<object name="{name}"><Skeleton figure="people/c00130" initialSkin="normal" loops="true" animationName="stand"/></object>"""
            : $"""<object name="{name}"/>""";
    }

    static byte[] Plate(WantedAsset wanted)
    {
        var (width, height) = (wanted.Width, wanted.Height);
        return Draw(wanted, (canvas, chance) =>
        {
            // Three hundredths of the shorter side, but at least 2: 192 by 192 gives 5.76, and 64
            // by 64 would give 1.92 and is raised to 2. The stroke lies half on each side of its
            // path, so the inset of one edge keeps it wholly inside the picture.
            var edge = Math.Max(2f, Math.Min(width, height) * 0.03f);
            var area = SKRect.Create(edge, edge, width - 2 * edge, height - 2 * edge);
            var top = SKColor.FromHsl(200 + (float)chance.NextDouble() * 90, 35, 38);
            using var fill = new SKPaint
            {
                IsAntialias = true, Shader = SKShader.CreateLinearGradient(new(0, 0), new(0, height), [top, night], SKShaderTileMode.Clamp)
            };
            using var frame = new SKPaint { IsAntialias = true, Color = gold, Style = SKPaintStyle.Stroke, StrokeWidth = edge };
            canvas.DrawRoundRect(area, edge * 4, edge * 4, fill);
            canvas.DrawRoundRect(area, edge * 4, edge * 4, frame);
            Write(canvas, wanted.Label.Length > 0 ? wanted.Label : "灯", width, height, edge * 4);
        });
    }

    /// <summary>As large as it fits, on up to three lines.</summary>
    static void Write(SKCanvas canvas, string text, int width, int height, float border)
    {
        // Measured at size 10 and divided by 10 below, a width holds for size 1, so the room
        // divided by it is the largest size that fits.
        using var font = new SKFont(Lettering.Bold, 10);
        // Tries one, two and three lines and keeps the way with the largest letters. Seven letters
        // on three lines are cut into 3, 3 and 1; four letters give only two parts, which is why
        // the height is divided by the parts and not by the count. The text must not be empty, for
        // Chunk refuses a length of 0.
        var (size, lines) = Enumerable.Range(1, 3).Select(count =>
        {
            var length = (text.Length + count - 1) / count;
            var parts = text.Chunk(length).Select(static part => new string(part)).ToArray();
            var widest = parts.Max(part => font.MeasureText(part)) / 10;
            return (Size: Math.Min((width - 2 * border) / widest, (height - 2 * border) / parts.Length / 1.2f), Lines: parts);
        }).MaxBy(static way => way.Size);
        // The cap keeps a short label from filling the plate: on 192 by 192 no letter gets larger
        // than 76.8.
        font.Size = Math.Min(size, Math.Min(width, height) * 0.4f);
        using var ink = new SKPaint { IsAntialias = true, Color = paper };
        // The lines are centred as a block, 1.2 sizes apart, and 0.36 lowers the baseline so that
        // the letters sit around the middle. With two lines the baselines are at -0.24 and 0.96
        // sizes from it.
        for (var i = 0; i < lines.Length; i++)
            canvas.DrawText(lines[i], width / 2f, height / 2f + font.Size * (0.36f + 1.2f * (i - (lines.Length - 1) / 2f)), SKTextAlign.Center, font, ink);
    }

    /// <summary>Hills under an evening sky, with lights that are different at every place.</summary>
    static byte[] Landscape(WantedAsset wanted) => Draw(wanted, (canvas, chance) =>
    {
        var (width, height) = (wanted.Width, wanted.Height);
        var hue = 215 + (float)chance.NextDouble() * 60;
        using var sky = new SKPaint
        {
            Shader = SKShader.CreateLinearGradient(new(0, 0), new(0, height),
                [SKColor.FromHsl(hue, 45, 12), SKColor.FromHsl(hue, 40, 28), SKColor.FromHsl(25, 60, 52)], [0, 0.55f, 1], SKShaderTileMode.Clamp),
        };
        canvas.DrawRect(0, 0, width, height, sky);
        // From far to near: the ground lies at 52, 65, 78 and 91 percent of the height, and each
        // hill is darker and covers what lies behind it.
        for (var layer = 0; layer < 4; layer++)
        {
            var ground = height * (0.52f + layer * 0.13f);
            var (first, second) = (chance.NextDouble() * 6, chance.NextDouble() * 6);
            float At(float x) => ground - height * (float)(0.06 * Math.Sin(x / width * 5 + first) + 0.025 * Math.Sin(x / width * 13 + second));
            using var outline = new SKPathBuilder();
            outline.MoveTo(0, height);
            // Goes one step past the right edge, so that the hill reaches it at any width: at 1334
            // the last point is 1336.
            for (var x = 0f; x < width + 8; x += 8)
                outline.LineTo(x, At(x));
            outline.LineTo(width, height);
            using var hill = outline.Detach();
            using var shade = new SKPaint { IsAntialias = true, Color = SKColor.FromHsl(hue, 38, 24 - layer * 5) };
            canvas.DrawPath(hill, shade);
            // Nearer hills get more and larger lights, from 5 with radius 10 to 11 with radius 37.
            // They sit on the ridge or slightly below, and the next hill may hide them.
            for (var light = 0; light < 5 + layer * 2; light++)
            {
                var x = (float)chance.NextDouble() * width;
                var place = new SKPoint(x, At(x) + height * 0.05f * (float)chance.NextDouble());
                var radius = 10f + layer * 9;
                using var glow = new SKPaint
                {
                    BlendMode = SKBlendMode.Plus,
                    Shader = SKShader.CreateRadialGradient(place, radius,
                        [gold.WithAlpha(220), gold.WithAlpha(60), gold.WithAlpha(0)], [0, 0.25f, 1], SKShaderTileMode.Clamp)
                };
                canvas.DrawCircle(place, radius, glow);
            }
        }
    });

    static byte[] Draw(WantedAsset wanted, Action<SKCanvas, Random> draw)
    {
        // The seed is the first four bytes of an MD5 of the file name, as string hash codes differ
        // from one run to the next. The folder doesn't count, so equal file names in two folders
        // get the same random numbers.
        using var bitmap = new SKBitmap(new SKImageInfo(wanted.Width, wanted.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(bitmap))
            draw(canvas, new Random(BitConverter.ToInt32(MD5.HashData(Encoding.UTF8.GetBytes(Path.GetFileName(wanted.Path))))));
        return PngFile.Write(bitmap);
    }
}
