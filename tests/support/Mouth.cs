/*
 * Listens on a loopback port and handles each connection in its own Speak task, which reads the
 * request, optionally waits for another Mouth, then writes the fixed bytes and closes. Heard and
 * Calls gather over all connections. Dispose cancels the token that the pending waits share.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Tomoshibi.Tests;

/// <summary>Says the same bytes to everyone and hangs up; without any it stays silent.</summary>
sealed class Mouth : IDisposable
{
    /// <summary>
    /// Port 0 lets the system pick a free one, which Address reads back.
    /// </summary>
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    readonly CancellationTokenSource stop = new();

    /// <param name="after">Speaks only once the other one was asked as often.</param>
    public Mouth(string? says, Mouth? after = null)
    {
        listener.Start();
        _ = Task.Run(async () =>
        {
            while (true)
                _ = Speak(await listener.AcceptTcpClientAsync(stop.Token), says, after);
        });
    }

    public string Address => $"http://127.0.0.1:{((IPEndPoint)listener.LocalEndpoint).Port}/";
    public string Heard { get; private set; } = "";
    /// <summary>How often it was asked.</summary>
    public int Calls { get; private set; }

    async Task Speak(TcpClient client, string? says, Mouth? after)
    {
        using var _ = client;
        Calls++;
        var buffer = new byte[4096];
        var stream = client.GetStream();
        // A POST may bring its body after its headers, so reading goes on until "name=" has come.
        do
            Heard += Encoding.UTF8.GetString(buffer, 0, await stream.ReadAsync(buffer, stop.Token));
        while (stream.DataAvailable || (Heard.StartsWith("POST", StringComparison.Ordinal) && !Heard.Contains("name=")));
        // On the second call this waits until the other has been called twice; without another,
        // the comparison with null is false.
        while (after?.Calls < Calls)
            await Task.Delay(1, stop.Token);
        if (says is null)
            await Task.Delay(Timeout.Infinite, stop.Token);
        await stream.WriteAsync(Encoding.UTF8.GetBytes(says!), stop.Token);
    }

    public void Dispose()
    {
        stop.Cancel();
        listener.Dispose();
    }
}
