using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace Tomoshibi.Backend;

/// <summary>Sign-in with outside services: a page in the browser stands for the service. Each flow has its own state value and ends once.</summary>
public sealed class SignIns : IServerPart
{
    static readonly ConcurrentDictionary<string, Flow> flows = new();

    sealed record Flow(string Device, string Service, DateTimeOffset Begun)
    {
        public string? Account { get; set; }
    }

    public void Map(WebApplication app, GameServer server)
    {
        app.MapGet("/signin/{state}", (string state) => flows.TryGetValue(state, out var flow)
            ? Results.Content(PageOf(flow, state), Pages.Html) : Results.NotFound());
        server.Store.Run("CREATE TABLE IF NOT EXISTS platform_signin (service TEXT, account TEXT, word TEXT NOT NULL, PRIMARY KEY (service, account))");
        app.MapPost("/signin/{state}", (HttpContext context, string state) =>
        {
            var form = context.Request.Form;
            if (!flows.TryGetValue(state, out var flow) || flow.Account is not null || form["account"].ToString() is not { Length: > 0 and <= 40 } account)
                return Results.NotFound();
            if (!server.Exclusively(() => IsOwn(server.Store, flow.Service, account, form["word"].ToString())))
                return Results.Content(PageOf(flow, state, "合言葉がちがうようです。"), Pages.Html, statusCode: StatusCodes.Status403Forbidden);
            flow.Account = account;
            return Results.Content(Pages.Write("灯火", "<p>確認できました。ゲームにもどってください。</p>"), Pages.Html);
        });
    }

    /// <summary>Whoever signs in first under a name chooses its word; names are no secret.</summary>
    static bool IsOwn(Store store, string service, string account, string word)
    {
        var hash = Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes($"{service}\n{account}\n{word}")));
        store.Run("INSERT INTO platform_signin VALUES ($0, $1, $2) ON CONFLICT DO NOTHING", service, account, hash);
        return store.One("SELECT word FROM platform_signin WHERE service = $0 AND account = $1", service, account) as string == hash;
    }

    static string PageOf(Flow flow, string state, string told = "「灯火」とつなぐアカウントの名前と、合言葉を書いてください。はじめての名前なら、合言葉はここで決まります。") => Pages.Write($"{(flow.Service == "line" ? "LINE" : "Twitter")}でログイン", $"""
        <p>{told}</p>
        <form method="post" action="/signin/{state}"><p>名前 <input name="account" maxlength="40" required></p><p>合言葉 <input name="word" type="password" maxlength="40"></p><p><button>つなぐ</button></p></form>
        """);

    [PlatformOperation]
    static JsonObject GlimmetTwitterGetAuthenticateUrl(PlatformRequest request) => Begin(request, "twitter");
    [PlatformOperation]
    static JsonObject GlimmetLineGetAuthenticateUrl(PlatformRequest request) => Begin(request, "line");
    [PlatformOperation(NeedsPlayer = false)]
    static JsonObject GlimmetUserTokenGetTwitterAuthenticateUrl(PlatformRequest request) => Begin(request, "twitter");
    [PlatformOperation(NeedsPlayer = false)]
    static JsonObject GlimmetUserTokenGetLineAuthenticateUrl(PlatformRequest request) => Begin(request, "line");

    /// <summary>The library asks whether the player has come back from the browser.</summary>
    [PlatformOperation(NeedsPlayer = false)]
    static JsonObject GlimmetSignInReturned(PlatformRequest request) =>
        new() { ["returned"] = FlowOf(request, request.Text("state")) is { Account: not null } };

    [PlatformOperation]
    static JsonObject? GlimmetTwitterLinkWithTwitter(PlatformRequest request) => Link(request, "twitter");
    [PlatformOperation]
    static JsonObject? GlimmetLineLinkWithLine(PlatformRequest request) => Link(request, "line");
    [PlatformOperation]
    static JsonObject? GlimmetTwitterUnlinkTwitter(PlatformRequest request) => Unlink(request, "twitter");
    [PlatformOperation]
    static JsonObject? GlimmetLineUnlinkLine(PlatformRequest request) => Unlink(request, "line");
    [PlatformOperation(NeedsPlayer = false)]
    static JsonObject GlimmetUserTokenCreatePlayerFromTwitter(PlatformRequest request) => Restore(request, "twitter");
    [PlatformOperation(NeedsPlayer = false)]
    static JsonObject GlimmetUserTokenCreatePlayerFromLine(PlatformRequest request) => Restore(request, "line");

    [PlatformOperation]
    static JsonObject GlimmetTwitterGetTwitterLinkageStatus(PlatformRequest request) =>
        new() { ["twitter_linkage"] = request.Player.Links.ContainsKey("twitter") };
    [PlatformOperation]
    static JsonObject GlimmetLineGetLineLinkageStatus(PlatformRequest request) =>
        new() { ["line_linkage"] = request.Player.Links.ContainsKey("line"), ["line_linkage_version"] = 2 };
    [PlatformOperation]
    static JsonObject GlimmetAppleGetAppleLinkageStatus(PlatformRequest request) => new() { ["apple_linkage"] = false };

    static JsonObject Begin(PlatformRequest request, string service)
    {
        foreach (var (old, flow) in flows)
            if (flow.Begun < request.Now.AddMinutes(-10))
                flows.TryRemove(old, out _);
        var state = RandomNumberGenerator.GetHexString(32, lowercase: true);
        flows[state] = new(request.Device, service, request.Now);
        return new() { ["authenticate_url"] = $"{request.Origin}/signin/{state}", ["state"] = state };
    }

    static Flow? FlowOf(PlatformRequest request, string state) => flows.TryGetValue(state, out var flow) && flow.Device == request.Device ? flow : null;

    static string AccountOf(PlatformRequest request, string service)
    {
        var state = request.Text("state");
        if (FlowOf(request, state) is not { Account: { } account } flow || flow.Service != service)
            throw new PlatformRefusal(401, "OAUTH_FAILED");
        flows.TryRemove(state, out _);
        return account;
    }

    static JsonObject? Link(PlatformRequest request, string service)
    {
        var account = AccountOf(request, service);
        if (Owner(request, service, account) is { } owner && owner != request.PlayerId)
            throw new PlatformRefusal(409, "ALREADY_LINKED");
        var player = request.Player;
        player.Links[service] = account;
        request.Save(player);
        request.Server.Store.Run("DELETE FROM platform_link WHERE service = $0 AND player = $1", service, request.PlayerId);
        request.Server.Store.Run("INSERT INTO platform_link VALUES ($0, $1, $2)", service, account, request.PlayerId);
        return null;
    }

    static JsonObject? Unlink(PlatformRequest request, string service)
    {
        var player = request.Player;
        player.Links.Remove(service);
        request.Save(player);
        request.Server.Store.Run("DELETE FROM platform_link WHERE service = $0 AND player = $1", service, request.PlayerId);
        return null;
    }

    static JsonObject Restore(PlatformRequest request, string service)
    {
        if (Owner(request, service, AccountOf(request, service)) is not { } owner)
            throw new PlatformRefusal(404, "PLAYER_NOT_FOUND");
        request.MoveTo(owner, request.Flag("keepOtherPlayerDevices"));
        return new() { ["player_id"] = owner };
    }

    static long? Owner(PlatformRequest request, string service, string account) =>
        request.Server.Store.One("SELECT player FROM platform_link WHERE service = $0 AND account = $1", service, account) as long?;
}
