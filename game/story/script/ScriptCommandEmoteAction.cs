/*
 * Holds the values of one command for the illustrations. Parse reads every key whatever the type,
 * so a field shows its default both when the key is absent and when the command has no use for it.
 * Numbers that can't be read are logged and replaced by the default.
 */
using static Tomoshibi.ScriptCommandConst;

namespace Tomoshibi;

/// <summary>The two living illustrations.</summary>
public sealed class ScriptCommandEmoteAction : ScriptCommandAction
{
    public EmoteType _Type;
    public string? _sArg_Layer, _sArg_ChangeCharacter, _sArg_EmoteLabel;
    public CharacterPosition _eArg_Position;
    public CharacterDirection _eArg_Direction;
    public int _iArg_Face, _iArg_Body;
    /// <summary>Also the number of a movement.</summary>
    public int _iArg_EmoteFlag;
    /// <summary>From 0 on the movement waits for its place in the text.</summary>
    public int _iArg_EmoteSwitch = -1;
    public int _iArg_EffectX, _iArg_EffectY, _iArg_EffectNo;
    public float _fArg_EffectScl;
    public int _iArg_ShakeTime;
    public float _iArg_ShakeCycle;

    /// <summary>
    /// Rests on _Type alone, so it means something only after Parse.
    /// </summary>
    public bool IsWaitCommand => _Type is EmoteType.EMOTE_LOAD_WAIT or EmoteType.EMOTE_RELOAD_WAIT or EmoteType.EMOTE_SHOW_WAIT or EmoteType.EMOTE_CLEAR_WAIT;

    public override void Parse(Dictionary<string, string> dictionary)
    {
        _Type = Enum.Parse<EmoteType>(_sActionName);
        _sArg_Layer = mfGetValueToString(dictionary, "layer", null);
        _sArg_ChangeCharacter = mfGetValueToString(dictionary, "chara", null);
        // Case counts: "Center" isn't the word center and falls to the default without a log, as
        // does any unknown word.
        _eArg_Position = WordOf(dictionary, "pos", CharacterPosition.center);
        _eArg_Direction = WordOf(dictionary, "direction", CharacterDirection.normal);
        _iArg_Face = mfGetValueToInt(dictionary, "face", 0);
        _iArg_Body = mfGetValueToInt(dictionary, "body", 0);
        _sArg_EmoteLabel = mfGetValueToString(dictionary, "label", null);
        _iArg_EmoteFlag = mfGetValueToInt(dictionary, "flag", 0);
        // The default repeats the field's initial value, so that a line without the key never
        // looks like a wait for switch 0.
        _iArg_EmoteSwitch = mfGetValueToInt(dictionary, "switch", -1);
        _iArg_EffectX = mfGetValueToInt(dictionary, "ef_x", 0);
        _iArg_EffectY = mfGetValueToInt(dictionary, "ef_y", 0);
        _fArg_EffectScl = mfGetValueToFloat(dictionary, "ef_scl", 1f);
        _iArg_EffectNo = mfGetValueToInt(dictionary, "ef_no", 0);
        // These defaults differ from those of the image commands, which have 0 and 0.05 for the
        // same two keys.
        _iArg_ShakeTime = mfGetValueToInt(dictionary, "time", 60);
        _iArg_ShakeCycle = mfGetValueToFloat(dictionary, "cycle", 0.01f);
    }
}
