using System.Diagnostics;
using System.Text;
using System.Text.Json;
using Tomoshibi.Backend;
using Tomoshibi.Engine;

namespace Tomoshibi.App;

/// <summary>
/// The game's servers inside this program, so that one command plays it all. A further game on the same data joins those that run already,
/// so that two windows can play together, and takes their place when they end.
/// </summary>
public sealed class StandIn(TimeProvider time) : IDisposable
{
    static readonly TimeSpan longestStart = TimeSpan.FromSeconds(20);
    static readonly TimeSpan betweenLooks = TimeSpan.FromMilliseconds(200);

    readonly ManualResetEventSlim ended = new();
    Thread? watch;
    GameServer? server;
    FileStream? held;

    public string Url { get; private set; } = "";

    /// <param name="time">The servers' clock; without it the machine's.</param>
    public static StandIn Start(string dataFolder, TimeProvider? time = null)
    {
        var servers = new StandIn(time ?? TimeProvider.System);
        var address = Path.Combine(dataFolder, "address");
        for (var waited = Stopwatch.StartNew(); !servers.Serve(dataFolder, address, 0); Thread.Sleep(betweenLooks))
        {
            if (File.Exists(address))
            {
                servers.Join(dataFolder, address);
                break;
            }
            if (waited.Elapsed > longestStart)
                throw new IOException($"Another game has {dataFolder}, but its servers don't come up.");
        }
        return servers;
    }

    public void Dispose()
    {
        ended.Set();
        watch?.Join();
        if (server is not null)
            Task.Run(async () => await server.DisposeAsync()).GetAwaiter().GetResult();
        held?.Dispose();
        ended.Dispose();
    }

    void Join(string dataFolder, string address)
    {
        Url = File.ReadAllText(address);
        var isTold = false;
        watch = new(() =>
        {
            while (!ended.Wait(betweenLooks) && !TakeOver())
            {
            }
        }) { IsBackground = true };
        watch.Start();

        bool TakeOver()
        {
            try
            {
                return Serve(dataFolder, address, new Uri(Url).Port);
            }
            catch (Exception exception)
            {
                // The port isn't free yet, or the players' file can't be opened. The game itself goes on, and so do the attempts.
                if (!isTold)
                    Log.Warning(exception.Message);
                isTold = true;
                held?.Dispose();
                return false;
            }
        }
    }

    /// <summary>False while another program serves that data.</summary>
    bool Serve(string dataFolder, string address, int port)
    {
        held = Seat.Hold(dataFolder);
        if (held is null)
            return false;
        File.Delete(address);
        server = Task.Run(() => GameServer.Start(new ServerOptions
        {
            DataFolder = dataFolder,
            Port = port,
            Time = time,
            PreparesSorties = true,
            ContentFolder = Path.Combine(Resources.Folder, "server"),
            TableFolder = Path.Combine(Resources.Folder, "tables"),
            Settings = JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "server.json")))!,
        })).GetAwaiter().GetResult();
        Url = server.Url;
        Files.WriteWhole(address, Encoding.UTF8.GetBytes(Url));
        return true;
    }
}
