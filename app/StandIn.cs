using System.Text.Json;
using Tomoshibi.Backend;
using Tomoshibi.Engine;

namespace Tomoshibi.App;

/// <summary>The game's servers inside this program, so that one command plays it all.</summary>
sealed class StandIn : IDisposable
{
    readonly GameServer server;

    StandIn(GameServer server) => this.server = server;

    public string Url => server.Url;

    /// <param name="start">How far accounts are that begin here.</param>
    public static StandIn Start(string dataFolder, AccountStart start) => new(Task.Run(() => GameServer.Start(new ServerOptions
    {
        DataFolder = dataFolder,
        Start = start,
        ContentFolder = Path.Combine(Resources.Folder, "server"),
        TableFolder = Path.Combine(Resources.Folder, "tables"),
        Settings = JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "server.json")))!,
    })).GetAwaiter().GetResult());

    public void Dispose() => Task.Run(async () => await server.DisposeAsync()).GetAwaiter().GetResult();
}
