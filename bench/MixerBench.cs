using BenchmarkDotNet.Attributes;

namespace Tomoshibi.Bench;

/// <summary>A second of sound with 32 cues at once, half of them at another pitch: under 50 ms, which is 5% of a core.</summary>
[MemoryDiagnoser]
public class MixerBench
{
    readonly float[] block = new float[960];
    readonly Mixer mixer = new() { IsHeard = true };

    [GlobalSetup]
    public void Start()
    {
        var sheet = SoundEngine.AddSheet("bench", Resources.FileOf("Sound/Android/internal_se.acb")!);
        foreach (var (i, name) in Enumerable.Repeat(sheet.Cues, 32).SelectMany(static cues => cues).Take(32).Index())
            mixer.Start(sheet.Find(name)!, 0.3f, i % 2 * 300f, loops: true);
        do
            mixer.Mix(block);
        while (Jobs.Open > 0);
    }

    [Benchmark]
    public void MixSecond()
    {
        for (var i = 0; i < 100; i++)
            mixer.Mix(block);
    }
}
