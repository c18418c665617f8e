namespace Tomoshibi.Engine;

/// <summary>Arranges layout groups and remakes changed meshes, once a frame.</summary>
public static class Layouts
{
    /// <summary>Arranges the groups at and below an object at once.</summary>
    public static void Now(Node node) { }

    internal static void Resized(Node node) { }
    internal static void Run() { }
}
