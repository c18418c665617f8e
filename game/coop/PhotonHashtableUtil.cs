using System.Globalization;

namespace Tomoshibi;

/// <summary>
/// Reads what members say about themselves.
/// Whole numbers of any kind, and texts of digits, do for each other; what is missing or senseless is nothing.
/// </summary>
public static class PhotonHashtableUtil
{
    public static string GetString(IReadOnlyDictionary<string, object?> table, string key) =>
        Convert.ToString(table.GetValueOrDefault(key), CultureInfo.InvariantCulture) ?? "";
    public static int GetInt(IReadOnlyDictionary<string, object?> table, string key) =>
        int.TryParse(GetString(table, key), CultureInfo.InvariantCulture, out var value) ? value : 0;
    public static long GetLong(IReadOnlyDictionary<string, object?> table, string key) =>
        long.TryParse(GetString(table, key), CultureInfo.InvariantCulture, out var value) ? value : 0;
    public static float GetFloat(IReadOnlyDictionary<string, object?> table, string key) =>
        float.TryParse(GetString(table, key), CultureInfo.InvariantCulture, out var value) ? value : 0f;
    public static List<int> GetListInt(IReadOnlyDictionary<string, object?> table, string key) =>
        GetListString(table, key).ConvertAll(static text => int.TryParse(text, CultureInfo.InvariantCulture, out var value) ? value : 0);
    public static List<string> GetListString(IReadOnlyDictionary<string, object?> table, string key) =>
        table.GetValueOrDefault(key) is string[] list ? [.. list] : [];
}
