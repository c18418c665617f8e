/*
 * Checks that the cue names mentioned by the game's code and tables are listed in the sound
 * sheets. One set comes from the three sheet files; the other joins string constants found by
 * reflection, matches in the raw csv text and the sound columns of typed tables. What the second
 * set has beyond the first, less the exempt texts, must be empty.
 */
using System.Reflection;
using System.Text.RegularExpressions;
using Tomoshibi.Content;
using Tomoshibi.Content.Sounds;
using Tomoshibi.Tables;

namespace Tomoshibi.Tests;

public sealed partial class SoundNameTests
{
    /// <summary>What nobody plays by name: the beginnings of families, and "nothing".</summary>
    static readonly string[] others = [Adx2Const.BATTLE_CHARASONG_PREFIX, Adx2Const.OUTGAME_CHARASONG_PREFIX, "null", ""];

    [Fact]
    public void Every_sound_that_code_or_tables_name_exists()
    {
        var sources = Sources.Around(AppContext.BaseDirectory);
        var folder = Path.Combine(sources.Folder, "sounds");
        var existing = SheetTexts.ReadEffects(Path.Combine(folder, "effects.txt")).Concat(SheetTexts.ReadMusic(Path.Combine(folder, "music.txt")))
            .Concat(SheetTexts.ReadVoices(Path.Combine(folder, "voices.txt")))
            .SelectMany(static sheet => sheet.Cues).Select(static cue => cue.Name).ToHashSet();

        var tables = TableReader.ReadAll(Path.Combine(sources.Folder, "tables"), []);
        // A constant counts only when the pattern covers its whole length, so a longer text that
        // merely contains a cue name is passed over, while a csv line yields each match inside it.
        // The typed columns are added unfiltered, so an id of an unusual shape is checked too.
        var named = ConstantsOfTheGame().Where(static text => CueName().Match(text).Length == text.Length)
            .Concat(sources.Files("tables", "*.csv").SelectMany(File.ReadLines)
                .SelectMany(static line => CueName().Matches(line)).Select(static match => match.Value))
            .Concat(tables["se"].Of<se_VO>().Select(static row => row.se_id))
            .Concat(tables["attack"].Of<attack_VO>().Select(static row => row.hit_se))
            .Concat(tables["battle_buff_mast"].Of<battle_buff_mast_VO>().SelectMany(static row => (string[])[row.start_se_id, row.count_se_id, row.end_se_id]))
            .Concat(tables["voice_group"].Of<voice_group_VO>().Select(static row => row.voice_id.Replace("(voice_path)", "c01001")))
            .ToHashSet();

        // If reflection or the pattern found next to nothing, the check below would pass without
        // proving anything.
        Assert.True(named.Count > 150);
        Assert.Empty(named.Except(others).Except(existing).Order());
    }

    static IEnumerable<string> ConstantsOfTheGame()
    {
        const BindingFlags all = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        // Types with open generic parameters are left out because reflection can't read their
        // static fields.
        foreach (var field in typeof(SoundManagerCtrl).Assembly.GetTypes()
            .Where(static type => !type.ContainsGenericParameters).SelectMany(static type => type.GetFields(all)))
            if (field.FieldType == typeof(string) && field.GetValue(null) is string text)
                yield return text;
            else if (field.FieldType == typeof(string[]) && field.GetValue(null) is string?[] texts)
                foreach (var one in texts.OfType<string>())
                    yield return one;
    }

    [GeneratedRegex(@"\b(se\d{3}\w*|se_(pvp|osd)_\d+|jingle\d+|(t_|pb_)?bgm\d+\w*|v\d{4}\w*)\b")]
    private static partial Regex CueName();
}
