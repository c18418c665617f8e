namespace Tomoshibi.Tables;

/// <summary>The cell lists things and coins, such as "G:100;I:itm40001:3".</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ItemInfoAttribute : Attribute
{
    /// <summary>What is taken, not what is given.</summary>
    public bool IsPrice { get; init; }
}
