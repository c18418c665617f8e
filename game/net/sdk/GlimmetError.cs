/*
 * Builds an error from a response code and a body, so that callers find an error code whether or
 * not the body is JSON.
 */
namespace Tomoshibi;

/// <summary>Why the platform refused, as far as it says.</summary>
public sealed class GlimmetError
{
    public int ResponseCode { get; }
    public string ErrorCode { get; }
    public string? ErrorDetailJSON { get; }
    public string? ResponseBodyJSON { get; }

    /// <summary>A body that is no JSON object is put into one, under "message".</summary>
    public GlimmetError(int responseCode, string? responseBody)
    {
        ResponseCode = responseCode;
        ResponseBodyJSON = responseBody;
        var body = JSONUtil.ParseObject(responseBody);
        // The body's own code wins if it is a string. Otherwise the number decides: 401 gives
        // SESSION_NOT_FOUND, 503 falls to INTERNAL_SERVER_ERROR.
        ErrorCode = body?.GetValueOrDefault("error_code") as string ?? responseCode switch
        {
            600 => "INTERNAL_CLIENT_ERROR",
            401 => "SESSION_NOT_FOUND",
            _ => "INTERNAL_SERVER_ERROR",
        };
        if (body is not null)
        {
            // A detail that is not an object is left out as null.
            ErrorDetailJSON = body.GetValueOrDefault("error_detail") is Dictionary<string, object?> detail ? JSONUtil.Stringify(detail) : null;
            return;
        }
        var message = new Dictionary<string, object?> { ["message"] = responseBody };
        ErrorDetailJSON = JSONUtil.Stringify(message);
        // Replaces the raw body set above: 600 with the text x becomes
        // {"error_code":"INTERNAL_CLIENT_ERROR","error_detail":{"message":"x"}}.
        ResponseBodyJSON = JSONUtil.Stringify(new Dictionary<string, object?> { ["error_code"] = ErrorCode, ["error_detail"] = message });
    }
}
