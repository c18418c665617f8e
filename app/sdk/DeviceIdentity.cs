using System.Security.Cryptography;
using System.Text.Json;
using Tomoshibi.Engine;

namespace Tomoshibi.App;

/// <summary>Who this device is. Whoever reads the file could play as it, so it is the owner's alone.</summary>
sealed record DeviceIdentity(string Device, string Secret)
{
    public static DeviceIdentity Load()
    {
        var path = Files.PathOf("platform.json")!;
        try
        {
            if (File.Exists(path) && JsonSerializer.Deserialize<DeviceIdentity>(File.ReadAllText(path)) is { Device.Length: > 0, Secret.Length: > 0 } known)
                return known;
        }
        catch (JsonException)
        {
            File.Move(path, path + ".unreadable", overwrite: true);
        }
        var fresh = new DeviceIdentity(Guid.NewGuid().ToString("N"), RandomNumberGenerator.GetHexString(64));
        Files.WriteWhole(path, JsonSerializer.SerializeToUtf8Bytes(fresh), ownerOnly: true);
        return fresh;
    }
}
