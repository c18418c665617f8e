namespace Tomoshibi;

/// <summary>Arguments that belong together; they are written among the others.</summary>
public interface IGlimmetRecord
{
    (string Name, object? Value)[] Members { get; }
}
