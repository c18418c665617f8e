namespace Tomoshibi.Engine;

/// <summary>Something wrong in a screen file, and where.</summary>
public sealed record TemplateFault(string File, int Line, string Text)
{
    public override string ToString() => $"{File}({Line}): {Text}";
}
