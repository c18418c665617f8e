namespace Tomoshibi;

/// <summary>What happens to somebody who plays with others.</summary>
public enum RoomEvent
{
    /// <summary>Connected, and known to the relay.</summary>
    Connected,
    ConnectFailed,
    Disconnected,
    /// <summary>Comes before <see cref="Joined"/>.</summary>
    Created,
    Joined,
    CreateFailed, JoinFailed, JoinAnyFailed,
    Left,
    MemberJoined, MemberLeft,
    /// <summary>Comes before the old master's <see cref="MemberLeft"/>.</summary>
    MasterSwitched,
}
