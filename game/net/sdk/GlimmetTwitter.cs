/*
 * Links the player with a Twitter account, removes the link and fetches the address for signing
 * in. Methods with callbacks go through the inherited Request and return a context. The void ones
 * go through Notify, so their caller gets neither a result nor an error.
 */
using static Tomoshibi.GlimmetSystemCallback;

namespace Tomoshibi;

/// <summary>Linkage with a Twitter account.</summary>
public sealed class GlimmetTwitter : GlimmetAPIBase<GlimmetTwitter>
{
    public static GlimmetAPICallContext GetTwitterLinkageStatus(OnSuccess? onSuccess, OnError? onError) =>
        Request("GetTwitterLinkageStatus", onSuccess, onError);
    public static GlimmetAPICallContext LinkWithTwitter(bool isOverwritable, OnSuccess? onSuccess, OnError? onError) =>
        Request("LinkWithTwitter", onSuccess, onError, ("isOverwritable", isOverwritable));
    public static GlimmetAPICallContext UnlinkTwitter(OnSuccess? onSuccess, OnError? onError) => Request("UnlinkTwitter", onSuccess, onError);
    public static GlimmetAPICallContext GetAuthenticateUrl(bool isOverwritable, OnSuccess? onSuccess, OnError? onError) =>
        Request("GetAuthenticateUrl", onSuccess, onError, ("isOverwritable", isOverwritable));
    public static void CallLinkWithTwitterAfterOAuth() => Notify("CallLinkWithTwitterAfterOAuth");
    public static void CallCreatePlayerFromTwitterAfterOAuth() => Notify("CallCreatePlayerFromTwitterAfterOAuth");
    /// <summary>
    /// Asks another entry than CallLinkWithTwitterAfterOAuth, spelled Oauth with a small a, and
    /// lets the caller learn how it ended.
    /// </summary>
    public static GlimmetAPICallContext CallLinkWithTwitterAfterOauthWithCallback(OnSuccess? onSuccess, OnError? onError) =>
        Request("CallLinkWithTwitterAfterOauthWithCallback", onSuccess, onError);
    public static GlimmetAPICallContext CallCreatePlayerFromTwitterAfterOauthWithCallback(OnSuccess? onSuccess, OnError? onError) =>
        Request("CallCreatePlayerFromTwitterAfterOauthWithCallback", onSuccess, onError);
    public static void ClearCallback() => Notify("ClearCallback");
}
