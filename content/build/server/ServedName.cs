using System.Security.Cryptography;

namespace Tomoshibi.Content;

/// <summary>
/// The names of pictures and movies that are fetched one by one. A device keeps them by their names for ever, so that each name ends with a fingerprint.
/// Those that the program itself names have plain names.
/// </summary>
static class ServedName
{
    const int FingerprintLength = 8;
    static readonly string[] plain = ["images/book/", "images/help/special"];

    /// <summary>The names depend on this file, too.</summary>
    public static IEnumerable<string> Code(Sources sources) => sources.Files("build/server", nameof(ServedName) + ".cs");

    public static string Of(string name, byte[] bytes) => IsPlain(name) ? name
        : $"{Path.ChangeExtension(name, null)}-{Convert.ToHexStringLower(MD5.HashData(bytes))[..FingerprintLength]}{Path.GetExtension(name)}";

    /// <summary>Without fingerprint and ending.</summary>
    public static string SourceOf(string served)
    {
        var name = Path.ChangeExtension(served, null);
        return IsPlain(served) ? name : name[..^(FingerprintLength + 1)];
    }

    static bool IsPlain(string name) => plain.Any(start => name.StartsWith(start, StringComparison.Ordinal));
}
