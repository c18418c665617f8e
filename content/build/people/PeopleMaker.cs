using System.Diagnostics;
using SkiaSharp;
using Tomoshibi.Engine;

namespace Tomoshibi.Content;

/// <summary>Makes pictures and data of the people and shades from their descriptions.</summary>
public static class PeopleMaker
{
    public static int Run(string[] args)
    {
        var folder = args[0];
        Directory.CreateDirectory(folder);
        var person = new Person();
        var watch = Stopwatch.StartNew();
        var (data, png) = IllustrationMaker.Make(person, 1);
        Console.WriteLine($"{watch.ElapsedMilliseconds} ms");
        File.WriteAllBytes(Path.Combine(folder, "sheet.png"), png);
        var file = FigureFile.Write(data, png);
        File.WriteAllBytes(Path.Combine(folder, "one.bytes"), file);
        Console.WriteLine($"{file.Length - png.Length} + {png.Length}");
        var preview = new IllustrationPreview(data, png);
        Save(folder, "one", 1200, 2000, canvas => preview.Draw(canvas, 0.4f, "平常"));
        Save(folder, "head", 1300, 1000, canvas =>
        {
            canvas.Scale(2);
            canvas.Translate(-260, -110);
            preview.Draw(canvas, 0.4f, "平常");
        });
        Save(folder, "poses", 2400, 2000, canvas =>
        {
            (float, string[])[] moments = [(0.3f, ["平常", "腕タイプ_2"]), (0.5f, ["笑顔", "手を振る"]), (0.6f, ["微笑", "お辞儀"]), (1, ["怒り"]), (1, ["悲しみ", "うつむく"]), (0.2f, ["驚き", "身を引く"]), (1, ["得意", "灯り掲げ"]), (1, ["照れ", "照れ動作"])];
            foreach (var (i, (time, names)) in moments.Index())
            {
                canvas.Save();
                canvas.Translate(i % 4 * 600, i / 4 * 1000);
                canvas.ClipRect(new(0, 0, 600, 1000));
                canvas.Scale(0.9f);
                canvas.Translate(-220, -60);
                preview.Draw(canvas, time, names);
                canvas.Restore();
            }
        });
        return 0;
    }

    static void Save(string folder, string name, int width, int height, Action<SKCanvas> draw)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Clear(SKColor.Parse("#2B3566"));
        draw(surface.Canvas);
        using var image = surface.Snapshot();
        File.WriteAllBytes(Path.Combine(folder, name + ".png"), Sheet.Png(image));
    }
}
