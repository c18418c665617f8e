namespace Tomoshibi;

/// <summary>Others in the room may call the method by its name.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class RoomCallAttribute : Attribute
{
    /// <summary>Only the master of the room may.</summary>
    public bool MasterOnly { get; init; }
}
