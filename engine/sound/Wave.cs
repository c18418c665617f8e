namespace Tomoshibi.Engine;

/// <summary>One recorded sound of a sheet: Vorbis data and what must be known of it without decoding.</summary>
public sealed record Wave
{
    /// <summary>Values of <see cref="Envelope"/> a second.</summary>
    public const int EnvelopeRate = 30;

    public int Rate { get; init; } = 48000;
    public int Channels { get; init; } = 1;
    /// <summary>Length in samples of one channel.</summary>
    public int Frames { get; init; }
    /// <summary>Where it goes on when it has reached <see cref="LoopEnd"/>; -1 for a sound that ends.</summary>
    public int LoopStart { get; init; } = -1;
    public int LoopEnd { get; init; }
    /// <summary>How loud it is, from 0 to 255, so that mouths move without a sound device too.</summary>
    public byte[] Envelope { get; init; } = [];

    public float Length => Frames / (float)Rate;

    public bool IsInCompanion { get; init; }
    /// <summary>Where the data lies in its file.</summary>
    public long Offset { get; init; }
    public int Size { get; init; }
    internal CueSheet? Sheet { get; set; }

    internal bool IsValid => Rate is >= 8000 and <= 192000 && Channels is 1 or 2 && Length is > 0f and < 1800f && Offset >= 0 && Size >= 0
        && (LoopStart < 0 || (LoopStart < LoopEnd && LoopEnd <= Frames));
}
