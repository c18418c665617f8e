/*
 * Keeps settings as strings in a sorted dictionary and stores them as one JSON file in the data
 * folder. Open names that file and replaces whatever was set before it, and until then Save does
 * nothing. The typed getters and setters go through Read and Write, which check or prepend a mark
 * for the type. Changes stay in memory and raise a flag until Save writes them out. One lock
 * guards the dictionary, the path and the flag.
 */
using System.Globalization;
using System.Text.Json;

namespace Tomoshibi.Engine;

/// <summary>Stored settings in one key space. An entry read as another type gives the default.</summary>
public static class Preferences
{
    const string FileName = "preferences.json";
    /// <summary>
    /// The marks stand in the stored file, so with another letter here the entries already stored
    /// under the old one would read as their fallback.
    /// </summary>
    const char TextMark = 't', IntMark = 'i', FloatMark = 'f';

    static readonly Lock gate = new();
    static readonly JsonSerializerOptions layout = new()
    {
        WriteIndented = true, Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping
    };
    /// <summary>Each value begins with the mark of its type.</summary>
    static SortedDictionary<string, string> entries = new(StringComparer.Ordinal);
    static string? path;
    static bool changed;

    public static string GetText(string key, string fallback = "") => Read(key, TextMark) ?? fallback;

    /// <summary>
    /// A missing entry and one of another type both come back from Read as null, which does not
    /// parse, so the fallback holds.
    /// </summary>
    public static int GetInt(string key, int fallback = 0) =>
        int.TryParse(Read(key, IntMark), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var value) ? value : fallback;

    public static float GetFloat(string key, float fallback = 0f) =>
        float.TryParse(Read(key, FloatMark), NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? value : fallback;

    public static void Set(string key, string value) => Write(key, TextMark, value);
    public static void Set(string key, int value) => Write(key, IntMark, value.ToString(CultureInfo.InvariantCulture));
    public static void Set(string key, float value) => Write(key, FloatMark, value.ToString("R", CultureInfo.InvariantCulture));

    public static bool Has(string key)
    {
        lock (gate)
            return entries.ContainsKey(key);
    }

    public static void Delete(string key)
    {
        lock (gate)
            changed |= entries.Remove(key);
    }

    public static void DeleteAll()
    {
        lock (gate)
        {
            // Counted before clearing; afterwards it would be 0, and Save would leave the old
            // entries in the file.
            changed |= entries.Count > 0;
            entries.Clear();
        }
    }

    /// <summary>Writes what has changed; also done when the window loses attention and at the end.</summary>
    public static void Save()
    {
        lock (gate)
        {
            if (!changed || path is null)
                return;
            try
            {
                Files.WriteWhole(path, JsonSerializer.SerializeToUtf8Bytes(entries, layout), ownerOnly: true);
                // Reached only when the write succeeded: after a failure the flag stays up, and
                // the next Save tries again.
                changed = false;
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                Log.Error("preferences", exception);
            }
        }
    }

    /// <summary>Opens the file of the present data folder. A torn one is kept aside, and the defaults hold.</summary>
    public static void Open()
    {
        lock (gate)
        {
            path = Path.Combine(Files.DataFolder, FileName);
            entries = new(StringComparer.Ordinal);
            changed = false;
            RemoveHalfWritten();
            if (!File.Exists(path))
                return;
            try
            {
                // A file that holds just null is treated like a torn one. Entries are taken over
                // only after the whole text has been parsed, so a torn file adds none.
                var stored = JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllBytes(path)) ?? throw new JsonException("no entries");
                foreach (var (key, value) in stored)
                    if (value is { Length: > 0 })
                        entries[key] = value;
            }
            catch (Exception exception) when (exception is JsonException or IOException or UnauthorizedAccessException)
            {
                Log.Error("preferences are unreadable and start anew", exception);
                // Left in place, the file would be replaced by the next Save that has changes.
                KeepAside(path);
            }
        }
    }

    /// <summary>What a kill during writing left beside the file.</summary>
    static void RemoveHalfWritten()
    {
        // The pattern fits the names that WriteWhole gives, such as preferences.json.4120-7.new.
        if (Directory.Exists(Files.DataFolder))
            foreach (var rest in Directory.EnumerateFiles(Files.DataFolder, FileName + ".*.new"))
                File.Delete(rest);
    }

    static void KeepAside(string path)
    {
        try
        {
            File.Move(path, path + ".unreadable", overwrite: true);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error("preferences", exception);
        }
    }

    static string? Read(string key, char mark)
    {
        lock (gate)
        {
            if (!entries.TryGetValue(key, out var value))
                return null;
            // There is a first character, since Write puts the mark there and Open drops empty
            // values. "i5" read with the mark i gives "5".
            if (value[0] == mark)
                return value[1..];
        }
        // Whoever wrote it is not heard: what the player has chosen would have no effect.
        Log.Error($"the setting {key} is stored as another kind of value than it is read as");
        return null;
    }

    /// <summary>
    /// Writing the value already held leaves the flag alone, so Save is spared the work. An empty
    /// text is stored as the bare mark and reads back as empty, not as the fallback.
    /// </summary>
    static void Write(string key, char mark, string value)
    {
        value = mark + value;
        lock (gate)
        {
            if (entries.TryGetValue(key, out var old) && old == value)
                return;
            entries[key] = value;
            changed = true;
        }
    }
}
