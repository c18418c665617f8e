using System.Security.Cryptography;

namespace Tomoshibi;

/// <summary>Opens stored bundles, plain or encrypted.</summary>
public static class AssetBundleExtensions
{
    public const string PHRASE = "plover quiltwork fig HUB wrenly.";

    public static ReadOnlySpan<byte> RAW_ASSETBUNDLE_HEAD => Bundle.Signature;

    public static bool IsRawFileHeader(ReadOnlySpan<byte> header) => header.StartsWith(RAW_ASSETBUNDLE_HEAD);

    /// <summary>Reads and decrypts beside the game. The request ends without a bundle when the file is missing, damaged or none.</summary>
    public static AssetRequest<Bundle> CoLoadFromEncryptoFile(string path, Func<Bundle, object?>? prepare = null)
    {
        var request = new AssetRequest<Bundle>();
        _ = Jobs.Run(() =>
        {
            Bundle? bundle = null;
            object? prepared = null;
            try
            {
                bundle = Bundle.Parse(Read(path));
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

    static ReadOnlyMemory<byte> Read(string path)
    {
        var stored = File.ReadAllBytes(path);
        if (IsRawFileHeader(stored))
            return stored;
        using var content = new CryptoFileStream(new MemoryStream(stored, writable: false), PHRASE);
        var plain = new byte[content.Length];
        return plain.AsMemory(0, content.ReadAtLeast(plain, plain.Length, throwOnEndOfStream: false));
    }
}
