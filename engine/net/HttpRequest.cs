namespace Tomoshibi.Engine;

/// <summary>A running request.</summary>
public sealed class HttpRequest : IWaitable
{
    readonly CancellationTokenSource stop = new();

    internal CancellationToken Stopped => stop.Token;
    internal bool IsAborted => stop.IsCancellationRequested;

    public bool IsDone { get; internal set; }
    /// <summary>From 0 to 1 where the length is known.</summary>
    public float Progress { get; internal set; }
    /// <summary>Ends it; no answer comes after that.</summary>
    public void Abort()
    {
        IsDone = true;
        stop.Cancel();
    }
}
