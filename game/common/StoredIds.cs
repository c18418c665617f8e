namespace Tomoshibi;

/// <summary>Lists of ids on the device, joined by ";" or another sign. Each is written at once.</summary>
public static class StoredIds
{
    public static List<string> Load(string key, char between = ';') => Preferences.GetText(key) is { Length: > 0 } text ? [.. text.Split(between)] : [];

    public static void Save(string key, IEnumerable<string> ids, char between = ';')
    {
        Preferences.Set(key, string.Join(between, ids));
        Preferences.Save();
    }
}
