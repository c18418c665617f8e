namespace Tomoshibi.Engine;

/// <summary>An animation that plays on a skeleton.</summary>
public sealed class SkeletonTrack
{
    float time;

    internal SkeletonTrack(Figure.Motion motion) => Motion = motion;

    internal Figure.Motion Motion { get; }
    /// <summary>Marks up to and including this time are reported.</summary>
    internal float Reported { get; set; } = -1f;
    internal bool Moved { get; set; } = true;

    public int Index { get; internal init; }
    public string Animation => Motion.Name;
    public bool Loops { get; set; }
    /// <summary>Seconds since its start; a loop counts on. Marks that a jump passes are not reported.</summary>
    public float Time
    {
        get => time;
        set
        {
            time = value;
            Reported = value > 0f ? value : -1f;
            Moved = true;
        }
    }
    /// <summary>Seconds that one pass takes.</summary>
    public float Length => Motion.Length;
    public float Speed { get; set; } = 1f;

    /// <summary>The place within one pass.</summary>
    internal float Place => Loops && Length > 0f ? time % Length : Math.Min(time, Length);

    internal void Advance(float seconds)
    {
        time = Math.Max(0f, time + seconds * Speed);
        Moved |= seconds != 0f;
    }
}
