namespace Tomoshibi.Engine;

/// <summary>Moves a class within each frame step: lower runs earlier, 0 is the rest of the world.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class OrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;
}
