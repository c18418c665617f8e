using System.Collections.Concurrent;
using System.Text.Json;
using System.Text.Json.Serialization;
using Tomoshibi.Engine;

namespace Tomoshibi.Content;

/// <summary>Makes pictures and data of the people and shades from their descriptions; the same descriptions give the same bytes.</summary>
public static class PeopleMaker
{
    static readonly JsonSerializerOptions s_Json = new(JsonSerializerDefaults.Web) { UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow };

    /// <summary>Many pictures show the same person, whose layers are painted once.</summary>
    static readonly ConcurrentDictionary<string, Lazy<Stills>> s_Stills = new();

    /// <summary>The figure that a file describes.</summary>
    public static FigureFiles Make(string file)
    {
        var isPerson = Path.GetFileName(file).StartsWith('c');
        var figure = isPerson ? FromFile<Person, FigureFiles>(file, person => Make(person, StillsOf(file))) : FromFile<Shade, FigureFiles>(file, Make);
        if (figure.Id != Path.GetFileNameWithoutExtension(file))
            throw ContentException.At(file, 1, $"the id is \"{figure.Id}\", not the file's name");
        if (isPerson && figure.Outfits.Prepend(figure).Any(static worn => worn.Costume == ""))
            throw ContentException.At(file, 1, "clothes without a costume");
        return figure;
    }

    internal static Stills StillsOf(string file) =>
        s_Stills.GetOrAdd(file, static file => new(() => FromFile<Person, Stills>(file, static person => new(person)))).Value;

    /// <summary>A person as a toy figure.</summary>
    internal static byte[] MakeToy(string file) => FromFile<Person, byte[]>(file, MakeToy);

    /// <summary>
    /// Command line: a folder to write to, instead of artifacts/people, and ids, or none for all.
    /// Writes a folder for each figure and the proof sheets.
    /// </summary>
    public static int Run(string[] args)
    {
        var sources = Sources.Around(AppContext.BaseDirectory);
        var output = args.FirstOrDefault(argument => !IsId(argument)) ?? Path.Combine(sources.Root, "artifacts", "people");
        var ids = args.Where(IsId).ToArray();
        var files = sources.Files("characters", "*.json").Where(file => ids.Length == 0 || ids.Contains(Path.GetFileNameWithoutExtension(file)));
        var figures = files.ToArray().AsParallel().AsOrdered().Select(Make).ToList();
        foreach (var figure in figures)
        {
            var folder = Directory.CreateDirectory(Path.Combine(output, figure.Id)).FullName;
            foreach (var (name, bytes) in figure.Files)
                File.WriteAllBytes(Path.Combine(folder, name), bytes);
            foreach (var outfit in figure.Outfits)
                foreach (var (name, bytes) in outfit.Files)
                    File.WriteAllBytes(Path.Combine(folder, $"{outfit.Costume}_{name}"), bytes);
        }
        Proofs.Draw(output, figures);
        return 0;
    }

    static bool IsId(string argument) => argument.Length == 6 && argument[0] is 'c' or 'o' && int.TryParse(argument.AsSpan(1), out _);

    static FigureFiles Make(Person person, Stills stills)
    {
        var files = Draw(stills, Stills.Sizes.Keys);
        files["mini.bytes"] = MakeToy(person);
        files["line.png"] = Stills.Line(person.Line);
        return new(person.Id, person.Costume, person.Name, files)
        {
            Light = new LanternArt(person).Color,
            Outfits = [.. person.Outfits.Select(outfit =>
                new FigureFiles(person.Id, outfit.Costume, person.Name, Draw(new(person.In(outfit)), ["banner", "bust", "clothes"])))],
        };
    }

    static byte[] MakeToy(Person person)
    {
        var (bones, parts) = MiniMaker.Make(person);
        return FigureFile.Write(bones, parts);
    }

    static Dictionary<string, byte[]> Draw(Stills stills, IEnumerable<string> pictures)
    {
        var files = pictures.ToDictionary(static name => name + ".png", name => stills.Draw(name));
        files["illustration.bytes"] = stills.Illustration;
        return files;
    }

    static FigureFiles Make(Shade shade)
    {
        var (bones, parts) = MiniMaker.Make(shade);
        return new(shade.Id, "", shade.Name, new Dictionary<string, byte[]>
        {
            ["mini.bytes"] = FigureFile.Write(bones, parts), ["icon.png"] = Stills.Icon(shade, new(bones, parts))
        }, shade.Size) { Rise = shade.Rise
            + shade.Flight * shade.Size * FigureMaker.Scale / 100f };
    }

    /// <summary>What is made of a description; a fault in it names the file.</summary>
    static TResult FromFile<T, TResult>(string file, Func<T, TResult> make)
    {
        try
        {
            return make(JsonSerializer.Deserialize<T>(File.ReadAllBytes(file), s_Json) ?? throw new JsonException("It is empty."));
        }
        catch (JsonException e)
        {
            throw ContentException.At(file, (int)(e.LineNumber ?? 0) + 1, e.Message);
        }
        catch (Exception e) when (e is InvalidDataException or ArgumentException or IndexOutOfRangeException)
        {
            // A style that no part knows, a colour that is none, or a list that is too short.
            throw ContentException.At(file, 1, e.Message);
        }
    }
}
