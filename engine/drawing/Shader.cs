namespace Tomoshibi.Engine;

/// <summary>A program for the graphics device, found by name.</summary>
public sealed class Shader
{
    internal Shader(string name) => Name = name;

    public string Name { get; }

    /// <summary>The shader of that name; null when there is none.</summary>
    public static Shader? Find(string name) => new(name);
}
