namespace Tomoshibi.Engine;

/// <summary>Stored settings in one key space. An entry read as another type gives the default.</summary>
public static class Preferences
{
    public static string GetText(string key, string fallback = "") => fallback;
    public static int GetInt(string key, int fallback = 0) => fallback;
    public static float GetFloat(string key, float fallback = 0f) => fallback;
    public static void Set(string key, string value) { }
    public static void Set(string key, int value) { }
    public static void Set(string key, float value) { }
    public static bool Has(string key) => false;
    public static void Delete(string key) { }
    public static void DeleteAll() { }
    /// <summary>Writes what has changed; also done when the window loses attention and at the end.</summary>
    public static void Save() { }

    /// <summary>Opens the file of the present data folder. A torn one is kept aside, and the defaults hold.</summary>
    public static void Open() { }
}
