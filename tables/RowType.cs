using System.Collections.Concurrent;
using System.Reflection;

namespace Tomoshibi.Tables;

/// <summary>The row classes of this assembly, each named after its table, and their columns.</summary>
public static class RowType
{
    const string Ending = "_VO";

    static readonly ConcurrentDictionary<Type, IReadOnlyDictionary<string, (FieldInfo, ColumnType)>> s_Columns = [];

    /// <summary>Every row class by the name of its table.</summary>
    public static IReadOnlyDictionary<string, Type> ByTable { get; } = typeof(RowType).Assembly.GetExportedTypes()
        .Where(static type => type.Name.EndsWith(Ending, StringComparison.Ordinal))
        .ToDictionary(static type => type.Name[..^Ending.Length]);

    public static string TableOf(Type rowType) => rowType.Name[..^Ending.Length];

    /// <summary>The columns of a row class, in no order.</summary>
    public static IEnumerable<FieldInfo> FieldsOf(Type rowType) => ColumnsOf(rowType).Values.Select(static column => column.Field);

    internal static IReadOnlyDictionary<string, (FieldInfo Field, ColumnType Type)> ColumnsOf(Type rowType) =>
        s_Columns.GetOrAdd(rowType, static type => type.GetFields(BindingFlags.Public | BindingFlags.Instance).ToDictionary(
            static field => field.Name,
            static field => (field, ColumnType.Find(field.FieldType)
                ?? throw new NotSupportedException($"{field.DeclaringType!.Name}.{field.Name}: a table holds no {field.FieldType}"))));
}
