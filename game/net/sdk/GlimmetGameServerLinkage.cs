using static Tomoshibi.GlimmetSystemCallback;

namespace Tomoshibi;

/// <summary>The token that opens the game's own servers.</summary>
public sealed class GlimmetGameServerLinkage : GlimmetAPIBase<GlimmetGameServerLinkage>
{
    public static GlimmetAPICallContext GetLinkagePlayerToken(OnSuccess? onSuccess, OnError? onError) => Request("GetLinkagePlayerToken", onSuccess, onError);
}
