/*
 * Moves one property of a node from its present value to a target. Tweens calls Advance once a
 * frame while the node is active, or Finish at the start if it is inactive. Both go through Begin,
 * which fixes the starting value once, and Apply, which eases the share, writes the value and
 * calls Stepped. Setting IsDone makes Tweens drop the tween.
 */
using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>One running movement. It lands exactly on its target.</summary>
public sealed class Tween : IWaitable
{
    readonly Vector3 to;
    readonly bool inWorld;
    Vector3 from;
    float elapsed;
    bool started, backwards;

    internal Tween(Vector3 from, Vector3 to, bool inWorld)
    {
        this.from = from;
        this.to = to;
        this.inWorld = inWorld;
    }

    public Node Node { get; internal init; } = null!;
    public TweenKind Kind { get; internal init; }
    public float Duration { get; init; }
    public float Delay { get; init; }
    public Ease Ease { get; init; } = Ease.EaseOutExpo;
    public TweenLoop Loop { get; init; }
    public bool Unscaled { get; init; }
    public bool IsDone { get; internal set; }
    /// <summary>The value of a <see cref="TweenKind.Value"/> tween, or the share of the way.</summary>
    public Action<float>? Stepped { get; set; }
    /// <summary>At the end of each run, so in a loop again and again.</summary>
    public Action? Ended { get; set; }

    /// <summary>Leaves everything where it is; <see cref="Ended"/> is not called.</summary>
    public void Stop() => IsDone = true;

    /// <summary>
    /// A looping tween stays unfinished here, so it is still queued and plays from its delay once
    /// the node is active.
    /// </summary>
    internal void Finish()
    {
        Begin();
        IsDone = Loop == TweenLoop.Once;
        Apply(1f);
        Ended?.Invoke();
    }

    internal void Advance(float seconds)
    {
        elapsed += seconds;
        if (elapsed < Delay)
            return;
        // Begins only after the delay, so the start value includes changes made while waiting.
        Begin();

        var ratio = Duration > 0f ? (elapsed - Delay) / Duration : 1f;
        if (ratio < 1f)
        {
            Apply(backwards ? 1f - ratio : ratio);
            return;
        }
        // Set before the callbacks, so a Stop from one of them holds in a loop too.
        IsDone = Loop == TweenLoop.Once;
        Apply(backwards ? 0f : 1f);
        backwards = Loop == TweenLoop.PingPong && !backwards;
        // Keeps the overshoot and skips the delay on later runs: delay 1, duration 2, elapsed 3.5
        // gives 1.5.
        elapsed = Duration > 0f ? Delay + (elapsed - Delay) % Duration : Delay;
        Ended?.Invoke();
    }

    void Begin()
    {
        if (started)
            return;
        started = true;
        from = Kind switch
        {
            TweenKind.Move => inWorld ? Node.Position : Node.LocalPosition,
            TweenKind.Scale => Node.LocalScale,
            TweenKind.Turn => inWorld ? Node.EulerAngles : Node.LocalEulerAngles,
            TweenKind.Fade => new(Node.Ensure<CanvasGroup>().Alpha, 0f, 0f),
            _ => from,
        };
        // Shifts the start, not the target: 10 to 350 runs from 370 down to 350.
        if (Kind == TweenKind.Turn)
            from = to - new Vector3(ShortWay(to.X - from.X), ShortWay(to.Y - from.Y), ShortWay(to.Z - from.Z));
    }

    void Apply(float ratio)
    {
        var share = Curves.At(Ease, ratio);
        // Taking the target itself avoids a rounding error in the sum.
        var value = share == 1f ? to : from + (to - from) * share;
        switch (Kind)
        {
            case TweenKind.Move when inWorld: Node.Position = value; break;
            case TweenKind.Move: Node.LocalPosition = value; break;
            case TweenKind.Scale: Node.LocalScale = value; break;
            case TweenKind.Turn when inWorld: Node.EulerAngles = value; break;
            case TweenKind.Turn: Node.LocalEulerAngles = value; break;
            case TweenKind.Fade: Node.Ensure<CanvasGroup>().Alpha = value.X; break;
        }
        Stepped?.Invoke(Kind == TweenKind.Value ? value.X : share);
    }

    static float ShortWay(float degrees) => degrees - MathF.Round(degrees / 360f) * 360f;
}
