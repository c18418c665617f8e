namespace Tomoshibi.Engine;

/// <summary>A sound under way, as the mixer keeps it.</summary>
sealed class Voice(uint id, Cue cue)
{
    public readonly uint Id = id;
    public readonly Cue Cue = cue;
    /// <summary>Null while nobody listens.</summary>
    public Samples? Samples;
    /// <summary>Instead of those, for what is long.</summary>
    public Song? Song;
    /// <summary>In frames of the wave.</summary>
    public double Position;
    public double Speed = 1;
    public float Volume = 1f;
    /// <summary>What is left for it beside the same sound begun a moment ago.</summary>
    public float Share = 1f;
    /// <summary>From -1, left, to 1, right.</summary>
    public float Pan;
    public bool Loops;
    public bool IsPaused;

    /// <summary>Seconds in which it fades out when it is stopped.</summary>
    public float Release;
    /// <summary>Falls from 1 to 0 after a stop; the sound is no longer known by its number then.</summary>
    public float Fade = 1f;
    public float FadePerSecond;

    /// <summary>What the last block ended with, so that no change of volume clicks.</summary>
    public float Left, Right;
    public bool IsHeard;
    public HeardSound? Entry;

    public int LoopStart => Cue.Wave.LoopStart >= 0 ? Cue.Wave.LoopStart : 0;
    public int LoopEnd => Cue.Wave.LoopStart >= 0 ? Cue.Wave.LoopEnd : Cue.Wave.Frames;
    public bool IsEndless => Loops || Cue.Wave.LoopStart >= 0;
    public double Seconds => Position / Cue.Wave.Rate;

    /// <summary>A cut is a very short fade, since a hard one clicks.</summary>
    public void End(bool withoutRelease = false)
    {
        FadePerSecond = 1f / Math.Max(withoutRelease ? 0f : Release, 0.01f);
        IsPaused = false;
        if (Entry is not null)
            Entry.Length = Seconds / Speed;
    }

    /// <summary>Goes on without being heard. False when it has ended.</summary>
    public bool Skip(double seconds)
    {
        if (IsPaused)
            return true;
        Position += seconds * Cue.Wave.Rate * Speed;
        if (FadePerSecond > 0f)
            Fade -= (float)(seconds * FadePerSecond);
        if (IsEndless && Position >= LoopEnd)
            Position = LoopStart + (Position - LoopStart) % (LoopEnd - LoopStart);
        return Position < Cue.Wave.Frames && Fade > 0f;
    }
}
