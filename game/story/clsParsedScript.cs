namespace Tomoshibi;

/// <summary>A story script, read: its main course, and what stands under its labels.</summary>
public sealed class clsParsedScript
{
    public List<ScriptCommandAction> ScriptCommandActions { get; } = [];
    public Dictionary<string, List<ScriptCommandAction>> LabelActions { get; } = [];
}
