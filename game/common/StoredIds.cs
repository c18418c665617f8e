using System.Globalization;

namespace Tomoshibi;

/// <summary>Lists of ids on the device, joined by ";" or another sign. Each is written at once.</summary>
public static class StoredIds
{
    public static List<string> Load(string key, char between = ';') => Preferences.GetText(key) is { Length: > 0 } text ? [.. text.Split(between)] : [];

    /// <summary>A number among stored texts; 0 where there is none.</summary>
    public static int Number(string[] fields, int place) =>
        int.TryParse(fields.ElementAtOrDefault(place), NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : 0;

    public static void Save(string key, IEnumerable<string> ids, char between = ';')
    {
        Preferences.Set(key, string.Join(between, ids));
        Preferences.Save();
    }
}
