namespace Tomoshibi.Tables;

/// <summary>
/// Reads authored tables. A table is NAME.csv, or a folder NAME of such files that are read in the order of their names.
/// The first line names the columns; a column that no file names, and an empty cell, keep the row class's own value.
/// A row that is the same for several keys is written once, with "|" between them: c01001|cos0100101.
/// </summary>
public static class TableReader
{
    /// <summary>Every table of the folder by its name; what is wrong is added to the findings.</summary>
    public static Dictionary<string, TableSource> ReadAll(string folder, List<Finding> findings)
    {
        var tables = new Dictionary<string, TableSource>();
        foreach (var path in Directory.EnumerateFileSystemEntries(folder).Order(StringComparer.Ordinal))
        {
            var name = Path.GetFileNameWithoutExtension(path);
            if (!RowType.ByTable.TryGetValue(name, out var rowType))
                findings.Add(new(path, 1, $"there is no table {name}"));
            else if (!tables.TryAdd(name, Read(rowType, path, findings)))
                findings.Add(new(path, 1, $"table {name} is both a file and a folder"));
        }

        return tables;
    }

    public static TableSource Read(Type rowType, string path, List<Finding> findings)
    {
        var table = new TableSource(RowType.TableOf(rowType), rowType);
        var files = Directory.Exists(path) ? Directory.GetFiles(path, "*.csv").Order(StringComparer.Ordinal) : (IEnumerable<string>)[path];
        foreach (var file in files)
            ReadText(table, file, File.ReadAllText(file), findings);
        return table;
    }

    /// <summary>Adds the rows of one file's text.</summary>
    public static void ReadText(TableSource table, string file, string text, List<Finding> findings)
    {
        using var records = Csv.Read(text, (line, message) => findings.Add(new(file, line, message))).GetEnumerator();
        if (!records.MoveNext())
        {
            findings.Add(new(file, 1, "the first line must name the columns"));
            return;
        }

        var known = RowType.ColumnsOf(table.RowType);
        var names = records.Current.Cells;
        foreach (var name in names.Where(name => !known.ContainsKey(name)))
            findings.Add(new(file, records.Current.Line, $"{table.Name} has no column \"{name}\""));
        foreach (var twice in names.GroupBy(static name => name).Where(static group => group.Count() > 1))
            findings.Add(new(file, records.Current.Line, $"column {twice.Key} is named twice"));

        while (records.MoveNext())
            ReadRow(table, file, names, records.Current, findings);
    }

    static void ReadRow(TableSource table, string file, List<string> names, Csv.Record record, List<Finding> findings)
    {
        if (record.Cells.Count != names.Count)
        {
            findings.Add(new(file, record.Line, $"{record.Cells.Count} cells for {names.Count} columns"));
            return;
        }

        var columns = names.ConvertAll(name => RowType.ColumnsOf(table.RowType).GetValueOrDefault(name));
        foreach (var cells in Spread(record.Cells, column => columns[column].Field?.IsDefined(typeof(KeyAttribute), false) ?? false))
        {
            var row = Activator.CreateInstance(table.RowType)!;
            for (var i = 0; i < names.Count; i++)
            {
                if (cells[i].Length == 0 || columns[i].Field is not { } field)
                    continue;

                try
                {
                    field.SetValue(row, columns[i].Type.Parse(cells[i]));
                }
                catch (Exception wrong) when (wrong is FormatException or OverflowException)
                {
                    findings.Add(new(file, record.Line, $"{names[i]}: \"{cells[i]}\" is no {Describe(field.FieldType)}"));
                }
            }

            table.Add(row, file, record.Line);
        }
    }

    /// <summary>The same cells once for every key.</summary>
    static IEnumerable<List<string>> Spread(List<string> cells, Func<int, bool> isKey)
    {
        var shared = cells.FindIndex(static cell => cell.Contains('|'));
        while (shared >= 0 && !isKey(shared))
            shared = cells.FindIndex(shared + 1, static cell => cell.Contains('|'));
        if (shared < 0)
            return [cells];

        return cells[shared].Split('|').SelectMany(key =>
        {
            var one = new List<string>(cells) { [shared] = key };
            return Spread(one, isKey);
        });
    }

    static string Describe(Type type) => type.IsGenericType ? $"list of {type.GetGenericArguments()[0].Name}" : type.Name;
}
