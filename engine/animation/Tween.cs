namespace Tomoshibi.Engine;

/// <summary>One running movement. It lands exactly on its target.</summary>
public sealed class Tween : IWaitable
{
    public Node Node { get; internal init; } = null!;
    public TweenKind Kind { get; internal init; }
    public float Duration { get; init; }
    public float Delay { get; init; }
    public Ease Ease { get; init; } = Ease.EaseOutExpo;
    public TweenLoop Loop { get; init; }
    public bool Unscaled { get; init; }
    public bool IsDone { get; internal set; }
    public Action<float>? Stepped { get; set; }
    public Action? Ended { get; set; }
    public void Stop() => IsDone = true;
}
