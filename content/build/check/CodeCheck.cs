/*
 * Searches C# source as text for calls that ask a text or constant table for a literal id, and
 * reports ids that are missing or whose content doesn't suit the call. Run feeds each file to
 * CheckSource, which looks the id up among the words of the tables. A formatted text is then
 * checked for its number of places, anything else for being readable as the type its getter names.
 */
using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Tomoshibi.Content;

/// <summary>Compares the texts and constants that the program asks for by name with the tables that hold them.</summary>
public static partial class CodeCheck
{
    /// <summary>
    /// The group "format" is set either by a string.Format around the getter or by the proxy's own
    /// Format. The closing bracket at the end belongs to the getter inside string.Format; it is
    /// taken along so that CountValues starts behind it, still inside the outer call. Ids that
    /// aren't literals don't match.
    /// </summary>
    [GeneratedRegex("""(?<format>string\.Format\((?:[\w.]+,\s*)?)?\b(?<table>internal_text_mast|text_mast|game_const_mast)_Proxy\.(?:Get_(?<getter>\w+)|(?<format>Format))\(\s*"(?<id>[^"]+)"\s*\)?""")]
    private static partial Regex Request();

    /// <summary>Reads every source file of the folder.</summary>
    public static void Run(IReadOnlyDictionary<string, TableSource> tables, string sourceFolder, List<Finding> findings)
    {
        foreach (var file in Directory.EnumerateFiles(sourceFolder, "*.cs", SearchOption.AllDirectories))
            CheckSource(tables, file, File.ReadAllText(file), findings);
    }

    public static void CheckSource(IReadOnlyDictionary<string, TableSource> tables, string file, string source, List<Finding> findings)
    {
        var words = WordsOf(tables);
        foreach (Match request in Request().Matches(source))
        {
            var table = request.Groups["table"].Value;
            var id = request.Groups["id"].Value;
            // Check.CheckTables searches for the wording "has no" with the table's name before it,
            // to drop findings about tables that nobody has written. Change both together.
            var message = !words.TryGetValue((table, id), out var word) ? $"{table} has no \"{id}\""
                : request.Groups["format"].Success ? FindWrongPlaces(id, word, CountValues(source, request.Index + request.Length))
                : FindWrongNumber(id, word, request.Groups["getter"].Value);
            // The line is the number of line breaks before the request, plus one.
            if (message is not null)
                findings.Add(new(file, source.AsSpan(0, request.Index).Count('\n') + 1, message));
        }
    }

    static Dictionary<(string Table, string Id), string> WordsOf(IReadOnlyDictionary<string, TableSource> tables)
    {
        var words = new Dictionary<(string, string), string>();
        Add<text_mast_VO>(static row => (row.id, row.text_ja));
        Add<internal_text_mast_VO>(static row => (row.id, row.text_ja));
        Add<game_const_mast_VO>(static row => (row.id, row.param));
        return words;

        void Add<TRow>(Func<TRow, (string Id, string Word)> read)
        {
            var name = RowType.TableOf(typeof(TRow));
            // A table that is absent adds no words, so every request to it is reported. Where an
            // id occurs twice, the first row counts.
            foreach (var row in tables.TryGetValue(name, out var table) ? table.Of<TRow>() : [])
                words.TryAdd((name, read(row).Id), read(row).Word);
        }
    }

    /// <summary>The text must have a place for every value that the program puts in, and no other.</summary>
    static string? FindWrongPlaces(string id, string text, int values)
    {
        try
        {
            // This is the highest index plus one, not the number of braces: "{0} of {2}" needs 3
            // values, and "{0} {0}" needs 1.
            var places = CompositeFormat.Parse(text).MinimumArgumentCount;
            return places == values ? null : $"{id} has {places} places, the program fills {values}";
        }
        catch (FormatException)
        {
            return $"{id}: a brace stands alone";
        }
    }

    static string? FindWrongNumber(string id, string word, string getter)
    {
        // Getters not listed here accept any word. For IntArray each part must be a number, so
        // "1,2" passes and "1,,2" doesn't.
        var isRight = getter switch
        {
            "int" => int.TryParse(word, NumberStyles.Integer, CultureInfo.InvariantCulture, out _),
            "uint" => uint.TryParse(word, NumberStyles.Integer, CultureInfo.InvariantCulture, out _),
            "long" => long.TryParse(word, NumberStyles.Integer, CultureInfo.InvariantCulture, out _),
            "float" => float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out _),
            "IntArray" => word.Split(',').All(static part => int.TryParse(part, NumberStyles.Integer, CultureInfo.InvariantCulture, out _)),
            _ => true,
        };
        return isRight ? null : $"{id}: \"{word}\" is no {getter}";
    }

    /// <summary>The arguments from here to the end of the call.</summary>
    static int CountValues(string source, int position)
    {
        // Each value follows a comma at depth 0, and the bracket that closes the call takes depth
        // to -1 and ends the loop. From ", a, F(b, c))" the result is 2, since the comma inside F
        // lies at depth 1.
        var depth = 0;
        var values = 0;
        for (; position < source.Length && depth >= 0; position++)
        {
            switch (source[position])
            {
                case '(' or '[' or '{': depth++; break;
                case ')' or ']' or '}': depth--; break;
                case ',' when depth == 0: values++; break;
                // Jumps to the closing quote, so that commas and brackets within a string don't
                // count.
                case '"': position = source.IndexOf('"', position + 1) is var end and > 0 ? end : source.Length; break;
            }
        }

        return values;
    }
}
