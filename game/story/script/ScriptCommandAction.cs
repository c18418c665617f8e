using System.Globalization;

namespace Tomoshibi;

/// <summary>One command of a story script, with the values that its line gives it.</summary>
public abstract class ScriptCommandAction
{
    /// <summary>In capitals.</summary>
    public string _sActionName = "";
    /// <summary>Null behind the last one of its chain.</summary>
    public ScriptCommandAction? _cNextAction;

    public abstract void Parse(Dictionary<string, string> dictionary);

    protected static int mfGetValueToInt(Dictionary<string, string> dCmdPair, string sKey, int iDefValue)
    {
        if (!dCmdPair.TryGetValue(sKey, out var text))
            return iDefValue;
        if (int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var value))
            return value;
        Misread(sKey, iDefValue, text);
        return iDefValue;
    }

    protected static float mfGetValueToFloat(Dictionary<string, string> dCmdPair, string sKey, float fDefValue)
    {
        if (!dCmdPair.TryGetValue(sKey, out var text))
            return fDefValue;
        if (float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var value) && float.IsFinite(value))
            return value;
        Misread(sKey, fDefValue, text);
        return fDefValue;
    }

    protected static string? mfGetValueToString(Dictionary<string, string> dCmdPair, string sKey, string? sDefValue) =>
        dCmdPair.GetValueOrDefault(sKey, sDefValue!);

    /// <summary>One of the words of an enumeration, written exactly; anything else is the default.</summary>
    protected static T WordOf<T>(Dictionary<string, string> dCmdPair, string sKey, T eDefValue) where T : struct, Enum =>
        dCmdPair.TryGetValue(sKey, out var word) && Enum.GetNames<T>().Contains(word) && !word.StartsWith('_') ? Enum.Parse<T>(word) : eDefValue;

    static void Misread(string key, IFormattable fallback, string text) =>
        Log.Error($"エラー[{key}:{fallback.ToString(null, CultureInfo.InvariantCulture)}] : \"{text}\" is no number");
}
