using BenchmarkDotNet.Attributes;
using Tomoshibi.Gallery;

namespace Tomoshibi.Bench;

/// <summary>
/// 60 figures of 20 bones and 2,000 particles: under 4 ms a frame on one core, and no bytes.
/// In a window 16 pixels wide only the work of the processor is left.
/// </summary>
[MemoryDiagnoser]
public class MotionBench
{
    [Params(16, 1334)]
    public int Width { get; set; }

    [GlobalSetup]
    public void Fill()
    {
        Frame.Reset();
        Window.Open("bench", Width, Width * 750 / 1334, offscreen: true);
        var canvas = new Node("Canvas");
        canvas.Add<Canvas>();
        var figure = SampleFigure.Make();
        for (var i = 0; i < 60; i++)
        {
            var skeleton = new Node("Figure", canvas) { AnchoredPosition = new(i % 15 * 80 - 560, i / 15 * 160 - 320), LocalScale = new(0.8f) }.Add<Skeleton>();
            skeleton.Figure = figure;
            skeleton.Play(0, "move", true)!.Time = i * 0.1f;
        }
        ParticleEffect.Define("bench/cloud", """
            <effect maximum="2000">
              <source picture="spark" life="100000" size="8" speed="0~9" spread="360" area="1200,600" sway="9" colors="0: #FFB040; 1: #F0701C"/>
            </effect>
            """);
        var cloud = new Node("Cloud", canvas).Add<ParticleSystem>();
        cloud.Effect = "bench/cloud";
        cloud.Emit(2000);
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
