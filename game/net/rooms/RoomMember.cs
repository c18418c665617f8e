namespace Tomoshibi;

/// <summary>Somebody in the room. Sent as an argument, a member arrives as the same one.</summary>
public sealed class RoomMember
{
    /// <summary>Unique in the room; negative outside of any.</summary>
    public int Number { get; internal set; } = -1;
    /// <summary>The account that the relay has seen proof of.</summary>
    public long Account { get; internal set; }
    /// <summary>The log tells that it has asked for what is not done.</summary>
    internal bool IsNoted { get; set; }
    /// <summary>What the member says about itself.</summary>
    public Dictionary<string, object?> Properties { get; } = [];
}
