namespace Tomoshibi;

/// <summary>Something that every member of a room has a copy of. One member drives it, the others hear from it.</summary>
public abstract class RoomObject : Component
{
    /// <summary>Null until it belongs to a room.</summary>
    public RoomClient? Rooms { get; internal set; }
    public int ViewId { get; internal set; }
    /// <summary>The number of the member that made it; 0 if it was there before everybody.</summary>
    public int Creator { get; internal set; }

    /// <summary>Whoever made it drives it. When he has gone, the master does, and outside of a room everybody his own copy.</summary>
    public bool IsMine => Rooms is not { Master: { } master } rooms || (rooms.Find(Creator) ?? master) == rooms.Self;

    /// <summary>Its driver tells the others how it stands, many times a second; some of it gets lost.</summary>
    public bool IsStreaming { get; set; }

    /// <summary>Writes nothing while there is nothing to tell.</summary>
    public virtual void WriteState(ByteWriter state) { }

    /// <summary>What is read counts only if the reader isn't broken at the end.</summary>
    public virtual void ReadState(ByteReader state) { }

    /// <summary>It has just appeared, here or at another member, and is in the list of its room.</summary>
    public virtual void OnCreated() { }

    /// <summary>Has the copies of this object carry out a method marked <see cref="RoomCallAttribute"/>.</summary>
    protected void Call(CallTo to, string method, params object?[] values)
    {
        if (Rooms is not null)
            Rooms.Call(this, to, method, values);
        else if (to is not (CallTo.Others or CallTo.OthersKept))
            RoomCalls.Find(this, method)!.Invoke(this, values);
    }

    /// <summary>Ends this copy alone.</summary>
    public void End()
    {
        Rooms?.Forget(this);
        Destroy(Node);
    }
}
