using System.Reflection;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace Tomoshibi.Backend;

/// <summary>The publisher's platform: its library on the player's machine calls it here.</summary>
public sealed class PlatformServer : IServerPart
{
    readonly Dictionary<string, (PlatformOperationAttribute About, Func<PlatformRequest, JsonObject?> Run)> operations = [];

    public void Map(WebApplication app, GameServer server)
    {
        foreach (var method in typeof(PlatformServer).Assembly.GetTypes().SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.NonPublic | BindingFlags.Public)))
            if (method.GetCustomAttribute<PlatformOperationAttribute>() is { } about)
                operations.Add(method.Name, (about, method.CreateDelegate<Func<PlatformRequest, JsonObject?>>()));

        server.Store.Run("CREATE TABLE IF NOT EXISTS platform_player (id INTEGER PRIMARY KEY AUTOINCREMENT, json TEXT NOT NULL)");
        server.Store.Run("CREATE TABLE IF NOT EXISTS platform_device (device TEXT PRIMARY KEY, secret TEXT NOT NULL, player INTEGER NOT NULL DEFAULT 0, moved INTEGER NOT NULL DEFAULT 0)");
        server.Store.Run("CREATE TABLE IF NOT EXISTS platform_link (service TEXT, account TEXT, player INTEGER NOT NULL, PRIMARY KEY (service, account))");
        app.MapPost("/sdk/{entry}", async (HttpContext context, string entry) =>
        {
            var form = await context.Request.ReadFormAsync();
            var answer = Carry(server, entry, form["game"]!, form["device"]!, form["secret"]!, form["json"]!, form["proof"]!);
            if (await server.Trouble.Meet(context, "/sdk/" + entry, answer.ToJsonString()) is { } text)
                await context.Response.WriteAsync(text);
        });
    }

    JsonObject Carry(GameServer server, string entry, string game, string device, string secret, string json, string proof)
    {
        try
        {
            var key = Encoding.UTF8.GetBytes(server.Options.Settings["sdk.commonKey"]);
            var expected = Convert.ToHexStringLower(HMACSHA256.HashData(key, Encoding.UTF8.GetBytes($"{entry}\n{device}\n{json}")));
            if (game != server.Options.Settings["sdk.gameId"] || !CryptographicOperations.FixedTimeEquals(Encoding.ASCII.GetBytes(expected), Encoding.UTF8.GetBytes(proof)))
                throw new PlatformRefusal(403, "INVALID_SIGNATURE");
            if (!operations.TryGetValue(entry, out var operation))
                throw new PlatformRefusal(501, "NOT_SUPPORTED");

            return server.Exclusively(() =>
            {
                var player = PlayerOf(server.Store, device, secret);
                if (player == 0 && operation.About.NeedsPlayer)
                    throw new PlatformRefusal(401, "SESSION_NOT_FOUND");
                var arguments = json.Length == 0 ? [] : (JsonObject)JsonNode.Parse(json)!;
                return new JsonObject { ["ok"] = operation.Run(new PlatformRequest(server, device, player, arguments)) ?? [] };
            });
        }
        catch (PlatformRefusal refusal)
        {
            return new() { ["responseCode"] = refusal.ResponseCode, ["responseBodyJSON"] = new JsonObject { ["error_code"] = refusal.ErrorCode }.ToJsonString() };
        }
    }

    /// <summary>A device names itself once, with a secret that it must know from then on.</summary>
    static long PlayerOf(Store store, string device, string secret)
    {
        if (device.Length is 0 or > 64 || secret.Length < 32)
            throw new PlatformRefusal(400, "INVALID_PARAMETER");
        var hash = Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));
        store.Run("INSERT INTO platform_device (device, secret) VALUES ($0, $1) ON CONFLICT DO NOTHING", device, hash);
        if (store.One("SELECT player FROM platform_device WHERE device = $0 AND secret = $1", device, hash) is not long player)
            throw new PlatformRefusal(403, "INVALID_DEVICE");
        return player;
    }
}
