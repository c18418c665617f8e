/*
 * Registers and blocks device tokens for push messages, lists them, and sends messages to players,
 * each through Request with a handler for either outcome.
 */
using static Tomoshibi.GlimmetSystemCallback;

namespace Tomoshibi;

/// <summary>Push messages to devices.</summary>
public sealed class GlimmetFCMPushNotification : GlimmetAPIBase<GlimmetFCMPushNotification>
{
    public static GlimmetAPICallContext GetFCMTokens(OnSuccess? onSuccess, OnError? onError) => Request("GetFCMTokens", onSuccess, onError);
    public static GlimmetAPICallContext AcceptPushNotification(string? fcm_token, OnSuccess? onSuccess, OnError? onError) =>
        Request("AcceptPushNotification", onSuccess, onError, ("fcm_token", fcm_token));
    /// <summary>
    /// The token's name is fcmToken here but fcm_token in both accepting calls; the names are part
    /// of the request, so keep them apart.
    /// </summary>
    public static GlimmetAPICallContext BlockPushNotification(string? fcmToken, OnSuccess? onSuccess, OnError? onError) =>
        Request("BlockPushNotification", onSuccess, onError, ("fcmToken", fcmToken));
    /// <summary>
    /// Like AcceptPushNotification, but sends time zone and locale as further strings under a
    /// function name of its own.
    /// </summary>
    public static GlimmetAPICallContext AcceptPushNotificationWithTimeZoneAndLocale(string? fcm_token,
        string? time_zone, string? locale, OnSuccess? onSuccess, OnError? onError) =>
        Request("AcceptPushNotificationWithTimeZoneAndLocale", onSuccess, onError, ("fcm_token", fcm_token), ("time_zone", time_zone), ("locale", locale));
    /// <summary>
    /// The payload's members stand beside recipientIds in the request, not under a name of their
    /// own.
    /// </summary>
    public static GlimmetAPICallContext SendPushNotification(IReadOnlyList<int>? recipientIds,
        GlimmetFCMPushNotificationPayload? payload, OnSuccess? onSuccess, OnError? onError) =>
        Request("SendPushNotification", onSuccess, onError, [("recipientIds", List(recipientIds)), .. Members(payload)]);
}
