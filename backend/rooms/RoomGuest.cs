using System.Security.Cryptography;
using System.Text;
using Tomoshibi.Tables;

namespace Tomoshibi.Backend;

/// <summary>One game at the relay, in a room or not.</summary>
public sealed class RoomGuest
{
    /// <summary>A fight needs a hundredth of it; only tests run faster than the clock.</summary>
    const double BytesPerSecond = 1 << 20;
    const double LongestBurst = 4 << 20;
    /// <summary>Each message gives every game in the room something to do, however short it is.</summary>
    const int LeastWeight = 256;

    readonly ByteWriter outbox = new();
    readonly byte[] riddle = RandomNumberGenerator.GetBytes(32);
    double left = LongestBurst;
    DateTimeOffset before;
    DateTimeOffset? came;

    /// <param name="send">Sends a whole message at once; true for those that may get lost.</param>
    public RoomGuest(Action<ReadOnlySpan<byte>, bool> send)
    {
        Send = send;
        Tell(RoomWord.Greet, message => message.Write(riddle));
    }

    internal Action<ReadOnlySpan<byte>, bool> Send { get; }
    internal Dictionary<string, byte[]> Properties { get; } = [];
    internal PlayRoom? Room { get; set; }
    /// <summary>From 1 on, in the order in which members came; nobody in a room gets the same.</summary>
    internal int Number { get; set; }
    internal bool IsGone { get; set; }
    /// <summary>The account whose session the game knows; 0 until it has shown it.</summary>
    public long Account { get; private set; }

    /// <summary>The session itself never travels.</summary>
    internal bool Prove(long account, ReadOnlySpan<byte> answer, string? session)
    {
        if (Account != 0 || session is null || !CryptographicOperations.FixedTimeEquals(HMACSHA256.HashData(Encoding.UTF8.GetBytes(session), riddle), answer))
            return false;
        Account = account;
        return true;
    }

    /// <summary>How long it has been there since the first question.</summary>
    internal TimeSpan Wait(DateTimeOffset now) => now - (came ??= now);

    /// <summary>False for somebody who sends more than any game does.</summary>
    internal bool Spend(int bytes, DateTimeOffset now)
    {
        left = Math.Min(LongestBurst, left + Math.Max(0, (now - before).TotalSeconds) * BytesPerSecond) - Math.Max(bytes, LeastWeight);
        before = now;
        return left >= 0;
    }

    internal void Tell(RoomWord word, Action<ByteWriter>? write = null)
    {
        var message = new ByteWriter();
        message.Write((byte)word);
        write?.Invoke(message);
        outbox.WritePart(message.Written);
    }

    /// <summary>What one game did in one frame arrives at another in one frame, too.</summary>
    public void Flush()
    {
        if (outbox.Length > 0)
            Send(outbox.Written, false);
        outbox.Clear();
    }
}
