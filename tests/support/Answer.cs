namespace Tomoshibi.Tests;

/// <summary>Answers of the server as the readers get them.</summary>
static class Answer
{
    public static Dictionary<string, object?> Of(string json) => JSONUtil.ParseObject(json) ?? throw new FormatException(json);
}
