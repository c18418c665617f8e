namespace Tomoshibi.Engine;

/// <summary>Adds up all sounds under way. Whoever owns it either listens, block by block, or only lets time pass.</summary>
public sealed class Mixer
{
    public const int Rate = 48000;
    public const int Categories = 8;

    /// <summary>Decoded sounds that are kept although nobody plays them.</summary>
    const long KeptBytes = 32 << 20;
    const float LongestKept = 15f;
    const float Ceiling = 0.97f;
    /// <summary>Seconds within which the same sound twice is one sound.</summary>
    const double OneMoment = 0.04;

    readonly Lock gate = new();
    readonly Dictionary<uint, Voice> known = [];
    readonly List<Voice> voices = [];
    readonly LinkedList<(Wave Wave, Samples Samples)> kept = [];
    readonly float[] volumes = Enumerable.Repeat(1f, Categories).ToArray();
    readonly float[] gains = Enumerable.Repeat(1f, Categories).ToArray();
    uint lastId;
    float limit = 1f;

    /// <summary>Decodes what is played. Off, sounds only take their time.</summary>
    public bool IsHeard { get; set; }
    public bool IsPaused { get; set; }
    internal List<HeardSound>? Journal { get; set; }

    public uint Start(Cue cue, float volume, float cents = 0f, float pan = 0f, bool loops = false, float release = 0f)
    {
        lock (gate)
        {
            // Ten equal blows in one picture would push everything else away: the second adds a half, the third a fifth.
            var before = voices.Count(other => ReferenceEquals(other.Cue.Wave, cue.Wave) && other.Seconds < OneMoment);
            var voice = new Voice(++lastId == 0 ? ++lastId : lastId, cue)
            {
                Share = 1f / (1 + before * before),
                Volume = Math.Max(0f, volume),
                Speed = Math.Pow(2, cents / 1200.0),
                Pan = Math.Clamp(pan, -1f, 1f),
                Loops = loops,
                Release = release,
            };
            if (Journal is not null)
                Journal.Add(voice.Entry = new(Clock.RealTime, cue.Wave.Sheet?.Name ?? "", cue.Name, voice.Volume * voice.Share, voice.Speed));
            known.Add(voice.Id, voice);
            voices.Add(voice);
            return voice.Id;
        }
    }

    public void Stop(uint id, bool withoutRelease = false)
    {
        lock (gate)
            if (known.Remove(id, out var voice))
                voice.End(withoutRelease);
    }

    internal void StopAll(Predicate<Voice> which)
    {
        lock (gate)
            foreach (var voice in voices)
                if (which(voice) && known.Remove(voice.Id))
                    voice.End();
    }

    /// <summary>Keeps nothing decoded of a sheet that is gone: if it comes back, its sounds are others.</summary>
    internal void Forget(CueSheet sheet)
    {
        lock (gate)
            foreach (var entry in kept.Where(entry => ReferenceEquals(entry.Wave.Sheet, sheet)).ToList())
                kept.Remove(entry);
    }

    /// <summary>Forgets everything at once.</summary>
    internal void Clear()
    {
        lock (gate)
        {
            known.Clear();
            voices.Clear();
            kept.Clear();
        }
    }

    public void Pause(uint id, bool paused)
    {
        lock (gate)
            if (known.TryGetValue(id, out var voice))
                voice.IsPaused = paused;
    }

    public void SetVolume(uint id, float volume)
    {
        lock (gate)
            if (known.TryGetValue(id, out var voice))
                voice.Volume = Math.Max(0f, volume);
    }

    public (PlaybackStatus Status, float Time) Look(uint id)
    {
        lock (gate)
            return known.TryGetValue(id, out var voice)
                ? (IsHeard && voice.Samples is not { Ready: > 0 } && voice.Song is not { IsReady: true }
                    ? PlaybackStatus.Preparing : PlaybackStatus.Playing, (float)voice.Seconds)
                : (PlaybackStatus.Removed, 0f);
    }

    public void SetVolume(int category, float volume) => volumes[category] = Math.Max(0f, volume);
    public float GetVolume(int category) => volumes[category];
    /// <summary>How loud a category is at full volume.</summary>
    public void SetGain(int category, float gain) => gains[category] = Math.Max(0f, gain);

    public float Loudness(int category)
    {
        var sum = 0f;
        lock (gate)
            foreach (var voice in voices)
                if (voice.Cue.Category == category && !voice.IsPaused && voice.Cue.Wave.Envelope is { Length: > 0 } envelope)
                    sum += envelope[Math.Min(envelope.Length - 1, (int)(voice.Seconds * Wave.EnvelopeRate))] / 255f * voice.Volume * voice.Fade;
        return Math.Min(1f, sum);
    }

    /// <summary>Lets time pass where nobody listens.</summary>
    public void Skip(double seconds)
    {
        lock (gate)
            if (!IsPaused && seconds > 0)
                for (var i = voices.Count - 1; i >= 0; i--)
                    if (!voices[i].Skip(seconds))
                        Remove(i);
    }

    /// <summary>Fills the block, left and right in turn, with what comes next.</summary>
    public void Mix(Span<float> block)
    {
        block.Clear();
        lock (gate)
        {
            if (!IsPaused)
                for (var i = voices.Count - 1; i >= 0; i--)
                    if (!Add(voices[i], block))
                        Remove(i);
        }
        Limit(block);
    }

    void Remove(int index)
    {
        known.Remove(voices[index].Id);
        voices.RemoveAt(index);
    }

    bool Add(Voice voice, Span<float> block)
    {
        if (voice.Cue.Wave.Length <= LongestKept)
            voice.Samples ??= SamplesOf(voice.Cue.Wave);
        else if (voice.Song?.Position != voice.Position)
            voice.Song = new(voice);
        if (voice.IsPaused && !voice.IsHeard)
            return true;

        var frames = block.Length / 2;
        if (voice.FadePerSecond > 0f)
            voice.Fade = Math.Max(0f, voice.Fade - voice.FadePerSecond * frames / Rate);
        var volume = voice.IsPaused || Frame.IsPutAway ? 0f
            : voice.Volume * voice.Share * voice.Fade * voice.Cue.Gain * volumes[voice.Cue.Category] * gains[voice.Cue.Category];
        var left = volume * Math.Min(1f, 1f - voice.Pan);
        var right = volume * Math.Min(1f, 1f + voice.Pan);
        if (!voice.IsHeard)
            (voice.Left, voice.Right, voice.IsHeard) = (left, right, true);

        var goesOn = Tracks.Add(voice, block, left, right);
        (voice.Left, voice.Right) = (left, right);
        if (voice.IsPaused)
            voice.IsHeard = false;
        return goesOn && (voice.FadePerSecond == 0f || voice.Fade > 0f);
    }

    /// <summary>Turns a block down as a whole that would be too loud, and comes back within half a second.</summary>
    void Limit(Span<float> block)
    {
        var peak = 0f;
        foreach (var value in block)
            peak = Math.Max(peak, Math.Abs(value));
        var before = limit;
        limit = Math.Min(peak > Ceiling ? Ceiling / peak : 1f, Math.Min(1f, limit + block.Length / (float)Rate));
        if (before == 1f && limit == 1f)
            return;
        // A slow slide would let a sudden loud beginning through, a step clicks: so a short slide from not much above.
        before = Math.Min(before, limit * 1.2f);
        for (var i = 0; i < block.Length; i++)
            block[i] = Math.Clamp(block[i] * (before + (limit - before) * Math.Min(1f, i * 4f / block.Length)), -Ceiling, Ceiling);
    }

    Samples SamplesOf(Wave wave)
    {
        for (var node = kept.First; node is not null; node = node.Next)
            if (ReferenceEquals(node.Value.Wave, wave))
            {
                kept.Remove(node);
                kept.AddFirst(node);
                return node.Value.Samples;
            }
        var samples = Samples.Of(wave);
        kept.AddFirst((wave, samples));
        for (var sum = kept.Sum(entry => entry.Samples.Size); sum > KeptBytes && kept.Count > 1; kept.RemoveLast())
            sum -= kept.Last!.Value.Samples.Size;
        return samples;
    }
}
