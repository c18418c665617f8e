using System.Globalization;

namespace Tomoshibi;

/// <summary>Free space of the storage that holds the data folder, and sizes as the player reads them.</summary>
public static class StorageUtil
{
    /// <summary>Nothing copies the data folder to another device.</summary>
    public static void SetNoBackUpFlag(string path) { }

    public static long GetFreeAvailableSize(string path) => new DriveInfo(Path.GetFullPath(path)).AvailableFreeSpace;

    public static double ConvertBytesToGigaBytes(long bytes) => bytes / (double)(1L << 30);
    public static double ConvertBytesToMegabytes(long bytes) => bytes / (double)(1L << 20);

    public static bool IsEnoughFreeSize(long bytes) => GetMinusFromFreeSize(bytes) <= 0;

    /// <summary>How much is missing; nothing is when the result is not above zero.</summary>
    public static long GetMinusFromFreeSize(long bytes) => bytes - Files.FreeBytes;

    public static string GetStringConvert(long bytes)
    {
        foreach (var (size, unit) in (ReadOnlySpan<(double, string)>)[(1L << 30, "GB"), (1L << 20, "MB")])
            if (RoundUp(bytes / size) is >= 1 and var rounded)
                return rounded.ToString(CultureInfo.InvariantCulture) + unit;
        return RoundUp(bytes / 1024.0).ToString(CultureInfo.InvariantCulture) + "KB";
    }

    static double RoundUp(double size) => Math.Ceiling(size * 100) / 100;
}
