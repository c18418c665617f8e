using System.Runtime.InteropServices;

namespace Tomoshibi.App;

/// <summary>How the system's allocator treats large blocks.</summary>
static partial class NativeMemory
{
    /// <summary>M_MMAP_THRESHOLD of glibc.</summary>
    const int FromWhichSizeApart = -3;
    const int PictureSize = 1 << 20;

    /// <summary>
    /// By itself glibc soon takes pictures from the common heap, where small neighbours that live longer hold their room for ever. Blocks of their own go
    /// back to the system at once.
    /// </summary>
    public static void KeepPicturesApart()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            _ = mallopt(FromWhichSizeApart, PictureSize);
        }
        catch (EntryPointNotFoundException)
        {
            // Another C library, with habits of its own.
        }
    }

    [LibraryImport("libc")]
    private static partial int mallopt(int parameter, int value);
}
