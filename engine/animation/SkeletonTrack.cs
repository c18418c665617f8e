namespace Tomoshibi.Engine;

/// <summary>An animation that plays on a skeleton.</summary>
public sealed class SkeletonTrack
{
    public string Animation { get; internal set; } = "";
    public bool Loops { get; set; }
    public float Time { get; set; }
    public float Length { get; internal set; }
    public float Speed { get; set; } = 1f;
}
