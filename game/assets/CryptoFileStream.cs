using System.Security.Cryptography;

namespace Tomoshibi;

/// <summary>
/// A stored bundle's encryption: 16 bytes of salt, 16 of an initialisation vector, then AES-128 in CBC mode over one dummy block and the content.
/// Reads from a stream that can't be written, else writes; closes the stream with itself.
/// </summary>
public sealed class CryptoFileStream : Stream
{
    const int SALT_LENGTH = 16, IV_LENGTH = 16, HEADER_SIZE = SALT_LENGTH + IV_LENGTH, ITERATIONS = 1000;
    /// <summary>In bits.</summary>
    const int BLOCK_SIZE = 128, KEY_SIZE = 128;
    /// <summary>Stored files rely on it.</summary>
    const string _DummyString = AssetBundleExtensions.PHRASE;

    readonly CryptoStream _cryptoStream;
    long _length;

    public CryptoFileStream(string path, FileMode mode, FileAccess access, string? password) : this(new FileStream(path, mode, access), password) { }

    public CryptoFileStream(Stream fileStream, string? password) : this(fileStream, null, password) { }

    /// <summary>A reader that already took the header hands it over; a writer may choose one, so that the same content gives the same file.</summary>
    public CryptoFileStream(Stream fileStream, byte[]? header, string? password)
    {
        var writes = fileStream.CanWrite;
        if (writes)
            fileStream.Write(header ??= RandomNumberGenerator.GetBytes(HEADER_SIZE));
        else if (header is null)
            fileStream.ReadExactly(header = new byte[HEADER_SIZE]);

        using var aes = Aes.Create();
        aes.Key = Rfc2898DeriveBytes.Pbkdf2(string.IsNullOrEmpty(password) ? _DummyString : password,
            header.AsSpan(0, SALT_LENGTH), ITERATIONS, HashAlgorithmName.SHA1, KEY_SIZE / 8);
        aes.IV = header[SALT_LENGTH..];
        if (writes)
        {
            _length = HEADER_SIZE;
            _cryptoStream = new(fileStream, aes.CreateEncryptor(), CryptoStreamMode.Write);
            Write(new byte[BLOCK_SIZE / 8]);
        }
        else
        {
            _length = fileStream.Length - HEADER_SIZE;
            _cryptoStream = new(fileStream, aes.CreateDecryptor(), CryptoStreamMode.Read);
            _cryptoStream.ReadAtLeast(new byte[BLOCK_SIZE / 8], BLOCK_SIZE / 8, throwOnEndOfStream: false);
        }
    }

    public override bool CanRead => _cryptoStream.CanRead;
    public override bool CanSeek => _cryptoStream.CanSeek;
    public override bool CanWrite => _cryptoStream.CanWrite;
    /// <summary>Of the encrypted body, which is up to two blocks longer than the content.</summary>
    public override long Length => _length;
    public override long Position { get => _cryptoStream.Position; set => _cryptoStream.Position = value; }

    public override int Read(byte[] buffer, int offset, int count) => _cryptoStream.Read(buffer, offset, count);

    public override void Write(byte[] buffer, int offset, int count)
    {
        _cryptoStream.Write(buffer, offset, count);
        _length += count;
    }

    public override void Flush() => _cryptoStream.Flush();
    public override long Seek(long offset, SeekOrigin origin) => throw new NotImplementedException("CryptoFileStream is not supported Seek method.");
    public override void SetLength(long value) => throw new NotImplementedException("CryptoFileStream is not supported SetLength method.");

    protected override void Dispose(bool disposing)
    {
        if (disposing)
            _cryptoStream.Dispose();
        base.Dispose(disposing);
    }
}
