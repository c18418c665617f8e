namespace Tomoshibi;

public static class TextUtil
{
    /// <summary>One character a line.</summary>
    public static string ToVerticalText(string text) => string.Join('\n', text.AsEnumerable());
}
