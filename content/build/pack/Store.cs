using Tomoshibi.Engine;

namespace Tomoshibi.Content;

/// <summary>Keeps results by the fingerprint of what they were made from, in the user's cache folder, for all checkouts.</summary>
public sealed class Store(string folder)
{
    const string ListName = "list";

    /// <summary>Results that no build asked for in that time are thrown away.</summary>
    static readonly TimeSpan keepTime = TimeSpan.FromDays(30);

    int made;

    /// <summary>The store of this user; the variable TOMOSHIBI_CACHE names another folder.</summary>
    public static Store Open()
    {
        var folder = Environment.GetEnvironmentVariable("TOMOSHIBI_CACHE");
        if (string.IsNullOrEmpty(folder))
        {
            var caches = Environment.GetEnvironmentVariable("XDG_CACHE_HOME");
            if (string.IsNullOrEmpty(caches))
                caches = OperatingSystem.IsWindows()
                    ? Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData)
                    : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), OperatingSystem.IsMacOS() ? "Library/Caches" : ".cache");
            folder = Path.Combine(caches, "tomoshibi", "content");
        }
        Directory.CreateDirectory(folder);
        return new(folder);
    }

    /// <summary>How many results had to be made.</summary>
    public int MadeCount => made;

    public bool Has(string key) => File.Exists(Path.Combine(folder, key[..2], key, ListName));

    /// <summary>The results of that fingerprint, made now if nobody did before.</summary>
    /// <param name="isOutdated">Whether the sources have changed meanwhile: what was made then is for this build alone.</param>
    public List<Kept> Get(string key, Func<IEnumerable<Made>> make, Func<bool>? isOutdated = null)
    {
        var place = Path.Combine(folder, key[..2], key);
        var list = Path.Combine(place, ListName);
        if (!File.Exists(list))
        {
            List<Made> results = [.. make()];
            if (isOutdated?.Invoke() == true)
                return Get(Guid.NewGuid().ToString("N"), () => results);
            Keep(place, results);
        }
        else if (Clock.UtcNow - File.GetLastWriteTimeUtc(list) > TimeSpan.FromDays(1))
            File.SetLastWriteTimeUtc(list, Clock.UtcNow.UtcDateTime);
        return [.. AssetEntry.ReadAll(File.ReadAllText(list)).Select(entry => Find(place, entry))];
    }

    public void Sweep()
    {
        foreach (var place in new DirectoryInfo(folder).EnumerateDirectories().SelectMany(static group => group.EnumerateDirectories()))
            if (Clock.UtcNow - File.GetLastWriteTimeUtc(Path.Combine(place.FullName, ListName)) > keepTime && Clock.UtcNow - place.LastWriteTimeUtc > keepTime)
                try
                {
                    place.Delete(recursive: true);
                }
                catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
                {
                    // Another build has just finished it or thrown it away. Whatever else is in the way, the next sweep comes.
                }
    }

    static Kept Find(string place, AssetEntry entry) =>
        entry.Kind == nameof(Sprite) ? new(entry, "") : new(entry, Path.Combine(place, entry.Place));

    /// <summary>Appears whole or not at all, also when two builds make the same.</summary>
    void Keep(string place, List<Made> results)
    {
        Interlocked.Increment(ref made);
        var unfinished = $"{place}.{Guid.NewGuid():N}";
        Directory.CreateDirectory(unfinished);
        var entries = new List<AssetEntry>();
        foreach (var (entry, bytes) in results)
        {
            if (entry.Kind == nameof(Sprite))
            {
                entries.Add(entry);
                continue;
            }
            var name = entries.Count.ToString(global::System.Globalization.CultureInfo.InvariantCulture);
            File.WriteAllBytes(Path.Combine(unfinished, name), bytes);
            entries.Add(entry with { Place = name });
        }
        File.WriteAllText(Path.Combine(unfinished, ListName), AssetEntry.WriteAll(entries));
        try
        {
            Directory.Move(unfinished, place);
        }
        catch (IOException) when (Directory.Exists(place))
        {
            Directory.Delete(unfinished, recursive: true);
        }
    }
}
