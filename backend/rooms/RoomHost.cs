using System.Net;
using System.Net.Sockets;
using LiteNetLib;

namespace Tomoshibi.Backend;

/// <summary>The rooms' relay on the network, under the number of the game server's port.</summary>
sealed class RoomHost : ILiteNetEventListener, IDisposable
{
    /// <summary>Milliseconds without a sign of life, after which a game counts as gone.</summary>
    const int Patience = 5000;
    const int MostGames = 300;

    readonly RoomRelay relay;
    readonly Trouble trouble;
    readonly LiteNetManager network;

    /// <summary>The library would write each port that is taken onto the standard output, with all its calls.</summary>
    static RoomHost() => NetDebug.Logger = new Silence();

    public RoomHost(RoomRelay relay, Trouble trouble, string address, int port)
    {
        (this.relay, this.trouble) = (relay, trouble);
        network = new(this) { UnsyncedEvents = true, AutoRecycle = true, IPv6Enabled = false, DisconnectTimeout = Patience };
        if (!network.Start(IPAddress.Parse(address), IPAddress.IPv6None, port))
            throw new IOException($"Port {port} is taken: no rooms.");
    }

    public void Dispose() => network.Stop();

    public void OnConnectionRequest(LiteConnectionRequest request)
    {
        if (network.ConnectedPeersCount < MostGames && !trouble.CutsRooms)
            request.Accept();
        else
            request.Reject();
    }

    public void OnPeerConnected(LiteNetPeer peer)
    {
        var guest = new RoomGuest((message, mayGetLost) =>
        {
            peer.Send(message, mayGetLost ? DeliveryMethod.Sequenced : DeliveryMethod.ReliableOrdered);
            network.TriggerUpdate();
        });
        // The answer may come before this method has ended.
        peer.Tag = guest;
        guest.Flush();
    }

    public void OnNetworkReceive(LiteNetPeer peer, NetPacketReader reader, DeliveryMethod delivery)
    {
        if (peer.Tag is not RoomGuest guest)
            return;
        var bytes = reader.GetRemainingBytes();
        // What was sent as "sequenced" arrives under another name.
        if (!(delivery == DeliveryMethod.ReliableOrdered ? relay.Take(guest, bytes) : relay.TakeState(guest, bytes)))
            peer.Disconnect();
    }

    public void OnPeerDisconnected(LiteNetPeer peer, DisconnectInfo info)
    {
        if (peer.Tag is RoomGuest guest)
            relay.Leave(guest);
    }

    /// <summary>Comes every second for each game.</summary>
    public void OnNetworkLatencyUpdate(LiteNetPeer peer, int latency)
    {
        if (trouble.CutsRooms || peer.Tag is RoomGuest guest && !relay.IsPatientWith(guest))
            peer.Disconnect();
    }

    public void OnNetworkError(IPEndPoint address, SocketError error) { }
    public void OnNetworkReceiveUnconnected(IPEndPoint address, NetPacketReader reader, UnconnectedMessageType type) { }
    public void OnPeerAddressChanged(LiteNetPeer peer, IPEndPoint before) { }
    public void OnMessageDelivered(LiteNetPeer peer, object data) { }

    sealed class Silence : INetLogger
    {
        public void WriteNet(NetLogLevel level, string text, params object[] values) { }
    }
}
