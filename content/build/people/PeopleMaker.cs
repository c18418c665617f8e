using System.Collections.Concurrent;
using System.Diagnostics;
using System.Text.Json;
using SkiaSharp;
using Tomoshibi.Engine;

namespace Tomoshibi.Content;

/// <summary>Makes pictures and data of the people and shades from their descriptions.</summary>
public static class PeopleMaker
{
    static readonly JsonSerializerOptions s_Json = new(JsonSerializerDefaults.Web) { UnmappedMemberHandling = System.Text.Json.Serialization.JsonUnmappedMemberHandling.Disallow };

    /// <summary>Arguments: the folder to write to, then ids, or none for all.</summary>
    public static int Run(string[] args)
    {
        var folder = args[0];
        Directory.CreateDirectory(folder);
        var watch = Stopwatch.StartNew();
        var people = Read().Where(person => args.Length == 1 || args.Contains(person.Id)).ToList();
        var previews = new ConcurrentDictionary<string, IllustrationPreview>();
        Parallel.ForEach(people, person =>
        {
            var (data, png) = IllustrationMaker.Make(person, 1);
            previews[person.Id] = new(data, png);
        });
        Console.WriteLine($"{people.Count} people in {watch.ElapsedMilliseconds} ms");
        Save(folder, "people", people.Count * 760, 2000, canvas =>
        {
            foreach (var (i, person) in people.Index())
            {
                canvas.Save();
                canvas.Translate(i * 760 - 190, 0);
                previews[person.Id].Draw(canvas, 0.4f, "平常");
                canvas.Restore();
            }
        }, 0.5f);
        Save(folder, "heads", 4 * 800, (people.Count + 3) / 4 * 720, canvas =>
        {
            foreach (var (i, person) in people.Index())
            {
                canvas.Save();
                canvas.Translate(i % 4 * 800, i / 4 * 720);
                canvas.ClipRect(new(0, 0, 800, 720));
                canvas.Translate(-160, -20);
                previews[person.Id].Draw(canvas, 0.4f, "平常");
                canvas.Restore();
            }
        }, 0.6f);
        return 0;
    }

    static List<Person> Read()
    {
        var folder = Path.Combine(Root(), "content", "characters");
        return [.. Directory.GetFiles(folder, "c*.json").Order(StringComparer.Ordinal).Select(file =>
            JsonSerializer.Deserialize<Person>(File.ReadAllBytes(file), s_Json) ?? throw new InvalidDataException(file))];
    }

    static string Root()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Tomoshibi.slnx")))
            folder = Path.GetDirectoryName(folder) ?? throw new DirectoryNotFoundException("The content lies nowhere above the program.");
        return folder;
    }

    static void Save(string folder, string name, int width, int height, Action<SKCanvas> draw, float scale = 1)
    {
        using var surface = SKSurface.Create(new SKImageInfo((int)(width * scale), (int)(height * scale), SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Clear(SKColor.Parse("#2B3566"));
        surface.Canvas.Scale(scale);
        draw(surface.Canvas);
        using var image = surface.Snapshot();
        File.WriteAllBytes(Path.Combine(folder, name + ".png"), Sheet.Png(image));
    }
}
