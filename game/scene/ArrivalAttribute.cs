namespace Tomoshibi;

/// <summary>
/// Marks the method that leaves behind what the real way into a scene leaves for it.
/// It stands beside the scene's controller and runs after the log-in. Its parameters are what can be wished for; each has a default.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ArrivalAttribute(SQ scene) : Attribute
{
    public SQ Scene { get; } = scene;
}
