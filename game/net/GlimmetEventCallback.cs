using static Tomoshibi.GlimmetSystemCallback;

namespace Tomoshibi;

/// <summary>Finishes a sign-in that went through the browser. Each flow that the take-over screen starts takes one return.</summary>
public sealed class GlimmetEventCallback : Component
{
    public const string COMPONENT_NAME = "__glimmet_event_callback__";

    OnSuccess? onSuccess;
    OnError? onError;

    protected override void OnDestroy()
    {
        if (ReferenceEquals(SA.m_GlimmetEventCallback, this))
            SA.m_GlimmetEventCallback = null!;
    }

    public void SetCallback(OnSuccess? onSuccess, OnError? onError) => (this.onSuccess, this.onError) = (onSuccess, onError);

    /// <summary>The browser returned from a sign-in that restores a player.</summary>
    public void CallCreateCallback(string message)
    {
        if (message == "twitter" && TakeFlow(out var success, out var error))
            GlimmetTwitter.CallCreatePlayerFromTwitterAfterOauthWithCallback(success, error);
        else if (message == "line" && TakeFlow(out success, out error))
            GlimmetLine.CallCreatePlayerFromLineAfterOauthWithCallback(success, error);
    }

    /// <summary>The browser returned from a sign-in that links the account.</summary>
    public void CallLinkageCallback(string message)
    {
        if (message == "twitter" && TakeFlow(out var success, out var error))
            GlimmetTwitter.CallLinkWithTwitterAfterOauthWithCallback(success, error);
        else if (message == "line" && TakeFlow(out success, out error))
            GlimmetLine.CallLinkWithLineAfterOauthWithCallback(success, error);
    }

    bool TakeFlow(out OnSuccess? success, out OnError? error)
    {
        (success, error) = (onSuccess, onError);
        SetCallback(null, null);
        return success is not null || error is not null;
    }
}
