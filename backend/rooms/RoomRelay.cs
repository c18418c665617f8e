using System.Collections.Concurrent;
using Tomoshibi.Tables;

namespace Tomoshibi.Backend;

/// <summary>
/// Players' rooms. It passes on what members tell each other, to everybody in one order, and leaves what it says to them.
/// Whoever says something that no game says is sent away.
/// </summary>
/// <param name="sessionOf">The session of an account's game, if it has one.</param>
public sealed class RoomRelay(Func<long, string?> sessionOf, TimeProvider time)
{
    const int LongestName = 100;
    const int MostProperties = 100;
    /// <summary>Whoever comes into a room hears what everybody there has said of himself.</summary>
    const int LongestDescription = 64 << 10;
    /// <summary>With what stands around it, such news fits into one packet on every network.</summary>
    const int LongestState = 900;

    static readonly TimeSpan GreetingTime = TimeSpan.FromSeconds(10);

    readonly ConcurrentDictionary<string, PlayRoom> rooms = new();
    readonly Lock gate = new();

    /// <summary>Somebody could go into that room. Answers without waiting for the relay, so that the game's own operations may ask.</summary>
    public bool HasPlace(string room) => rooms.TryGetValue(room, out var found) && found.HasPlace;

    /// <summary>Everybody in that room, its master first; asked in the same way.</summary>
    public IReadOnlyList<long> AccountsIn(string room) => rooms.TryGetValue(room, out var found) ? found.Accounts : [];

    /// <summary>Takes everything that a game did in one frame. False when the game has to go.</summary>
    public bool Take(RoomGuest guest, ReadOnlyMemory<byte> messages)
    {
        var all = new ByteReader(messages);
        // The session is looked up outside: whoever changes sessions may ask for rooms meanwhile.
        if (guest.Account == 0)
            return Greet(guest, new(all.ReadPart())) && !all.IsBroken && (all.IsAtEnd || Take(guest, all.Rest));

        lock (gate)
        {
            // What he sent last may come after he has left.
            var (isWelcome, now) = (!guest.IsGone, time.GetUtcNow());
            while (isWelcome && !all.IsAtEnd)
            {
                var message = new ByteReader(all.ReadPart());
                isWelcome = guest.Spend(message.Rest.Length, now)
                    && Carry(guest, (RoomWord)message.ReadByte(), message) && !message.IsBroken && !all.IsBroken;
            }
            Flush(guest);
            return isWelcome;
        }
    }

    /// <summary>News of where somebody stands: the next comes soon, so it may get lost.</summary>
    public bool TakeState(RoomGuest guest, ReadOnlySpan<byte> state)
    {
        lock (gate)
        {
            if (state.Length > LongestState || !guest.Spend(state.Length, time.GetUtcNow()))
                return false;
            var message = new ByteWriter();
            message.Write(guest.Number);
            message.Write(state);
            foreach (var member in guest.Room?.Members ?? [])
                if (member != guest)
                    member.Send(message.Written, true);
            return true;
        }
    }

    /// <summary>False for somebody who has come and doesn't say who he is.</summary>
    public bool IsPatientWith(RoomGuest guest) => guest.Account != 0 || guest.Wait(time.GetUtcNow()) < GreetingTime;

    public void Leave(RoomGuest guest)
    {
        lock (gate)
        {
            guest.IsGone = true;
            Exit(guest);
        }
    }

    bool Greet(RoomGuest guest, ByteReader message)
    {
        if ((RoomWord)message.ReadByte() != RoomWord.Greet)
            return false;
        var account = message.ReadLong();
        if (!guest.Prove(account, message.Rest.Span, sessionOf(account)))
            return false;
        // Whoever comes back has left, also if his goodbye got lost.
        lock (gate)
            foreach (var before in rooms.Values.SelectMany(static room => room.Members).Where(member => member.Account == account).ToList())
                Leave(before);
        guest.Tell(RoomWord.Welcome);
        guest.Flush();
        return true;
    }

    bool Carry(RoomGuest guest, RoomWord word, ByteReader message)
    {
        switch (word)
        {
            case RoomWord.Create: return Create(guest, message.ReadText());
            case RoomWord.Join: return Join(guest, word, rooms.GetValueOrDefault(message.ReadText()));
            case RoomWord.JoinAny: return Join(guest, word, rooms.Values.FirstOrDefault(static room => room.HasPlace));
            case RoomWord.Properties: return Publish(guest, message.Rest);
            case RoomWord.Mark: guest.Tell(word); return true;
            case RoomWord.Leave:
                Exit(guest);
                guest.Tell(RoomWord.Left);
                return true;
        }
        // What is meant for a room that has just ended comes too late, and is no offence.
        return guest.Room is not { } room || word switch
        {
            RoomWord.Call => room.Carry(guest, (CallTo)message.ReadByte(), message.Rest.ToArray()),
            RoomWord.Open when room.Master == guest => SetOpen(room, message.ReadFlag()),
            RoomWord.Remove when room.Master == guest => SendAway(room, message.ReadInt()),
            RoomWord.Open or RoomWord.Remove => true,
            _ => false,
        };
    }

    bool Create(RoomGuest guest, string name)
    {
        if (name.Length is 0 or > LongestName)
            return false;
        if (guest.Room is not null || !rooms.TryAdd(name, new(name)))
            Refuse(guest, RoomWord.Create);
        else
        {
            guest.Tell(RoomWord.Create);
            rooms[name].Add(guest);
        }
        return true;
    }

    static bool Join(RoomGuest guest, RoomWord word, PlayRoom? room)
    {
        if (guest.Room is null && room is { HasPlace: true })
            room.Add(guest);
        else
            Refuse(guest, word);
        return true;
    }

    static void Refuse(RoomGuest guest, RoomWord word) => guest.Tell(RoomWord.Refused, message => message.Write((byte)word));

    static bool Publish(RoomGuest guest, ReadOnlyMemory<byte> properties)
    {
        for (var news = new ByteReader(properties); !news.IsAtEnd;)
        {
            var (key, value) = (news.ReadText(), news.ReadPart());
            if (news.IsBroken || key.Length > LongestName || guest.Properties.Count >= MostProperties)
                return false;
            guest.Properties[key] = value.ToArray();
            if (guest.Properties.Values.Sum(static value => value.Length) > LongestDescription)
                return false;
        }
        guest.Room?.TellOthers(guest, RoomWord.Properties, message =>
        {
            message.Write(guest.Number);
            message.Write(properties.Span);
        });
        return true;
    }

    static bool SetOpen(PlayRoom room, bool isOpen)
    {
        room.IsOpen = isOpen;
        foreach (var member in room.Members)
            member.Tell(RoomWord.Open, message => message.Write(isOpen));
        return true;
    }

    bool SendAway(PlayRoom room, int number)
    {
        if (room.Members.Find(member => member.Number == number) is not { } guest)
            return true;
        Exit(guest);
        // The game closes the line itself: closed here, it would cut off what was said last.
        guest.Tell(RoomWord.Remove);
        guest.Flush();
        return true;
    }

    void Exit(RoomGuest guest)
    {
        if (guest.Room is not { } room)
            return;
        var number = guest.Number;
        room.Remove(guest);
        if (room.Members.Count == 0)
            rooms.TryRemove(room.Name, out _);
        foreach (var member in room.Members)
        {
            member.Tell(RoomWord.MemberLeft, message => message.Write(number));
            member.Flush();
        }
    }

    static void Flush(RoomGuest guest)
    {
        guest.Flush();
        foreach (var member in guest.Room?.Members ?? [])
            member.Flush();
    }
}
