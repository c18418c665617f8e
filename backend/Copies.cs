using System.Globalization;
using Microsoft.Data.Sqlite;

namespace Tomoshibi.Backend;

/// <summary>Copies of the players' file beside it, one for each day on which somebody came, as it was that morning.</summary>
static class Copies
{
    const int Kept = 2;

    /// <summary>
    /// Whoever holds an account opens it with what was agreed on at the last log-in, which a copy can't know: there the next log-in agrees anew.
    /// </summary>
    const string Forgets = "UPDATE account SET salt = '', session = NULL; DELETE FROM answer; VACUUM";

    /// <summary>Nothing happens once the day has its copy. A copy that can't be made takes nothing away.</summary>
    public static void Keep(Store store, string path, DateTimeOffset now, ILogger log)
    {
        var folder = FolderOf(path);
        var copy = Path.Combine(folder, new DateTime(GameDay.Of(now) * TimeSpan.TicksPerDay).ToString("yyyy-MM-dd", CultureInfo.InvariantCulture) + ".db");
        if (File.Exists(copy))
            return;
        try
        {
            Directory.CreateDirectory(folder);
            if (!store.Copy(copy, Forgets))
                return;
            // One of a later day was made under a wrong clock, and would pass for the newest until that day.
            var kept = All(path).Where(other => string.CompareOrdinal(other, copy) <= 0).TakeLast(Kept).ToList();
            foreach (var old in All(path).Except(kept))
                File.Delete(old);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or SqliteException)
        {
            log.LogWarning(exception, "There is no copy of {Path} today", path);
        }
    }

    public static string? Newest(string path) => All(path).LastOrDefault();

    static IEnumerable<string> All(string path) =>
        Directory.Exists(FolderOf(path)) ? Directory.GetFiles(FolderOf(path), "*.db").Order(StringComparer.Ordinal) : [];

    static string FolderOf(string path) => Path.Combine(Path.GetDirectoryName(path)!, "copies");
}
