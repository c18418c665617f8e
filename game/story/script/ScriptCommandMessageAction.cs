/*
 * Holds the settings of a message command. ScriptParser.Fill sets _sActionName and then calls
 * Parse, which takes the message type from that name and the talker, timing and text from the
 * values of the line.
 */
using static Tomoshibi.ScriptCommandConst;

namespace Tomoshibi;

/// <summary>Somebody says something, or the message window changes.</summary>
public sealed partial class ScriptCommandMessageAction : ScriptCommandAction
{
    public MessageType _Type;
    public Talker _eArg_Talker;
    public int _iArg_ShakeTime, _iArg_Face, _iArg_DelayTime, _iArg_FontSize;
    public string? _sArg_TalkName;
    /// <summary>Whose lips move: "ALL", or the number of a picture.</summary>
    public string? _sArg_Layer;
    public int _iArg_IsTalk = 1;

    public override void Parse(Dictionary<string, string> dictionary)
    {
        // Throws for a name outside MessageType; ScriptParser.ReadCommand checks the name against
        // the enum before it comes here.
        _Type = Enum.Parse<MessageType>(_sActionName);
        _eArg_Talker = WordOf(dictionary, "talker", Talker.chara);
        _iArg_ShakeTime = mfGetValueToInt(dictionary, "time", 0);
        _iArg_Face = mfGetValueToInt(dictionary, "face", 0);
        _sArg_TalkName = mfGetValueToString(dictionary, "name", null);
        _iArg_DelayTime = mfGetValueToInt(dictionary, "speed", 0);
        _iArg_FontSize = mfGetValueToInt(dictionary, "size", 0);
        _sArg_Layer = mfGetValueToString(dictionary, "layer", null);
        // The fallback repeats the field's initial 1, so a line without "talk" leaves it on.
        _iArg_IsTalk = mfGetValueToInt(dictionary, "talk", 1);
        SetMessage(mfGetValueToString(dictionary, "text", null));
    }
}
