/*
 * Collects a question's settings and its possible answers. ScriptParser.convertSELECT runs Parse
 * on the opening line, then AddSelect on each case line up to the closing tag.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>The player chooses how to answer.</summary>
public sealed class ScriptCommandSELECTAction : ScriptCommandAction
{
    public const string UI_TYPE_REQUEST = "request";
    public const string UI_TYPE_NORMAL = "normal";

    public readonly record struct SELECTCase(int _iSelectID, string _sSelectLabel, string? _sDisplayText);

    public string _uiType = UI_TYPE_NORMAL;
    public bool _randomize;
    public List<SELECTCase> _lSelect = [];

    public override void Parse(Dictionary<string, string> dictionary)
    {
        SetUIType(mfGetValueToString(dictionary, "ui_type", null));
        _randomize = mfGetValueToInt(dictionary, "randomize", 0) == 1;
    }

    /// <summary>
    /// Anything but the exact word "request", null included, gives the normal type.
    /// </summary>
    public void SetUIType(string? type) => _uiType = type == UI_TYPE_REQUEST ? UI_TYPE_REQUEST : UI_TYPE_NORMAL;

    /// <summary>
    /// Throws on a missing opt or label or a bad number, and ReadCommand then leaves out the whole
    /// select. The label is upper-cased like the names that ReadLabels stores.
    /// </summary>
    public void AddSelect(Dictionary<string, string> dictionary) =>
        _lSelect.Add(new(int.Parse(dictionary["opt"], CultureInfo.InvariantCulture),
            dictionary["label"].ToUpperInvariant(), mfGetValueToString(dictionary, "text", null)));
}
