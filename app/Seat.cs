namespace Tomoshibi.App;

/// <summary>One player of this machine, for as long as his game runs. Whoever starts another game meanwhile is the next player.</summary>
public sealed class Seat : IDisposable
{
    readonly FileStream held;

    Seat(string folder, FileStream held) => (Folder, this.held) = (folder, held);

    public string Folder { get; }

    public static Seat Take(string home, int player)
    {
        while (true)
        {
            var folder = Path.Combine(home, $"player{player++}");
            if (Hold(folder) is { } held)
                return new(folder, held);
        }
    }

    public void Dispose() => held.Dispose();

    /// <summary>Null while another program has the folder. However that one ends, the system gives the folder back.</summary>
    internal static FileStream? Hold(string folder)
    {
        Directory.CreateDirectory(folder);
        var path = Path.Combine(folder, "running");
        try
        {
            return new(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException) when (File.Exists(path))
        {
            return null;
        }
    }
}
