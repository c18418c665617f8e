namespace Tomoshibi.Backend;

/// <summary>Which rooms wait for whom, and which fights they have begun. It is gone with the server, as the rooms are.</summary>
public sealed class RoomBoard
{
    const int MostFights = 1000;

    /// <summary>From a search in vain until the own room is announced.</summary>
    static readonly TimeSpan longestMaking = TimeSpan.FromSeconds(3);

    readonly Dictionary<long, Notice> notices = [];
    readonly Dictionary<long, Fight> fights = [];
    readonly Dictionary<long, (Notice Wish, DateTimeOffset Since)> makers = [];

    /// <summary>Whom each player wanted to meet last: 0 anybody, 1 who follow each other, 2 friends of the races.</summary>
    public Dictionary<long, int> Scopes { get; } = [];

    /// <summary>A room that others can find.</summary>
    /// <param name="Event">With the quest and its form, what its members want.</param>
    /// <param name="Fight">Its number once the room has set out. Nobody finds it then, but whoever leads it next goes on with that fight.</param>
    public sealed record Notice(long No, string Room, string Event, string Quest, int Difficulty, long Owner, long Fight = 0);

    /// <summary>The boxes are the same for everybody.</summary>
    public sealed record Fight(Notice Room, IReadOnlyDictionary<long, string> Groups, IReadOnlyDictionary<string, (int Box, string Reward)> Boxes)
    {
        /// <summary>Who came in where, if it was a race.</summary>
        public Dictionary<int, long> Places { get; } = [];
    }

    public void Put(Notice notice)
    {
        notices[notice.No] = notice;
        makers.Remove(notice.Owner);
    }

    /// <summary>Its owner has found no room and makes one now.</summary>
    public void Expect(Notice wish, DateTimeOffset now) => makers[wish.Owner] = (wish, now);

    /// <summary>Somebody is about to announce such a room. Nobody waits longer for it, even if others only search, again and again.</summary>
    /// <param name="asked">When the room was asked for.</param>
    public bool IsExpected(Func<Notice, bool> isWanted, DateTimeOffset asked, DateTimeOffset now) =>
        now - asked < longestMaking && makers.Values.Any(maker => now - maker.Since < longestMaking && isWanted(maker.Wish));

    public Notice? Find(long number) => notices.GetValueOrDefault(number);

    /// <summary>The oldest first, so that those who wait longest are found.</summary>
    public List<string> Search(Func<Notice, bool> isWanted, RoomRelay rooms)
    {
        foreach (var empty in notices.Values.Where(notice => rooms.AccountsIn(notice.Room).Count == 0).ToList())
            notices.Remove(empty.No);
        return [.. notices.Values.Where(notice => notice.Fight == 0 && isWanted(notice) && rooms.HasPlace(notice.Room))
            .OrderBy(static notice => notice.No).Select(static notice => notice.Room)];
    }

    public void Begin(long number, Fight fight)
    {
        if (fights.Count >= MostFights)
            fights.Remove(fights.Keys.Min());
        fights[number] = fight;
        Put(fight.Room with { Fight = number });
    }

    public Fight? FightOf(long number) => fights.GetValueOrDefault(number);

    /// <summary>What was told of that room before.</summary>
    public void Forget(string room)
    {
        foreach (var old in notices.Values.Where(notice => notice.Room == room).ToList())
            notices.Remove(old.No);
    }
}
