namespace Tomoshibi.Engine;

/// <summary>Plays cues, at its object's place when it is given one.</summary>
public class SoundSource : Component
{
    public string SheetName { get; set; } = "";
    public string CueName { get; set; } = "";
    public float Volume { get; set; } = 1f;
    /// <summary>Hundredths of a semitone.</summary>
    public float Pitch { get; set; }
    public bool Loops { get; set; }
    public bool IsPositioned { get; set; }
    /// <summary>Starting a cue fades the one before out within that many milliseconds; 0 cuts it.</summary>
    public int FadeOut { get; set; }
    public Playback Play(string cue) => default;
    public void Stop() { }
    public void Pause(bool paused) { }
    public PlaybackStatus Status => PlaybackStatus.Removed;
}
