/*
 * Holds the values of one picture command. As Parse reads every key for every type, the defaults
 * are chosen by key and not by command, and whoever carries it out must go by _Type to know which
 * fields count.
 */
using static Tomoshibi.ScriptCommandConst;

namespace Tomoshibi;

/// <summary>Backgrounds, drawn people, and what lies over them.</summary>
public sealed class ScriptCommandImageAction : ScriptCommandAction
{
    public ImageType _Type;
    public string? _sArg_BackGround, _sArg_FadeType, _sArg_ChangeCharacter, _sArg_Layer;
    public CharacterPosition _eArg_Position;
    public int _iArg_Face, _iArg_Body, _iArg_Light;
    /// <summary>Opacity of the background, up to 255.</summary>
    public int _iArg_Alpga;
    public int _iArg_EffectId, _iArg_ShakeTime, _iArg_Shake;
    public float _iArg_ShakeCycle;
    /// <summary>One of the ready colours; -1 is none.</summary>
    public int _iArg_Color;
    /// <summary>
    /// Kept as written; Parse doesn't check that it is a colour.
    /// </summary>
    public string? _iArg_RGB;

    public override void Parse(Dictionary<string, string> dictionary)
    {
        _Type = Enum.Parse<ImageType>(_sActionName);
        _sArg_BackGround = mfGetValueToString(dictionary, "bg", null);
        _sArg_FadeType = mfGetValueToString(dictionary, "fade", null);
        _sArg_ChangeCharacter = mfGetValueToString(dictionary, "chara", null);
        _eArg_Position = WordOf(dictionary, "pos", CharacterPosition.center);
        _iArg_Face = mfGetValueToInt(dictionary, "face", 0);
        _iArg_Body = mfGetValueToInt(dictionary, "body", 0);
        _sArg_Layer = mfGetValueToString(dictionary, "layer", null);
        _iArg_Light = mfGetValueToInt(dictionary, "light", 0);
        // An absent key means fully opaque. The number is stored as given, without a clamp.
        _iArg_Alpga = mfGetValueToInt(dictionary, "alpha", 255);
        _iArg_EffectId = mfGetValueToInt(dictionary, "effect", 0);
        _iArg_ShakeTime = mfGetValueToInt(dictionary, "time", 0);
        _iArg_Shake = mfGetValueToInt(dictionary, "shake", 0);
        _iArg_ShakeCycle = mfGetValueToFloat(dictionary, "cycle", 0.05f);
        // The default is -1 because 0 is itself a colour id, so a line without the key can't be
        // taken for a choice of the first colour.
        _iArg_Color = mfGetValueToInt(dictionary, "color", -1);
        _iArg_RGB = mfGetValueToString(dictionary, "color_code", null);
    }
}
