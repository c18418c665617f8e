using System.Text.Json.Nodes;

namespace Tomoshibi.Backend;

/// <summary>One call of an operation: who calls, with what, and when. Everything in <see cref="Data"/> is a claim to be checked.</summary>
public sealed class Request(GameServer server, Player? player, JsonObject data, DateTimeOffset now)
{
    public GameServer Server { get; } = server;
    public Player Player => player ?? throw new Refusal("errors.session.invalid");
    public JsonObject Data { get; } = data;
    public DateTimeOffset Now { get; } = now;
    /// <summary>Earlier than <see cref="Now"/> if the answer has taken a moment more.</summary>
    public DateTimeOffset Came { get; init; } = now;
    /// <summary>Somebody else looks at that player's things.</summary>
    public bool IsFromOutside { get; init; }
    public Random Random => Server.Random;

    public string Text(string name) =>
        Data[name] is JsonValue value && value.TryGetValue<string>(out var text) ? text : throw new Refusal("errors.parameter.invalid");

    public bool Flag(string name) =>
        Data[name] is JsonValue value && value.TryGetValue<bool>(out var flag) ? flag : throw new Refusal("errors.parameter.invalid");

    public long Number(string name) => Number(Data[name]);

    public List<long> Numbers(string name) => Data[name] is JsonArray values ? [.. values.Select(Number)] : throw new Refusal("errors.parameter.invalid");

    static long Number(JsonNode? node) => node switch
    {
        JsonValue value when value.TryGetValue<long>(out var number) => number,
        JsonValue value when value.TryGetValue<string>(out var text) && long.TryParse(text, out var number) => number,
        _ => throw new Refusal("errors.parameter.invalid"),
    };
}
