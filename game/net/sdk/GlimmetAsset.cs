/*
 * Asks the platform for the base URL of its files or for a list of them under a name, and leaves
 * the answer to the handlers.
 */
using static Tomoshibi.GlimmetSystemCallback;

namespace Tomoshibi;

/// <summary>The platform's store of files.</summary>
public sealed class GlimmetAsset : GlimmetAPIBase<GlimmetAsset>
{
    public static GlimmetAPICallContext GetBaseUrl(OnSuccess? onSuccess, OnError? onError) => Request("GetBaseUrl", onSuccess, onError);
    public static GlimmetAPICallContext GetAssetList(string? name, OnSuccess? onSuccess, OnError? onError) =>
        Request("GetAssetList", onSuccess, onError, ("name", name));
}
