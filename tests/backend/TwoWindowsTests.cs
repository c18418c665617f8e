/*
 * Tests what happens when several games run on one machine and share a home folder. Seat gives
 * each its own player folder, StandIn lets a later game use the servers of the first and take them
 * over, and GameServer must let go of its port when it can't start completely.
 */
using System.Net;
using System.Net.Sockets;
using System.Text.Json;
using Tomoshibi.App;
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>Alone, so that nobody else takes the port which the second game is about to take over.</summary>
[Collection("stage")]
public sealed class TwoWindowsTests : IDisposable
{
    static readonly HttpClient client = new();

    readonly string home = Directory.CreateTempSubdirectory("tomoshibi-home-").FullName;

    public void Dispose() => Directory.Delete(home, recursive: true);

    [Fact]
    public void Each_running_game_is_a_player_of_its_own()
    {
        using var first = Seat.Take(home, 1);
        using (var second = Seat.Take(home, 1))
            Assert.Equal(["player1", "player2"], new[] { first, second }.Select(static seat => Path.GetFileName(seat.Folder)));
        // The second seat is free again while the first is still held, so the third game gets
        // player2 and not player3.
        using var third = Seat.Take(home, 1);
        Assert.EndsWith("player2", third.Folder, StringComparison.Ordinal);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task A_further_game_joins_the_servers_and_keeps_them_when_the_first_ends(bool isFileBarred)
    {
        var first = StandIn.Start(home);
        using var second = StandIn.Start(home);
        Assert.Equal(first.Url, second.Url);
        var file = Path.Combine(home, "players.db");
        // On Windows nobody can take away a file that somebody has open.
        isFileBarred &= !OperatingSystem.IsWindows();
        if (isFileBarred)
        {
            // A folder in place of the database can't be opened as a file, so the second game
            // fails to take over until it is removed. The delay gives it time to fail at least
            // once; it must then go on trying.
            File.Delete(file);
            Directory.CreateDirectory(file);
        }
        first.Dispose();
        if (isFileBarred)
        {
            await Task.Delay(1000);
            Directory.Delete(file);
        }
        // The takeover needs time, so failed requests are repeated, about 100 seconds at the most.
        // A wrong page fails at once, since only HttpRequestException is caught.
        for (var tries = 0; ; tries++)
            try
            {
                Assert.Contains("お知らせ", await client.GetStringAsync(second.Url + "/pages/news"), StringComparison.Ordinal);
                break;
            }
            catch (HttpRequestException) when (tries < 1000)
            {
                await Task.Delay(100);
            }
    }

    /// <summary>The second game tries again and again, and would be in its own way.</summary>
    [Fact]
    public async Task Servers_without_a_way_for_rooms_leave_their_port()
    {
        // Port 0 lets the system choose a free UDP port, whose number the server is then given.
        using var other = new UdpClient(new IPEndPoint(IPAddress.Loopback, 0));
        var options = new ServerOptions
        {
            DataFolder = home, TableFolder = Path.Combine(Resources.Folder, "tables"), Port = ((IPEndPoint)other.Client.LocalEndPoint!).Port,
            Settings = JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "server.json")))!,
        };
        await Assert.ThrowsAsync<IOException>(() => GameServer.Start(options));
        other.Dispose();
        // The same options and so the same port: this start succeeds only if the failed one has
        // released what it had already opened.
        await using var server = await GameServer.Start(options);
    }
}
