/*
 * Checks the adventure scripts against the sounds, backgrounds and table rows they name. Run first
 * gathers all known names into sets, then takes each script twice: as a whole through
 * ScriptParser, which yields its labels and its own complaints, and line by line for the commands
 * in square brackets. Message texts are laid out by the game's own message class and then
 * measured.
 */
using System.Globalization;
using Tomoshibi.Content.Sounds;

namespace Tomoshibi.Content;

/// <summary>
/// Reads every story: commands, people, movements, places and sounds that don't exist, labels that nobody wrote, and texts that the window would cut.
/// </summary>
static class StoryCheck
{
    const int LineLength = 20, Lines = 3;
    const string Scripts = "bundles/adventure_scriptdata";

    public static void Run(Sources sources, IReadOnlyDictionary<string, TableSource> tables, List<Finding> findings)
    {
        var files = sources.Files(Scripts, "*.txt");
        // Without scripts nothing else is read, so the sound lists needn't exist.
        if (files.Count == 0)
            return;
        var sounds = Path.Combine(sources.Folder, "sounds");
        // A cue is known only together with its sheet, so a name from another sheet doesn't
        // satisfy a command.
        var cues = SheetTexts.ReadEffects(Path.Combine(sounds, "effects.txt"))
            .Concat(SheetTexts.ReadMusic(Path.Combine(sounds, "music.txt"))).Concat(SheetTexts.ReadVoices(Path.Combine(sounds, "voices.txt")))
            .SelectMany(static sheet => sheet.Cues.Select(cue => (sheet.Name, cue.Name))).ToHashSet();
        var places = sources.Files("art/bg", "bg*.svg").Select(Path.GetFileNameWithoutExtension).ToHashSet();
        // Faces are kept as text, because the scripts give them as text in "flag". Without the
        // table the set is empty, and every person and movement is reported.
        var motions = tables.TryGetValue("chara_anime_mast", out var table)
            ? table.Of<chara_anime_mast_VO>().Select(static row => (row.chara_id, row.face.ToString(CultureInfo.InvariantCulture))).ToHashSet()
            : [];
        var people = motions.Select(static motion => motion.chara_id).ToHashSet();

        foreach (var file in files)
        {
            var text = File.ReadAllText(file);
            var lines = text.Split('\n');
            void Fault(int line, string message) => findings.Add(new(file, line + 1, message));

            // The parser hands over only a message, so its line is sought as the first one with
            // whose text the message begins. If none fits, FindIndex gives -1 and the fault is put
            // on the first line. TrimEnd takes off the carriage return that splitting at line
            // feeds leaves.
            var story = ScriptParser.ParseScript(text,
                fault => Fault(Math.Max(0, Array.FindIndex(lines, line => line.Length > 0 && fault.StartsWith(line.TrimEnd(), StringComparison.Ordinal))),
                    fault));
            // This needs the finished story: a jump may lead to a label further down.
            for (var i = 0; i < lines.Length; i++)
                if (lines[i].StartsWith('[') && FindFault(ScriptParser.ConvertLine(lines[i])) is { } fault)
                    Fault(i, fault);

            string? FindFault(Dictionary<string, string> values)
            {
                string? Of(string key) => values.GetValueOrDefault(key);
                string? id = Of("id"), person = Of("chara");
                // The person of an EMOTE_LOAD_CALL must end in "psb", which is cut off before the
                // lookup: "c00001psb" is sought as "c00001". A missing person is caught by the
                // first test, before the cut. A movement without a flag counts as "0", and a sound
                // may lie in either of two sheets. Commands not listed here pass.
                return values["actionName"] switch
                {
                    "IMG_BG_SHOW" when !places.Contains(Of("bg")) => $"no place {Of("bg")}",
                    "EMOTE_LOAD_CALL" or "EMOTE_RELOAD_CALL" when person?.EndsWith("psb", StringComparison.Ordinal) != true
                        || !people.Contains(person[..^3]) => $"nobody is {person}",
                    "EMOTE_PLAYMASTER" when !motions.Contains((person ?? "", Of("flag") ?? "0")) => $"{person} has no movement {Of("flag")}",
                    "VOICE" when !cues.Contains(($"Outgame/outgame_voice_{person}", id ?? "")) => $"{person} has no voice {id}",
                    "BGM_PLAY" when !cues.Contains(("external_bgm", id ?? "")) => $"no music {id}",
                    "SE_PLAY" when !cues.Contains(("external_se_common", id ?? "")) && !cues.Contains(("external_se_adv", id ?? "")) => $"no sound {id}",
                    "SELECTCASE" or "JUMP" or "GOSUB" when !story.LabelActions.ContainsKey(Of("label")?.ToUpperInvariant() ?? "") => $"no label {Of("label")}",
                    "MES" => FindLongLine(Of("text") ?? ""),
                    _ => null,
                };
            }
        }
    }

    static string? FindLongLine(string text)
    {
        var message = new ScriptCommandMessageAction();
        message.SetMessage(text);
        var lines = message._TextLineList!.ConvertAll(static line => string.Concat(line._BaseList.Select(static piece => piece!.Text)));
        // Too many lines are reported before a line that is too long, and only the first such line
        // is named. 20 characters still fit, 21 don't.
        return lines.Count > Lines ? $"{lines.Count} lines, where the window has {Lines}"
            : lines.Find(static line => line.Length > LineLength) is { } longest ? $"more than {LineLength} characters: {longest}"
            : null;
    }
}
