using System.Runtime.InteropServices;

namespace Tomoshibi.Engine;

/// <summary>The data folder of the present profile. Everything the program keeps lies below it.</summary>
public static partial class Files
{
    static int written;

    /// <summary>Set once at the start; without a trailing slash.</summary>
    public static string DataFolder { get; set; } = "";

    /// <summary>What the player may still store beside the data folder; 0 when the system does not say.</summary>
    public static long FreeBytes
    {
        get
        {
            try
            {
                return new DriveInfo(Path.GetFullPath(DataFolder)).AvailableFreeSpace;
            }
            catch (Exception exception) when (exception is IOException or ArgumentException or UnauthorizedAccessException)
            {
                return 0;
            }
        }
    }

    /// <summary>Joins a relative path below the data folder; null when it would lead out of it.</summary>
    public static string? PathOf(string relative) => Below(DataFolder, relative);

    /// <summary>Joins a relative path, which may come from a server, below a folder; null when it would lead out of it.</summary>
    public static string? Below(string folder, string relative)
    {
        // A backslash is a separator on one system and part of a name on another; stored names mean the separator.
        relative = relative.Replace('\\', '/');
        if (folder.Length == 0 || relative.Contains('\0') || Path.IsPathRooted(relative))
            return null;

        var root = Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder));
        var path = Path.GetFullPath(Path.Combine(root, relative));
        return path == root || path.StartsWith(root + Path.DirectorySeparatorChar, StringComparison.Ordinal) ? path : null;
    }

    /// <summary>Writes beside the file, then puts it in place in one step: a kill leaves the old or the new one whole.</summary>
    public static void WriteWhole(string path, ReadOnlySpan<byte> content, bool ownerOnly = false)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var beside = $"{path}.{Environment.ProcessId}-{Interlocked.Increment(ref written)}.new";
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (ownerOnly && !OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        try
        {
            using (var file = new FileStream(beside, options))
            {
                file.Write(content);
                file.Flush(flushToDisk: true);
            }
            File.Move(beside, path, overwrite: true);
        }
        catch
        {
            File.Delete(beside);
            throw;
        }
    }

    /// <summary>
    /// A second name for a file that is never changed in place, only replaced; a copy where the system can't do that. The new name appears in one step.
    /// </summary>
    public static void Link(string from, string to)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(to))!);
        var beside = $"{to}.{Environment.ProcessId}-{Interlocked.Increment(ref written)}.new";
        if (!(OperatingSystem.IsWindows() ? CreateHardLink(beside, from, 0) : link(from, beside) == 0))
            File.Copy(from, beside);
        File.Move(beside, to, overwrite: true);
        // Two names of one file: the system then leaves both.
        File.Delete(beside);
    }

    [LibraryImport("libc", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int link(string from, string to);

    [LibraryImport("kernel32", EntryPoint = "CreateHardLinkW", StringMarshalling = StringMarshalling.Utf16)]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool CreateHardLink(string to, string from, nint security);

    /// <summary>Writes on another thread; the end is reported there, callers only set flags.</summary>
    public static void WriteLater(string path, byte[] content, Action<Exception?> ended) => Jobs.Run(() =>
    {
        Exception? failure = null;
        try
        {
            WriteWhole(path, content);
        }
        catch (Exception exception)
        {
            failure = exception;
        }
        ended(failure);
    });
}
