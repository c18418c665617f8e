namespace Tomoshibi.Content;

/// <summary>Sources that can't be used: one line for each fault, with file and line.</summary>
public sealed class ContentException(params IEnumerable<string> faults) : Exception(string.Join('\n', faults))
{
    public static ContentException At(string file, int line, string text) => new(Line(file, line, text));

    /// <summary>The form in which compilers name a fault.</summary>
    public static string Line(string file, int line, string text) => $"{file}({line}): error : {text}";
}
