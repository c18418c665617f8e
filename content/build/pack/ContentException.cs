using System.Xml;

namespace Tomoshibi.Content;

/// <summary>Sources that can't be used: one line for each fault, with file and line.</summary>
public sealed class ContentException(params IEnumerable<string> faults) : Exception(string.Join('\n', faults))
{
    public static ContentException At(string file, int line, string text) => new(Line(file, line, text));

    /// <summary>The form in which compilers name a fault.</summary>
    public static string Line(string file, int line, string text) => $"{file}({line}): error : {text}";

    /// <summary>What an exception tells of the sources; null when something else is at fault.</summary>
    public static ContentException? In(Exception exception) => exception switch
    {
        ContentException fault => fault,
        XmlException { SourceUri: { Length: > 0 } file } fault => At(new Uri(file).LocalPath, fault.LineNumber, fault.Message),
        AggregateException several when several.Flatten().InnerExceptions.Select(In).ToArray() is var faults && !faults.Contains(null) =>
            new(faults.Select(static fault => fault!.Message)),
        _ => null,
    };
}
