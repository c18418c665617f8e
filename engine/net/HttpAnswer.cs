namespace Tomoshibi.Engine;

/// <summary>What came back: the body, or an error text. For an HTTP error the text is the status line, such as "502 Bad Gateway".</summary>
public sealed record HttpAnswer(int Status, byte[] Body, string? Error)
{
    /// <summary>Where it came from in the end; servers may send a request on. Empty when nobody answered.</summary>
    public string Address { get; init; } = "";
}
