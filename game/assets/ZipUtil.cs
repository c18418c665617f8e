using System.IO.Compression;

namespace Tomoshibi;

public static class ZipUtil
{
    const int BufferSize = 256 * 1024;

    public enum eResponse
    {
        OK,
        /// <summary>There is no archive, or what is there is none.</summary>
        NG_READ,
        /// <summary>Its contents are damaged, or lie outside the folder.</summary>
        NG_UNPACK,
        NG_ACCESS,
        NG_OTHER,
    }

    /// <summary>Unpacks on all cores. Each file takes its place in one step, when it is whole; nothing is written outside the folder.</summary>
    public static eResponse Extract(string sourcePath, string destinationPath)
    {
        string?[] targets;
        try
        {
            using var archive = ZipFile.OpenRead(sourcePath);
            targets = [.. archive.Entries.Select(entry => Files.Below(destinationPath, entry.FullName))];
        }
        catch (Exception exception)
        {
            Log.Error(sourcePath, exception);
            return eResponse.NG_READ;
        }
        if (targets.Contains(null))
        {
            Log.Warning($"{sourcePath} names a file outside its folder");
            return eResponse.NG_UNPACK;
        }

        var next = -1;
        try
        {
            // An archive serves one reader at a time.
            Parallel.For(0, Math.Min(targets.Length, Environment.ProcessorCount), _ =>
            {
                using var archive = ZipFile.OpenRead(sourcePath);
                while (Interlocked.Increment(ref next) is var i && i < targets.Length)
                    Extract(archive.Entries[i], targets[i]!, $".{Path.GetFileNameWithoutExtension(sourcePath)}.part");
            });
            return eResponse.OK;
        }
        catch (AggregateException several)
        {
            var exception = several.InnerExceptions[0];
            Log.Error(sourcePath, exception);
            return exception switch
            {
                InvalidDataException or EndOfStreamException => eResponse.NG_UNPACK,
                UnauthorizedAccessException => eResponse.NG_ACCESS,
                _ => eResponse.NG_OTHER,
            };
        }
    }

    static void Extract(ZipArchiveEntry entry, string target, string ending)
    {
        if (IsFolder(entry))
        {
            Directory.CreateDirectory(target);
            return;
        }
        Directory.CreateDirectory(Path.GetDirectoryName(target)!);
        var unfinished = target + ending;
        try
        {
            using (var source = entry.Open())
            using (var file = new FileStream(unfinished, FileMode.Create, FileAccess.Write, FileShare.None, bufferSize: 0))
            {
                var buffer = new byte[Math.Clamp(entry.Length, 1, BufferSize)];
                var checksum = 0u;
                while (source.Read(buffer) is > 0 and var count)
                {
                    checksum = Crc32.Append(checksum, buffer.AsSpan(0, count));
                    file.Write(buffer, 0, count);
                }
                if (checksum != entry.Crc32 || file.Length != entry.Length)
                    throw new InvalidDataException($"{entry.FullName} is damaged");
                // The archive goes as soon as all is unpacked.
                file.Flush(flushToDisk: true);
            }
            File.Move(unfinished, target, overwrite: true);
        }
        catch
        {
            File.Delete(unfinished);
            throw;
        }
    }

    internal static bool IsFolder(ZipArchiveEntry entry) => entry.FullName.EndsWith('/') || entry.FullName.EndsWith('\\');

    /// <summary>Packs files by their places below the source folder, without making them smaller.</summary>
    public static void Compress(string sourcePath, IEnumerable<string> sourceFiles, string destinationPath)
    {
        using var archive = ZipFile.Open(destinationPath, ZipArchiveMode.Create);
        foreach (var file in sourceFiles)
            archive.CreateEntryFromFile(file, Path.GetRelativePath(sourcePath, file).Replace('\\', '/'), CompressionLevel.NoCompression);
    }
}
