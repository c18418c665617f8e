/*
 * Holds a comparison of two operands and the two chains of commands that may follow; Parse fills
 * the operands and the rule, and leaves both chains alone.
 */
using static Tomoshibi.ScriptCommandConst;

namespace Tomoshibi;

/// <summary>Compares two values; what follows depends on it.</summary>
public sealed class ScriptCommandBranchAction : ScriptCommandAction
{
    public BranchType _Type;
    public string _sValueLeftType = "", _sValueRightType = "", _sRule = "";
    public string? _sValueLeftTag, _sValueRightTag;
    /// <summary>Null where the block is missing.</summary>
    public List<ScriptCommandAction>? _lLabelTrue, _lLabelFalse;

    /// <summary>
    /// The keys val_L, val_R and compare are required: a missing one throws, unlike the optional
    /// values of other commands. "FLAG{12}" becomes type "FLAG" with tag "12", and "FLAG" alone has
    /// a null tag.
    /// </summary>
    public override void Parse(Dictionary<string, string> dictionary)
    {
        _Type = Enum.Parse<BranchType>(_sActionName);
        (_sValueLeftType, _sValueLeftTag) = Split(dictionary["val_L"]);
        (_sValueRightType, _sValueRightTag) = Split(dictionary["val_R"]);
        _sRule = dictionary["compare"];
    }

    /// <summary>"NAME{tag}"</summary>
    static (string, string?) Split(string operand) => operand.Split((char[])['{', '}'], StringSplitOptions.RemoveEmptyEntries) switch
    {
        [var type, var tag, ..] => (type, tag),
        [var type] => (type, null),
        _ => ("", null),
    };
}
