using System.Diagnostics;

namespace Tomoshibi.Bench;

/// <summary>Runs something for a while, after a warm-up, and tells its best tenth of a second: the rest is other work of the machine. What the device still has to do is waited for by <paramref name="finish"/>.</summary>
static class Measure
{
    public static double Milliseconds(Action once, double seconds = 2, Action? finish = null)
    {
        for (var i = 0; i < 5; i++)
            once();
        finish?.Invoke();
        var best = double.MaxValue;
        var n=0; var cpu=Process.GetCurrentProcess().TotalProcessorTime;
        var total = Stopwatch.StartNew();
        while (total.Elapsed.TotalSeconds < seconds)
        {
            var watch = Stopwatch.StartNew();
            var count = 0;
            while (watch.Elapsed.TotalSeconds < 0.1)
            {
                once();
                count++; n++;
            }
            finish?.Invoke();
            best = Math.Min(best, watch.Elapsed.TotalMilliseconds / count);
        }
        Console.WriteLine($"   cpu {(Process.GetCurrentProcess().TotalProcessorTime-cpu).TotalMilliseconds/n:0.0} ms a time");
        return best;
    }
}
