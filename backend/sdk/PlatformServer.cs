using System.Reflection;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Tomoshibi.Backend;

/// <summary>The publisher's platform: its library on the player's machine calls it here.</summary>
public sealed class PlatformServer : IServerPart
{
    readonly Dictionary<string, (PlatformOperationAttribute About, Func<PlatformRequest, JsonObject?> Run)> operations = [];

    public void Map(WebApplication app, GameServer server)
    {
        foreach (var method in typeof(PlatformServer).Assembly.GetTypes()
            .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.NonPublic | BindingFlags.Public)))
            if (method.GetCustomAttribute<PlatformOperationAttribute>() is { } about)
                operations.Add(method.Name, (about, method.CreateDelegate<Func<PlatformRequest, JsonObject?>>()));

        server.Store.Run("CREATE TABLE IF NOT EXISTS platform_player (id INTEGER PRIMARY KEY, json TEXT NOT NULL)");
        server.Store.Run(
            "CREATE TABLE IF NOT EXISTS platform_device (device TEXT PRIMARY KEY, secret TEXT NOT NULL, player INTEGER NOT NULL DEFAULT 0, moved INTEGER NOT NULL DEFAULT 0)");
        server.Store.Run("CREATE TABLE IF NOT EXISTS platform_link (service TEXT, account TEXT, player INTEGER NOT NULL, PRIMARY KEY (service, account))");
        app.MapPost("/sdk/{entry}", async (HttpContext context, string entry) =>
        {
            var origin = $"{context.Request.Scheme}://{context.Request.Host}";
            if (await Carry(server, app.Logger, origin, entry, context.Request.Form) is not { } answer)
                context.Abort();
            else if (await server.Trouble.Meet(context, "/sdk/" + entry, answer.ToJsonString()) is { } text)
                await context.Response.WriteAsync(text);
        });
    }

    /// <summary>Null when nothing could be written: for the caller the line was lost, and the same call may be made again.</summary>
    async Task<JsonObject?> Carry(GameServer server, ILogger logger, string origin, string entry, IFormCollection form)
    {
        string Field(string name) => form[name].ToString();
        try
        {
            var (device, call, json) = (Field("device"), Field("call"), Field("json"));
            var key = Encoding.UTF8.GetBytes(server.Options.Settings["sdk.commonKey"]);
            var expected = Convert.ToHexStringLower(HMACSHA256.HashData(key, Encoding.UTF8.GetBytes($"{entry}\n{device}\n{call}\n{json}")));
            if (Field("game") != server.Options.Settings["sdk.gameId"]
                || !CryptographicOperations.FixedTimeEquals(Encoding.ASCII.GetBytes(expected), Encoding.UTF8.GetBytes(Field("proof"))))
                throw new PlatformRefusal(403, "INVALID_SIGNATURE");
            if (!operations.TryGetValue(entry, out var operation))
                throw new PlatformRefusal(501, "NOT_SUPPORTED");
            if (call.Length is 0 or > 64 || GameServer.Parse(json.Length == 0 ? "{}" : json) is not { } arguments)
                throw new PlatformRefusal(400, "INVALID_PARAMETER");

            AccountStart? start = server.Options.PreparesSorties && Enum.TryParse<AccountStart>(Field("start"), out var wish) ? wish : null;
            return await server.InTurn(() =>
            {
                var player = PlayerOf(server.Store, device, Field("secret"));
                var result = server.Once($"{device} {call}", entry, () => player == 0 && operation.About.NeedsPlayer
                    ? throw new PlatformRefusal(401, "SESSION_NOT_FOUND")
                    : operation.Run(new PlatformRequest(server, origin, device, player, start, arguments)));
                return result.ContainsKey("responseCode") ? result : new JsonObject { ["ok"] = result };
            });
        }
        catch (PlatformRefusal refusal)
        {
            return refusal.Report();
        }
        catch (Exception exception) when (exception is JsonException or FormatException or InvalidOperationException)
        {
            return new PlatformRefusal(400, "INVALID_PARAMETER").Report();
        }
        catch (Exception exception)
        {
            logger.LogError(exception, "{Entry}", entry);
            return Store.IsFull(exception) ? null : new PlatformRefusal(500, "INTERNAL_SERVER_ERROR").Report();
        }
    }

    /// <summary>A device names itself once, with a secret that it must know from then on. One whose player has moved on has none.</summary>
    static long PlayerOf(Store store, string device, string secret)
    {
        if (device.Length is 0 or > 64 || secret.Length < 32)
            throw new PlatformRefusal(400, "INVALID_PARAMETER");
        var hash = Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));
        store.Run("INSERT INTO platform_device (device, secret) VALUES ($0, $1) ON CONFLICT DO NOTHING", device, hash);
        return store.One("SELECT CASE WHEN moved THEN 0 ELSE player END FROM platform_device WHERE device = $0 AND secret = $1", device, hash) as long?
            ?? throw new PlatformRefusal(403, "INVALID_DEVICE");
    }
}
