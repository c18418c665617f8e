using System.Text.Json;
using System.Text.Json.Serialization;
using Tomoshibi.Engine;

namespace Tomoshibi.Content;

/// <summary>Makes pictures and data of the people and shades from their descriptions; the same descriptions give the same bytes.</summary>
public static class PeopleMaker
{
    static readonly JsonSerializerOptions s_Json = new(JsonSerializerDefaults.Web) { UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow };

    /// <summary>Everybody whose description lies in the folder, or only those with the given ids; in the order of their ids.</summary>
    public static List<FigureFiles> Make(string descriptions, params string[] ids)
    {
        var people = Read<Person>(descriptions, "c*.json").Where(person => ids.Length == 0 || ids.Contains(person.Id));
        var shades = Read<Shade>(descriptions, "o*.json").Where(shade => ids.Length == 0 || ids.Contains(shade.Id));
        return [.. people.AsParallel().AsOrdered().Select(Make), .. shades.AsParallel().AsOrdered().Select(Make)];
    }

    /// <summary>Command line: the folder to write to, then ids, or none for all. Writes a folder for each figure and the proof sheets.</summary>
    public static int Run(string[] args)
    {
        if (args.Length == 0)
        {
            Console.Error.WriteLine("people OUTDIR [ID ...]");
            return 2;
        }
        var figures = Make(Path.Combine(Root(), "content", "characters"), args[1..]);
        foreach (var figure in figures)
        {
            var folder = Directory.CreateDirectory(Path.Combine(args[0], figure.Id)).FullName;
            foreach (var (name, bytes) in figure.Files)
                File.WriteAllBytes(Path.Combine(folder, name), bytes);
        }
        Proofs.Draw(args[0], figures);
        return 0;
    }

    static FigureFiles Make(Person person)
    {
        var (layers, sheet) = IllustrationMaker.Make(person, 1);
        var (bones, parts) = MiniMaker.Make(person);
        var stills = new Stills(person, new(layers, sheet));
        var files = Stills.Sizes.Keys.ToDictionary(name => name + ".png", stills.Draw);
        files["illustration.bytes"] = FigureFile.Write(layers, sheet);
        files["mini.bytes"] = FigureFile.Write(bones, parts);
        return new(person.Id, person.Costume, person.Name, files);
    }

    static FigureFiles Make(Shade shade)
    {
        var (bones, parts) = MiniMaker.Make(shade);
        return new(shade.Id, "", shade.Name, new Dictionary<string, byte[]> { ["mini.bytes"] = FigureFile.Write(bones, parts), ["icon.png"] = Stills.Icon(shade, new(bones, parts)) });
    }

    static IEnumerable<T> Read<T>(string folder, string files) =>
        Directory.GetFiles(folder, files).Order(StringComparer.Ordinal).Select(file =>
        {
            try
            {
                return JsonSerializer.Deserialize<T>(File.ReadAllBytes(file), s_Json) ?? throw new JsonException("It is empty.");
            }
            catch (JsonException e)
            {
                throw new InvalidDataException($"{file}({e.LineNumber + 1}): {e.Message}", e);
            }
        });

    static string Root()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Tomoshibi.slnx")))
            folder = Path.GetDirectoryName(folder) ?? throw new DirectoryNotFoundException("The content lies nowhere above the program.");
        return folder;
    }
}
