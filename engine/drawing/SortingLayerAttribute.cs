namespace Tomoshibi.Engine;

/// <summary>A text that names a sorting layer: a template that gives it another name is refused.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class SortingLayerAttribute : Attribute;
