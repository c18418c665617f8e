using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>
/// Starts and stops movements; several may run on one object. A new one that moves, scales, turns or fades the object ends the one of its kind before it;
/// values run side by side. Started on an inactive object they jump to their end at once; while the object is hidden they wait.
/// </summary>
public static class Tweens
{
    static readonly List<Tween> running = [];

    public static float At(Ease ease, float ratio) => Curves.At(ease, ratio);

    public static Tween Value(Node node, float from, float to, float duration, Action<float> stepped, Ease ease = Ease.EaseOutExpo,
        float delay = 0f, TweenLoop loop = TweenLoop.Once, Action? ended = null, bool unscaled = false) =>
        Start(new(new(from, 0f, 0f), new(to, 0f, 0f), false)
        {
            Node = node, Kind = TweenKind.Value, Duration = duration, Delay = delay,
            Ease = ease, Loop = loop, Unscaled = unscaled, Stepped = stepped, Ended = ended
        });

    public static Tween Move(Node node, Vector3 to, float duration, Ease ease = Ease.EaseOutExpo,
        float delay = 0f, TweenLoop loop = TweenLoop.Once, Action? ended = null, bool inWorld = false) =>
        Start(new(default, to, inWorld) { Node = node, Kind = TweenKind.Move, Duration = duration, Delay = delay, Ease = ease, Loop = loop, Ended = ended });

    public static Tween Scale(Node node, Vector3 to, float duration, Ease ease = Ease.EaseOutExpo,
        float delay = 0f, TweenLoop loop = TweenLoop.Once, Action? ended = null) =>
        Start(new(default, to, false) { Node = node, Kind = TweenKind.Scale, Duration = duration, Delay = delay, Ease = ease, Loop = loop, Ended = ended });

    /// <summary>Turns to those angles by the short way about each axis.</summary>
    public static Tween Turn(Node node, Vector3 degrees, float duration, Ease ease = Ease.EaseOutExpo,
        float delay = 0f, TweenLoop loop = TweenLoop.Once, Action? ended = null, bool inWorld = false) =>
        Start(new(default, degrees, inWorld)
        {
            Node = node, Kind = TweenKind.Turn, Duration = duration, Delay = delay, Ease = ease, Loop = loop, Ended = ended
        });

    /// <summary>Leads the opacity of the object's canvas group.</summary>
    public static Tween Fade(Node node, float to, float duration, Ease ease = Ease.EaseOutExpo,
        float delay = 0f, TweenLoop loop = TweenLoop.Once, Action? ended = null, bool unscaled = false) =>
        Start(new(default, new(to, 0f, 0f), false)
        {
            Node = node, Kind = TweenKind.Fade, Duration = duration, Delay = delay, Ease = ease, Loop = loop, Unscaled = unscaled, Ended = ended
        });

    public static bool AnyOn(Node node, TweenKind? kind = null)
    {
        foreach (var tween in running)
            if (Concerns(tween, node, kind))
                return true;
        return false;
    }

    public static void Stop(Node node, TweenKind? kind = null)
    {
        foreach (var tween in running)
            if (Concerns(tween, node, kind))
                tween.Stop();
    }

    static bool Concerns(Tween tween, Node node, TweenKind? kind) =>
        !tween.IsDone && ReferenceEquals(tween.Node, node) && (kind is null || tween.Kind == kind);

    static Tween Start(Tween tween)
    {
        if (tween.Kind != TweenKind.Value)
            Stop(tween.Node, tween.Kind);
        if (!tween.Node.ActiveInScene)
            tween.Finish();
        if (!tween.IsDone)
            running.Add(tween);
        return tween;
    }

    /// <summary>What a handler starts takes its first step in the next frame.</summary>
    internal static void Run()
    {
        var count = running.Count;
        for (var i = 0; i < count; i++)
        {
            var tween = running[i];
            if (tween.Node == null)
                tween.Stop();
            if (tween.IsDone || !tween.Node!.ActiveInScene)
                continue;
            try
            {
                tween.Advance(tween.Unscaled ? Clock.UnscaledDelta : Clock.Delta);
            }
            catch (Exception exception)
            {
                Frame.Fail(null, $"tween on {tween.Node.Path}", exception);
            }
        }
        running.RemoveAll(static tween => tween.IsDone);
    }

    internal static void Clear() => running.Clear();
}
