using System.Security.Cryptography;
using System.Text;

namespace Tomoshibi.Backend;

/// <summary>The cipher of the game API's bodies: a vector of 16 bytes, then AES-128-CBC, in hexadecimal.</summary>
public sealed class BodyCipher(string key, string passcode)
{
    const int VectorLength = 16;

    readonly byte[] bytes = [.. key.Chunk(3).Select((digits, i) => (byte)(byte.Parse(digits) ^ passcode[i % passcode.Length]))];

    public string? Read(string body)
    {
        try
        {
            var content = Convert.FromHexString(body);
            using var aes = Aes.Create();
            aes.Key = bytes;
            return content.Length <= VectorLength ? null
                : Encoding.UTF8.GetString(aes.DecryptCbc(content.AsSpan(VectorLength), content.AsSpan(0, VectorLength)));
        }
        catch (Exception exception) when (exception is FormatException or CryptographicException)
        {
            return null;
        }
    }

    public string Write(string text)
    {
        using var aes = Aes.Create();
        aes.Key = bytes;
        var vector = RandomNumberGenerator.GetBytes(VectorLength);
        return Convert.ToHexString([.. vector, .. aes.EncryptCbc(Encoding.UTF8.GetBytes(text), vector)]);
    }
}
