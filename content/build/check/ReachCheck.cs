using System.Reflection;
using System.Text.RegularExpressions;

namespace Tomoshibi.Content;

/// <summary>Finds things that nobody can ever have, and things that nothing can be done with.</summary>
public static partial class ReachCheck
{
    /// <summary>By kind: boxes and errands bring all of these, whatever their id, and a background that isn't sold is there from the beginning.</summary>
    static readonly string[] s_FoundAnywhere = ["mat", "gft", "bg"];
    /// <summary>Given away, used up or worn. Wicks raise ranks, and tickets for people have a table of their own.</summary>
    static readonly string[] s_UsefulByThemselves = ["gft", "que", "spw", "spe", "cos", "bg", "sol", "sos"];

    [GeneratedRegex(@"\b[IAHW]:(?<id>[a-z]+\d+)")]
    private static partial Regex Gift();

    [GeneratedRegex(@"""(?<id>aw\d+)""")]
    private static partial Regex Title();

    /// <summary>What no table gives may be given by the server itself.</summary>
    public static void Run(IReadOnlyDictionary<string, TableSource> tables, IEnumerable<string> serverSources, List<Finding> findings)
    {
        var (given, wanted) = (new HashSet<string>(), new HashSet<string>());
        foreach (var table in tables.Values)
            foreach (var field in RowType.FieldsOf(table.RowType))
                if (field.GetCustomAttribute<ItemInfoAttribute>() is { } kind)
                    foreach (var row in table.Rows)
                        Collect(field.GetValue(row) as string ?? "", kind.IsPrice ? wanted : given);
        foreach (var source in serverSources)
        {
            Collect(source, given);
            given.UnionWith(Title().Matches(source).Select(static match => match.Groups["id"].Value));
        }
        wanted.UnionWith(Of<gacha_exchange_bridge_mast_VO>().Select(static row => row.item_id));
        // What people wear by nature comes with them.
        given.UnionWith(Of<chara_mast_VO>().SelectMany(static row => row.costume_id.Split(',')));

        Each<item_mast_VO>(row => !given.Contains(row.item_id) && !s_FoundAnywhere.Contains(row.item_type) ? $"nothing gives \"{row.item_id}\""
            : !wanted.Contains(row.item_id) && !s_UsefulByThemselves.Contains(row.item_type) ? $"nothing can be done with \"{row.item_id}\"" : null);
        Each<accessory_mast_VO>(row => row.chara_id.Length == 0 && !given.Contains(row.accessory_id) ? $"nothing gives \"{row.accessory_id}\"" : null);
        Each<award_mast_VO>(row => given.Contains(row.award_id) ? null : $"nobody can earn \"{row.award_id}\"");
        Each<chara_mast_VO>(row => given.Contains(row.chara_id) ? null : $"nobody meets \"{row.chara_id}\"");

        IEnumerable<TRow> Of<TRow>() => tables.TryGetValue(RowType.TableOf(typeof(TRow)), out var table) ? table.Of<TRow>() : [];

        void Each<TRow>(Func<TRow, string?> find)
        {
            if (tables.TryGetValue(RowType.TableOf(typeof(TRow)), out var table))
                for (var i = 0; i < table.Rows.Count; i++)
                    if (find((TRow)table.Rows[i]!) is { } message)
                        findings.Add(table.At(i, message));
        }

        static void Collect(string text, HashSet<string> ids) => ids.UnionWith(Gift().Matches(text).Select(static match => match.Groups["id"].Value));
    }
}
