namespace Tomoshibi.Engine;

/// <summary>The program's log: to the console, to a file when one is set, and to whoever listens.</summary>
public static class Log
{
    static readonly Lock gate = new();
    static StreamWriter? file;

    public static event Action<LogLevel, string>? Written;

    public static void Info(string text) => Write(LogLevel.Info, text);
    public static void Warning(string text) => Write(LogLevel.Warning, text);
    public static void Error(string text) => Write(LogLevel.Error, text);
    public static void Error(string where, Exception exception) => Write(LogLevel.Error, $"{where}: {exception}");

    public static void ToFile(string path)
    {
        lock (gate)
        {
            file?.Dispose();
            file = new StreamWriter(new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.ReadWrite)) { AutoFlush = true };
        }
    }

    static void Write(LogLevel level, string text)
    {
        lock (gate)
        {
            Console.Error.WriteLine($"{level}: {text}");
            file?.WriteLine($"{Clock.FrameCount} {level}: {text}");
        }
        Written?.Invoke(level, text);
    }
}
