/*
 * Replaces the two static loading hooks of MasterAssets with lookups in a dictionary of packed
 * tables. A test fills it through Set, then starts a load, and each request passes through the
 * held list before it is answered. With Hold on, requests stay there until Answer or AnswerAll.
 * Dispose puts back the hooks that were found at construction, so nested instances must be
 * disposed in reverse order.
 */
using Tomoshibi.Tables;

namespace Tomoshibi.Tests;

/// <summary>Serves tables written in the test; every other table is missing.</summary>
sealed class MasterTables : IDisposable
{
    static readonly Action<string, Action<byte[]?>> s_Request = MasterAssets.Request;
    static readonly Func<string, byte[]?> s_ReadBuiltIn = MasterAssets.ReadBuiltIn;

    readonly Action<string, Action<byte[]?>> m_Request = MasterAssets.Request;
    readonly Func<string, byte[]?> m_ReadBuiltIn = MasterAssets.ReadBuiltIn;
    readonly Dictionary<string, byte[]> m_Packed = [];
    readonly List<(string Name, Action<byte[]?> Answer)> m_Held = [];

    /// <summary>Requests wait for <see cref="Answer"/>.</summary>
    public bool Hold { get; set; }

    public MasterTables()
    {
        MasterAssets.Request = (name, answer) =>
        {
            // Queued even when nothing is held, because Answer finds its callbacks only in this
            // list.
            m_Held.Add((name, answer));
            if (!Hold)
                Answer(name);
        };
        // Built-in reads ignore Hold and drop the folder of the path; an unknown name gives null.
        MasterAssets.ReadBuiltIn = path => m_Packed.GetValueOrDefault(Path.GetFileName(path));
    }

    /// <summary>The game's own tables again.</summary>
    public static void PutAway() => (MasterAssets.Request, MasterAssets.ReadBuiltIn) = (s_Request, s_ReadBuiltIn);

    /// <summary>Every table as it is written, loaded.</summary>
    public static MasterTables AsWritten()
    {
        var tables = new MasterTables();
        var findings = new List<Finding>();
        foreach (var table in TableReader.ReadAll(Path.Combine(Tomoshibi.Content.Sources.Around(AppContext.BaseDirectory).Folder, "tables"), findings).Values)
            tables.Set(table);
        Assert.Empty(findings);

        // Hold is still off, so each request is answered within the call that makes it.
        ExcelMasterUtil.mfLoadInternalAll();
        ExcelMasterUtil.mfLoadAll();
        Assert.True(ExcelMasterUtil.mfIsLoadInternalAllFinish() && ExcelMasterUtil.mfIsLoadAllFinish());
        return tables;
    }

    /// <summary>One file a table, as the server reads them.</summary>
    public void WriteTo(string folder)
    {
        foreach (var (name, bytes) in m_Packed)
            File.WriteAllBytes(Path.Combine(folder, name), bytes);
    }

    /// <summary>The text is that of an authored table.</summary>
    public void Set(string table, string text)
    {
        var findings = new List<Finding>();
        var source = new TableSource(table, RowType.ByTable[table]);
        TableReader.ReadText(source, table, text, findings);
        Assert.Empty(findings);
        Set(source);
    }

    public void Set(TableSource table) => m_Packed[table.Name + "_VOs"] = table.Pack();

    /// <summary>The next load misses it.</summary>
    public void Remove(string table) => m_Packed.Remove(table + "_VOs");

    public void Answer(string name)
    {
        // The copy lets the loop remove entries, and lets a callback request more tables, without
        // breaking the enumeration.
        foreach (var held in m_Held.Where(held => held.Name == name).ToArray())
        {
            m_Held.Remove(held);
            // Looked up only now, so a Set or Remove made while the request was held still counts.
            held.Answer(m_Packed.GetValueOrDefault(name));
        }
    }

    public void AnswerAll(params string[] except)
    {
        // Except also drops duplicates: with A, A and B held and B excepted, Answer runs once for
        // A and serves both.
        foreach (var name in m_Held.Select(static held => held.Name).Except(except).ToArray())
            Answer(name);
    }

    public void Dispose()
    {
        MasterAssets.Request = m_Request;
        MasterAssets.ReadBuiltIn = m_ReadBuiltIn;
    }
}
