using Tomoshibi.Tables;

namespace Tomoshibi.Backend;

/// <summary>Who plays together.</summary>
sealed class PlayRoom(string name)
{
    public const int Places = 3;
    const int MostKept = 64 << 10;

    readonly List<(RoomGuest Caller, byte[] Call)> kept = [];
    int lastNumber;

    public string Name { get; } = name;
    /// <summary>In the order in which they came.</summary>
    public List<RoomGuest> Members { get; } = [];
    /// <summary>The same as accounts, for whoever asks from another thread.</summary>
    public long[] Accounts { get; private set; } = [];
    public bool IsOpen { get; set; } = true;
    public bool HasPlace => IsOpen && Members.Count < Places;
    /// <summary>Whoever is there longest decides for all.</summary>
    public RoomGuest Master => Members[0];

    public void Add(RoomGuest guest)
    {
        (guest.Room, guest.Number) = (this, ++lastNumber);
        TellOthers(guest, RoomWord.MemberJoined, message => Describe(message, guest));
        Members.Add(guest);
        Accounts = [.. Accounts, guest.Account];
        guest.Tell(RoomWord.Joined, message =>
        {
            message.Write(Name);
            message.Write(guest.Number);
            message.Write(Master.Number);
            message.Write(IsOpen);
            foreach (var member in Members)
                Describe(message, member);
        });
        foreach (var (caller, call) in kept)
            Pass(guest, caller, call);
    }

    /// <summary>The new master is known before the old one has left. What he announced is not told to those who come later.</summary>
    public void Remove(RoomGuest guest)
    {
        var wasMaster = Master == guest;
        Members.Remove(guest);
        Accounts = [.. Members.Select(static member => member.Account)];
        (guest.Room, guest.Number) = (null, 0);
        kept.RemoveAll(entry => entry.Caller == guest);
        if (wasMaster && Members.Count > 0)
            TellOthers(guest, RoomWord.Master, message => message.Write(Master.Number));
    }

    /// <summary>False when too much of what he says would have to be kept.</summary>
    public bool Carry(RoomGuest caller, CallTo to, byte[] call)
    {
        foreach (var member in Members)
            if (member != caller || to == CallTo.AllInOrder)
                Pass(member, caller, call);
        // Nobody comes into a closed room.
        if (to is CallTo.OthersKept or CallTo.AllKept && IsOpen)
            kept.Add((caller, call));
        return kept.Sum(entry => entry.Caller == caller ? entry.Call.Length : 0) <= MostKept;
    }

    public void TellOthers(RoomGuest guest, RoomWord word, Action<ByteWriter> write)
    {
        foreach (var member in Members)
            if (member != guest)
                member.Tell(word, write);
    }

    static void Pass(RoomGuest member, RoomGuest caller, byte[] call) => member.Tell(RoomWord.Call, message =>
    {
        message.Write(caller.Number);
        message.Write(call);
    });

    static void Describe(ByteWriter message, RoomGuest member)
    {
        message.Write(member.Number);
        message.Write(member.Account);
        var properties = new ByteWriter();
        foreach (var (key, value) in member.Properties)
        {
            properties.Write(key);
            properties.WritePart(value);
        }
        message.WritePart(properties.Written);
    }
}
