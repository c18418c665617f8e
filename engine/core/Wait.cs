namespace Tomoshibi.Engine;

/// <summary>
/// What a routine can wait for, besides null (one frame), an <see cref="IWaitable"/> and another enumerator.
/// Holds no state, so one instance serves many routines.
/// </summary>
public abstract record Wait
{
    public static readonly Wait Frame = new FramesWait();
    /// <summary>After everything of this frame has been drawn.</summary>
    public static readonly Wait FrameEnd = new FrameEndWait();

    public static Wait Seconds(float seconds) => new SecondsWait(seconds);
    public static Wait RealSeconds(float seconds) => new RealSecondsWait(seconds);
    public static Wait Until(Func<bool> condition) => new UntilWait(condition);

    internal sealed record FramesWait : Wait;
    internal sealed record FrameEndWait : Wait;
    internal sealed record SecondsWait(float Length) : Wait;
    internal sealed record RealSecondsWait(float Length) : Wait;
    internal sealed record UntilWait(Func<bool> Condition) : Wait;
}
