using System.Text.Json.Nodes;

namespace Tomoshibi.Backend;

/// <summary>The platform refuses with that response code and error code.</summary>
public sealed class PlatformRefusal(int responseCode, string errorCode, JsonObject? detail = null) : Exception(errorCode)
{
    /// <summary>As the library reports it. An operation that returns this refuses too, but what it has written stays.</summary>
    public JsonObject Report()
    {
        var body = new JsonObject { ["error_code"] = Message };
        if (detail is not null)
            body["error_detail"] = detail;
        return new() { ["responseCode"] = responseCode, ["responseBodyJSON"] = body.ToJsonString() };
    }
}
