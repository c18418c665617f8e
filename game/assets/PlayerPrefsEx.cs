using System.Globalization;

namespace Tomoshibi;

/// <summary>Stored preferences as text. A key that is written here is read here, never as a number entry of <see cref="Preferences"/>.</summary>
public static class PlayerPrefsEx
{
    static readonly CultureInfo culture = CultureInfo.InvariantCulture;

    public static void SetInt(string key, int value) => SetString(key, value.ToString(culture));
    public static void SetFloat(string key, float value) => SetString(key, value.ToString(culture));
    public static void SetString(string key, string value) => Preferences.Set(key, value);

    public static int GetInt(string key, int defaultValue) => int.TryParse(GetString(key, ""), NumberStyles.Integer, culture, out var value) ? value : defaultValue;
    public static float GetFloat(string key, float defaultValue) => float.TryParse(GetString(key, ""), NumberStyles.Float, culture, out var value) ? value : defaultValue;

    /// <summary>An empty stored text counts as missing.</summary>
    public static string GetString(string key, string defaultValue) => Preferences.GetText(key) is { Length: > 0 } stored ? stored : defaultValue;

    public static bool HasKey(string key) => Preferences.Has(key);
    public static void DeleteKey(string key) => Preferences.Delete(key);
    public static void DeleteAll() => Preferences.DeleteAll();
    public static void Save() => Preferences.Save();
}
