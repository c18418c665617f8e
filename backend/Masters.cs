using Tomoshibi.Tables;

namespace Tomoshibi.Backend;

/// <summary>The game's tables as the content build made them; each is read when it is first asked for. A missing one is empty.</summary>
public sealed class Masters(string? folder)
{
    readonly Dictionary<Type, object> tables = [];

    public List<TRow> Rows<TRow>() where TRow : class, new()
    {
        lock (tables)
        {
            if (!tables.TryGetValue(typeof(TRow), out var rows))
                tables[typeof(TRow)] = rows = Read<TRow>();
            return (List<TRow>)rows;
        }
    }

    /// <summary>The first row that matches.</summary>
    public TRow? Find<TRow>(Predicate<TRow> matches) where TRow : class, new() => Rows<TRow>().Find(matches);

    List<TRow> Read<TRow>() where TRow : class, new() =>
        folder is not null && Path.Combine(folder, typeof(TRow).Name + "s") is var file && File.Exists(file)
            ? PackedTable.Read<TRow>(File.ReadAllBytes(file)) : [];
}
