namespace Tomoshibi;

/// <summary>Lists of ids on the device, joined by ";". Each is written at once.</summary>
public static class StoredIds
{
    public static List<string> Load(string key) => Preferences.GetText(key) is { Length: > 0 } text ? [.. text.Split(';')] : [];

    public static void Save(string key, IEnumerable<string> ids)
    {
        Preferences.Set(key, string.Join(';', ids));
        Preferences.Save();
    }
}
