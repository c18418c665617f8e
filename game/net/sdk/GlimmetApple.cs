/*
 * Reads, makes and removes the player's link with an Apple account, each by a Request with a
 * handler for either outcome.
 */
using static Tomoshibi.GlimmetSystemCallback;

namespace Tomoshibi;

/// <summary>Linkage with an Apple account.</summary>
public sealed class GlimmetApple : GlimmetAPIBase<GlimmetApple>
{
    public static GlimmetAPICallContext GetAppleLinkageStatus(OnSuccess? onSuccess, OnError? onError) => Request("GetAppleLinkageStatus", onSuccess, onError);
    /// <summary>
    /// The flag goes along as a bool, under the name of the parameter.
    /// </summary>
    public static GlimmetAPICallContext LinkWithApple(bool isOverwritable, OnSuccess? onSuccess, OnError? onError) =>
        Request("LinkWithApple", onSuccess, onError, ("isOverwritable", isOverwritable));
    public static GlimmetAPICallContext UnlinkApple(OnSuccess? onSuccess, OnError? onError) => Request("UnlinkApple", onSuccess, onError);
}
