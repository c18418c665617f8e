namespace Tomoshibi.Tables;

/// <summary>What stands first in each message between a game and the relay of the players' rooms.</summary>
public enum RoomWord : byte
{
    /// <summary>From the relay: a riddle. From the game: who it is, and the answer that only his session gives.</summary>
    Greet,
    Welcome,
    Create, Join, JoinAny, Leave,
    /// <summary>The word that failed.</summary>
    Refused,
    /// <summary>Whether others may come.</summary>
    Open,
    Joined, Left, MemberJoined, MemberLeft, Master,
    Properties,
    Call,
    /// <summary>The master sends somebody away, or the relay this game.</summary>
    Remove,
    /// <summary>Comes straight back; all that was passed on before has then arrived.</summary>
    Mark,
}
