/*
 * Turns three kinds of text into sheet plans: names, categories, source files and cues. Nothing is
 * rendered while reading; each cue carries a description of its sound and a function that makes it
 * when called. Those functions render, set the loudness and encode into a MadeWave. Descriptions
 * and seeds come from the texts alone, so the same text gives the same sound again.
 */
using System.Globalization;

namespace Tomoshibi.Content.Sounds;

/// <summary>Reads effects.txt, music.txt and voices.txt.</summary>
static class SheetTexts
{
    public const int Music = 0, Effects = 1, Speech = 2;
    /// <summary>
    /// The loudness every rendered sound is set to before encoding; a "level" is not mixed in but
    /// kept with the cue.
    /// </summary>
    public const float Loud = -20f;
    /// <summary>
    /// So many readings of a mood per speaker; further cues use them again in turn.
    /// </summary>
    const int Variants = 3;

    /// <summary>Scores need much memory while they are played.</summary>
    static readonly SemaphoreSlim scores = new(3);

    public static IEnumerable<SheetPlan> ReadEffects(string file)
    {
        var sheets = new List<SheetPlan>();
        // Holds for all following cues until "flat", "placed" or a new sheet changes it.
        var isPlaced = false;
        foreach (var (line, words) in Lines(file))
            switch (words)
            {
                case ["sheet", var name, .. var rest]:
                    sheets.Add(new(name, Effects, rest is ["companion"]) { Sources = { file } });
                    isPlaced = false;
                    break;
                case ["placed"]: isPlaced = true; break;
                case ["flat"]: isPlaced = false; break;
                case [var name, .. var rest] when sheets.Count > 0 && rest.Length > 0:
                    // Takes "level" and its number off the words first, so they reach neither the
                    // description nor the seed: two cues that differ in level alone describe the
                    // same sound.
                    var level = TakeLevel(file, line, ref rest);
                    var text = string.Join(' ', rest);
                    // The function runs later, when the reader has long moved on, so Guard keeps
                    // the file and line for its faults.
                    sheets[^1].Cues.Add(new(name, new("effect " + text, () => Guard(file, line, () =>
                    {
                        var sound = Effect.Play(text, Noise.SeedOf(text));
                        Loudness.Set(sound, Loud);
                        return MadeWave.Of(sound);
                    })), isPlaced, level));
                    break;
                default: throw ContentException.At(file, line, "no sheet, or no sound");
            }
        return sheets;
    }

    public static IEnumerable<SheetPlan> ReadMusic(string file)
    {
        var sheets = new List<SheetPlan>();
        foreach (var (line, words) in Lines(file))
            switch (words)
            {
                case ["sheet", var name]: sheets.Add(new(name, Music, HasCompanion: true) { Sources = { file } }); break;
                case [var cue, var name, .. var changes] when sheets.Count > 0:
                    var score = Path.Combine(Path.GetDirectoryName(file)!, "music", name + ".score");
                    if (!File.Exists(score))
                        throw ContentException.At(file, line, $"no score {name}");
                    // Several cues may play one score with different changes; it is still one
                    // source.
                    if (!sheets[^1].Sources.Contains(score))
                        sheets[^1].Sources.Add(score);
                    // Read now, because the whole text is part of the description: any edit of the
                    // score makes it a different one.
                    var text = File.ReadAllText(score);
                    var level = TakeLevel(file, line, ref changes);
                    sheets[^1].Cues.Add(new(cue,
                        new($"music {name} {string.Join(' ', changes)} {text}", () => Guard(file, line, () => PlayScore(score, text, changes))), Level: level));
                    break;
                default: throw ContentException.At(file, line, "no sheet, or no score");
            }
        return sheets;
    }

    /// <summary>
    /// Everybody's menu sheet, under the person's id and those of all clothes, the battle sheet, the title's two calls, and what is heard again
    /// in the archive: it plays like an effect, and so belongs to a sheet of effects.
    /// </summary>
    public static IEnumerable<SheetPlan> ReadVoices(string file)
    {
        var speakers = new List<Speaker>();
        var moods = new Dictionary<string, Mood>();
        var levels = new Dictionary<string, float>();
        var dresses = new List<(string Person, string Costume)>();
        var menu = new List<(string Cue, string Mood)>();
        var battle = new List<(string Cue, string Mood)>();
        var title = new SheetPlan("internal_voice", Speech, HasCompanion: false) { Sources = { file } };
        var memories = new SheetPlan("external_se_outgame", Effects, HasCompanion: true) { Sources = { file } };
        foreach (var (line, words) in Lines(file))
        {
            // Words are counted from 0 here, but from 1 in the message.
            float Number(int index) => index < words.Length && float.TryParse(words[index], NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
                ? number : throw ContentException.At(file, line, $"no number at word {index + 1}");
            // Looks among the persons read so far, so a "person" line must come before the "title"
            // and "memory" lines that use it. Moods work the same way.
            Speaker Person(string id) => speakers.Find(person => person.Id == id) ?? throw ContentException.At(file, line, $"no person {id}");
            Mood Known(string name) => moods.GetValueOrDefault(name) ?? throw ContentException.At(file, line, $"no mood {name}");
            switch (words)
            {
                case ["person", var id, _, ..]: speakers.Add(new(id, Number(3), Number(4), Number(5), Number(6), Number(7))); break;
                case ["mood", var name, ..]:
                    moods[name] = new(name, (int)Number(2), (int)Number(3), Number(4), Number(5), Number(6), Number(7), Number(8));
                    // The level is optional and ends the line, behind the seven numbers of the
                    // mood.
                    if (words is [.., "level", _])
                        levels[name] = Number(words.Length - 1);
                    break;
                case ["dress", var id, .. var costumes]: dresses.AddRange(costumes.Select(costume => (id, costume))); break;
                // Keeps the mood's name and not the mood itself; the values are looked up in
                // Speak, after the whole file is read.
                case ["menu", var name, .. var cues]: menu.AddRange(cues.Select(cue => (cue, Known(name).Name))); break;
                case ["battle", var name, .. var cues]: battle.AddRange(cues.Select(cue => (cue, Known(name).Name))); break;
                case ["title", var cue, var name, var id]: title.Cues.Add(new(cue, Say(Person(id), Known(name), 0))); break;
                case ["memory", var id, .. { Length: > 0 } said]: memories.Cues.Add(new($"memory_{id}", Tell(Person(id), [.. said.Select(Known)]))); break;
                default: throw ContentException.At(file, line, $"unknown word {words[0]}");
            }
        }

        // Sheets are handed out after the last line, so a fault anywhere in the file shows before
        // the first of them.
        yield return title;
        yield return memories;
        foreach (var speaker in speakers)
        {
            // The first costume's name is made from the id without its first letter: "x12" gives
            // "cos1201". All these sheets have cues with the same descriptions, since a sheet's
            // name is no part of them.
            foreach (var id in (string[])[speaker.Id, $"cos{speaker.Id[1..]}01",
                .. dresses.Where(dress => dress.Person == speaker.Id).Select(static dress => dress.Costume)])
                yield return Speak($"Outgame/outgame_voice_{id}", "", menu, speaker, moods, levels, file, companion: true);
            yield return Speak($"Battle/battle_voice_{speaker.Id}", speaker.Id + "_battle_", battle, speaker, moods, levels, file, companion: false);
        }
    }

    static SheetPlan Speak(string sheet, string prefix, List<(string Cue, string Mood)> cues, Speaker speaker,
        Dictionary<string, Mood> moods, Dictionary<string, float> levels, string file, bool companion)
    {
        var plan = new SheetPlan(sheet, Speech, companion) { Sources = { file } };
        var used = new Dictionary<string, int>();
        foreach (var (cue, mood) in cues)
        {
            // Counts the cues of a mood within this sheet. The variants run 1, 2, 0, 1, so the
            // fourth cue of a mood has the same sound as the first.
            var variant = used[mood] = used.GetValueOrDefault(mood) + 1;
            // The mood is known to exist, as reading the cue lines checked it; one without a level
            // gets 0.
            plan.Cues.Add(new(prefix + cue, Say(speaker, moods[mood], variant % Variants), Level: levels.GetValueOrDefault(mood)));
        }
        return plan;
    }

    /// <summary>
    /// The description contains all values of the mood, so changing one describes a new sound. The
    /// seed takes just id, name and variant, so the chance in it stays the same.
    /// </summary>
    static SoundPlan Say(Speaker speaker, Mood mood, int variant) => new($"voice {speaker} {mood} {variant}", () =>
    {
        var sound = Voices.Say(speaker, mood, Noise.SeedOf($"{speaker.Id} {mood.Name} {variant}"));
        Loudness.Set(sound, Loud);
        return MadeWave.Of(sound);
    });

    /// <summary>One sentence after the other, with a breath between them.</summary>
    static SoundPlan Tell(Speaker speaker, Mood[] moods) => new($"told {speaker} {string.Join<Mood>(' ', moods)}", () =>
    {
        const float breath = 0.35f;
        var told = new Recording(1);
        var at = 0;
        for (var i = 0; i < moods.Length; i++)
        {
            // The place in the row is part of the seed, so a mood told twice does not get the same
            // seed twice.
            var said = Voices.Say(speaker, moods[i], Noise.SeedOf($"{speaker.Id} {moods[i].Name} told {i}"));
            told.Add(said.Channels[0], at, 1f, 1f);
            // The breath after the last sentence adds nothing, because the recording is as long as
            // what was put in.
            at += said.Length + (int)(breath * Recording.Rate);
        }
        // Set once for the whole, which keeps the sentences' loudness relative to each other.
        Loudness.Set(told, Loud);
        return MadeWave.Of(told);
    });

    static MadeWave PlayScore(string file, string text, string[] changes)
    {
        // Just the playing holds one of the three places; loudness and encoding happen after it is
        // given back.
        var (sound, loopStart, loopEnd) = Play();
        Loudness.Set(sound, Loud);
        return MadeWave.Of(sound, loopStart, loopEnd);

        (Recording, int, int) Play()
        {
            scores.Wait();
            try
            {
                // The seed comes from the file name without its folder or the changes, so all
                // versions of a piece share the same small irregularities.
                return Performer.Play(new Score(file, text, changes), Noise.SeedOf(Path.GetFileName(file)));
            }
            finally
            {
                // Also after a fault in the score; otherwise the place would be lost, and after
                // three such faults every further score would wait forever.
                scores.Release();
            }
        }
    }

    static MadeWave Guard(string file, int line, Func<MadeWave> render)
    {
        try
        {
            return render();
        }
        catch (FormatException fault)
        {
            throw ContentException.At(file, line, fault.Message);
        }
    }

    /// <summary>"level -6" before the rest: so many decibels beside the usual loudness.</summary>
    static float TakeLevel(string file, int line, ref string[] words)
    {
        // Recognised at the front alone: "level -6 piano" returns -6 and leaves "piano" to the
        // caller. Without it the words stay as they are and the level is 0.
        if (words is not ["level", var number, .. var rest])
            return 0f;
        words = rest;
        return float.TryParse(number, NumberStyles.Float, CultureInfo.InvariantCulture, out var level) ? level
            : throw ContentException.At(file, line, $"no number {number}");
    }

    static IEnumerable<(int Line, string[] Words)> Lines(string file)
    {
        var line = 0;
        foreach (var text in File.ReadLines(file))
        {
            // Comments and empty lines are counted too, so that the numbers in faults match the
            // file.
            line++;
            if (text.Length > 0 && text[0] != '#' && text.Split((char[])[' ', '\t'], StringSplitOptions.RemoveEmptyEntries) is { Length: > 0 } words)
                yield return (line, words);
        }
    }
}
