/*
 * Holds a function command's type and its optional texts.
 */
using static Tomoshibi.ScriptCommandConst;

namespace Tomoshibi;

/// <summary>Asks the game for something, or answers whoever started the story.</summary>
public sealed class ScriptCommandFunctionAction : ScriptCommandAction
{
    public FunctionType _Type;
    public string? _sArg_CharaTrustLv, _sArg_EventID, _sArg_ReturnValue, _sArg_CopyTo;

    /// <summary>
    /// Takes the type from _sActionName, which must be set before and be a name in FunctionType. An
    /// absent key leaves null, while an empty value stays an empty string, so the two can be told
    /// apart.
    /// </summary>
    public override void Parse(Dictionary<string, string> dictionary)
    {
        _Type = Enum.Parse<FunctionType>(_sActionName);
        _sArg_CharaTrustLv = mfGetValueToString(dictionary, "chara_id", null);
        _sArg_EventID = mfGetValueToString(dictionary, "event_id", null);
        _sArg_ReturnValue = mfGetValueToString(dictionary, "return_value", null);
        _sArg_CopyTo = mfGetValueToString(dictionary, "to", null);
    }
}
