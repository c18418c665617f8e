/*
 * Draws contact sheets from the finished files of each figure, so that what is judged is what was
 * packed. Draw reads illustrations and toys back into lists that keep the order of their figures,
 * then lays out one sheet after another. For each sheet, Save makes the canvas and writes the PNG,
 * Each walks the items, and At moves the origin to an item's cell. Cells are measured in sheet
 * units, which Save's scale turns into pixels.
 */
using SkiaSharp;
using Tomoshibi.Engine;

namespace Tomoshibi.Content;

/// <summary>Sheets that show all figures side by side, for judging them.</summary>
static class Proofs
{
    static readonly SKSamplingOptions s_Fine = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    /// <summary>
    /// The folder must exist already, as nothing here creates it.
    /// </summary>
    public static void Draw(string folder, List<FigureFiles> figures)
    {
        // Shades are made with an empty costume and people must have one, so this keeps the
        // people. They alone have an illustration to read.
        var people = figures.Where(figure => figure.Costume != "").ToList();
        // AsOrdered matters: the sheets below use one index for a person and their illustration,
        // and one for a figure and its toy.
        var illustrations = people.AsParallel().AsOrdered().Select(figure => Read<IllustrationData>(figure, "illustration.bytes"))
            .Select(file => new IllustrationPreview(file.Data, file.Png)).ToList();
        var minis = figures.AsParallel().AsOrdered().Select(figure => Read<SkeletonData>(figure, "mini.bytes")).ToList();
        var toys = minis.Select(file => new SkeletonPreview(file.Data, file.Png)).ToList();

        if (people.Count > 0)
        {
            var row = Math.Min(people.Count, 6);
            // Six to a row, with the rows rounded up: 7 people need (7 + 5) / 6 = 2 rows, and a
            // sheet of 4200 by 3920 units becomes 2100 by 1960 pixels.
            Save(folder, "people", row * 700, (people.Count + 5) / 6 * 1960, 0.5f, canvas => Each(people, (i, _) =>
                At(canvas, i % 6 * 700 - 210, i / 6 * 1960 - 10, 1, () => illustrations[i].Draw(canvas, 0.4f, "平常"))));
            Save(folder, "close", Math.Min(people.Count, 3) * 640, (people.Count + 2) / 3 * 960, 1, canvas => Each(people, (i, _) =>
            {
                canvas.Save();
                // The illustration is larger than its cell, and the clip keeps it off the
                // neighbours. With the shift below, the cell shows 240 to 880 across and 40 to
                // 1000 down.
                canvas.ClipRect(SKRect.Create(i % 3 * 640, i / 3 * 960, 640, 960));
                At(canvas, i % 3 * 640 - 240, i / 3 * 960 - 40, 1, () => illustrations[i].Draw(canvas, 0.4f, "平常"));
                canvas.Restore();
            }));
            (float, string[])[] moments =
            [
                (0.4f, ["平常"]), (0.5f, ["笑顔", "手を振る"]), (0.6f, ["微笑", "お辞儀"]), (1, ["怒り", "首振り"]), (1, ["悲しみ", "うつむく"]), (0.2f, ["驚き", "身を引く"]),
                (1, ["得意", "灯り掲げ"]), (1, ["照れ", "照れ動作"]), (1, ["考え"]), (1, ["眠り", "舟をこぐ"]), (0.6f, ["お手入れ用01", "お手入れ用A"]), (0.5f, ["片目", "腕タイプ_2"]),
            ];
            // The grid has room for exactly the twelve moments above, so one more needs another
            // row. People take turns: with 5 of them, the sixth moment shows the first person
            // again.
            Save(folder, "faces", 6 * 640, 2 * 960, 0.5f, canvas => Each(moments, (i, moment) =>
            {
                canvas.Save();
                canvas.ClipRect(SKRect.Create(i % 6 * 640, i / 6 * 960, 640, 960));
                At(canvas, i % 6 * 640 - 240, i / 6 * 960 - 40, 1, () => illustrations[i % people.Count].Draw(canvas, moment.Item1, moment.Item2));
                canvas.Restore();
            }));
        }

        if (people.Count > 0)
        {
            // Speaking, blinking, laughing, shy.
            (string, (string, float)[])[] looks = [("平常", [("face_talk", 1)]), ("平常", [("face_talk", 3)]),
                ("平常", [("face_talk", 5)]), ("平常", [("blink", 0.5f)]), ("平常", [("blink", 1)]), ("喜び", []), ("照れ", []), ("怒り", [])];
            // A row for each look and a column for each person, so that one look can be compared
            // across everybody.
            Save(folder, "speech", people.Count * 260, looks.Length * 300, 0.8f, canvas => Each(looks, (row, look) => Each(people, (i, _) =>
            {
                canvas.Save();
                canvas.ClipRect(SKRect.Create(i * 260, row * 300, 260, 300));
                At(canvas, i * 260 - 430, row * 300 - 190, 1, () => illustrations[i].Draw(canvas, 0.4f, look.Item2, look.Item1));
                canvas.Restore();
            })));
        }

        // Each icon takes 64 units and a gap of 8, and the last 8 close the right side: 3 figures
        // make 224.
        Save(folder, "icons", figures.Count * 72 + 8, 80, 1,
            canvas => Each(figures, (i, figure) => Picture(canvas, figure, "icon.png", SKRect.Create(8 + i * 72, 8, 64, 64))));
        var places = new List<float>();
        var x = 0f;
        foreach (var (data, _) in minis)
        {
            // Wide toys get wider slots, and none gets less than 192. Bounds of 100 and 150 give
            // halves of 96 and 135, so the toys stand at 96 and 327 and the sheet is 462 wide.
            var half = Math.Max(data.Bounds[2] * 0.9f, 96);
            places.Add(x + half);
            x += half * 2;
        }
        Save(folder, "minis", (int)x, 520, 1, canvas => Each(toys, (i, toy) => At(canvas, places[i], 480, 1, () => toy.Draw(canvas, "stand", 0.3f))));

        string[] motions = ["stand", "move", "attack1_1", "attack1_2", "attack2_1", "attack2_2",
            "attack3_1", "skill", "damage", "down", "clear", "appear", "dead"];
        Save(folder, "motions", 8 * 230, motions.Length * 250, 0.9f, canvas => Each(motions, (row, motion) =>
        {
            // Each motion is shown by one toy, the next one in turn.
            var i = row % toys.Count;
            // A toy without this motion gets length 0, so its eight steps are all asked for at
            // time 0.
            var length = minis[i].Data.Animations.Find(animation => animation.Name == motion)?.Length ?? 0;
            // Dividing by 7.5 keeps the last step short of the end: a motion of 1.5 seconds is
            // drawn at 0, 0.2 and so on up to 1.4.
            for (var step = 0; step < 8; step++)
                At(canvas, step * 230 + 100, row * 250 + 226, 1, () => toys[i].Draw(canvas, motion, length * step / 7.5f));
        }));
    }

    /// <summary>
    /// A missing file fails at the lookup, and one that reads as null stops with the figure's id
    /// and the file's name.
    /// </summary>
    static (T Data, byte[] Png) Read<T>(FigureFiles figure, string name) where T : class =>
        FigureFile.Read<T>(figure.Files[name]) ?? throw new InvalidDataException($"{figure.Id}: {name} can't be read back.");

    static void Each<T>(IReadOnlyList<T> items, Action<int, T> draw)
    {
        foreach (var (i, item) in items.Index())
            draw(i, item);
    }

    static void Picture(SKCanvas canvas, FigureFiles figure, string name, SKRect place)
    {
        using var image = SKImage.FromEncodedData(figure.Files[name]);
        canvas.DrawImage(image, place, s_Fine);
    }

    /// <summary>
    /// Moving comes before scaling, so x and y stay in sheet units whatever the scale is. Restore
    /// keeps one item's place from adding to the next.
    /// </summary>
    static void At(SKCanvas canvas, float x, float y, float scale, Action draw)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(scale);
        draw();
        canvas.Restore();
    }

    /// <summary>
    /// Width and height are in the units that draw uses, before scaling. The canvas lives only as
    /// long as this call, so draw must not keep it.
    /// </summary>
    static void Save(string folder, string name, int width, int height, float scale, Action<SKCanvas> draw)
    {
        using var surface = SKSurface.Create(new SKImageInfo((int)(width * scale), (int)(height * scale), SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Clear(SKColor.Parse("#2B3566"));
        surface.Canvas.Scale(scale);
        draw(surface.Canvas);
        using var image = surface.Snapshot();
        File.WriteAllBytes(Path.Combine(folder, name + ".png"), PngFile.Write(image));
    }
}
