/*
 * Turns movie scripts into movies of JPEG pictures with one track of sound, for the content
 * server. Plan reads a script to find the files that its piece depends on, and Make reads it again
 * when the piece has to be made. Make loads the drawings first, then draws the pictures in
 * parallel from these shared images, and hands them to MovieFile together with the sound. A
 * picture depends only on the script, the images and its time, so the order in which they are
 * drawn doesn't matter.
 */
using System.Xml.Linq;
using SkiaSharp;
using Tomoshibi.Content.Sounds;
using Tomoshibi.Engine;

namespace Tomoshibi.Content.Movies;

/// <summary>Draws movies from their scripts.</summary>
sealed class MovieMaker : IMaker
{
    /// <summary>
    /// How long a shot takes to come in, and how long the one before stays beneath it. Both have to
    /// be equal, or the dark would show through halfway.
    /// </summary>
    const float MeltSeconds = 0.8f;
    const int JpegQuality = 78;
    /// <summary>Pixels of a drawing for one that is seen, since it moves between them.</summary>
    const float Sharpness = 1.5f;

    /// <summary>In this order of colours Skia draws pictures twice as fast as in any other.</summary>
    static readonly SKColorType colours = SKImageInfo.PlatformColorType;

    public string Code => "movies";

    public IEnumerable<Piece> Plan(Sources sources) =>
        from file in sources.Files("movies", "*.movie")
        select new Piece("mov/" + Path.GetFileNameWithoutExtension(file) + ".usm", Inputs(sources, file),
            _ => [Make(sources, file)], Audience.Server, Cost: 700);

    static List<string> Inputs(Sources sources, string file)
    {
        var script = new MovieScript(file);
        // The script stays first, because Pack names the first input as the place of the fault
        // when another input doesn't exist.
        var inputs = new List<string> { file };
        inputs.AddRange(script.Shots.SelectMany(static shot => shot.Drawings).Select(drawing => FileOf(sources, drawing.Name)).Distinct());
        if (script.Score is { } score)
            inputs.Add(Path.Combine(sources.Folder, "sounds", "music", score + ".score"));
        // Others draw the people and play the score.
        inputs.AddRange(sources.Files("build/people", "*.cs"));
        inputs.AddRange(sources.Files("build/sounds", "*.cs"));
        inputs.AddRange(ServedName.Code(sources));
        return inputs;
    }

    /// <summary>
    /// True for "c00012", but not for "castle", which has the right length and first letter but no
    /// digits. The answer decides both where the source lies and how Load draws it.
    /// </summary>
    static bool IsPerson(string name) => name.Length == 6 && name[0] == 'c' && name[1..].All(char.IsAsciiDigit);

    static string FileOf(Sources sources, string name) =>
        IsPerson(name) ? Path.Combine(sources.Folder, "characters", name + ".json") : Path.Combine(sources.Folder, "movies", name + ".svg");

    static Made Make(Sources sources, string file)
    {
        var script = new MovieScript(file);
        // A drawing used in several shots is loaded once, with enough pixels for its largest use:
        // scales of 0.5 and 2 give 2 * 1.5 = 3 pixels for a unit. The two ends of a move suffice,
        // since the scales between them are never larger.
        var drawings = script.Shots.SelectMany(static shot => shot.Drawings).GroupBy(static drawing => drawing.Name)
            .ToDictionary(static uses => uses.Key,
                uses => Load(uses.Key, FileOf(sources, uses.Key), uses.Max(static use => Math.Max(use.From.Scale, use.To.Scale)) * Sharpness));
        // A fraction of a picture is dropped: 10.5 seconds at 15 a second give 157. Each turn of
        // the loop below fills only its own place, so the pictures stay in order without a lock.
        var pictures = new byte[(int)(script.Length * script.Rate)][];
        Parallel.For(0, pictures.Length, i => pictures[i] = Draw(script, drawings, i / (float)script.Rate));
        using var movie = new MemoryStream();
        MovieFile.Write(movie, script.Width, script.Height, script.Rate, pictures, Sound(sources, script));
        var bytes = movie.ToArray();
        return Made.Of<DataAsset>(ServedName.Of("mov/" + Path.GetFileNameWithoutExtension(file) + ".usm", bytes), bytes);
    }

    /// <summary>A drawing with so many pixels for a unit.</summary>
    static (SKImage Image, float Scale) Load(string name, string file, float scale)
    {
        if (!IsPerson(name))
        {
            // A drawing without content becomes a ContentException, which Pack reports as a fault
            // of the source instead of breaking off.
            using var drawn = Picture.Render(XElement.Load(file), scale) ?? throw ContentException.At(file, 1, "nothing is drawn");
            using var bitmap = drawn.Copy(colours);
            return (SKImage.FromBitmap(bitmap), scale);
        }
        var (width, height) = Stills.Sizes["stand"];
        using var surface = SKSurface.Create(new SKImageInfo((int)(width * scale), (int)(height * scale), colours, SKAlphaType.Premul));
        surface.Canvas.Scale(scale);
        PeopleMaker.StillsOf(file).Draw(surface.Canvas, "stand");
        return (surface.Snapshot(), scale);
    }

    static byte[] Draw(MovieScript script, Dictionary<string, (SKImage, float)> drawings, float time)
    {
        using var surface = SKSurface.Create(new SKImageInfo(script.Width, script.Height, colours, SKAlphaType.Opaque));
        var canvas = surface.Canvas;
        canvas.Clear(SKColors.Black);
        var start = 0f;
        foreach (var shot in script.Shots)
        {
            // Time since this shot began. With shots of 4 and 5 seconds, the time 4.4 is 4.4 in
            // the first, which is still drawn because that is below 4.8, and 0.4 in the second,
            // which lies over it at half strength.
            var at = time - start;
            start += shot.Length;
            if (at < 0f || at >= shot.Length + MeltSeconds)
                continue;
            // Every shot comes over the one before it; the last one goes back into the dark.
            var fade = Math.Min(1f, at / MeltSeconds) * (shot == script.Shots[^1] ? Math.Clamp((shot.Length - at) / MeltSeconds, 0f, 1f) : 1f);
            using var layer = new SKPaint { Color = SKColors.White.WithAlpha((byte)(255 * fade)) };
            // A layer gathers the whole shot and blends it at Restore. Without it, the black below
            // would wipe out the shot before, and overlapping drawings would show through each
            // other. At full strength the shot covers everything, so a plain Save does.
            _ = fade < 1f ? canvas.SaveLayer(layer) : canvas.Save();
            canvas.Clear(SKColors.Black);
            foreach (var drawing in shot.Drawings)
                Draw(canvas, drawing, drawings[drawing.Name], at, shot.Length);
            foreach (var words in shot.Words)
                Draw(canvas, words, at);
            canvas.Restore();
        }
        using var image = surface.Snapshot();
        using var data = image.Encode(SKEncodedImageFormat.Jpeg, JpegQuality);
        return data.ToArray();
    }

    static void Draw(SKCanvas canvas, MovieScript.Drawing drawing, (SKImage Image, float Scale) picture, float at, float length)
    {
        // Clamped because a shot is still drawn while the next melts in: its drawings then rest at
        // their last place. The sway below goes on, as it takes the time unclamped.
        var place = MovieScript.Place.Between(drawing.From, drawing.To, Math.Clamp(at / length, 0f, 1f));
        using var paint = new SKPaint { Color = SKColors.White.WithAlpha((byte)(255 * place.Opacity)) };
        canvas.Save();
        canvas.Translate(place.X, place.Y);
        // Takes back the pixels that Load added: an image with 3 pixels for a unit, shown at scale
        // 1, is drawn at a third. As the image is centred on the origin and moved before it is
        // turned, it sways about its own middle, which lies at X and Y.
        canvas.Scale(place.Scale / picture.Scale);
        canvas.RotateDegrees(drawing.Sway * MathF.Sin(MathF.Tau * at / drawing.SwaySeconds));
        canvas.DrawImage(picture.Image, -picture.Image.Width / 2f, -picture.Image.Height / 2f, new SKSamplingOptions(SKFilterMode.Linear), paint);
        canvas.Restore();
    }

    static void Draw(SKCanvas canvas, MovieScript.Words words, float at)
    {
        const float rise = 0.6f;
        // Words from 1 to 4 are at half strength at 1.3, full from 1.6 to 3.4 and gone at 4. If
        // they last less than 1.2 seconds they never get full.
        var opacity = Math.Clamp(Math.Min((at - words.From) / rise, (words.To - at) / rise), 0f, 1f);
        if (opacity == 0f)
            return;
        using var font = new SKFont(Lettering.Bold, words.Size);
        using var edge = new SKPaint
        {
            IsAntialias = true, Color = new SKColor(0x10, 0x14, 0x2B).WithAlpha((byte)(200 * opacity)),
            Style = SKPaintStyle.Stroke, StrokeWidth = words.Size / 6f, StrokeJoin = SKStrokeJoin.Round
        };
        using var ink = new SKPaint { IsAntialias = true, Color = new SKColor(0xFF, 0xF8, 0xE8).WithAlpha((byte)(255 * opacity)) };
        // The edge goes first so that the ink covers its inner half. Skia takes the height of the
        // baseline, so the shift by 0.36 of the size puts Y near the middle of the letters.
        foreach (var paint in (SKPaint[])[edge, ink])
            canvas.DrawText(words.Text, words.X, words.Y + words.Size * 0.36f, SKTextAlign.Center, font, paint);
    }

    /// <summary>A piece of a score, as long as the movie, that fades in and out; the sections behind it aren't played.</summary>
    static byte[] Sound(Sources sources, MovieScript script)
    {
        if (script.Score is null)
            return [];
        var file = Path.Combine(sources.Folder, "sounds", "music", script.Score + ".score");
        var score = new Score(file, File.ReadAllText(file));
        // Counts the sections needed to reach the movie's end. For a start at 10 and a length of
        // 20, sections of 12 seconds add up to 12, 24 and 36, so three are kept.
        var (sections, seconds) = (0, 0.0);
        while (sections < score.Course.Count && seconds < script.SoundStart + script.Length)
            seconds += score.Course[sections++].Chords.Count * score.Beats * 60 / score.Tempo;
        score.Course.RemoveRange(sections, score.Course.Count - sections);
        var (whole, _, _) = Performer.Play(score, Noise.SeedOf(script.Score));
        Loudness.Set(whole, SheetTexts.Loud);
        var part = new Recording(2);
        // Both are held within what was played: a start behind the end gives a length of 0, and a
        // score that ends early gives a shorter part.
        var from = Math.Min(whole.Length, (int)(script.SoundStart * Recording.Rate));
        var length = Math.Min(whole.Length - from, (int)(script.Length * Recording.Rate));
        part.Grow(length);
        // The sound rises over 0.4 seconds and falls over the last 2, so it is at half strength 1
        // second before its end.
        for (var side = 0; side < 2; side++)
            for (var i = 0; i < length; i++)
                part.Channels[side][i] = whole.Channels[side][from + i] * Math.Min(1f, i / (0.4f * Recording.Rate))
                    * Math.Min(1f, (length - i) / (2f * Recording.Rate));
        part.Cut(length);
        var made = MadeWave.Of(part);
        return CueSheetFile.Write([new(MovieFile.SoundName, made.Wave)], _ => made.Data, withCompanion: false).Sheet;
    }
}
