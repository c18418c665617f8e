namespace Tomoshibi.Content;

/// <summary>A source that can't be used, with file and line.</summary>
public sealed class ContentException(string file, int line, string text) : Exception($"{file}({line}): error : {text}");
