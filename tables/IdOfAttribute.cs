namespace Tomoshibi.Tables;

/// <summary>
/// The cell names rows of another table by one of its columns, the first key unless said otherwise.
/// It may list several ids, each with a parameter behind a colon. With several of these attributes one of the tables must have the id.
/// </summary>
[AttributeUsage(AttributeTargets.Field, AllowMultiple = true)]
public class IdOfAttribute(Type rowType, string? column = null) : Attribute
{
    public Type Row => rowType;
    public string? Column => column;

    /// <summary>Words that stand here instead of an id.</summary>
    public string? Word { get; init; }
}

/// <inheritdoc/>
public sealed class IdOfAttribute<TRow>(string? column = null) : IdOfAttribute(typeof(TRow), column);
