namespace Tomoshibi.Engine;

/// <summary>Takes a download between frames, in this order: length, chunks of at most 4 MiB, end.</summary>
public interface IDownloadReceiver
{
    /// <summary>-1 when the server does not say. False refuses the transfer.</summary>
    bool OnLength(long length);
    /// <summary>False refuses the rest.</summary>
    bool OnChunk(ReadOnlySpan<byte> chunk);
    /// <summary>
    /// Status 0 when there was no answer at all. The error is about the way: null after a whole body, and after an answer
    /// whose status says why there is none.
    /// </summary>
    void OnEnd(int status, string? error);
}
