/*
 * Carries a room's messages to and from the relay over UDP with LiteNetLib. Open starts a manager
 * whose events come on the library's own threads; the handlers pass their news on through
 * MainThread.Post, and it is dropped there if network has changed since. Jobs counts what is still
 * awaited: one for the opening and one for each sent message that ends in mark. A Jobs.Begin needs
 * exactly one Jobs.End, so the counters are taken down with Interlocked.
 */
using System.Net;
using System.Net.Sockets;
using LiteNetLib;

namespace Tomoshibi;

/// <summary>To the relay beside the game server: same host, same number of the port.</summary>
public sealed class UdpRoomLine : IRoomLine, ILiteNetEventListener
{
    /// <summary>Milliseconds without a sign of life, after which the relay counts as gone.</summary>
    const int Patience = 5000;

    /// <summary>What ends so comes back so. Whoever steps frames waits for it.</summary>
    static readonly byte[] mark = [0, 0, 0, 1, (byte)RoomWord.Mark];

    LiteNetManager? network;
    volatile bool isGone;
    int openMarks;
    /// <summary>1 until the relay has said something.</summary>
    int isOpening;
    Action<ReadOnlyMemory<byte>, bool> received = null!;
    Action<string?> ended = null!;

    public void Open(Action<ReadOnlyMemory<byte>, bool> received, Action<string?> ended)
    {
        (this.received, this.ended, isGone, openMarks) = (received, ended, false, 0);
        network = new(this) { UnsyncedEvents = true, AutoRecycle = true, IPv6Enabled = false, DisconnectTimeout = Patience };
        isOpening = 1;
        Jobs.Begin();
        var relay = new Uri(ServerSettings.LiveAddress);
        network.Start();
        network.Connect(relay.Host, relay.Port, "");
    }

    public void Send(ReadOnlySpan<byte> message, bool mayGetLost)
    {
        if (network is not { } open)
            return;
        if (message.EndsWith(mark))
        {
            // Counted before it is sent, since the echo comes back on another thread.
            Interlocked.Increment(ref openMarks);
            Jobs.Begin();
        }
        open.FirstPeer?.Send(message, mayGetLost ? DeliveryMethod.Sequenced : DeliveryMethod.ReliableOrdered);
        open.TriggerUpdate();
        // The line may have gone since the check above. OnPeerDisconnected sets isGone before it
        // empties the count, and here the count rises first, so one of the two ends this mark.
        if (isGone)
            EndMarks();
    }

    public void Close()
    {
        if (network is not { } open)
            return;
        (network, isGone) = (null, true);
        open.Stop();
        EndMarks();
        // Null tells a wanted end from a lost line, for which CauseOf gives a name.
        MainThread.Post(() => ended(null));
    }

    public void OnPeerDisconnected(LiteNetPeer peer, DisconnectInfo info)
    {
        isGone = true;
        EndMarks();
        var (from, cause) = (network, CauseOf(info.Reason));
        MainThread.Post(() =>
        {
            if (from != network)
                return;
            network = null;
            from!.Stop();
            ended(cause);
        });
    }

    public void OnNetworkReceive(LiteNetPeer peer, NetPacketReader reader, DeliveryMethod delivery)
    {
        // The bytes are copied out now, since AutoRecycle takes the reader back when this handler
        // returns.
        var (from, bytes) = (network, reader.GetRemainingBytes());
        MainThread.Post(() =>
        {
            if (from == network)
                received(bytes, delivery != DeliveryMethod.ReliableOrdered);
        });
        // The message is posted first, so it is already on its way to the main thread when the
        // wait ends.
        if (bytes.AsSpan().EndsWith(mark) && Interlocked.Decrement(ref openMarks) >= 0)
            Jobs.End();
        EndOpening();
    }

    /// <summary>Under which name the player reads of it.</summary>
    static string CauseOf(DisconnectReason reason) => reason switch
    {
        DisconnectReason.Timeout => "DisconnectByClientTimeout",
        DisconnectReason.RemoteConnectionClose => "DisconnectByServerLogic",
        DisconnectReason.ConnectionRejected => "MaxCcuReached",
        _ => "ExceptionOnConnect",
    };

    void EndOpening()
    {
        if (Interlocked.Exchange(ref isOpening, 0) == 1)
            Jobs.End();
    }

    void EndMarks()
    {
        EndOpening();
        // With 2 marks open, Exchange hands 2 to one caller, who ends two jobs; a second caller
        // gets 0 and ends none.
        for (var open = Interlocked.Exchange(ref openMarks, 0); open > 0; open--)
            Jobs.End();
    }

    /// <summary>
    /// Being connected doesn't end the opening; the first message or the end of the line does.
    /// </summary>
    public void OnPeerConnected(LiteNetPeer peer) { }
    public void OnConnectionRequest(LiteConnectionRequest request) => request.Reject();
    public void OnNetworkError(IPEndPoint address, SocketError error) { }
    public void OnNetworkReceiveUnconnected(IPEndPoint address, NetPacketReader reader, UnconnectedMessageType type) { }
    public void OnNetworkLatencyUpdate(LiteNetPeer peer, int latency) { }
    public void OnPeerAddressChanged(LiteNetPeer peer, IPEndPoint before) { }
    public void OnMessageDelivered(LiteNetPeer peer, object data) { }
}
