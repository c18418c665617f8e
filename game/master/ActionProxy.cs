namespace Tomoshibi;

/// <summary>An accessor of a table whose rows belong to owners, of whom an actor has several.</summary>
public abstract class ActionProxy<TSelf, TAsset, TRow> : StaticProxy<TSelf, TAsset, TRow>
    where TSelf : ActionProxy<TSelf, TAsset, TRow>, new()
    where TAsset : MasterAsset<TRow>, new()
    where TRow : class, new()
{
    ActionRows<TRow>? m_ByOwner;

    /// <inheritdoc cref="ActionRows{T}.PositionsOf"/>
    public static List<int> PositionsOf(IReadOnlyList<string> owners) => singletonInstance?.m_ByOwner?.PositionsOf(owners) ?? [];

    protected static TRow? FirstOf(string? owner) => singletonInstance?.m_ByOwner?.FirstOf(owner);

    protected abstract ActionRows<TRow> Index(List<TRow> rows);

    protected sealed override void Setup(List<TRow> rows) => m_ByOwner = Index(rows);
}
