/*
 * Answers a call on the worker's side. Both handlers first take the call's entries off the
 * registry, then push the game's callback to the main thread, or nothing if it is null. The error
 * handler also turns the report into a GlimmetError.
 */
using static Tomoshibi.GlimmetSystemCallback;

namespace Tomoshibi;

/// <summary>One side of a call: takes the report off the registry, so that no second one counts, and hands the result to the main thread.</summary>
public abstract class GlimmetCallbackHandlerBase(int callbackId) : IGlimmetCallbackHandler
{
    public abstract void Callback(string message);

    protected void RemoveCallback()
    {
        // Ids are counted from 1, so zero or less means that nothing is registered.
        if (callbackId > 0)
            GlimmetCallbackRegistry.RemoveCallback(callbackId);
    }
}

public sealed class GlimmetSuccessCallbackHandler(int callbackId, OnSuccess? onSuccess) : GlimmetCallbackHandlerBase(callbackId)
{
    public override void Callback(string message)
    {
        RemoveCallback();
        if (onSuccess is not null)
            GlimmetCallbackRegistry.RunOnMainThread(() => onSuccess(message));
    }
}

public sealed class GlimmetErrorCallbackHandler(int callbackId, OnError? onError) : GlimmetCallbackHandlerBase(callbackId)
{
    const int UnreadableReport = 603;

    public override void Callback(string message)
    {
        RemoveCallback();
        if (onError is not null)
            GlimmetCallbackRegistry.RunOnMainThread(() => onError(jsonToGlimmetError(message)));
    }

    public static GlimmetError jsonToGlimmetError(string json)
    {
        // The body must be present, though it may be null:
        // {"responseCode":404,"responseBodyJSON":null} gives 404 without a body.
        if (JSONUtil.ParseObject(json) is { } report && report.TryGetValue("responseBodyJSON", out var body) && body is string or null)
        {
            // The code may come as a long or a double; 404.0 becomes 404.
            if (report.GetValueOrDefault("responseCode") is long whole)
                return new((int)whole, body as string);
            if (report.GetValueOrDefault("responseCode") is double fraction)
                return new((int)fraction, body as string);
        }
        // The whole report is kept in the text, so that it can still be read from the error.
        return new(UnreadableReport, "NETWORK_ERROR: Can't parse response JSON:  " + json);
    }
}
