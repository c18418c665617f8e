namespace Tomoshibi.Engine;

/// <summary>A field that a template fills by name. One that is not optional must be filled, or the template is refused.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class WiredAttribute : Attribute
{
    public bool Optional { get; set; }
}
