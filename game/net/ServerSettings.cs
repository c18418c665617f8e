using System.Text.Json;

namespace Tomoshibi;

/// <summary>
/// Addresses, keys and pass codes that the client shares with its servers. They come from a file beside the program; --server replaces the address.
/// </summary>
public static class ServerSettings
{
    static Dictionary<string, string> values = [];

    /// <summary>Base address of the game API, without a slash at its end.</summary>
    public static string LiveAddress => Get("api.live");
    /// <summary>The address used while a new version is under review.</summary>
    public static string ReviewAddress => Get("api.review");
    /// <summary>Base address of the content server, without a slash at its end.</summary>
    public static string ContentAddress => Get("content");
    public static string ProdAesKey => Get("api.aesKey");
    public static string Passcode => Get("api.passcode");

    public static string Get(string name) => values.GetValueOrDefault(name, "");
    public static void Set(string name, string value) => values[name] = value;

    public static void Load(string path) =>
        values = JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(path)) ?? [];
}
