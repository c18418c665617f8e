namespace Tomoshibi;

/// <summary>
/// A member that <see cref="AnswerReader"/> fills from an answer's value of the same name, or of the name given here.
/// On a class: every public member that can be set.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Parameter)]
public sealed class AnsweredAttribute(string? name = null) : Attribute
{
    public string? Name { get; } = name;
}
