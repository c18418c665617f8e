/*
 * Plans one piece for each table in RowType.ByTable and packs its rows into a DataAsset. Plan
 * prefers a folder of CSV files to a single CSV file, and plans an empty table where there is
 * neither, so each listed table gets an asset. Make reads and packs only when the piece is made.
 */
using Tomoshibi.Engine;

namespace Tomoshibi.Content;

/// <summary>Packs the master tables. Those that the game needs before its first download ship with it, all others come from the server.</summary>
sealed class TableMaker : IMaker
{
    const string BuiltInFolder = "InternalExcelMaster/";

    static readonly HashSet<string> builtIn =
    [
        "internal_text_mast", "loading_tips_mast", "chara_info_load_mast",
        "app_error_text_mast", "glimmet_error_text_mast", "load_main_mast", "load_scenario_mast",
    ];

    public string Code => "tables";

    public IEnumerable<Piece> Plan(Sources sources)
    {
        // Becomes part of each piece's name, so a changed row class renames them all. The files
        // are sorted because the order of enumeration isn't guaranteed.
        var rowClasses = sources.Hash("", Directory.EnumerateFiles(Path.Combine(sources.Root, "tables"), "*.cs").Order(StringComparer.Ordinal));
        foreach (var (name, rowType) in RowType.ByTable)
        {
            var folder = Path.Combine(sources.Folder, "tables", name);
            var path = Directory.Exists(folder) ? folder : folder + ".csv";
            var isBuiltIn = builtIn.Contains(name);
            var asset = (isBuiltIn ? BuiltInFolder : "") + name + "_VOs";
            var audience = isBuiltIn ? Audience.Program : Audience.Server;
            yield return Directory.Exists(path) || File.Exists(path)
                ? new($"{asset} {rowClasses}", Directory.Exists(path) ? sources.Files("tables/" + name, "*.csv") : [path],
                    _ => [Make(asset, rowType, path)], audience)
                // A table that nobody has written yet is there and empty.
                : new($"{asset} {rowClasses}", [], _ => [Made.Of<DataAsset>(asset, new TableSource(name, rowType).Pack())],
                    audience, new Dictionary<string, int> { ["tables"] = 1 });
        }
    }

    static Made Make(string asset, Type rowType, string path)
    {
        // Gathers what the reader finds in the whole table, so that one failure reports all of it;
        // a single finding is enough to pack nothing.
        var findings = new List<Finding>();
        var table = TableReader.Read(rowType, path, findings);
        if (findings.Count > 0)
            throw new ContentException(findings.Select(finding => ContentException.Line(finding.File, finding.Line, finding.Message)));
        return Made.Of<DataAsset>(asset, table.Pack());
    }
}
