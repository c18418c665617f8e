using System.Security.Cryptography;

namespace Tomoshibi;

/// <summary>Opens stored bundles, plain or encrypted.</summary>
public static class AssetBundleExtensions
{
    public const string PHRASE = "plover quiltwork fig HUB wrenly.";

    public static ReadOnlySpan<byte> RAW_ASSETBUNDLE_HEAD => Bundle.Signature;

    public static bool IsRawFileHeader(ReadOnlySpan<byte> header) => header.StartsWith(RAW_ASSETBUNDLE_HEAD);

    /// <summary>Reads and decrypts beside the game. The request ends without a bundle when the file is missing, damaged or none.</summary>
    /// <param name="isWhole">Looks at the stored bytes; those that have changed are no bundle.</param>
    public static AssetRequest<Bundle> CoLoadFromEncryptoFile(string path, Func<Bundle, object?>? prepare = null, Func<byte[], bool>? isWhole = null)
    {
        var request = new AssetRequest<Bundle>();
        _ = Jobs.Run(() =>
        {
            Bundle? bundle = null;
            object? prepared = null;
            try
            {
                var stored = File.ReadAllBytes(path);
                if (isWhole?.Invoke(stored) == false)
                    Log.Warning($"{path} has changed since it came");
                else
                    bundle = Bundle.Parse(Read(stored));
                if (bundle is not null)
                    prepared = prepare?.Invoke(bundle);
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or CryptographicException)
            {
                Log.Warning($"{path}: {exception.Message}");
            }
            finally
            {
                MainThread.Post(() =>
                {
                    request.Finish(bundle);
                    // The bundle itself does not keep its assets alive.
                    GC.KeepAlive(prepared);
                });
            }
        });
        return request;
    }

    static ReadOnlyMemory<byte> Read(byte[] stored)
    {
        if (IsRawFileHeader(stored))
            return stored;
        using var content = new CryptoFileStream(new MemoryStream(stored, writable: false), PHRASE);
        var plain = new byte[content.Length];
        using var target = new MemoryStream(plain);
        // Step by step: a stream borrows as much memory as it is asked for at once, and each thread keeps what it borrowed.
        content.CopyTo(target);
        return plain.AsMemory(0, (int)target.Position);
    }
}
