namespace Tomoshibi;

/// <summary>The way to the relay of the rooms. Messages arrive whole and in order; only news that is sent so may get lost.</summary>
public interface IRoomLine
{
    /// <summary>
    /// Opens the way. Both calls come on the main thread, between the steps of a frame:
    /// what arrived, true for news; and why the way ended, null when it was closed here.
    /// </summary>
    void Open(Action<ReadOnlyMemory<byte>, bool> received, Action<string?> ended);

    void Send(ReadOnlySpan<byte> message, bool mayGetLost);

    void Close();
}
