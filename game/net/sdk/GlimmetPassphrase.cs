using static Tomoshibi.GlimmetSystemCallback;

namespace Tomoshibi;

/// <summary>Words that open an account on another device.</summary>
public sealed class GlimmetPassphrase : GlimmetAPIBase<GlimmetPassphrase>
{
    public static GlimmetAPICallContext GetPassphrase(OnSuccess? onSuccess, OnError? onError) => Request("GetPassphrase", onSuccess, onError);
    public static GlimmetAPICallContext GetIndefinitePassphrase(OnSuccess? onSuccess, OnError? onError) =>
        Request("GetIndefinitePassphrase", onSuccess, onError);
}
