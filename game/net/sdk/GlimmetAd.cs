/*
 * Passes advertising events and launch URLs to the platform, each by the name of its function and
 * with its arguments as pairs of name and value. The events and URLs go through Notify and take no
 * handlers, so a caller learns nothing of their outcome. GetDUID alone goes through Request, with
 * a handler for either outcome, and gives back a context for the call.
 */
using static Tomoshibi.GlimmetSystemCallback;

namespace Tomoshibi;

/// <summary>Events for those who advertise the game.</summary>
public sealed class GlimmetAd : GlimmetAPIBase<GlimmetAd>
{
    public static void SendLaunchEventWithoutBrowserTracking(string? payloadJson) =>
        Notify("SendLaunchEventWithoutBrowserTracking", ("payloadJson", payloadJson));
    public static void SendResumeEvent(string? payloadJson) => Notify("SendResumeEvent", ("payloadJson", payloadJson));
    public static void SendLaunchEvent(string? payloadJson) => Notify("SendLaunchEvent", ("payloadJson", payloadJson));
    public static void SendLaunchEventWithFOX(string? payloadJson) => Notify("SendLaunchEventWithFOX", ("payloadJson", payloadJson));
    public static void SendResumeEventWithFOX(string? payloadJson) => Notify("SendResumeEventWithFOX", ("payloadJson", payloadJson));
    /// <summary>
    /// Besides the payload it sends an event id, which comes first.
    /// </summary>
    public static void SendAnalyticsEvent(string? eventId, string? payloadJson) =>
        Notify("SendAnalyticsEvent", ("eventId", eventId), ("payloadJson", payloadJson));
    public static void SetLaunchURL(string? url) => Notify("SetLaunchURL", ("url", url));
    public static void SetLaunchURLWithFOX(string? url) => Notify("SetLaunchURLWithFOX", ("url", url));
    public static GlimmetAPICallContext GetDUID(OnSuccess? onSuccess, OnError? onError) => Request("GetDUID", onSuccess, onError);
}
