namespace Tomoshibi.Engine;

/// <summary>The data folder of the present profile. Everything the program keeps lies below it.</summary>
public static class Files
{
    /// <summary>Set once at the start; without a trailing slash.</summary>
    public static string DataFolder { get; set; } = "";
    public static long FreeBytes => 0;

    /// <summary>Joins a relative path below the data folder; null when it would lead out of it.</summary>
    public static string? PathOf(string relative) => null;

    /// <summary>Writes beside the file, then puts it in place in one step: a kill leaves the old or the new one whole.</summary>
    public static void WriteWhole(string path, ReadOnlySpan<byte> content, bool ownerOnly = false) { }

    /// <summary>Writes on another thread; the end is reported there, callers only set flags.</summary>
    public static void WriteLater(string path, byte[] content, Action<Exception?> ended) { }
}
