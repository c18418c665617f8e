namespace Tomoshibi;

/// <summary>A started call.</summary>
public sealed class GlimmetAPICallContext(int callId)
{
    public delegate bool CancelAPICallDelegate(int callId);

    static CancelAPICallDelegate? cancelAPICallDelegate;

    public int CallId { get; } = callId;

    /// <summary>Its handlers hear nothing any more. False while the library does not run.</summary>
    public bool Cancel() => cancelAPICallDelegate?.Invoke(CallId) ?? false;

    public static void Initialize(CancelAPICallDelegate cancel) => cancelAPICallDelegate ??= cancel;
    public static void Finish() => cancelAPICallDelegate = null;
}
