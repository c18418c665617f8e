/*
 * Keeps the kind and the time of a system command. Parse takes the kind from _sActionName, which
 * must be set first; a missing time counts as 0.
 */
using static Tomoshibi.ScriptCommandConst;

namespace Tomoshibi;

/// <summary>The story waits for some frames.</summary>
public sealed class ScriptCommandSystemAction : ScriptCommandAction
{
    public SystemType _Type;
    public int _iArg_WaitTime;

    public override void Parse(Dictionary<string, string> dictionary)
    {
        _Type = Enum.Parse<SystemType>(_sActionName);
        _iArg_WaitTime = mfGetValueToInt(dictionary, "time", 0);
    }
}
