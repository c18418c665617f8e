/*
 * Carries the kind of a sound command and its ids. Parse needs _sActionName set beforehand, as
 * ScriptParser.Fill does; an id the line lacks falls back to null.
 */
using static Tomoshibi.ScriptCommandConst;

namespace Tomoshibi;

/// <summary>Effects, music and voices.</summary>
public sealed class ScriptCommandSoundAction : ScriptCommandAction
{
    public SoundType _Type;
    public string? _s_Arg_ID, _s_Arg_CharaID;

    public override void Parse(Dictionary<string, string> dictionary)
    {
        _Type = Enum.Parse<SoundType>(_sActionName);
        _s_Arg_ID = mfGetValueToString(dictionary, "id", null);
        _s_Arg_CharaID = mfGetValueToString(dictionary, "chara", null);
    }
}
