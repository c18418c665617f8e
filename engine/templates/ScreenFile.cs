namespace Tomoshibi.Engine;

/// <summary>A scene's or template's markup, wherever it lies; the name is for messages.</summary>
sealed record ScreenFile(string Name, Func<Stream> Open)
{
    public static ScreenFile At(string path) => new(path, () => File.OpenRead(path));
}
