/*
 * Times three things: filling an empty data folder through PackLoad, a start whose content is
 * already in place, and plain disk writes of the same packs as the baseline. Serve prepares one
 * server and one temporary folder that the benchmarks share, and End removes both. LoadAll and
 * StartAgain reset Frame, point Files.DataFolder below that folder and let Play run frames until
 * their condition holds. WriteTwice runs no frames and works on the pack files directly.
 */
using System.Diagnostics;
using System.Text.Json;
using BenchmarkDotNet.Attributes;
using Tomoshibi.Backend;
using Tomoshibi.Content;
using Tomoshibi.Gallery;

namespace Tomoshibi.Bench;

/// <summary>
/// The first load of all packs, sub packs included, from the server on this machine at 30 frames a second;
/// beside it, what the disk takes for the same bytes.
/// </summary>
public class PackLoadBench
{
    string folder = "", served = "";
    GameServer server = null!;

    [GlobalSetup]
    public void Serve()
    {
        var root = Sources.Around(AppContext.BaseDirectory).Root;
        served = Path.Combine(root, "artifacts", "content", "server");
        folder = Directory.CreateTempSubdirectory("tomoshibi-bench-").FullName;
        // Started on a pool thread, because this thread blocks until the server is up and could
        // not run a continuation posted back to it.
        server = Task.Run(() => GameServer.Start(new()
        {
            DataFolder = Path.Combine(folder, "data"), ContentFolder = served,
            Settings = JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(Path.Combine(root, "server.json")))!,
        })).GetAwaiter().GetResult();
        ServerSettings.Set("content", server.Url + "/content");
        SVO.fileListName = "v1";
    }

    [GlobalCleanup]
    public void End()
    {
        Task.Run(async () => await server.DisposeAsync()).GetAwaiter().GetResult();
        Directory.Delete(folder, recursive: true);
    }

    [Benchmark]
    public void LoadAll()
    {
        Frame.Reset();
        // A new folder for each call, so that no pack of an earlier call is found; making and
        // deleting it is part of the measured time.
        Files.DataFolder = Directory.CreateDirectory(Path.Combine(folder, Guid.NewGuid().ToString("N"))).FullName;
        Preferences.Open();
        PlayerPrefsEx.SetInt(OutGameConst.flag_IsDownloadAll, ZipDownloadStatus.TYPE_ALL);
        var load = new Node("Load").Add<PackLoad>();
        Play(() => load.Failure is { } failure ? throw new InvalidOperationException(failure.Code) : load.IsDone);
        Directory.Delete(Files.DataFolder, recursive: true);
    }

    /// <summary>A later start of the program, when the device has everything: all lists are compared and nothing is fetched.</summary>
    [Benchmark]
    public void StartAgain()
    {
        Frame.Reset();
        // The name is fixed and nothing is deleted here, so later calls use the same folder.
        Files.DataFolder = Path.Combine(folder, "installed");
        InstalledContent.Bring();
        SVO.fileListName = File.ReadAllText(Path.Combine(served, "version"));
        var services = new Node("Services");
        var (bundles, sounds) = (services.Add<AssetBundleManager>(), services.Add<Adx2Installer>());
        bundles.mfUpdateAssetVersion();
        Play(bundles.mfIsStandby);
        bundles.mfPauseQueueDownload();
        bundles.mfDownloadAllAssetBundles();
        var isCompared = false;
        // The routine reports through callbacks: an error throws, and success sets the flag that
        // the next Play waits for.
        sounds.StartRoutine(sounds.CoCheckFiles(static detail => throw new InvalidOperationException(detail), () => isCompared = true));
        Play(() => isCompared);
        if (bundles.mfGetQueuesCount() + sounds.GetInstallListCount() > 0)
            throw new InvalidOperationException("the device lacks something");
    }

    /// <summary>
    /// Asks before each frame, so a condition that already holds costs no frame. A frame that took
    /// 20.4 ms sleeps 33 - 20 = 13 ms; from 33 ms on there is no sleep.
    /// </summary>
    static void Play(Func<bool> isDone)
    {
        while (!isDone())
        {
            var watch = Stopwatch.StartNew();
            Frame.Run(1f / 30f, draw: false);
            if (watch.Elapsed.TotalMilliseconds is < 33 and var spent)
                Thread.Sleep(33 - (int)spent);
        }
    }

    /// <summary>Every byte is written twice: as a pack, and as a file.</summary>
    [Benchmark(Baseline = true)]
    public void WriteTwice()
    {
        var target = Directory.CreateDirectory(Path.Combine(folder, Guid.NewGuid().ToString("N"))).FullName;
        Parallel.ForEach(Directory.EnumerateFiles(Path.Combine(served, "Zip"), "*.zip", SearchOption.AllDirectories), pack =>
        {
            for (var copy = 0; copy < 2; copy++)
            {
                using var source = File.OpenRead(pack);
                using var file = File.Create(Path.Combine(target, Path.GetFileName(pack) + copy));
                source.CopyTo(file);
                // Without this the time could end with bytes still in the system's cache.
                file.Flush(flushToDisk: true);
            }
        });
        Directory.Delete(target, recursive: true);
    }
}
