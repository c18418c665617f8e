using System.Security.Cryptography;

namespace Tomoshibi;

/// <summary>One request of the game API: its envelope, its way there, and the sorting of its answer.</summary>
public sealed partial class APIProxy(string apiName, Dictionary<string, object?> param)
{
    const string passwordChars = "0123456789abcdefghijklmnopqrstuvwxyz";

    string? transactionId;
    HttpRequest? running;
    bool abandoned;
    /// <summary>Somebody waits behind the sign for it, and will take the sign away.</summary>
    bool? isAwaited;

    public required Action<Dictionary<string, object?>> Succeeded { get; init; }
    public required Action<Dictionary<string, object?>> Failed { get; init; }
    /// <summary>The player is being asked whether to send the request again.</summary>
    public required Action RetryPending { get; init; }

    /// <summary>The live address, or the one of the review while this build is newer than the servers know.</summary>
    public static string BaseUrl =>
        !SVO.common_defines.apple_flag ? ServerSettings.LiveAddress
        : SVO.common_defines.review_server_subdomain.IsNullOrNullStringOrEmpty() ? ServerSettings.ReviewAddress
        : SVO.common_defines.review_server_subdomain;

    /// <summary>
    /// Sends the request, or sends it again with the id of its first attempt, so that the server carries it out once.
    /// False when there is no such operation or no address.
    /// </summary>
    public bool Call()
    {
        if (!urls.TryGetValue(apiName, out var path))
        {
            Log.Error($"{apiName}: APIName is disabled.");
            return false;
        }
        if (BaseUrl.Length == 0)
        {
            Log.Error($"{apiName}: BaseURL is Empty.");
            return false;
        }

        isAwaited ??= SA.m_APILoadingCtrl != null && SA.m_APILoadingCtrl.IsProcessing();
        transactionId ??= $"{TimeUtil.GetNowUnixTimeStamp()}-{GeneratePassword()}";
        SVO.transaction_id = transactionId;
        var envelope = new Dictionary<string, object?>
        {
            ["data"] = param,
            ["os"] = "A",
            ["version"] = SVO.APP_VERSION,
            ["transaction_id"] = transactionId,
            ["session"] = SVO.session,
        };
        running = new APICallCtrl(BaseUrl + path).Call(envelope, OnPostFinish);
        return true;
    }

    /// <summary>Nobody waits for the answer any more.</summary>
    public void Abandon()
    {
        abandoned = true;
        running?.Abort();
    }

    public static string GeneratePassword() => RandomNumberGenerator.GetString(passwordChars, 8);
}
