namespace Tomoshibi.Backend;

/// <summary>What a player did in events.</summary>
public sealed class EventBook
{
    /// <summary>By <see cref="Events.Running.Key"/>: every opening begins anew.</summary>
    public Dictionary<string, int> Points = [];
    /// <summary>The event that runs for this player whatever day it is.</summary>
    public string Called = "";
    /// <summary>Tickets used on that day.</summary>
    public int TicketDay, TicketsUsed;
    /// <summary>By chapter and quest, with "-" between them.</summary>
    public Dictionary<string, Room> Rooms = [];
    public string LastRoom = "";
    /// <summary>What people wear in rooms, by their groups, where it differs from their own things.</summary>
    public Dictionary<string, long[]> RoomSlots = [];
    /// <summary>The battle that somebody else fights for the player; null when none is.</summary>
    public Battle? Trial;

    /// <summary>What those wear who keep a room. Until they are called back it is theirs.</summary>
    public IEnumerable<long> WornInRooms() => Rooms.Values.Where(static room => room.Keepers.Length > 0).SelectMany(static room => room.Accessories);
}

/// <summary>A quest that its winners stay in.</summary>
public sealed class Room
{
    /// <summary>Groups of people: who went there last, and who keeps it.</summary>
    public string[] Last = [], Keepers = [];
    public long[] Accessories = [];
}
