namespace Tomoshibi;

/// <summary>
/// What stands here is the key of a text, so the build refuses one that the tables don't have. A value that is handed on to such a place needs the mark too.
/// Where only a part of the key is handed over, <paramref name="before"/> and
/// <paramref name="after"/> say what is put around it; several marks name several texts.
/// </summary>
[AttributeUsage(AttributeTargets.Parameter | AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.ReturnValue, AllowMultiple = true)]
public sealed class TextKeyAttribute(string before = "", string after = "") : Attribute
{
    public string Before => before;
    public string After => after;
    public TextSource From { get; init; }
}
