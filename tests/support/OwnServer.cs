using System.Text.Json;
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>A game server that the test leads, for one or several programs.</summary>
sealed class OwnServer : IDisposable
{
    /// <summary>The number of the first player.</summary>
    public const long First = 10001;

    readonly MovedClock time = new();
    readonly string folder = Directory.CreateTempSubdirectory("tomoshibi-server-").FullName;

    public OwnServer(AccountStart start = AccountStart.Ready, string requiredVersion = SVO.APP_VERSION) => Game = Task.Run(() => GameServer.Start(new()
    {
        DataFolder = folder, ContentFolder = Path.Combine(Resources.Folder, "server"),
        TableFolder = Path.Combine(Resources.Folder, "tables"), Start = start, RequiredVersion = requiredVersion,
        Time = time, PreparesSorties = true,
        Settings = JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "server.json")))!,
    })).GetAwaiter().GetResult();

    public GameServer Game { get; }

    public Play Play(string? dataFolder = null, string? scene = null, params string[] wishes) =>
        Tests.Play.Start(scene, dataFolder, ["--server", Game.Url, .. wishes]).SetDeviceTime(time.GetUtcNow());

    public DateTimeOffset Now => time.GetUtcNow();

    /// <summary>The player's state of a feature, changed from outside the game.</summary>
    public void Change<T>(long player, Action<T> change) where T : class, new() => Game.Exclusively(() =>
    {
        var account = new Player(Game.Store, player);
        var state = account.Get<T>();
        change(state);
        account.Set(state);
        return true;
    });

    /// <summary>The platform refuses its next call of that name.</summary>
    public void RefuseNext(string call, string error) =>
        Game.Trouble.AnswerNext("/sdk/" + call, $$"""{"responseCode":400,"responseBodyJSON":"{\"error_code\":\"{{error}}\"}"}""");

    /// <summary>Moves the server and the devices to that moment together; the server's clock runs on from there.</summary>
    public void SetTime(DateTimeOffset now, params Play[] devices)
    {
        time.Ahead = now - TimeProvider.System.GetUtcNow();
        foreach (var device in devices)
            device.SetDeviceTime(now);
    }

    sealed class MovedClock : TimeProvider
    {
        /// <summary>Every test begins at the same noon, whatever the day.</summary>
        public TimeSpan Ahead { get; set; } = new DateTimeOffset(2026, 5, 13, 3, 0, 0, TimeSpan.Zero) - System.GetUtcNow();

        public override DateTimeOffset GetUtcNow() => System.GetUtcNow() + Ahead;
    }

    public void Dispose()
    {
        Task.Run(async () => await Game.DisposeAsync()).GetAwaiter().GetResult();
        Directory.Delete(folder, recursive: true);
    }
}
