/*
 * Splits a text at its commas into two lists, finite numbers and everything else, and gives values
 * back by their position within their own kind. From is the way in for a text that may say
 * nothing, while Init appends, so a second call adds to what is there. Each list stays null until
 * its first entry.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Tomoshibi;

/// <summary>Free parameters of a row: numbers and words in one text with commas, each kind counted by itself.</summary>
public sealed class BattleParamCtrl
{
    List<float>? m_ParamFloatList;
    List<string>? m_ParamList;

    public List<float>? ParamFloatList => m_ParamFloatList;
    public List<string>? ParamList => m_ParamList;
    public int GetCountFloatParam => m_ParamFloatList?.Count ?? 0;
    public int GetCountStringParam => m_ParamList?.Count ?? 0;

    /// <summary>Null when the text says nothing.</summary>
    public static BattleParamCtrl? From(string? text)
    {
        if (text.IsNullOrNullStringOrEmpty())
            return null;
        var parameters = new BattleParamCtrl();
        parameters.Init(text);
        return parameters;
    }

    public void Init(string? text)
    {
        if (text.IsNullOrNullStringOrEmpty())
            return;
        // A text of 5,abc,7 gives the floats 5 and 7 and the string abc, so 7 has float index 1.
        // Empty parts, NaN and infinity go to the strings.
        foreach (var part in text.Split(','))
            if (float.TryParse(part, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number))
                (m_ParamFloatList ??= []).Add(number);
            else
                (m_ParamList ??= []).Add(part);
    }

    public float TryGetFloatParam(int index, float defaultParam) => index < GetCountFloatParam ? m_ParamFloatList![index] : defaultParam;

    [return: NotNullIfNotNull(nameof(defaultParam))]
    public string? TryGetStringParam(int index, string? defaultParam) => index < GetCountStringParam ? m_ParamList![index] : defaultParam;
}
