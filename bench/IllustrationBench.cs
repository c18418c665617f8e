/*
 * Times single frames of one animated person made from the content sources. For each Size, Fill
 * builds the player and starts two timelines, RunFrame is measured, and End clears the shared
 * frame and window.
 */
using BenchmarkDotNet.Attributes;
using Tomoshibi.Content;

namespace Tomoshibi.Bench;

/// <summary>One person who breathes, gestures and speaks: under 2 ms a frame at 1024 pixels. At 16 pixels only the work of the processor is left.</summary>
[MemoryDiagnoser]
public class IllustrationBench
{
    [Params(16, 1024)]
    public int Size { get; set; }

    [GlobalSetup]
    public void Fill()
    {
        Frame.Reset();
        Window.Open("bench", 1334, 750, offscreen: true);
        var descriptions = AppContext.BaseDirectory;
        // Climbs from the program's folder to the one with the solution file, under which the
        // character's description lies.
        while (!File.Exists(Path.Combine(descriptions, "Tomoshibi.slnx")))
            descriptions = Path.GetDirectoryName(descriptions)!;
        var files = PeopleMaker.Make(Path.Combine(descriptions, "content", "characters", "c01001.json")).Files;
        var player = new Node("Player").Add<IllustrationPlayer>();
        player.Illustration = Illustration.Read("c01001", files["illustration.bytes"]);
        player.TextureWidth = player.TextureHeight = Size;
        // The scale follows the texture: 1024 pixels give 0.512 and 16 give 0.008.
        player.Scale = Size / 2000f;
        player.PlayTimeline("笑顔", 0);
        player.PlayTimeline("舟をこぐ", 1);
        for (var i = 0; i < 100; i++)
            RunFrame();
    }

    [Benchmark]
    public void RunFrame() => Frame.Run(1f / 30f);

    [GlobalCleanup]
    public void End()
    {
        Frame.Reset();
        Window.Close();
    }
}
