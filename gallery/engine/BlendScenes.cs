/*
 * Two comparisons show the same drawn picture again and again with a different material each time.
 * Blends lays a fading patch over a street once for each blend, and MaterialLooks draws one plate
 * with several shaders, some of which get their values here. Pictures are drawn once with Skia and
 * shared by all the images in a grid.
 */
using SkiaSharp;

namespace Tomoshibi.Gallery;

static class BlendScenes
{
    /// <summary>The eight blends over the same picture; the last three change what is behind them.</summary>
    [GalleryScene]
    static void Blends()
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas);
        // Inside the lambda, canvas is the drawing surface and hides the scene's canvas of the
        // same name. Later shapes cover earlier ones, so each glow lies behind its lantern.
        var street = Sketch.Draw(300, 300, canvas =>
        {
            canvas.Fill("M0 0H300V300H0Z", "#2B3566 #6B4C7D");
            canvas.Circle(220, 70, 40, "#FFF7E0 #F3DFA8");
            canvas.Fill("M0 200 C60 150 120 190 180 160 S260 150 300 190 V300 H0Z", "#2E9A6D #182041");
            foreach (var x in (float[])[60, 130])
            {
                canvas.Glow(x, 180, 60);
                canvas.Fill($"M{x - 20} 160 Q{x} 148 {x + 20} 160 L{x + 24} 198 Q{x} 214 {x - 24} 198Z", Sketch.Ember);
            }
        });
        var patch = Sketch.Draw(200, 200, canvas =>
        {
            // The colour runs from opaque at the left to fully transparent at the right, so each
            // blend can be seen from full strength down to nothing.
            using var paint = new SKPaint { IsAntialias = true };
            paint.Shader = SKShader.CreateLinearGradient(new(0, 0), new(200, 0),
                [SKColor.Parse("#F2B441"), SKColor.Parse("#F2B441").WithAlpha(0)], null, SKShaderTileMode.Clamp);
            canvas.DrawCircle(100, 100, 98, paint);
        });
        for (var i = 0; i < 8; i++)
        {
            // Four to a row: blend 5 is column 1 of row 1, at x -160 and y -180.
            var (x, y) = (-480 + i % 4 * 320, 180 - i / 4 * 360);
            Build.Image(canvas, street, x, y);
            // The patch has to be added after the street to blend with it. The material's name is
            // built from the enum's name, so renaming a Blend value also needs a material of that
            // name.
            Build.Image(canvas, patch, x, y).Material = Material.Find($"Blend/{(Blend)i}");
            Build.Label(canvas, ((Blend)i).ToString(), x, y - 130, 24);
        }
    }

    /// <summary>Materials that change how a picture looks.</summary>
    [GalleryScene]
    static void MaterialLooks()
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas);
        var plate = Sketch.Draw(280, 140, canvas =>
        {
            using var shadow = new SKPaint
            {
                IsAntialias = true, Color = SKColors.Black.WithAlpha(130), MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 6)
            };
            // The shadow is the plate's shape 10 lower, blurred and drawn first so that the plate
            // covers its middle.
            using var shape = SKPath.ParseSvgPathData("M40 24H260V120H40L20 72Z");
            canvas.DrawPath(shape, shadow);
            canvas.Fill("M40 14H260V110H40L20 62Z", Sketch.Ember);
            canvas.Line("M40 14H260V110H40L20 62Z", Sketch.Gold, 4);
        });
        var blur = new Material(Shader.Find("UI/Blur")!);
        // One half of a bell curve, which simplifies to exp(-i² / 30): 1 at the centre, about 0.97
        // one step away and almost nothing at step 19.
        var weights = Enumerable.Range(0, 20).Select(i => MathF.Exp(-0.5f * 4 * i * i / 60f)).ToArray();
        // The centre counts once and the other weights twice, for both sides. Divided by this sum
        // the whole curve adds up to 1, so the blur neither brightens nor darkens.
        var sum = weights[0] + 2 * weights[1..].Sum();
        blur.Set("_Weights", [.. weights.Select(weight => weight / sum)]);
        var inside = new Material(Shader.Find("Effects/InRectangle")!);
        // The rectangle ends at the middle of the window, which runs through the InRectangle
        // picture at x 0, so its edge can be seen there. The size is read once, when the scene is
        // built.
        inside.Set("_Rect", new Vector4(0, 0, Window.Width * 0.5f, Window.Height));
        var tinted = new Material(Shader.Find("Sprites/Default")!);
        tinted.Set("_TintColor", Color.FromBytes(0x8B, 0xE3, 0xB4));
        (string Name, Material? Material)[] looks =
        [
            ("Default", null), ("Monochrome", Material.Find("UI/Monochrome")), ("AlphaDismiss", Material.Find("UI/AlphaDismiss")),
            ("Blur", blur), ("InRectangle", inside), ("_TintColor", tinted),
        ];
        for (var i = 0; i < looks.Length; i++)
        {
            var (x, y) = (-400 + i % 3 * 400, 160 - i / 3 * 300);
            Build.Image(canvas, plate, x, y).Material = looks[i].Material;
            Build.Label(canvas, looks[i].Name, x, y - 110, 24);
        }
    }
}
