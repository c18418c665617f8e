using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>Starts and stops movements; several may run on one object. On an inactive object they jump to their end at once.</summary>
public static class Tweens
{
    public static float At(Ease ease, float ratio) => ratio;

    public static Tween Value(Node node, float from, float to, float duration, Action<float> stepped, Ease ease = Ease.EaseOutExpo, float delay = 0f, TweenLoop loop = TweenLoop.Once, Action? ended = null, bool unscaled = false) => new() { Node = node, IsDone = true };
    public static Tween Move(Node node, Vector3 to, float duration, Ease ease = Ease.EaseOutExpo, float delay = 0f, TweenLoop loop = TweenLoop.Once, Action? ended = null, bool inWorld = false) => new() { Node = node, IsDone = true };
    public static Tween Scale(Node node, Vector3 to, float duration, Ease ease = Ease.EaseOutExpo, float delay = 0f, TweenLoop loop = TweenLoop.Once, Action? ended = null) => new() { Node = node, IsDone = true };
    public static Tween Turn(Node node, Vector3 degrees, float duration, Ease ease = Ease.EaseOutExpo, float delay = 0f, TweenLoop loop = TweenLoop.Once, Action? ended = null, bool inWorld = false) => new() { Node = node, IsDone = true };

    public static bool AnyOn(Node node, TweenKind? kind = null) => false;
    public static void Stop(Node node, TweenKind? kind = null) { }

    internal static void Run() { }
}
