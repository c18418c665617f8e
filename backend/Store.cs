using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Tomoshibi.Backend;

/// <summary>The players' data in one file. Everything that one request changes is kept or lost together.</summary>
public sealed class Store : IDisposable
{
    public static readonly JsonSerializerOptions Json = new() { IncludeFields = true };

    /// <summary>Clients use small numbers for things of their own.</summary>
    const long FirstOfSequence = 10001;

    readonly SqliteConnection connection;

    public Store(string path)
    {
        connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ToString());
        connection.Open();
        Run("PRAGMA journal_mode = WAL");
        Run("""
            CREATE TABLE IF NOT EXISTS account (id INTEGER PRIMARY KEY AUTOINCREMENT, uuid TEXT UNIQUE NOT NULL, salt TEXT NOT NULL, session TEXT, expires INTEGER NOT NULL DEFAULT 0, token TEXT);
            CREATE TABLE IF NOT EXISTS state (account INTEGER NOT NULL, feature TEXT NOT NULL, json TEXT NOT NULL, PRIMARY KEY (account, feature));
            CREATE TABLE IF NOT EXISTS answer (id TEXT PRIMARY KEY, path TEXT NOT NULL, time INTEGER NOT NULL, json TEXT NOT NULL);
            CREATE TABLE IF NOT EXISTS sequence (name TEXT PRIMARY KEY, last INTEGER NOT NULL);
            CREATE TABLE IF NOT EXISTS platform_token (token TEXT PRIMARY KEY, player TEXT NOT NULL, expires INTEGER NOT NULL);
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
            Run("ROLLBACK");
            throw;
        }
    }

    public string? Read(long account, string feature) => One("SELECT json FROM state WHERE account = $0 AND feature = $1", account, feature) as string;

    public void Write(long account, string feature, string json) =>
        Run("INSERT INTO state VALUES ($0, $1, $2) ON CONFLICT DO UPDATE SET json = excluded.json", account, feature, json);

    /// <summary>A number that no player has been given before in that sequence.</summary>
    public long Next(string sequence) =>
        (long)One("INSERT INTO sequence VALUES ($0, $1) ON CONFLICT DO UPDATE SET last = last + 1 RETURNING last", sequence, FirstOfSequence)!;

    public object? One(string sql, params object?[] values)
    {
        using var command = Prepare(sql, values);
        return command.ExecuteScalar() is { } value and not DBNull ? value : null;
    }

    public int Run(string sql, params object?[] values)
    {
        using var command = Prepare(sql, values);
        return command.ExecuteNonQuery();
    }

    SqliteCommand Prepare(string sql, object?[] values)
    {
        var command = connection.CreateCommand();
        command.CommandText = sql;
        for (var i = 0; i < values.Length; i++)
            command.Parameters.AddWithValue($"${i}", values[i] ?? DBNull.Value);
        return command;
    }
}
