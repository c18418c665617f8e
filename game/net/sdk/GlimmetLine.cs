using static Tomoshibi.GlimmetSystemCallback;

namespace Tomoshibi;

/// <summary>Linkage with a LINE account.</summary>
public sealed class GlimmetLine : GlimmetAPIBase<GlimmetLine>
{
    public static GlimmetAPICallContext GetLineLinkageStatus(OnSuccess? onSuccess, OnError? onError) => Request("GetLineLinkageStatus", onSuccess, onError);
    public static GlimmetAPICallContext LinkWithLine(bool isOverwritable, OnSuccess? onSuccess, OnError? onError) =>
        Request("LinkWithLine", onSuccess, onError, ("isOverwritable", isOverwritable));
    public static GlimmetAPICallContext UnlinkLine(OnSuccess? onSuccess, OnError? onError) => Request("UnlinkLine", onSuccess, onError);
    public static GlimmetAPICallContext GetAuthenticateUrl(bool isOverwritable, OnSuccess? onSuccess, OnError? onError) =>
        Request("GetAuthenticateUrl", onSuccess, onError, ("isOverwritable", isOverwritable));
    public static void CallLinkWithLineAfterOAuth() => Notify("CallLinkWithLineAfterOAuth");
    public static void CallCreatePlayerFromLineAfterOAuth() => Notify("CallCreatePlayerFromLineAfterOAuth");
    public static GlimmetAPICallContext CallLinkWithLineAfterOauthWithCallback(OnSuccess? onSuccess, OnError? onError) =>
        Request("CallLinkWithLineAfterOauthWithCallback", onSuccess, onError);
    public static GlimmetAPICallContext CallCreatePlayerFromLineAfterOauthWithCallback(OnSuccess? onSuccess, OnError? onError) =>
        Request("CallCreatePlayerFromLineAfterOauthWithCallback", onSuccess, onError);
    public static void ClearCallback() => Notify("ClearCallback");
}
