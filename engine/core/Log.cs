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

    /// <summary>Where it can't be written, it is only shown.</summary>
    public static void ToFile(string path)
    {
        lock (gate)
        {
            LeaveFile();
            try
            {
                file = new StreamWriter(new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.ReadWrite)) { AutoFlush = true };
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                Show($"no log in {path}: {exception.Message}");
            }
        }
    }

    static void Write(LogLevel level, string text)
    {
        lock (gate)
        {
            Show($"{level}: {text}");
            try
            {
                file?.WriteLine($"{Clock.FrameCount} {level}: {text}");
            }
            catch (IOException exception)
            {
                LeaveFile();
                Show($"the log ends here: {exception.Message}");
            }
        }
        Written?.Invoke(level, text);
    }

    /// <summary>What it still holds can't be written either when the disk is full.</summary>
    static void LeaveFile()
    {
        try
        {
            file?.Dispose();
        }
        catch (IOException)
        {
        }
        file = null;
    }

    /// <summary>Nobody may read what the program says.</summary>
    static void Show(string text)
    {
        try
        {
            Console.Error.WriteLine(text);
        }
        catch (IOException)
        {
        }
    }
}
