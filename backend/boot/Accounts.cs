using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace Tomoshibi.Backend;

/// <summary>Devices and their sessions. Each player of the platform has one account, with his number; only his log-in tokens open it.</summary>
static class Accounts
{
    public const string LogIn = "/api/auth/session";

    /// <summary>From the latest call on. A game may stay open over some nights, and its player goes on in the morning.</summary>
    static readonly TimeSpan sessionLength = TimeSpan.FromDays(7);
    /// <summary>So that not every call has to write it down. Nobody seems to be away for longer while he plays.</summary>
    static readonly TimeSpan betweenProlongings = TimeSpan.FromMinutes(10);

    [Operation("/api/auth/uuid", NeedsSession = false)]
    static JsonObject Register(Request request) => OpenDevice(request, OwnerOf(request, "glimmet_player_token"));

    /// <summary>The account goes on here; the device before learns at its next log-in that it has moved.</summary>
    [Operation("/api/auth/activatedevice", NeedsSession = false)]
    static JsonObject Activate(Request request) => OpenDevice(request, OwnerOf(request, "glimmet_token"));

    [Operation(LogIn, NeedsSession = false)]
    static JsonObject Open(Request request)
    {
        var store = request.Server.Store;
        var uuid = request.Text("uuid");
        if (store.One("SELECT id FROM account WHERE uuid = $0", uuid) is not long id)
            throw new Refusal("errors.createsession.invaliduuid");
        var salts = (string)store.One("SELECT salt FROM account WHERE id = $0", id)!;
        var proof = Encoding.UTF8.GetBytes(request.Text("cs"));
        // A copy of the players' file has forgotten what was agreed on; the id alone is secret enough to agree anew.
        if (salts.Length == 0)
            return OpenSession(request, id);
        var proven = Array.Find(salts.Split(' '),
            salt => CryptographicOperations.FixedTimeEquals(
                Encoding.ASCII.GetBytes(Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(uuid + salt)))), proof))
            ?? throw new Refusal("errors.createsession.already_changed_device");
        return OpenSession(request, id, proven);
    }

    [Operation("/api/auth/updateglimmettoken")]
    static JsonObject? Link(Request request)
    {
        OwnerOf(request, "glimmet_player_token");
        return null;
    }

    static JsonObject OpenDevice(Request request, string owner)
    {
        var store = request.Server.Store;
        if (store.One("SELECT id FROM account WHERE token = $0", owner) is not long id)
        {
            store.Run("INSERT INTO account (id, uuid, salt, token) VALUES ($0, $1, $2, $3)",
                long.TryParse(owner, out var number) ? number : null, Guid.NewGuid().ToString(), "", owner);
            id = (long)store.One("SELECT last_insert_rowid()")!;
            var first = new Request(request.Server, new Player(store, id), request.Data, request.Now);
            var start = PlatformPlayer.Read(store, id)?.Start ?? request.Server.NextStart;
            foreach (var seed in request.Server.Seeds)
                seed.Plant(first, start);
        }
        var answer = OpenSession(request, id);
        answer["uuid"] = (string)store.One("SELECT uuid FROM account WHERE id = $0", id)!;
        return answer;
    }

    /// <summary>
    /// A new salt with each session: the device proves the next time that it received this one. The salt before stays good until then,
    /// or a device that ends before the answer arrives could never log in again.
    /// </summary>
    static JsonObject OpenSession(Request request, long id, string? proven = null)
    {
        var salt = RandomNumberGenerator.GetHexString(32, lowercase: true);
        var session = RandomNumberGenerator.GetHexString(32, lowercase: true);
        var expires = (request.Now + sessionLength).ToUnixTimeMilliseconds();
        request.Server.Store.Run("UPDATE account SET salt = $1, session = $2, expires = $3 WHERE id = $0",
            id, proven is null ? salt : $"{salt} {proven}", session, expires);
        return new() { ["session"] = session, ["session_expire"] = expires, ["user_id"] = id, ["salt"] = salt };
    }

    /// <summary>Whoever plays stays logged in.</summary>
    public static void Prolong(Store store, long id, long expires, DateTimeOffset now)
    {
        if (expires < (now + sessionLength - betweenProlongings).ToUnixTimeMilliseconds())
            store.Run("UPDATE account SET expires = $1 WHERE id = $0", id, (now + sessionLength).ToUnixTimeMilliseconds());
    }

    public static long LastVisit(Store store, long id) =>
        (long)store.One("SELECT expires FROM account WHERE id = $0", id)! - (long)sessionLength.TotalMilliseconds;

    static string OwnerOf(Request request, string name) =>
        request.Server.Store.One("SELECT player FROM platform_token WHERE token = $0 AND expires > $1",
            request.Text(name), request.Now.ToUnixTimeMilliseconds()) as string
        ?? throw new Refusal("errors.glimmetplayertoken.expired");
}
