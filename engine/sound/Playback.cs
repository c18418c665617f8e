namespace Tomoshibi.Engine;

/// <summary>One sound that was started; a copy of the number, so it may be kept after the end.</summary>
public readonly record struct Playback(uint Id)
{
    public PlaybackStatus Status => SoundEngine.Mixer.Look(Id).Status;
    /// <summary>Seconds played.</summary>
    public float Time => SoundEngine.Mixer.Look(Id).Time;
    /// <summary>Ends it. What is still heard of it fades within its source's time, or at once.</summary>
    public void Stop(bool withoutRelease = false) => SoundEngine.Mixer.Stop(Id, withoutRelease);
    public void Pause(bool paused) => SoundEngine.Mixer.Pause(Id, paused);
    public void SetVolume(float volume) => SoundEngine.Mixer.SetVolume(Id, volume);
}
