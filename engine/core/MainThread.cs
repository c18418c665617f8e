using System.Collections.Concurrent;

namespace Tomoshibi.Engine;

/// <summary>Results that other threads hand over; the frame runs them before the game's own steps.</summary>
public static class MainThread
{
    static readonly ConcurrentQueue<Action> queue = new();

    public static void Post(Action action) => queue.Enqueue(action);

    internal static void Run()
    {
        for (var count = queue.Count; count > 0 && queue.TryDequeue(out var action); count--)
            Frame.Guard(null, "result", action);
    }

    internal static void Clear() => queue.Clear();
}
