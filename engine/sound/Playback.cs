namespace Tomoshibi.Engine;

/// <summary>One sound that was started; a copy of the number, so it may be kept after the end.</summary>
public readonly record struct Playback(uint Id)
{
    public PlaybackStatus Status => PlaybackStatus.Removed;
    /// <summary>Seconds played.</summary>
    public float Time => 0f;
    public void Stop(bool withoutRelease = false) { }
    public void Pause(bool paused) { }
}
