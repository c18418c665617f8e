/*
 * Measures what a frame costs when nothing on the screen changes, first as logic without a window,
 * then with drawing in an off-screen one. Run builds the scene once and uses it for both, and
 * Bytes repeats the same frames to count allocations.
 */
namespace Tomoshibi.Bench;

/// <summary>500 components and 200 interface elements at rest: logic under 2 ms a frame, no bytes.</summary>
static class QuietBench
{
    sealed class Idle : Component
    {
        int frames;
        protected internal override void Update() => frames++;
    }

    public static void Run()
    {
        Frame.Reset();
        var canvas = new Node("Canvas");
        canvas.Add<Canvas>();
        for (var i = 0; i < 200; i++)
        {
            // Rows of 20, 60 apart: element 47 is in column 7 of row 2, at (-180, -180).
            var node = new Node("Element", canvas) { AnchoredPosition = new(i % 20 * 60 - 600, i / 20 * 60 - 300), SizeDelta = new(50, 50) };
            if (i % 4 == 0)
                node.Add<Text>().Value = "灯火";
            else
                node.Add<Image>();
        }
        for (var i = 0; i < 500; i++)
            new Node("Idle").Add<Idle>();

        var logic = Measure.Milliseconds(() => Frame.Run(1f / 30f, draw: false), 0.5);
        Console.WriteLine($"quiet     {logic,10:0.000} ms and {Bytes(false)} bytes a frame of logic");
        Window.Open("quiet", 1334, 750, offscreen: true);
        Frame.Run(1f / 30f);
        Console.WriteLine($"          {Measure.Milliseconds(() => Frame.Run(1f / 30f), 0.5),10:0.000} ms and {Bytes(true)} bytes with its picture");
        Window.Close();
        Frame.Reset();
    }

    /// <summary>
    /// Counts this thread's allocations only. The division drops the remainder, so fewer than 100
    /// bytes over the 100 frames show as 0.
    /// </summary>
    static long Bytes(bool draw)
    {
        const int Frames = 100;
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < Frames; i++)
            Frame.Run(1f / 30f, draw);
        return (GC.GetAllocatedBytesForCurrentThread() - before) / Frames;
    }
}
