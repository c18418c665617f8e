using System.Security.Cryptography;
using System.Text;

namespace Tomoshibi;

/// <summary>The cipher of requests and answers: AES-128-CBC, the initialisation vector first, all in hexadecimal.</summary>
public sealed class PravostCrypt
{
    public const int IV_LENGTH = 16;

    readonly string stored = ServerSettings.ProdAesKey;
    readonly string passcode = ServerSettings.Passcode;

    public string GetCryptedKey() => stored;

    /// <summary>Groups of three digits, each a byte, mixed with the pass code.</summary>
    public string DecryptKey(string cryptKey)
    {
        var bytes = new byte[cryptKey.Length / 3];
        for (var i = 0; i < bytes.Length; i++)
            bytes[i] = (byte)(byte.Parse(cryptKey.AsSpan(i * 3, 3)) ^ passcode[i % passcode.Length]);
        return Encoding.ASCII.GetString(bytes);
    }

    /// <summary>The text's own first bytes serve as the vector of the outer encryption, so that the receiver finds vector and text in one form.</summary>
    public string EnCrypt(string plainText)
    {
        var plain = Encoding.UTF8.GetBytes(plainText);
        var vector = plain[..IV_LENGTH];
        using var aes = Open();
        return Convert.ToHexString(aes.EncryptCbc((byte[])[.. vector, .. plain], vector));
    }

    /// <summary>Text that begins as JSON is passed on as it is. Anything that can't be read gives an empty text.</summary>
    public string Decrypt(string cryptText)
    {
        if (cryptText.StartsWith('{'))
            return cryptText;
        try
        {
            var bytes = Convert.FromHexString(cryptText.AsSpan(0, cryptText.Length & ~1));
            using var aes = Open();
            return bytes.Length <= IV_LENGTH ? "" : Encoding.UTF8.GetString(aes.DecryptCbc(bytes.AsSpan(IV_LENGTH), bytes.AsSpan(0, IV_LENGTH)));
        }
        catch (Exception exception) when (exception is FormatException or CryptographicException)
        {
            return "";
        }
    }

    Aes Open()
    {
        var aes = Aes.Create();
        aes.Key = Encoding.UTF8.GetBytes(DecryptKey(stored));
        return aes;
    }
}
