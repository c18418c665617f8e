using BenchmarkDotNet.Attributes;
using Tomoshibi.Content;
using Tomoshibi.Tables;

namespace Tomoshibi.Bench;

/// <summary>All tables of the game, from packed bytes to the moment when the loader says that they are there.</summary>
public class TableLoadBench
{
    [GlobalSetup]
    public void Pack()
    {
        var packed = TableReader.ReadAll(Path.Combine(Sources.Around(AppContext.BaseDirectory).Folder, "tables"),
            []).Values.ToDictionary(static table => table.Name + "_VOs", static table => table.Pack());
        Console.WriteLine($"{packed.Count} tables, {packed.Values.Sum(static bytes => bytes.Length) / 1024} KB");
        MasterAssets.Request = (name, answer) => answer(packed.GetValueOrDefault(name));
    }

    [Benchmark]
    public bool LoadAll()
    {
        ExcelMasterUtil.mfLoadAll();
        return ExcelMasterUtil.mfIsLoadAllFinish();
    }
}
