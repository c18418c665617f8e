using System.Runtime.CompilerServices;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Tomoshibi.Backend;

/// <summary>The players' data in one file. Everything that one request changes is kept or lost together.</summary>
public sealed class Store : IDisposable
{
    public static readonly JsonSerializerOptions Json = new()
    {
        IncludeFields = true, TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { KeepUnknown } }
    };
    /// <summary>By record, the members that only another version has a use for.</summary>
    static readonly ConditionalWeakTable<object, Dictionary<string, JsonElement>> unknown = [];

    /// <summary>Clients use small numbers for things of their own.</summary>
    const long FirstOfSequence = 10001;
    const long Incremental = 2;

    readonly SqliteConnection connection;
    /// <summary>By their text, so that each is prepared once. Whoever uses one holds them all.</summary>
    readonly Dictionary<string, SqliteCommand> commands = [];

    /// <exception cref="DamagedStoreException">The file can't be read, or not all of it.</exception>
    public Store(string path)
    {
        connection = Open(path);
        try
        {
            if (!IsSound(connection))
                throw new DamagedStoreException(path);
            Prepare();
        }
        catch (Exception exception)
        {
            connection.Dispose();
            if (IsDamaged(exception))
                throw new DamagedStoreException(path);
            throw;
        }
    }

    /// <summary>Grows with everything that was ever written.</summary>
    public int Changes => raw.sqlite3_total_changes(connection.Handle);

    /// <summary>Nothing could be written, for want of room most often. Later it may go well.</summary>
    public static bool IsFull(Exception exception) =>
        exception is SqliteException { SqliteErrorCode: raw.SQLITE_FULL or raw.SQLITE_IOERR } && !IsDamaged(exception);

    public static bool IsDamaged(Exception exception) =>
        exception is JsonException or SqliteException { SqliteErrorCode: raw.SQLITE_CORRUPT or raw.SQLITE_NOTADB }
            or SqliteException { SqliteExtendedErrorCode: raw.SQLITE_IOERR_SHORT_READ };

    /// <summary>They are written again as they were read, so that a journey may go on in an older version and come back.</summary>
    static void KeepUnknown(JsonTypeInfo type)
    {
        if (type.Kind != JsonTypeInfoKind.Object)
            return;
        var rest = type.CreateJsonPropertyInfo(typeof(Dictionary<string, JsonElement>), "");
        rest.IsExtensionData = true;
        rest.Get = static record => unknown.TryGetValue(record, out var members) ? members : null;
        rest.Set = static (record, members) => unknown.AddOrUpdate(record, (Dictionary<string, JsonElement>)members!);
        type.Properties.Add(rest);
    }

    static SqliteConnection Open(string path)
    {
        var opened = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ToString());
        opened.Open();
        return opened;
    }

    static bool IsSound(SqliteConnection file)
    {
        using var command = file.CreateCommand();
        command.CommandText = "PRAGMA quick_check(1)";
        if (command.ExecuteScalar() is not "ok")
            return false;
        // Damage within a player's own records is none to the file.
        command.CommandText = "SELECT group_concat('SELECT json FROM ' || name, ' UNION ALL ') FROM sqlite_master WHERE name IN ('state', 'platform_player')";
        if (command.ExecuteScalar() is not string records)
            return true;
        command.CommandText = $"SELECT EXISTS (SELECT * FROM ({records}) WHERE NOT json_valid(json))";
        return command.ExecuteScalar() is 0L;
    }

    void Prepare()
    {
        if (One("PRAGMA auto_vacuum") is not Incremental)
        {
            Run("PRAGMA auto_vacuum = INCREMENTAL");
            try
            {
                Run("VACUUM");
            }
            catch (SqliteException exception) when (IsFull(exception))
            {
                // Another time there may be room for it.
            }
        }
        Run("PRAGMA journal_mode = WAL");
        Run("""
            CREATE TABLE IF NOT EXISTS account (id INTEGER PRIMARY KEY AUTOINCREMENT, uuid TEXT UNIQUE NOT NULL, salt TEXT NOT NULL, session TEXT, expires INTEGER NOT NULL DEFAULT 0, token TEXT);
            CREATE TABLE IF NOT EXISTS state (account INTEGER NOT NULL, feature TEXT NOT NULL, json TEXT NOT NULL, PRIMARY KEY (account, feature));
            CREATE TABLE IF NOT EXISTS answer (id TEXT PRIMARY KEY, path TEXT NOT NULL, time INTEGER NOT NULL, json TEXT NOT NULL);
            CREATE TABLE IF NOT EXISTS sequence (name TEXT PRIMARY KEY, last INTEGER NOT NULL);
            CREATE TABLE IF NOT EXISTS platform_token (token TEXT PRIMARY KEY, player TEXT NOT NULL, expires INTEGER NOT NULL);
            CREATE INDEX IF NOT EXISTS account_session ON account (session);
            CREATE INDEX IF NOT EXISTS answer_time ON answer (time);
            """);
    }

    public void Dispose() => connection.Dispose();

    /// <summary>Runs the work in one transaction; an exception undoes all of it.</summary>
    public T Together<T>(Func<T> work)
    {
        Run("BEGIN IMMEDIATE");
        try
        {
            var result = work();
            Run("COMMIT");
            return result;
        }
        catch
        {
            // Where the disk is full, all is undone already.
            if (raw.sqlite3_get_autocommit(connection.Handle) == 0)
                Run("ROLLBACK");
            throw;
        }
    }

    /// <summary>Writes a sound copy of everything to that path, or none.</summary>
    /// <param name="change">What the copy has that the original hasn't.</param>
    public bool Copy(string path, string change)
    {
        var unfinished = path + "~";
        try
        {
            File.Delete(unfinished);
            // Read by itself, so that players go on meanwhile.
            using (var original = Open(connection.DataSource))
            using (var copy = Open(unfinished))
            {
                original.BackupDatabase(copy);
                using var command = copy.CreateCommand();
                command.CommandText = change;
                command.ExecuteNonQuery();
                command.CommandText = "PRAGMA journal_mode = DELETE";
                command.ExecuteNonQuery();
                if (!IsSound(copy))
                    return false;
            }
            File.Move(unfinished, path, overwrite: true);
            return true;
        }
        finally
        {
            // Half a copy would only take room.
            foreach (var part in (string[])["", "-wal", "-shm"])
                File.Delete(unfinished + part);
        }
    }

    /// <summary>Gives the room of what was deleted back to the disk.</summary>
    public void Shrink()
    {
        lock (commands)
        {
            using var freed = Prepare("PRAGMA incremental_vacuum", []).ExecuteReader();
            while (freed.Read())
            {
            }
        }
    }

    public string? Read(long account, string feature) => One("SELECT json FROM state WHERE account = $0 AND feature = $1", account, feature) as string;

    /// <summary>The same again is no change.</summary>
    public void Write(long account, string feature, string json) =>
        Run("INSERT INTO state VALUES ($0, $1, $2) ON CONFLICT DO UPDATE SET json = excluded.json WHERE json <> excluded.json", account, feature, json);

    /// <summary>A number that no player has been given before in that sequence.</summary>
    public long Next(string sequence) =>
        (long)One("INSERT INTO sequence VALUES ($0, $1) ON CONFLICT DO UPDATE SET last = last + 1 RETURNING last", sequence, FirstOfSequence)!;

    public object? One(string sql, params object?[] values)
    {
        lock (commands)
            return Prepare(sql, values).ExecuteScalar() is { } value and not DBNull ? value : null;
    }

    /// <summary>The numbers in the first column.</summary>
    public List<long> All(string sql, params object?[] values)
    {
        lock (commands)
        {
            using var rows = Prepare(sql, values).ExecuteReader();
            var found = new List<long>();
            while (rows.Read())
                found.Add(rows.GetInt64(0));
            return found;
        }
    }

    public int Run(string sql, params object?[] values)
    {
        lock (commands)
            return Prepare(sql, values).ExecuteNonQuery();
    }

    SqliteCommand Prepare(string sql, object?[] values)
    {
        if (!commands.TryGetValue(sql, out var command))
        {
            commands[sql] = command = connection.CreateCommand();
            command.CommandText = sql;
        }
        command.Parameters.Clear();
        for (var i = 0; i < values.Length; i++)
            command.Parameters.AddWithValue($"${i}", values[i] ?? DBNull.Value);
        return command;
    }
}
