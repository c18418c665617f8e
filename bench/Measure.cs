using System.Diagnostics;

namespace Tomoshibi.Bench;

/// <summary>
/// Runs something for a while, after a warm-up, and tells its best quarter of a second: the rest is other work of the machine.
/// What the device still has to do is waited for by <c>finish</c>.
/// </summary>
static class Measure
{
    const double Window = 0.25;

    public static double Milliseconds(Action once, double seconds = 3, Action? finish = null)
    {
        for (var i = 0; i < 5; i++)
            once();
        finish?.Invoke();
        var best = double.MaxValue;
        var total = Stopwatch.StartNew();
        while (total.Elapsed.TotalSeconds < seconds)
        {
            var watch = Stopwatch.StartNew();
            var count = 0;
            while (watch.Elapsed.TotalSeconds < Window)
            {
                once();
                count++;
            }
            finish?.Invoke();
            best = Math.Min(best, watch.Elapsed.TotalMilliseconds / count);
        }
        return best;
    }
}
