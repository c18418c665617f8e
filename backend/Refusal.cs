namespace Tomoshibi.Backend;

/// <summary>The operation is refused with a code that the client has a text for.</summary>
public sealed class Refusal(string code, string? message = null) : Exception(code)
{
    public string Code { get; } = code;
    public string? Text { get; } = message;
}
