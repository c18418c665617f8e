using System.Text.Json.Nodes;

namespace Tomoshibi.Backend;

/// <summary>Support, push messages and the logs.</summary>
static class ServiceOperations
{
    [PlatformOperation(NeedsPlayer = false)]
    static JsonObject GlimmetSupportSiteGetCommonTemplateURL(PlatformRequest request) => Page(request, request.Text("name"));
    [PlatformOperation(NeedsPlayer = false)]
    static JsonObject GlimmetSupportSiteGetOriginalTemplateURL(PlatformRequest request) =>
        request.Text("name") is Letters.Inquiry && request.PlayerId != 0 ? Letters.Address(request, Letters.Inquiry) : Page(request, request.Text("name"));
    [PlatformOperation(NeedsPlayer = false)]
    static JsonObject GlimmetSupportSiteGetInformationTopURL(PlatformRequest request) => Page(request, "news");

    [PlatformOperation(NeedsPlayer = false)]
    static JsonObject GlimmetAssetGetBaseUrl(PlatformRequest request) => new() { ["base_url"] = request.Origin + "/content/images/" };

    [PlatformOperation(NeedsPlayer = false)]
    static JsonObject GlimmetNgWordsValidate(PlatformRequest request) => new()
    {
        ["ng_targets"] = new JsonArray([.. (request.Arguments["targets"] as JsonObject ?? [])
            .Where(pair => WordFilter.IsRefused($"{pair.Value}")).Select(pair => (JsonNode)pair.Key)]),
    };

    [PlatformOperation]
    static JsonObject GlimmetFCMPushNotificationGetFCMTokens(PlatformRequest request) =>
        new() { ["fcm_tokens"] = request.Player.PushToken is { Length: > 0 } token ? new JsonArray(token) : new JsonArray() };

    [PlatformOperation]
    static JsonObject? GlimmetFCMPushNotificationAcceptPushNotification(PlatformRequest request) => Push(request, request.Text("fcm_token"));
    [PlatformOperation]
    static JsonObject? GlimmetFCMPushNotificationBlockPushNotification(PlatformRequest request) => Push(request, "");

    [PlatformOperation(NeedsPlayer = false)]
    static JsonObject? GlimmetHadoopLogSendLogToHadoop(PlatformRequest request) => null;
    [PlatformOperation(NeedsPlayer = false)]
    static JsonObject? GlimmetAdSendLaunchEventWithoutBrowserTracking(PlatformRequest request) => null;
    [PlatformOperation(NeedsPlayer = false)]
    static JsonObject? GlimmetAdSendResumeEvent(PlatformRequest request) => null;

    static JsonObject? Push(PlatformRequest request, string token)
    {
        var player = request.Player;
        player.PushToken = token;
        request.Save(player);
        return null;
    }

    static JsonObject Page(PlatformRequest request, string key) => new() { ["url_with_token"] = $"{request.Origin}/pages/{Uri.EscapeDataString(key)}" };
}
