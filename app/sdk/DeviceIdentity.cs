using System.Security.Cryptography;
using System.Text.Json;
using Tomoshibi.Engine;

namespace Tomoshibi.App;

/// <summary>
/// Who this device is: whoever loses it loses the account, so it is kept twice.
/// Whoever reads it could play as this device, so it is the owner's alone.
/// </summary>
sealed record DeviceIdentity(string Device, string Secret)
{
    static readonly string[] names = ["platform.json", "platform.copy.json"];

    public static DeviceIdentity Load()
    {
        var kept = Array.ConvertAll(names, static name => Read(Files.PathOf(name)!));
        var known = kept[0] ?? kept[1] ?? new(Guid.NewGuid().ToString("N"), RandomNumberGenerator.GetHexString(64));
        for (var i = 0; i < names.Length; i++)
            if (kept[i] != known)
                Write(Files.PathOf(names[i])!, known);
        return known;
    }

    static DeviceIdentity? Read(string path)
    {
        if (!File.Exists(path))
            return null;
        try
        {
            if (JsonSerializer.Deserialize<DeviceIdentity>(File.ReadAllText(path)) is { Device.Length: > 0, Secret.Length: > 0 } known)
                return known;
        }
        catch (Exception exception) when (exception is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{path}: {exception.Message}");
        }
        KeepAside(path);
        return null;
    }

    /// <summary>Somebody may still be able to read it.</summary>
    static void KeepAside(string path)
    {
        try
        {
            for (var i = 1; ; i++)
                if (!File.Exists($"{path}.unreadable{i}"))
                {
                    File.Move(path, $"{path}.unreadable{i}");
                    return;
                }
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{path}: {exception.Message}");
        }
    }

    /// <summary>Without room for it, it holds until the program ends.</summary>
    static void Write(string path, DeviceIdentity identity)
    {
        try
        {
            if (!File.Exists(path))
                Files.WriteWhole(path, JsonSerializer.SerializeToUtf8Bytes(identity), ownerOnly: true);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error("the device's identity is not kept", exception);
        }
    }
}
