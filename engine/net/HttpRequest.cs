namespace Tomoshibi.Engine;

/// <summary>A running request.</summary>
public sealed class HttpRequest : IWaitable
{
    public bool IsDone { get; internal set; }
    /// <summary>From 0 to 1 where the length is known.</summary>
    public float Progress { get; internal set; }
    /// <summary>Ends it; no answer comes after that.</summary>
    public void Abort() { }
}
