namespace Tomoshibi.Backend;

/// <summary>Registers a method as an operation of the game API under its path. Without <see cref="NeedsSession"/> anybody may call it.</summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class OperationAttribute(string path) : Attribute
{
    public string Path { get; } = path;
    public bool NeedsSession { get; init; } = true;
}
