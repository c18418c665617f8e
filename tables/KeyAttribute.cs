namespace Tomoshibi.Tables;

/// <summary>No two rows have the same value here; where several columns are keys, no two rows agree in all of them.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class KeyAttribute : Attribute;
