namespace Tomoshibi.Backend;

/// <summary>
/// An entry of the platform's library: the method's name is the entry's. Without <see cref="NeedsPlayer"/> a device without a player may call it.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class PlatformOperationAttribute : Attribute
{
    public bool NeedsPlayer { get; init; } = true;
}
