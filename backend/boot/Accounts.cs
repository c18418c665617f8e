using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace Tomoshibi.Backend;

/// <summary>Devices and their sessions. Only log-in tokens of the platform open an account.</summary>
static class Accounts
{
    static readonly TimeSpan sessionLength = TimeSpan.FromHours(24);

    [Operation("/api/auth/uuid", NeedsSession = false)]
    static JsonObject Register(Request request)
    {
        var owner = PlatformPlayer(request, "glimmet_player_token");
        var store = request.Server.Store;
        var uuid = Guid.NewGuid().ToString();
        store.Run("INSERT INTO account (uuid, salt, token) VALUES ($0, $1, $2)", uuid, "", owner);
        var id = (long)store.One("SELECT last_insert_rowid()")!;
        var first = new Request(request.Server, new Player(store, id), request.Data, request.Now);
        foreach (var seed in request.Server.Seeds)
            seed.Plant(first, request.Server.NextStart);
        var answer = OpenSession(request, id);
        answer["uuid"] = uuid;
        return answer;
    }

    [Operation("/api/auth/session", NeedsSession = false)]
    static JsonObject Open(Request request)
    {
        var store = request.Server.Store;
        var uuid = request.Text("uuid");
        if (store.One("SELECT id FROM account WHERE uuid = $0", uuid) is not long id)
            throw new Refusal("errors.createsession.invaliduuid");
        var proof = Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(uuid + store.One("SELECT salt FROM account WHERE id = $0", id))));
        if (!CryptographicOperations.FixedTimeEquals(Encoding.ASCII.GetBytes(proof), Encoding.ASCII.GetBytes(request.Text("cs"))))
            throw new Refusal("errors.createsession.already_changed_device");
        return OpenSession(request, id);
    }

    [Operation("/api/auth/updateglimmettoken")]
    static JsonObject? Link(Request request)
    {
        request.Server.Store.Run("UPDATE account SET token = $1 WHERE id = $0", request.Player.Id, PlatformPlayer(request, "glimmet_player_token"));
        return null;
    }

    /// <summary>A new salt with each session: the device proves the next time that it received this one.</summary>
    static JsonObject OpenSession(Request request, long id)
    {
        var salt = RandomNumberGenerator.GetHexString(32, lowercase: true);
        var session = RandomNumberGenerator.GetHexString(32, lowercase: true);
        var expires = (request.Now + sessionLength).ToUnixTimeMilliseconds();
        request.Server.Store.Run("UPDATE account SET salt = $1, session = $2, expires = $3 WHERE id = $0", id, salt, session, expires);
        return new() { ["session"] = session, ["session_expire"] = expires, ["user_id"] = id, ["salt"] = salt };
    }

    static string PlatformPlayer(Request request, string name) =>
        request.Server.Store.One("SELECT player FROM platform_token WHERE token = $0 AND expires > $1", request.Text(name), request.Now.ToUnixTimeMilliseconds()) as string
        ?? throw new Refusal("errors.glimmetplayertoken.expired");
}
