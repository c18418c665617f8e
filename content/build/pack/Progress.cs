using System.Globalization;
using System.Text;

namespace Tomoshibi.Content;

/// <summary>
/// Tells how much of the work is done: each quarter as a line, and each percent in the file that the variable TOMOSHIBI_PROGRESS names,
/// since a quiet build hides the lines. Once the work has ended the file holds a blank line.
/// </summary>
sealed class Progress : IDisposable
{
    readonly string? file = Environment.GetEnvironmentVariable("TOMOSHIBI_PROGRESS");
    readonly Lock oneByOne = new();
    readonly int whole;
    int done, percent;

    public Progress(int whole)
    {
        this.whole = whole;
        if (whole > 0)
            Write("0");
    }

    public void Add(int part)
    {
        lock (oneByOne)
        {
            done += part;
            var before = percent;
            percent = (int)(100L * done / whole);
            if (percent / 25 > before / 25 && percent < 100)
                Console.WriteLine($"content: {percent} %");
            if (percent > before)
                Write(percent.ToString(CultureInfo.InvariantCulture));
        }
    }

    public void Dispose() => Write("");

    void Write(string text)
    {
        if (string.IsNullOrEmpty(file))
            return;
        try
        {
            // In place, so that whoever reads meanwhile never finds it empty.
            using var handle = File.OpenHandle(file, FileMode.OpenOrCreate, FileAccess.Write, FileShare.ReadWrite);
            RandomAccess.Write(handle, Encoding.ASCII.GetBytes($"{text,3}\n"), 0);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // Nothing depends on it.
        }
    }
}
