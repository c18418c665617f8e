using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Tomoshibi.Backend;
using Tomoshibi.Engine;

namespace Tomoshibi.App;

/// <summary>The platform's library on a desktop. It knows the device by a secret of its own, and reports to the game as its contract says.</summary>
public sealed class GlimmetLibrary : IGlimmetLibrary
{
    const float TimeLimit = 15f;

    static readonly UTF8Encoding strict = new(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);

    readonly Dictionary<int, HttpRequest?> running = [];
    /// <summary>Calls whose answer never came, and the ids they went under. The same call again is the same purchase, not a second one.</summary>
    readonly Dictionary<string, string> unanswered = [];
    readonly DeviceIdentity identity = DeviceIdentity.Load();
    readonly SignIns signIns;
    readonly AccountStart? start;
    string gameId = "", commonKey = "", receiver = "";
    int calls;

    /// <param name="start">How far this device's player is when he is made; null leaves it to the servers.</param>
    public GlimmetLibrary(AccountStart? start = null) => (signIns, this.start) = (new(this), start);

    public bool Initialize(string binding, string version, int serverMode, string gameId, string commonKey, int paymentType)
    {
        (this.gameId, this.commonKey) = (gameId, commonKey);
        return gameId.Length > 0 && commonKey.Length > 0;
    }

    public void SetCallbackReceiverName(string name) => receiver = name;
    public void Pause() { }
    public void Resume() { }
    public void SetActiveGameId(string gameId) => this.gameId = gameId;
    public string GetConnectingGameId() => gameId;

    public void Finish()
    {
        foreach (var call in running.Keys.ToArray())
            CancelAPICall(call);
    }

    public void CancelAPICall(int callId)
    {
        if (running.Remove(callId, out var request))
            request?.Abort();
    }

    public int Call(string entry, int callbackId, string json)
    {
        var call = ++calls;
        running[call] = null;
        void Report(JsonElement? answer)
        {
            if (running.Remove(call) && callbackId > 0)
                Tell(callbackId, answer);
        }

        if (!signIns.Takes(entry, json, Report))
            running[call] = Send(entry, json, Report);
        return call;
    }

    /// <summary>Asks the platform. The answer holds "ok" or a refusal; null when none came.</summary>
    internal HttpRequest Send(string entry, string json, Action<JsonElement?> answered)
    {
        // Nobody repeats a lost batch of the log.
        var key = entry.StartsWith("GlimmetHadoopLog", StringComparison.Ordinal) ? null : $"{entry} {json}";
        var id = key is not null && unanswered.Remove(key, out var earlier) ? earlier : Guid.NewGuid().ToString("N");
        var proof = Convert.ToHexStringLower(HMACSHA256.HashData(Encoding.UTF8.GetBytes(commonKey),
            Encoding.UTF8.GetBytes($"{entry}\n{identity.Device}\n{id}\n{json}")));
        return Http.PostForm($"{ServerSettings.Get("sdk.address")}/sdk/{entry}",
            [new("game", gameId), new("device", identity.Device), new("secret", identity.Secret), new("call", id), new("json", json), new("proof", proof),
                new("start", start?.ToString() ?? "")],
            TimeLimit, answer =>
            {
                var read = Read(answer);
                if (read is null && key is not null)
                    unanswered[key] = id;
                answered(read);
            });
    }

    internal static JsonElement Refusal(string code) =>
        JsonSerializer.SerializeToElement(new { responseCode = 600, responseBodyJSON = JsonSerializer.Serialize(new { error_code = code }) });

    /// <summary>What the game couldn't read is no answer, down to the letters of its texts.</summary>
    static JsonElement? Read(HttpAnswer answer)
    {
        try
        {
            return answer.Error is null && strict.GetString(answer.Body) is var text && JSONUtil.ParseObject(text) is not null
                ? JsonSerializer.Deserialize<JsonElement>(text) : null;
        }
        catch (DecoderFallbackException)
        {
            return null;
        }
    }

    void Tell(int callbackId, JsonElement? answer)
    {
        var target = Node.FindAnywhere(receiver);
        if (target == null)
            return;
        if (answer is { } result && result.TryGetProperty("ok", out var ok))
            target.Send("NotifyOnSuccess", $"{callbackId}:{ok.GetRawText()}");
        else
            target.Send("NotifyOnError", $"{callbackId}:{(answer ?? Refusal("NETWORK_ERROR")).GetRawText()}");
    }
}
