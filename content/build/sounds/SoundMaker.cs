using System.Collections.Concurrent;
using Tomoshibi.Engine;

namespace Tomoshibi.Content.Sounds;

/// <summary>Renders scores, effects and voices and packs them into cue sheets, those that ship with the program and those that are fetched.</summary>
sealed class SoundMaker : IMaker
{
    const int Speech = 2;

    public string Code => "sounds";

    public IEnumerable<Piece> Plan(Sources sources)
    {
        var folder = Path.Combine(sources.Folder, "sounds");
        if (!Directory.Exists(folder))
            yield break;
        var code = sources.CodeHash(Code);
        var sheets = SheetTexts.ReadEffects(Path.Combine(folder, "effects.txt"))
            .Concat(SheetTexts.ReadMusic(Path.Combine(folder, "music.txt")))
            .Concat(SheetTexts.ReadVoices(Path.Combine(folder, "voices.txt")))
            .GroupBy(static sheet => sheet.Name).Select(static texts => texts.Aggregate(static (sheet, more) =>
            {
                sheet.Sources.AddRange(more.Sources);
                sheet.Cues.AddRange(more.Cues);
                return sheet;
            })).ToList();
        yield return new("Sound/settings", [Path.Combine(folder, "categories.json")],
            _ => [Made.Of<DataAsset>("Sound/Android/pravost.acf", File.ReadAllBytes(Path.Combine(folder, "categories.json")))]);
        // Sheets that are packed side by side share many sounds.
        var begun = new ConcurrentDictionary<string, Lazy<string>>();
        // Nothing takes longer than songs, so each is a piece of its own, and their sheets come last and find them made.
        foreach (var song in sheets.Where(IsMusic).SelectMany(static sheet => sheet.Cues).Select(static cue => cue.Sound).Distinct())
            yield return new("song " + song.Recipe, [], store =>
            {
                Begin(song, KeyOf(song), begun, store);
                return [];
            }, Cost: 150);
        foreach (var sheet in sheets)
            foreach (var (name, audience) in PlacesOf(sheet.Name))
                yield return new(name, sheet.Sources, store => Pack(sheet, name, KeyOf, begun, store), audience, Cost: IsMusic(sheet) ? 1 : 5);

        string KeyOf(SoundPlan sound) => sources.Hash(code + sound.Recipe, []);
    }

    static bool IsMusic(SheetPlan sheet) => sheet.Category == SheetTexts.Music;

    /// <summary>The sheets of the first battles ship with the program as well, since nothing has been fetched by then.</summary>
    static IEnumerable<(string Name, Audience Audience)> PlacesOf(string sheet)
    {
        if (sheet.StartsWith("internal_", StringComparison.Ordinal))
        {
            yield return ($"Sound/Android/{sheet}", Audience.Program);
            yield break;
        }
        yield return ($"ExternalSounds/{sheet}", Audience.Server);
        if (sheet == "external_se_common" || sheet.StartsWith("Battle/", StringComparison.Ordinal))
            yield return ($"Sound/Android/Tutorial/ExternalSounds/{sheet}", Audience.Program);
    }

    /// <param name="begun">The files of all sounds that some sheet has asked for, by their fingerprints.</param>
    static IEnumerable<Made> Pack(SheetPlan sheet, string name, Func<SoundPlan, string> keyOf, ConcurrentDictionary<string, Lazy<string>> begun, Store store)
    {
        var sounds = sheet.Cues.Select(cue => cue.Sound).Distinct().ToArray();
        var keys = sounds.Select(keyOf).ToArray();
        Parallel.For(0, sounds.Length, i => Begin(sounds[i], keys[i], begun, store));
        var made = keys.Select(key => MadeWave.Load(File.ReadAllBytes(begun[key].Value))).ToArray();

        var waves = sounds.Zip(made).ToDictionary(static pair => pair.First, static pair => pair.Second);
        var data = made.ToDictionary(static wave => wave.Wave, static wave => wave.Data);
        var cues = sheet.Cues.Select(cue => new Cue(cue.Name, waves[cue.Sound].Wave)
        {
            Category = sheet.Category, Gain = MathF.Pow(10f, cue.Level / 20f), IsPositioned = cue.IsPlaced, IsAlone = sheet.Category == Speech,
        });
        var (content, companion) = CueSheetFile.Write(cues, wave => data[wave], sheet.HasCompanion);
        yield return Made.Of<DataAsset>(name + ".acb", content);
        if (companion is not null)
            yield return Made.Of<DataAsset>(name + ".awb", companion);
    }

    /// <summary>Renders a sound, unless another sheet does.</summary>
    static void Begin(SoundPlan sound, string key, ConcurrentDictionary<string, Lazy<string>> begun, Store store)
    {
        var file = new Lazy<string>(() => store.Get(key, () => [Made.Of<DataAsset>("wave", sound.Render().Store())])[0].File);
        if (begun.TryAdd(key, file))
            _ = file.Value;
    }
}
