using Tomoshibi.Engine;

namespace Tomoshibi.Content;

/// <summary>Puts the packed tables where the stand-in server reads them: one file a table, by its asset name.</summary>
static class ServerTables
{
    public static void Write(string output, IEnumerable<Kept> assets)
    {
        var folder = Directory.CreateDirectory(Path.Combine(output, "tables")).FullName;
        foreach (var (entry, file) in assets)
        {
            var target = Path.Combine(folder, entry.Name);
            if (entry.Kind != nameof(DataAsset) || !entry.Name.EndsWith("_VOs", StringComparison.Ordinal)
                || (File.Exists(target) && File.GetLastWriteTimeUtc(target) == File.GetLastWriteTimeUtc(file)))
                continue;
            ProgramFolder.Copy(file, target);
        }
    }
}
