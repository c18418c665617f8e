using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Tomoshibi.Engine;

namespace Tomoshibi.App;

/// <summary>The platform's library on a desktop. It knows the device by a secret of its own, and reports to the game as its contract says.</summary>
public sealed class GlimmetLibrary : IGlimmetLibrary
{
    const float TimeLimit = 15f;
    const float LookEvery = 1f;
    static readonly TimeSpan signInLimit = TimeSpan.FromMinutes(10);

    readonly HashSet<int> cancelled = [];
    readonly Identity identity = Identity.Load();
    string gameId = "", commonKey = "", receiver = "", signInState = "";
    int calls;

    public bool Initialize(string binding, string version, int serverMode, string gameId, string commonKey, int paymentType)
    {
        (this.gameId, this.commonKey) = (gameId, commonKey);
        return gameId.Length > 0 && commonKey.Length > 0;
    }

    public void SetCallbackReceiverName(string name) => receiver = name;
    public void Pause() { }
    public void Resume() { }
    public void Finish() { }
    public void CancelAPICall(int callId) => cancelled.Add(callId);
    public void SetActiveGameId(string gameId) => this.gameId = gameId;
    public string GetConnectingGameId() => gameId;

    public int Call(string entry, int callbackId, string json)
    {
        var call = ++calls;
        entry = entry.Replace("AfterOauthWithCallback", "", StringComparison.Ordinal).Replace("GlimmetTwitterCall", "GlimmetTwitter", StringComparison.Ordinal).Replace("GlimmetLineCall", "GlimmetLine", StringComparison.Ordinal);
        if (entry.StartsWith("GlimmetTwitterCreatePlayer", StringComparison.Ordinal) || entry.StartsWith("GlimmetLineCreatePlayer", StringComparison.Ordinal))
            entry = "GlimmetUserToken" + entry[entry.IndexOf("CreatePlayer", StringComparison.Ordinal)..];
        if (NeedsSignIn(entry))
            json = JsonSerializer.Serialize(new { state = signInState, keepOtherPlayerDevices = false });
        Send(entry, json, answer =>
        {
            if (answer is { } result && entry.EndsWith("GetAuthenticateUrl", StringComparison.Ordinal) | entry.EndsWith("TwitterAuthenticateUrl", StringComparison.Ordinal) | entry.EndsWith("LineAuthenticateUrl", StringComparison.Ordinal)
                && result.TryGetProperty("ok", out var flow))
                AwaitReturn(flow.GetProperty("state").GetString()!, entry);
            if (callbackId > 0 && !cancelled.Remove(call))
                Report(callbackId, answer);
        });
        return call;
    }

    static bool NeedsSignIn(string entry) =>
        entry is "GlimmetTwitterLinkWithTwitter" or "GlimmetLineLinkWithLine" or "GlimmetUserTokenCreatePlayerFromTwitter" or "GlimmetUserTokenCreatePlayerFromLine";

    void Send(string entry, string json, Action<JsonElement?> answered)
    {
        var proof = Convert.ToHexStringLower(HMACSHA256.HashData(Encoding.UTF8.GetBytes(commonKey), Encoding.UTF8.GetBytes($"{entry}\n{identity.Device}\n{json}")));
        Http.PostForm($"{ServerSettings.Get("sdk.address")}/sdk/{entry}",
            [new("game", gameId), new("device", identity.Device), new("secret", identity.Secret), new("json", json), new("proof", proof)], TimeLimit, answer =>
            {
                JsonElement? read = null;
                try
                {
                    if (answer.Error is null)
                        read = JsonSerializer.Deserialize<JsonElement>(answer.Body);
                }
                catch (JsonException)
                {
                    // Told as a lost connection below.
                }
                answered(read is { ValueKind: JsonValueKind.Object } ? read : null);
            });
    }

    void Report(int callbackId, JsonElement? answer)
    {
        var target = Node.FindAnywhere(receiver);
        if (target == null)
            return;
        if (answer is { } result && result.TryGetProperty("ok", out var ok))
            target!.Send("NotifyOnSuccess", $"{callbackId}:{ok.GetRawText()}");
        else
            target!.Send("NotifyOnError", $"{callbackId}:{answer?.GetRawText() ?? """{"responseCode":600,"responseBodyJSON":"{\"error_code\":\"NETWORK_ERROR\"}"}"""}");
    }

    /// <summary>Asks now and then whether the player has signed in in the browser, and tells the game once.</summary>
    void AwaitReturn(string state, string entry)
    {
        signInState = state;
        var service = entry.Contains("Twitter", StringComparison.Ordinal) ? "twitter" : "line";
        var method = entry.StartsWith("GlimmetUserToken", StringComparison.Ordinal) ? "CallCreateCallback" : "CallLinkageCallback";
        var begun = Clock.RealTime;
        var next = begun + LookEvery;
        var asking = false;
        SignInWatch.Watch(() =>
        {
            if (state != signInState || Clock.RealTime - begun > signInLimit.TotalSeconds)
                return false;
            if (asking || Clock.RealTime < next)
                return true;
            asking = true;
            Send("GlimmetSignInReturned", JsonSerializer.Serialize(new { state }), answer =>
            {
                asking = false;
                next = Clock.RealTime + LookEvery;
                if (state != signInState || answer is not { } result || !result.TryGetProperty("ok", out var ok) || !ok.GetProperty("returned").GetBoolean())
                    return;
                SignInWatch.Stop();
                var target = Node.FindAnywhere("GlimmetEventCallback");
                if (target != null)
                    target!.Send(method, service);
            });
            return true;
        });
    }

    /// <summary>Who this device is. Whoever reads the file could play as it, so it is the owner's alone.</summary>
    sealed record Identity(string Device, string Secret)
    {
        public static Identity Load()
        {
            var path = Files.PathOf("platform.json")!;
            try
            {
                if (File.Exists(path) && JsonSerializer.Deserialize<Identity>(File.ReadAllText(path)) is { Device.Length: > 0, Secret.Length: > 0 } known)
                    return known;
            }
            catch (JsonException)
            {
                File.Move(path, path + ".unreadable", overwrite: true);
            }
            var fresh = new Identity(Guid.NewGuid().ToString("N"), RandomNumberGenerator.GetHexString(64));
            Files.WriteWhole(path, JsonSerializer.SerializeToUtf8Bytes(fresh), ownerOnly: true);
            return fresh;
        }
    }
}
