using static Tomoshibi.ScriptCommandConst;

namespace Tomoshibi;

/// <summary>The story goes on under a label, and comes back.</summary>
public sealed class ScriptCommandControlAction : ScriptCommandAction
{
    public ControllType _Type;
    public string? _sArg_Label;

    public override void Parse(Dictionary<string, string> dictionary)
    {
        _Type = Enum.Parse<ControllType>(_sActionName);
        _sArg_Label = mfGetValueToString(dictionary, "label", null)?.ToUpperInvariant();
    }
}
