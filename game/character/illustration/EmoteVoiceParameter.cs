namespace Tomoshibi;

/// <summary>How a line is spoken: the sound, and how the mouth moves to it.</summary>
public sealed class EmoteVoiceParameter
{
    public float volume = OutGameConst.InitialVolume;
    public float pitch = OutGameConst.InitialPitch;
    public float mouseSize = OutGameConst.InitialMouseSize;
    /// <summary>Seconds between two moves of the mouth.</summary>
    public float talkSpan = OutGameConst.InitialTalkSpan;

    public void Set(float volume, float pitch, float mouseSize, float talkSpan) =>
        (this.volume, this.pitch, this.mouseSize, this.talkSpan) = (volume, pitch, mouseSize, talkSpan);

    public void Reset() => Set(OutGameConst.InitialVolume, OutGameConst.InitialPitch, OutGameConst.InitialMouseSize, OutGameConst.InitialTalkSpan);
}
