using System.Globalization;

namespace Tomoshibi;

/// <summary>
/// Reads decoded JSON: a missing key gives the type's own nothing, a value that does not read as the type is an error of the answer
/// and thrown, so that the call that brought it can end as failed. Numbers are read the same in every country.
/// </summary>
public static class DictionaryUtil
{
    static readonly CultureInfo culture = CultureInfo.InvariantCulture;

    public static string GetString(IReadOnlyDictionary<string, object?> dic, string key) => dic.TryGetValue(key, out var value) ? TextOf(value) : "";
    public static int GetInt(IReadOnlyDictionary<string, object?> dic, string key) => GetIntOrDefault(dic, key, 0);
    public static int GetIntOrDefault(IReadOnlyDictionary<string, object?> dic, string key, int defaultValue) => Get(dic, key, ToInt, defaultValue);
    public static uint GetUInt(IReadOnlyDictionary<string, object?> dic, string key) => Get(dic, key, ToUInt);
    public static long GetLong(IReadOnlyDictionary<string, object?> dic, string key) => GetLongOrDefault(dic, key, 0L);
    public static long GetLongOrDefault(IReadOnlyDictionary<string, object?> dic, string key, long defaultValue) => Get(dic, key, ToLong, defaultValue);
    public static ulong GetULong(IReadOnlyDictionary<string, object?> dic, string key) => Get(dic, key, ToULong);
    public static float GetFloat(IReadOnlyDictionary<string, object?> dic, string key) => Get(dic, key, ToFloat);
    public static double GetDouble(IReadOnlyDictionary<string, object?> dic, string key) => Get(dic, key, ToDouble);
    public static bool GetBool(IReadOnlyDictionary<string, object?> dic, string key) => Get(dic, key, ToBool);
    public static Dictionary<string, object?>? GetDictionary(IReadOnlyDictionary<string, object?> dic, string key) =>
        dic.GetValueOrDefault(key) as Dictionary<string, object?>;
    public static DateTime GetDateTimeAddMilliseconds(IReadOnlyDictionary<string, object?> dic, string key) =>
        UnixTimeToDateTimeAddMilliseconds(GetLong(dic, key));
    public static DateTime UnixTimeToDateTimeAddMilliseconds(long unixTime) => DateTime.UnixEpoch.AddMilliseconds(unixTime);

    /// <summary>An element that is no dictionary becomes null.</summary>
    public static List<Dictionary<string, object?>?> GetListDictionary(IReadOnlyDictionary<string, object?> dic, string key) =>
        List(dic, key, static value => value as Dictionary<string, object?>);
    /// <summary>The objects of a list; what is none is left out.</summary>
    public static IEnumerable<Dictionary<string, object?>> GetObjects(IReadOnlyDictionary<string, object?> dic, string key) =>
        GetListDictionary(dic, key).OfType<Dictionary<string, object?>>();
    public static List<string> GetListString(IReadOnlyDictionary<string, object?> dic, string key) => List(dic, key, TextOf);
    public static List<int> GetListInt(IReadOnlyDictionary<string, object?> dic, string key) => List(dic, key, ToInt);
    public static List<uint> GetListUInt(IReadOnlyDictionary<string, object?> dic, string key) => List(dic, key, ToUInt);
    public static List<long> GetListLong(IReadOnlyDictionary<string, object?> dic, string key) => List(dic, key, ToLong);
    public static List<ulong> GetListULong(IReadOnlyDictionary<string, object?> dic, string key) => List(dic, key, ToULong);
    public static List<float> GetListFloat(IReadOnlyDictionary<string, object?> dic, string key) => List(dic, key, ToFloat);
    public static List<double> GetListDouble(IReadOnlyDictionary<string, object?> dic, string key) => List(dic, key, ToDouble);
    /// <summary>Only true booleans; anything else is an error of the answer.</summary>
    public static List<bool> GetListBool(IReadOnlyDictionary<string, object?> dic, string key) => List(dic, key, static value => (bool)value!);

    static string TextOf(object? value) => Convert.ToString(value, culture) ?? "";
    // Whole numbers are by far the most frequent, and decoded as 64-bit ones: they need no text in between.
    static int ToInt(object? value) => value is long whole ? checked((int)whole) : int.Parse(TextOf(value), culture);
    static uint ToUInt(object? value) => uint.Parse(TextOf(value), culture);
    static long ToLong(object? value) => value is long whole ? whole : long.Parse(TextOf(value), culture);
    static ulong ToULong(object? value) => ulong.Parse(TextOf(value), culture);
    static float ToFloat(object? value) => float.Parse(TextOf(value), culture);
    static double ToDouble(object? value) => double.Parse(TextOf(value), culture);
    static bool ToBool(object? value) => value is bool flag ? flag : bool.Parse(TextOf(value));

    static T Get<T>(IReadOnlyDictionary<string, object?> dic, string key, Func<object?, T> read, T missing = default!) =>
        dic.TryGetValue(key, out var value) ? read(value) : missing;

    static List<T> List<T>(IReadOnlyDictionary<string, object?> dic, string key, Func<object?, T> read) =>
        dic.GetValueOrDefault(key) is List<object?> values ? values.ConvertAll(value => read(value)) : [];
}
