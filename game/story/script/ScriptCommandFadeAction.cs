using static Tomoshibi.ScriptCommandConst;

namespace Tomoshibi;

/// <summary>The screen grows dark or light, and the bars above and below it move.</summary>
public sealed class ScriptCommandFadeAction : ScriptCommandAction
{
    public FadeType _Type;
    /// <summary>Hundredths of a whole fade a second.</summary>
    public int _iArg_Time;
    public string? _sArg_Color;
    public int _iArg_Count;

    public override void Parse(Dictionary<string, string> dictionary)
    {
        _Type = Enum.Parse<FadeType>(_sActionName);
        _iArg_Time = mfGetValueToInt(dictionary, "time", 0);
        _sArg_Color = mfGetValueToString(dictionary, "color", null);
        _iArg_Count = mfGetValueToInt(dictionary, "count", 0);
    }
}
