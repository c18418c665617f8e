namespace Tomoshibi.Engine;

/// <summary>Takes a download between frames, in this order: length, chunks of at most 4 MiB, end.</summary>
public interface IDownloadReceiver
{
    /// <summary>-1 when the server does not say. False refuses the transfer.</summary>
    bool OnLength(long length);
    bool OnChunk(ReadOnlySpan<byte> chunk);
    /// <summary>Status 0 when there was no answer at all; the error is null after a whole body.</summary>
    void OnEnd(int status, string? error);
}
