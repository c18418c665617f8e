/*
 * Starts the pack loading program as a process of its own eight times on one device folder and
 * kills it each time, then lets a last run finish and compares the files with what was served. The
 * record of fetched packs on the device shows how far a run has come.
 */
namespace Tomoshibi.Tests;

public sealed class PackLoadWalk
{
    const int Packs = 8;

    [Fact]
    public void A_load_that_is_killed_again_and_again_is_complete_in_the_end()
    {
        using var content = new TinyContent();
        var packs = new TinyPacks(content);
        // The fixed seed repeats the same sizes, bytes and kill delays in each run of the test.
        var random = new Random(7);
        // Pack 0 holds 2 files and pack 7 holds 23, each shorter than 1 MiB.
        for (var pack = 0; pack < Packs; pack++)
            packs.Put($"ExternalResources_{pack}", "1", [.. Enumerable.Range(0, 2 + 3 * pack).Select(i =>
            {
                var bytes = new byte[random.Next(1 << 20)];
                random.NextBytes(bytes);
                return ($"folder{pack}/{i}.bytes", bytes);
            })]);
        packs.PutLists();

        var device = Directory.CreateDirectory(Path.Combine(content.Folder, "device")).FullName;
        for (var i = 0; i < Packs; i++)
        {
            using var play = Play.Start("Gallery/Packs", device, "--server", content.Url);
            // Somewhere behind the arrival of the next pack.
            var before = Math.Max(i, CountHere(device));
            play.Until(() => CountHere(device) >= before, $"pack {before}").KillAmidSteps(random.Next(150));
            // A kill may not lose a pack that was already recorded.
            Assert.InRange(CountHere(device), before, Packs);
        }

        using (var play = Play.Start("Gallery/Packs", device, "--server", content.Url))
            play.Until("そろいました");
        foreach (var (name, bytes) in packs.Expected)
            Assert.Equal(bytes, File.ReadAllBytes(Path.Combine(device, name)));
        Assert.Empty(Directory.EnumerateFiles(device, "*.zip*", SearchOption.AllDirectories));
    }

    /// <summary>
    /// No record yet counts as zero packs.
    /// </summary>
    static int CountHere(string device) =>
        Path.Combine(device, "Archive/jsons/BaseAssetZipList.json") is var record && File.Exists(record)
            ? AssetBundleConst.GetAssetListHashTable(File.ReadAllText(record)).Count : 0;
}
