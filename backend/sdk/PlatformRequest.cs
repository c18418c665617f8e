using System.Text.Json.Nodes;

namespace Tomoshibi.Backend;

/// <summary>One call of the platform's library from a device that has proved itself.</summary>
public sealed class PlatformRequest(GameServer server, string origin, string device, long playerId, AccountStart? start, JsonObject arguments)
{
    public GameServer Server { get; } = server;
    /// <summary>The servers' address as the caller's machine knows it.</summary>
    public string Origin { get; } = origin;
    public string Device { get; } = device;
    /// <summary>0 on a device without a player.</summary>
    public long PlayerId { get; private set; } = playerId;
    /// <summary>How far a player who is made now shall be, where the device may say so.</summary>
    public AccountStart? Start { get; } = start;
    public JsonObject Arguments { get; } = arguments;
    public DateTimeOffset Now => Server.Options.Time.GetUtcNow();

    public PlatformPlayer Player => Read(PlayerId) ?? throw new PlatformRefusal(404, "PLAYER_NOT_FOUND");

    public PlatformPlayer? Read(long id) => PlatformPlayer.Read(Server.Store, id);
    public void Save(PlatformPlayer player) => player.Write(Server.Store, PlayerId);

    /// <summary>From now on the device belongs to that player. The player's other devices learn that he has moved.</summary>
    public void MoveTo(long player, bool keepOthers)
    {
        if (!keepOthers)
            Server.Store.Run("UPDATE platform_device SET moved = 1 WHERE player = $0 AND device <> $1", player, Device);
        Server.Store.Run("UPDATE platform_device SET player = $1, moved = 0 WHERE device = $0", Device, player);
        PlayerId = player;
    }

    public string Text(string name) =>
        Arguments[name] is JsonValue value && value.TryGetValue<string>(out var text) ? text : throw new PlatformRefusal(400, "INVALID_PARAMETER");
    public int Number(string name) =>
        Arguments[name] is JsonValue value && value.TryGetValue<int>(out var number) ? number : throw new PlatformRefusal(400, "INVALID_PARAMETER");
    public bool Flag(string name) => Arguments[name] is JsonValue value && value.TryGetValue<bool>(out var flag) && flag;
}
