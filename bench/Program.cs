using BenchmarkDotNet.Configs;
using BenchmarkDotNet.Jobs;
using BenchmarkDotNet.Running;
using BenchmarkDotNet.Toolchains.InProcess.Emit;
using Tomoshibi.Bench;

// dotnet run -c Release --project bench -- drawing
// Pictures need one thread and one window, so they are measured here and not by the library.
if (args is ["drawing", ..])
{
    QuadBench.Run();
    HomeBench.Run();
    QuietBench.Run();
    return;
}
// dotnet run -c Release --project bench -- lists (after ./play has built the game)
if (args is ["lists"])
{
    ListBench.Run();
    return;
}
// dotnet run -c Release --project bench -- battle (after ./play has built the game)
if (args is ["battle"])
{
    BattleBench.Run();
    return;
}
if (args is ["race"])
{
    BattleBench.RunRace();
    return;
}
// dotnet run -c Release --project bench -- fights times=5 quest=a00002-q00001/a00002-q00002 party=c01001/c00570,c01630
if (args is ["fights", .. var wishes])
{
    FightBench.Run(wishes);
    return;
}
// dotnet run -c Release --project bench -- month 10
if (args is ["month", var seeds])
{
    Month.Run(int.Parse(seeds));
    return;
}
if (args is ["monogame", var alpha])
{
    QuadBench.RunMonoGame(byte.Parse(alpha));
    return;
}

// dotnet run -c Release --project bench -- --filter *Tables*
// Always in this process, whatever --job says: the house's shared output folder is not where a generated project would look.
var config = DefaultConfig.Instance.AddJob(Job.ShortRun.AsDefault())
    .AddJob(Job.Default.WithToolchain(InProcessEmitToolchain.Instance).AsMutator()).WithArtifactsPath("artifacts/bench");
BenchmarkSwitcher.FromAssembly(typeof(Measure).Assembly).Run(args, config);
