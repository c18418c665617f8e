namespace Tomoshibi.Backend;

/// <summary>The platform refuses with that response code and error code.</summary>
public sealed class PlatformRefusal(int responseCode, string errorCode) : Exception(errorCode)
{
    public int ResponseCode { get; } = responseCode;
    public string ErrorCode { get; } = errorCode;
}
