using System.Text.Json;
using Tomoshibi.Engine;

namespace Tomoshibi.App;

/// <summary>
/// Sign-in with Twitter and LINE: the player answers on a page, and the platform says when he has. Either the library opens the page itself and
/// reports the end, or the game shows the page and is told to finish. One flow at a time, each with its own state value.
/// </summary>
sealed class SignIns(GlimmetLibrary library)
{
    const double LookEvery = 1;
    const double Limit = 600;
    const string Cancelled = "OAUTH_CANCELED", NoBrowser = "BROWSER_NOT_FOUND";

    /// <summary>Without a <paramref name="Report"/> the game shows the page.</summary>
    sealed record Flow(string Service, string Finishing, bool KeepsOthers, Action<JsonElement?>? Report)
    {
        public readonly double Begun = Clock.RealTime;
        public string State = "";
        public double Looked;
        public bool IsAsking, IsBack;
    }

    Flow? flow;

    /// <summary>False for an entry that has nothing to do with the browser.</summary>
    public bool Takes(string entry, string json, Action<JsonElement?> report)
    {
        foreach (var service in (ReadOnlySpan<string>)["Twitter", "Line"])
        {
            var (link, restore) = ($"Glimmet{service}LinkWith{service}", $"GlimmetUserTokenCreatePlayerFrom{service}");
            var (linkPage, restorePage) = ($"Glimmet{service}GetAuthenticateUrl", $"GlimmetUserTokenGet{service}AuthenticateUrl");
            var resumed = $"Glimmet{service}Call";
            if (entry == link || entry == restore)
                Begin(new(service, entry, KeepsOthers(json), report), entry == link ? linkPage : restorePage, json, answer => OpenBrowser(answer, report));
            else if (entry == linkPage || entry == restorePage)
                Begin(new(service, entry == linkPage ? link : restore, KeepsOthers(json), null), entry, json, report);
            else if (entry == $"{resumed}LinkWith{service}AfterOauthWithCallback")
                Finish(link, report);
            else if (entry == $"{resumed}CreatePlayerFrom{service}AfterOauthWithCallback")
                Finish(restore, report);
            else if (entry.StartsWith(resumed, StringComparison.Ordinal))
                Return(service, report);
            else if (entry == $"Glimmet{service}ClearCallback")
                Drop(service, report);
            else
                continue;
            return true;
        }
        return false;
    }

    static bool KeepsOthers(string json) =>
        JsonSerializer.Deserialize<JsonElement>(json).TryGetProperty("keepOtherPlayerDevices", out var keeps) && keeps.GetBoolean();

    void Begin(Flow next, string page, string json, Action<JsonElement?> opened)
    {
        End(GlimmetLibrary.Refusal(Cancelled));
        flow = next;
        library.Send(page, json, answer =>
        {
            // Whoever has left meanwhile is not sent to the browser.
            if (flow != next && next.Report is not null)
                return;
            if (flow == next && answer is { } result && result.TryGetProperty("ok", out var ok))
            {
                next.State = ok.GetProperty("state").GetString()!;
                SignInWatch.Look = Look;
            }
            else if (flow == next)
                flow = null;
            opened(answer);
        });
    }

    void OpenBrowser(JsonElement? page, Action<JsonElement?> report)
    {
        if (page is not { } result || !result.TryGetProperty("ok", out var ok))
            report(page);
        else if (!Device.OpenBrowser(ok.GetProperty("authenticate_url").GetString()!))
            End(GlimmetLibrary.Refusal(NoBrowser));
    }

    /// <summary>The player is back in the game: if he has not signed in by now, he does not want to.</summary>
    void Return(string service, Action<JsonElement?> report)
    {
        if (flow is { Report: not null } waiting && waiting.Service == service)
            waiting.IsBack = true;
        MainThread.Post(() => report(null));
    }

    void Drop(string service, Action<JsonElement?> report)
    {
        if (flow?.Service == service)
            End(GlimmetLibrary.Refusal(Cancelled));
        MainThread.Post(() => report(null));
    }

    void End(JsonElement? answer)
    {
        var ended = flow;
        flow = null;
        ended?.Report?.Invoke(answer);
    }

    /// <summary>Asks now and then. False when there is nothing to wait for.</summary>
    bool Look()
    {
        if (flow is not { } waiting)
            return false;
        if (waiting.IsAsking || Clock.RealTime - waiting.Looked < LookEvery && !waiting.IsBack)
            return true;
        if (Clock.RealTime - waiting.Begun > Limit)
        {
            End(GlimmetLibrary.Refusal(Cancelled));
            return false;
        }
        waiting.IsAsking = true;
        var wasBack = waiting.IsBack;
        library.Send("GlimmetSignInReturned", JsonSerializer.Serialize(new { state = waiting.State }), answer =>
        {
            waiting.IsAsking = false;
            waiting.Looked = Clock.RealTime;
            if (flow != waiting)
                return;
            if (answer is { } result && result.TryGetProperty("ok", out var ok) && ok.GetProperty("returned").GetBoolean())
                Answered(waiting);
            else if (wasBack)
                End(answer is null ? null : GlimmetLibrary.Refusal(Cancelled));
        });
        return true;
    }

    void Answered(Flow answered)
    {
        SignInWatch.Look = null;
        if (answered.Report is { } report)
        {
            Finish(answered.Finishing, report);
            return;
        }
        var target = Node.FindAnywhere("GlimmetEventCallback");
        if (target != null)
            target.Send(answered.Finishing.StartsWith("GlimmetUserToken", StringComparison.Ordinal) ? "CallCreateCallback" : "CallLinkageCallback",
                answered.Service.ToLowerInvariant());
    }

    /// <summary>Only the flow that was begun for it can end in a link or a restored player.</summary>
    void Finish(string entry, Action<JsonElement?> report)
    {
        if (flow is not { State.Length: > 0 } answered || answered.Finishing != entry)
        {
            MainThread.Post(() => report(GlimmetLibrary.Refusal(Cancelled)));
            return;
        }
        flow = null;
        library.Send(entry, JsonSerializer.Serialize(new { state = answered.State, keepOtherPlayerDevices = answered.KeepsOthers }), report);
    }
}
