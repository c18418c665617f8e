namespace Tomoshibi.Tables;

/// <summary>Something wrong in authored data, and where it stands.</summary>
public readonly record struct Finding(string File, int Line, string Message)
{
    public override string ToString() => $"{File}({Line}): {Message}";
}
