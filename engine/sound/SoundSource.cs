namespace Tomoshibi.Engine;

/// <summary>Plays cues, at its object's place when it is given one.</summary>
public class SoundSource : Component
{
    /// <summary>Hundredths of a semitone, up or down.</summary>
    const float WidestDifference = 40f;

    static float difference;

    readonly List<(Playback Playback, Cue Cue)> playing = [];

    public string SheetName { get; set; } = "";
    public string CueName { get; set; } = "";
    /// <summary>For what starts from now on, as the pitch.</summary>
    public float Volume { get; set; } = 1f;
    /// <summary>Hundredths of a semitone.</summary>
    public float Pitch { get; set; }
    /// <summary>Repeats also what would end by itself.</summary>
    public bool Loops { get; set; }
    public bool IsPositioned { get; set; }
    /// <summary>Starting a cue fades the one before out within that many milliseconds; 0 lets it end by itself.</summary>
    public int FadeOut { get; set; }
    public bool IsPaused { get; private set; }

    /// <summary>Playing while anything that it started still plays.</summary>
    public PlaybackStatus Status
    {
        get
        {
            Forget();
            return playing.Count == 0 ? PlaybackStatus.Removed : playing[^1].Playback.Status;
        }
    }

    /// <summary>Starts a cue of the sheet; nothing when the sheet lacks it.</summary>
    public Playback Play(string cue)
    {
        CueName = cue;
        if (SoundEngine.Sheet(SheetName)?.Find(cue) is not { } found)
            return default;

        Forget();
        foreach (var (earlier, earlierCue) in playing)
            if (FadeOut > 0 || (found.IsAlone && earlierCue.Category == found.Category))
                earlier.Stop();
        // A source is paused as a whole: what begins takes the rest along.
        if (IsPaused)
            Pause(false);
        var isPlaced = IsPositioned && found.IsPositioned;
        var playback = new Playback(SoundEngine.Mixer.Start(found, Volume,
            isPlaced ? Pitch + NextDifference() : Pitch, isPlaced ? Side() : 0f, Loops, FadeOut / 1000f));
        playing.Add((playback, found));
        return playback;
    }

    public void Stop()
    {
        foreach (var (playback, _) in playing)
            playback.Stop();
        playing.Clear();
        IsPaused = false;
    }

    public void Pause(bool paused)
    {
        IsPaused = paused;
        foreach (var (playback, _) in playing)
            playback.Pause(paused);
    }

    protected internal override void OnDestroy() => Stop();

    /// <summary>No two blows are one and the same wave. Steps of the golden section never come near the last one, and leave the dice alone.</summary>
    static float NextDifference()
    {
        difference = (difference + 0.618034f) % 1f;
        return (difference * 2f - 1f) * WidestDifference;
    }

    void Forget() => playing.RemoveAll(static entry => entry.Playback.Status == PlaybackStatus.Removed);

    /// <summary>From left to right as the camera sees it; nothing is ever heard on one side alone.</summary>
    float Side()
    {
        const float widest = 0.7f;
        var camera = Camera.Main;
        if (camera == null || Window.Width == 0)
            return 0f;
        var x = camera.WorldToScreen(Node.Position).X / Window.Width * 2f - 1f;
        return float.IsFinite(x) ? Math.Clamp(x * widest, -widest, widest) : 0f;
    }
}
