using System.Collections.Concurrent;

namespace Tomoshibi.Engine;

/// <summary>The materials that have a name: one for each shader under its name, and the eight blends of the plain one.</summary>
static class Materials
{
    static readonly ConcurrentDictionary<string, Material?> known = new(StringComparer.Ordinal);

    internal static Material? Find(string name) => known.GetOrAdd(name, static name =>
    {
        if (Shader.Find(name) is { } shader)
            return new Material(shader) { Name = name };
        return name.StartsWith("Blend/", StringComparison.Ordinal) && Enum.TryParse<Blend>(name["Blend/".Length..], out var blend)
            ? new Material(Shader.Default) { Name = name, Blend = blend }
            : null;
    });
}
