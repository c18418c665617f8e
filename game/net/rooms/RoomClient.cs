using System.Security.Cryptography;
using System.Text;

namespace Tomoshibi;

/// <summary>
/// This game among others: who is in the room, what they say of themselves, and calls to their copies of an object.
/// What one member does in a frame, properties, calls and new objects, arrives in that order and within one frame.
/// Everything arrives between the steps of a frame.
/// </summary>
public sealed class RoomClient(Func<IRoomLine> newLine)
{
    const int ObjectsEach = 1000;
    const int FramesBetweenStates = 2;
    /// <summary>The last news before a rest may have got lost.</summary>
    const int FramesBetweenRepeats = 15;
    const int LongestState = 800;

    enum Stage { Away, Greeting, Outside, Inside }

    readonly ByteWriter outbox = new(), message = new(), states = new();
    readonly Dictionary<int, RoomObject> objects = [];
    readonly Dictionary<int, (byte[] State, int Frame)> told = [];
    readonly List<RoomMember> members = [];
    IRoomLine line = null!;
    Stage stage;
    (long Account, string Session) account;
    int masterNumber, madeObjects, frame;
    bool isClosing;

    /// <summary>Each frame ends with a question to the relay, so that a stepped run can wait until all that was passed on before has arrived.</summary>
    public static bool IsStepped { get; set; }

    /// <summary>With the member whom it is about, if it is another.</summary>
    public event Action<RoomEvent, RoomMember?>? Happened;

    public RoomMember Self { get; } = new();
    public RoomMember? Master => Find(masterNumber);
    /// <summary>Everybody in the room, in the order in which they came.</summary>
    public IReadOnlyList<RoomMember> Members => members;
    /// <summary>Whose call is being carried out.</summary>
    public RoomMember Caller { get; private set; } = null!;
    public string RoomName { get; private set; } = "";
    /// <summary>Others may come into the room. It changes for all members at the same point between those who come and go.</summary>
    public bool IsOpen { get; private set; }
    /// <summary>Whoever says now that he has come may stay. The master who closes the room takes nobody from then on, also before all know it.</summary>
    public bool IsWelcoming => IsOpen && !isClosing;
    /// <summary>Why the last connection failed or ended; null when it was closed here.</summary>
    public string? Cause { get; private set; }
    public bool IsConnected => stage >= Stage.Outside;
    /// <summary>No way is open or being opened, since the last one was closed here.</summary>
    public bool IsClosed => stage == Stage.Away && Cause is null;
    /// <summary>Connected and in no room, so that one can be made or entered.</summary>
    public bool IsOutside => stage == Stage.Outside;

    /// <summary>The session is proof of the account and never sent.</summary>
    public void Connect(long user, string session)
    {
        if (stage != Stage.Away)
            return;
        (stage, account) = (Stage.Greeting, (user, session));
        line = newLine();
        line.Open(Receive, End);
    }

    public void Disconnect()
    {
        if (stage == Stage.Away)
            return;
        Flush();
        line.Close();
    }

    /// <summary>False when there is no way to ask; else <see cref="RoomEvent"/> tells.</summary>
    public bool Create(string name) => IsOutside && Say(RoomWord.Create, writer => writer.Write(name));
    public bool Join(string name) => IsOutside && Say(RoomWord.Join, writer => writer.Write(name));
    public bool JoinAny() => IsOutside && Say(RoomWord.JoinAny);
    public bool Leave() => stage == Stage.Inside && Say(RoomWord.Leave);

    public void SetOpen(bool isOpen)
    {
        Say(RoomWord.Open, writer => writer.Write(isOpen));
        isClosing = !isOpen && Master == Self;
    }

    /// <summary>Sends a member away; only the master can.</summary>
    public void Remove(RoomMember member) => Say(RoomWord.Remove, writer => writer.Write(member.Number));

    public RoomMember? Find(int number) => members.Find(member => member.Number == number);

    /// <summary>Adds to what this player says about himself, or changes it. Whatever was said before a room is known in it.</summary>
    public void SetProperties(IReadOnlyDictionary<string, object?> changes)
    {
        foreach (var (key, value) in changes)
            Self.Properties[key] = value;
        Publish(changes);
    }

    /// <summary>An object that exists without being made, such as the one that calls for the whole room go to.</summary>
    public void Place(RoomObject thing, int id = 0) => Register(thing, id, 0);

    /// <summary>Makes a copy of a template here at once and, in the same order, at every member.</summary>
    public RoomObject Make(string template)
    {
        var id = Self.Number * ObjectsEach + ++madeObjects;
        Say(RoomWord.Call, writer =>
        {
            writer.Write((byte)CallTo.OthersKept);
            writer.Write(id);
            writer.Write("");
            RoomValues.Write(writer, template);
        });
        return Appear(template, id, Self)!;
    }

    /// <summary>Outside of a room, what all are to do happens here alone and at once.</summary>
    internal void Call(RoomObject target, CallTo to, string method, object?[] values)
    {
        var isInside = stage == Stage.Inside;
        if (isInside)
            Say(RoomWord.Call, writer =>
            {
                writer.Write((byte)to);
                writer.Write(target.ViewId);
                writer.Write(method);
                foreach (var value in values)
                    RoomValues.Write(writer, value);
            });
        if (to is CallTo.All or CallTo.AllKept || (to == CallTo.AllInOrder && !isInside))
            Carry(Self, target, RoomCalls.Find(target, method)!, values);
    }

    internal void Forget(RoomObject thing) => objects.Remove(thing.ViewId);

    /// <summary>Sends what this frame brought.</summary>
    public void Flush()
    {
        if (stage == Stage.Inside && ++frame % FramesBetweenStates == 0)
            SendStates();
        if (IsStepped && IsConnected)
            Say(RoomWord.Mark);
        if (outbox.Length > 0)
            line.Send(outbox.Written, false);
        outbox.Clear();
    }

    void Receive(ReadOnlyMemory<byte> bytes, bool isNews)
    {
        if (isNews)
        {
            ReadStates(new(bytes));
            return;
        }
        for (var all = new ByteReader(bytes); !all.IsAtEnd && !all.IsBroken;)
        {
            var part = new ByteReader(all.ReadPart());
            var word = (RoomWord)part.ReadByte();
            Frame.Guard(null, word.ToString(), () => Take(word, part));
        }
    }

    void Take(RoomWord word, ByteReader part)
    {
        switch (word)
        {
            case RoomWord.Greet: Greet(part.Rest.Span); break;
            case RoomWord.Welcome:
                stage = Stage.Outside;
                Publish(Self.Properties);
                Tell(RoomEvent.Connected);
                break;
            case RoomWord.Create: Tell(RoomEvent.Created); break;
            case RoomWord.Joined: Enter(part); break;
            case RoomWord.Refused:
                Tell((RoomWord)part.ReadByte() switch
                {
                    RoomWord.Create => RoomEvent.CreateFailed,
                    RoomWord.Join => RoomEvent.JoinFailed,
                    _ => RoomEvent.JoinAnyFailed
                });
                break;
            case RoomWord.Left:
                Exit();
                Tell(RoomEvent.Left);
                break;
            case RoomWord.Remove: line.Close(); break;
            case RoomWord.Open: IsOpen = part.ReadFlag(); break;
            case RoomWord.Master:
                masterNumber = part.ReadInt();
                Tell(RoomEvent.MasterSwitched, Master);
                break;
            case RoomWord.MemberJoined: Tell(RoomEvent.MemberJoined, Add(part)); break;
            case RoomWord.MemberLeft when Find(part.ReadInt()) is { } member:
                members.Remove(member);
                Tell(RoomEvent.MemberLeft, member);
                break;
            case RoomWord.Properties when Find(part.ReadInt()) is { } member: Read(member, part.Rest); break;
            case RoomWord.Call when Find(part.ReadInt()) is { } member: Obey(member, part); break;
        }
    }

    void Greet(ReadOnlySpan<byte> riddle)
    {
        var answer = HMACSHA256.HashData(Encoding.UTF8.GetBytes(account.Session), riddle);
        Say(RoomWord.Greet, writer =>
        {
            writer.Write(account.Account);
            writer.Write(answer);
        });
        if (IsStepped)
            Say(RoomWord.Mark);
        Flush();
    }

    void Enter(ByteReader part)
    {
        (RoomName, Self.Number, masterNumber, IsOpen) = (part.ReadText(), part.ReadInt(), part.ReadInt(), part.ReadFlag());
        while (!part.IsAtEnd && !part.IsBroken)
            Add(part);
        stage = Stage.Inside;
        Tell(RoomEvent.Joined);
    }

    RoomMember Add(ByteReader part)
    {
        var (number, user, properties) = (part.ReadInt(), part.ReadLong(), part.ReadPart());
        var member = number == Self.Number ? Self : new() { Number = number };
        member.Account = user;
        members.Add(member);
        if (member != Self)
            Read(member, properties);
        return member;
    }

    void Read(RoomMember member, ReadOnlyMemory<byte> properties)
    {
        for (var news = new ByteReader(properties); !news.IsAtEnd && !news.IsBroken;)
        {
            var (key, isSound) = (news.ReadText(), true);
            var value = RoomValues.Read(new(news.ReadPart()), Find, ref isSound);
            if (isSound && !news.IsBroken)
                member.Properties[key] = value;
        }
    }

    /// <summary>Carries out what another member asks for, if it is something that he may ask for.</summary>
    void Obey(RoomMember caller, ByteReader part)
    {
        var (id, method) = (part.ReadInt(), part.ReadText());
        var (values, isSound) = (new List<object?>(), true);
        // Whoever names a member names himself.
        while (!part.IsAtEnd && isSound)
            values.Add(RoomValues.Read(part, number => number == caller.Number ? caller : null, ref isSound));
        if (isSound && method.Length == 0 && values is [string template])
        {
            if (id / ObjectsEach == caller.Number && !objects.ContainsKey(id))
                Appear(template, id, caller);
            return;
        }
        object?[] arguments = [.. values];
        if (!isSound || part.IsBroken || !objects.TryGetValue(id, out var target)
            || RoomCalls.Find(target, method) is not { } call || !call.Fits(arguments) || (call.IsMasterOnly && caller != Master))
            Note(caller, $"{id} {method}");
        else
            Carry(caller, target, call, arguments);
    }

    /// <summary>Once for each member: whoever asks for such things may do it without end.</summary>
    static void Note(RoomMember caller, string wish)
    {
        if (!caller.IsNoted)
            Log.Warning($"member {caller.Number} asks for what is not done: {wish}");
        caller.IsNoted = true;
    }

    void Carry(RoomMember caller, RoomObject target, RoomCall call, object?[] values)
    {
        var before = Caller;
        Caller = caller;
        try
        {
            call.Invoke(target, values);
        }
        finally
        {
            Caller = before;
        }
    }

    /// <summary>Null for a template that is none for rooms.</summary>
    RoomObject? Appear(string template, int id, RoomMember creator)
    {
        if (Resources.Load<Node>(template) is not { } source || source.Get<RoomObject>() is null)
            return null;
        var thing = Node.Copy(source).Get<RoomObject>()!;
        Register(thing, id, creator.Number);
        thing.OnCreated();
        return thing;
    }

    void Register(RoomObject thing, int id, int creator)
    {
        (thing.Rooms, thing.ViewId, thing.Creator) = (this, id, creator);
        objects[id] = thing;
    }

    void SendStates()
    {
        states.Clear();
        foreach (var (id, thing) in objects)
        {
            if (!thing.IsStreaming || !thing.IsMine)
                continue;
            message.Clear();
            thing.WriteState(message);
            if (message.Length == 0
                || (told.TryGetValue(id, out var last) && frame - last.Frame < FramesBetweenRepeats && message.Written.SequenceEqual(last.State)))
                continue;
            told[id] = (message.Written.ToArray(), frame);
            if (states.Length + message.Length > LongestState)
                SendNews();
            states.Write(id);
            states.WritePart(message.Written);
        }
        SendNews();
    }

    void SendNews()
    {
        if (states.Length > 0)
            line.Send(states.Written, true);
        states.Clear();
    }

    void ReadStates(ByteReader news)
    {
        var driver = Find(news.ReadInt());
        while (!news.IsAtEnd && !news.IsBroken)
        {
            var (id, state) = (news.ReadInt(), news.ReadPart());
            if (driver is not null && !news.IsBroken && objects.TryGetValue(id, out var thing) && (Find(thing.Creator) ?? Master) == driver)
                Frame.Guard(thing, nameof(RoomObject.ReadState), () => thing.ReadState(new(state)));
        }
    }

    void Publish(IReadOnlyDictionary<string, object?> properties)
    {
        if (!IsConnected || properties.Count == 0)
            return;
        Say(RoomWord.Properties, writer =>
        {
            foreach (var (key, value) in properties)
            {
                var content = new ByteWriter();
                RoomValues.Write(content, value);
                writer.Write(key);
                writer.WritePart(content.Written);
            }
        });
    }

    bool Say(RoomWord word, Action<ByteWriter>? write = null)
    {
        message.Clear();
        message.Write((byte)word);
        write?.Invoke(message);
        outbox.WritePart(message.Written);
        return true;
    }

    void Exit()
    {
        foreach (var id in objects.Keys.Where(static id => id != 0).ToArray())
            objects.Remove(id);
        members.Clear();
        told.Clear();
        (Self.Number, masterNumber, madeObjects, RoomName, IsOpen, isClosing) = (-1, 0, 0, "", false, false);
        stage = stage == Stage.Inside ? Stage.Outside : stage;
    }

    void End(string? cause)
    {
        var failed = stage == Stage.Greeting && cause is not null;
        Exit();
        (stage, Cause) = (Stage.Away, cause);
        outbox.Clear();
        if (cause is not null)
            Log.Warning($"The room service is gone: {cause}");
        Tell(failed ? RoomEvent.ConnectFailed : RoomEvent.Disconnected);
    }

    void Tell(RoomEvent what, RoomMember? member = null) => Happened?.Invoke(what, member);
}
