namespace Tomoshibi.Tests;

public sealed class PackLoadWalk
{
    const int Packs = 8;

    [Fact]
    public void A_load_that_is_killed_again_and_again_is_complete_in_the_end()
    {
        using var content = new TinyContent();
        var packs = new TinyPacks(content);
        var random = new Random(7);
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
            play.Step();
            // Somewhere behind the arrival of the next pack.
            var (before, rest) = (Math.Max(i, CountHere(device)), random.Next(150));
            var killer = new Thread(() =>
            {
                for (var end = Clock.RealTime + 20; CountHere(device) < before && Clock.RealTime < end;)
                    Thread.Sleep(1);
                Thread.Sleep(rest);
                play.Kill();
            });
            killer.Start();
            Assert.NotNull(Record.Exception(() => play.Until("never", 1000f)));
            killer.Join();
            Assert.InRange(CountHere(device), before, Packs);
        }

        using (var play = Play.Start("Gallery/Packs", device, "--server", content.Url))
            play.Until("そろいました");
        foreach (var (name, bytes) in packs.Expected)
            Assert.Equal(bytes, File.ReadAllBytes(Path.Combine(device, name)));
        Assert.Empty(Directory.EnumerateFiles(device, "*.zip*", SearchOption.AllDirectories));
    }

    static int CountHere(string device) =>
        Path.Combine(device, "Archive/jsons/BaseAssetZipList.json") is var record && File.Exists(record) ? AssetBundleConst.GetAssetListHashTable(File.ReadAllText(record)).Count : 0;
}
