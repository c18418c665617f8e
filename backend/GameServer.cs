using System.Globalization;
using System.Reflection;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Microsoft.Extensions.Logging.Console;
using Tomoshibi.Backend.Content;

namespace Tomoshibi.Backend;

/// <summary>The game's servers on one port: operations register by attribute, requests run one after another, a repeated one gets its stored answer.</summary>
public sealed class GameServer : IAsyncDisposable
{
    const int CallsBetweenSweeps = 1000;
    const int LongestRequest = 4 << 20;
    const int MostAttempts = 10;
    /// <summary>Nobody repeats a request after that time.</summary>
    static readonly TimeSpan answerLife = TimeSpan.FromDays(1);
    static readonly TimeSpan betweenAttempts = TimeSpan.FromMilliseconds(50);
    static readonly TimeSpan longestEnd = TimeSpan.FromSeconds(2);

    readonly Dictionary<string, (OperationAttribute About, Func<Request, JsonObject?> Run)> operations = [];
    readonly BodyCipher cipher;
    readonly WebApplication app;
    readonly Lock gate = new(), copying = new();
    /// <summary>So many requests wait at the gate itself. Each holds a thread there, and pages, downloads and rooms need some, too.</summary>
    readonly SemaphoreSlim entrance = new(4);
    RoomHost? host;
    int carried;

    GameServer(ServerOptions options)
    {
        Options = options;
        Random = new Random(options.Seed ?? RandomNumberGenerator.GetInt32(int.MaxValue));
        Directory.CreateDirectory(options.DataFolder);
        Store = new Store(PlayerFile);
        Masters = new Masters(options.TableFolder);
        NextStart = options.Start;
        Seeds = [.. typeof(GameServer).Assembly.GetTypes().Where(type => type.IsAssignableTo(typeof(IAccountSeed)) && !type.IsInterface)
            .Select(type => (IAccountSeed)Activator.CreateInstance(type)!)];
        cipher = new BodyCipher(options.Settings["api.aesKey"], options.Settings["api.passcode"]);
        foreach (var method in typeof(GameServer).Assembly.GetTypes()
            .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)))
            foreach (var about in method.GetCustomAttributes<OperationAttribute>())
                operations.Add(about.Path, (about, method.CreateDelegate<Func<Request, JsonObject?>>()));

        var builder = WebApplication.CreateSlimBuilder();
        builder.Logging.SetMinimumLevel(LogLevel.Warning);
        // What keeps the host from starting reaches whoever starts it.
        builder.Logging.AddFilter("Microsoft.Extensions.Hosting.Internal.Host", LogLevel.None);
        // On the standard output a steered game answers.
        builder.Services.Configure<ConsoleLoggerOptions>(static options => options.LogToStandardErrorThreshold = LogLevel.Trace);
        // Whoever is still loading then doesn't keep the servers from ending.
        builder.Services.Configure<HostOptions>(static options => options.ShutdownTimeout = longestEnd);
        builder.WebHost.UseUrls($"http://{options.Address}:{options.Port}");
        builder.WebHost.ConfigureKestrel(static kestrel => kestrel.Limits.MaxRequestBodySize = LongestRequest);
        app = builder.Build();
        app.Use(async (context, next) =>
        {
            var path = context.Request.Path.Value!;
            if (Trouble.Spoils?.Invoke(path) == true)
                await context.Response.WriteAsync(Trouble.Nonsense);
            else if (Trouble.Cuts?.Invoke(path) == true)
                context.Abort();
            else if (!HttpMethods.IsPost(context.Request.Method) || await BringsForm(context))
                await next(context);
        });
        app.MapPost("/api/{**path}", Answer);
        Rooms = new(account =>
            Exclusively(() =>
                Store.One("SELECT session FROM account WHERE id = $0 AND expires > $1", account, options.Time.GetUtcNow().ToUnixTimeMilliseconds()) as string),
            options.Time);
        foreach (var extension in typeof(GameServer).Assembly.GetTypes().Where(type => type.IsAssignableTo(typeof(IServerPart)) && !type.IsInterface))
            ((IServerPart)Activator.CreateInstance(extension)!).Map(app, this);
    }

    public ServerOptions Options { get; }
    string PlayerFile => Path.Combine(Options.DataFolder, "players.db");
    public Store Store { get; }
    public Random Random { get; internal set; }
    public Trouble Trouble { get; } = new();
    /// <summary>Where players meet.</summary>
    public RoomRelay Rooms { get; }
    public RoomBoard Board { get; } = new();
    /// <summary>Settings for everybody that differ from the usual ones.</summary>
    public JsonObject CommonSettings { get; } = [];
    /// <summary>How the platform's store ends the next purchase.</summary>
    public PurchaseEnding NextPurchase { get; set; }
    public Masters Masters { get; }
    public IReadOnlyList<IAccountSeed> Seeds { get; }
    /// <summary>How far the next new account is.</summary>
    public AccountStart NextStart { get; set; }
    public string Url => app.Urls.First();
    /// <summary>What players read while the game is closed for maintenance; null while it is open.</summary>
    public string? Maintenance
    {
        get;
        set
        {
            if (field is not null && value is null)
                LastMaintenance = Options.Time.GetUtcNow();
            field = value;
        }
    }

    /// <summary>When it last opened again.</summary>
    public DateTimeOffset? LastMaintenance { get; private set; }
    /// <summary>Changes the name of the content list, as a new version of the content would.</summary>
    public string AssetVersion { get; set; } = "";

    public static async Task<GameServer> Start(ServerOptions options)
    {
        for (var attempt = 1; ; attempt++)
        {
            var server = new GameServer(options) { AssetVersion = options.AssetVersion ?? ContentServer.VersionOf(options.ContentFolder) };
            try
            {
                await server.app.StartAsync();
                server.host = new(server.Rooms, server.Trouble, options.Address, new Uri(server.Url).Port);
                return server;
            }
            catch (Exception exception)
            {
                await server.DisposeAsync();
                // Somebody else has that number for datagrams; another one will do.
                if (options.Port != 0 || exception is not IOException || attempt == MostAttempts)
                    throw;
            }
        }
    }

    public Task WaitForEnd() => app.WaitForShutdownAsync();

    public async ValueTask DisposeAsync()
    {
        host?.Dispose();
        await app.StopAsync(longestEnd);
        await app.DisposeAsync();
        Store.Dispose();
    }

    /// <summary>Runs work that touches the players' data; only one at a time does.</summary>
    public T Exclusively<T>(Func<T> work)
    {
        lock (gate)
            return Store.Together(work);
    }

    /// <summary>The same for requests, of which many may come at once.</summary>
    public async Task<T> InTurn<T>(Func<T> work)
    {
        await entrance.WaitAsync();
        try
        {
            return Exclusively(work);
        }
        finally
        {
            entrance.Release();
        }
    }

    /// <summary>
    /// Carries a call out once: the same one under the same id gets the stored result. One that wrote nothing may as well be carried out again.
    /// </summary>
    public JsonObject Once(string id, string call, Func<JsonObject?> run)
    {
        if (Store.One("SELECT json FROM answer WHERE id = $0 AND path = $1", id, call) is string known)
            return (JsonObject)JsonNode.Parse(known)!;

        var before = Store.Changes;
        var result = run() ?? [];
        if (Store.Changes == before)
            return result;
        var now = Options.Time.GetUtcNow();
        if (carried++ % CallsBetweenSweeps == 0)
        {
            Store.Run("DELETE FROM answer WHERE time < $0", (now - answerLife).ToUnixTimeSeconds());
            Store.Shrink();
        }
        Store.Run("INSERT OR REPLACE INTO answer VALUES ($0, $1, $2, $3)", id, call, now.ToUnixTimeSeconds(), result.ToJsonString());
        return result;
    }

    /// <summary>Games and pages do. Anything else comes from a stranger on the network or broke off on its way, and is no error of the server's.</summary>
    static async Task<bool> BringsForm(HttpContext context)
    {
        try
        {
            await context.Request.ReadFormAsync();
            return true;
        }
        catch (Exception exception) when (exception is IOException or InvalidDataException or InvalidOperationException
            or NotSupportedException or OperationCanceledException)
        {
            context.Response.StatusCode = StatusCodes.Status400BadRequest;
            if (exception is BadHttpRequestException)
            {
                // The server would go on reading from that line, and log that it can't.
                context.Response.Headers.Connection = "close";
                await context.Response.CompleteAsync();
                context.Abort();
            }
            return false;
        }
    }

    async Task Answer(HttpContext context)
    {
        var path = context.Request.Path.Value!;
        var (envelope, came) = (cipher.Read(context.Request.Form["data"].ToString()), Options.Time.GetUtcNow());
        string? answer;
        while ((answer = await Carry(path, envelope, came)) is null)
            await Task.Delay(betweenAttempts);
        if (await Trouble.Meet(context, path, cipher.Write(answer)) is { } text)
            await context.Response.WriteAsync(text);
    }

    /// <summary>Null when the answer takes a moment more.</summary>
    async Task<string?> Carry(string path, string? envelope, DateTimeOffset came)
    {
        if (Parse(envelope) is not { } request || request["data"] is not JsonObject data
            || request["transaction_id"]?.ToString() is not { Length: > 0 and < 100 } transaction)
            return Write("errors.parameter.invalid", null);
        if (Maintenance is { } words)
            return Write("errors.maintenance", null, words);
        if (!operations.TryGetValue(path, out var operation))
            return Write("errors.operation.unavailable", null);

        // Whoever comes first waits for the day's copy, and nobody else.
        if (path == Accounts.LogIn && copying.TryEnter())
            try
            {
                Copies.Keep(Store, PlayerFile, Options.Time.GetUtcNow(), app.Logger);
            }
            finally
            {
                copying.Exit();
            }
        try
        {
            return await InTurn(() =>
            {
                var (player, now) = (PlayerOf(request["session"]?.ToString(), operation.About.NeedsSession), Options.Time.GetUtcNow());
                if (player is not null)
                    DailyBook.Open(player, now);
                // Before there is a session, only what the device sends tells whose call it is.
                var caller = player?.Id.ToString(CultureInfo.InvariantCulture)
                    ?? Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(data.ToJsonString())));
                return Write("0", Once(transaction, $"{path} {caller}", () => operation.Run(new Request(this, player, data, now) { Came = came })));
            });
        }
        catch (NotYet)
        {
            return null;
        }
        catch (Refusal refusal)
        {
            return Write(refusal.Code, null, refusal.Text);
        }
        catch (Exception exception)
        {
            app.Logger.LogError(exception, "{Path}", path);
            return Write(Store.IsFull(exception) ? "errors.server.nospace" : Store.IsDamaged(exception) ? "errors.server.damaged"
                : "errors.server.500error", null);
        }
    }

    internal Player? PlayerOf(string? session, bool needed)
    {
        if (!needed)
            return null;
        if (string.IsNullOrEmpty(session) || Store.One("SELECT id FROM account WHERE session = $0", session) is not long id)
            throw new Refusal("errors.session.invalid");
        var (expires, now) = ((long)Store.One("SELECT expires FROM account WHERE id = $0", id)!, Options.Time.GetUtcNow());
        if (expires < now.ToUnixTimeMilliseconds())
            throw new Refusal("errors.session.expired");
        Accounts.Prolong(Store, id, expires, now);
        return new Player(Store, id);
    }

    string Write(string status, JsonObject? data, string? message = null)
    {
        var answer = new JsonObject
        {
            ["status"] = status,
            ["time"] = Options.Time.GetUtcNow().ToUnixTimeMilliseconds(),
            ["asset_version"] = new JsonObject { ["file_list"] = AssetVersion },
            ["app_version"] = new JsonObject { ["required"] = Options.RequiredVersion, ["latest"] = Options.LatestVersion },
        };
        if (message is not null)
            answer["message"] = message;
        if (data is not null)
            answer["data"] = data;
        return answer.ToJsonString();
    }

    /// <summary>Null also when a name stands there twice, or half a character: either would be noticed only where it is read.</summary>
    internal static JsonObject? Parse(string? text)
    {
        try
        {
            var parsed = text is null ? null : JsonNode.Parse(text, documentOptions: new() { AllowDuplicateProperties = false }) as JsonObject;
            parsed?.ToJsonString();
            return parsed;
        }
        catch (Exception exception) when (exception is JsonException or InvalidOperationException)
        {
            return null;
        }
    }
}
