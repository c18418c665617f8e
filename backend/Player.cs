using System.Text.Json;

namespace Tomoshibi.Backend;

/// <summary>An account. Each feature keeps its state in a row of its own, read and written whole.</summary>
public sealed class Player(Store store, long id)
{
    public long Id { get; } = id;

    /// <summary>The feature's state, or a fresh one for an account that has none yet.</summary>
    public T Get<T>() where T : class, new() => store.Read(Id, typeof(T).Name) is { } json ? JsonSerializer.Deserialize<T>(json, Store.Json)! : new T();

    public void Set<T>(T state) where T : class => store.Write(Id, typeof(T).Name, JsonSerializer.Serialize(state, Store.Json));
}
