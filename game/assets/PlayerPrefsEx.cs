/*
 * Stores numbers as text over Preferences. The typed setters meet in SetString and the typed
 * getters in GetNumber, which reads through GetString, so a missing and an empty entry both end at
 * the caller's default.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>Stored preferences as text. A key that is written here is read here, never as a number entry of <see cref="Preferences"/>.</summary>
public static class PlayerPrefsEx
{
    /// <summary>
    /// One fixed culture for writing and reading: 1.5 stays "1.5" even where the device's language
    /// writes a decimal comma.
    /// </summary>
    static readonly CultureInfo culture = CultureInfo.InvariantCulture;

    public static void SetInt(string key, int value) => SetString(key, value.ToString(culture));
    public static void SetFloat(string key, float value) => SetString(key, value.ToString(culture));
    public static void SetString(string key, string value) => Preferences.Set(key, value);

    public static int GetInt(string key, int defaultValue) => GetNumber(key, defaultValue, NumberStyles.Integer);
    public static float GetFloat(string key, float defaultValue) => GetNumber(key, defaultValue, NumberStyles.Float);

    static T GetNumber<T>(string key, T defaultValue, NumberStyles style) where T : INumberBase<T>
    {
        var text = GetString(key, "");
        // The style decides what passes: a stored "1.5" is a float but no integer, so GetInt logs
        // it and gives the default.
        if (T.TryParse(text, style, culture, out var value))
            return value;
        // Empty text stands for a missing key, which is normal and not logged.
        if (text.Length > 0)
            Log.Error($"<the preference {key} is no number>");
        return defaultValue;
    }

    /// <summary>An empty stored text counts as missing.</summary>
    public static string GetString(string key, string defaultValue) => Preferences.GetText(key) is { Length: > 0 } stored ? stored : defaultValue;

    public static bool HasKey(string key) => Preferences.Has(key);
    public static void DeleteKey(string key) => Preferences.Delete(key);
    public static void DeleteAll() => Preferences.DeleteAll();
    public static void Save() => Preferences.Save();
}
