/*
 * Keeps the two handlers of each open call and finds them again when a report comes. A call draws
 * an id, registers its handlers under it, and may then be paired with a call id, by which it can
 * also be withdrawn. A report carries the callback id in front; Fire parses it and runs the
 * handler for that outcome, which removes both handlers and the pair.
 */
using System.Globalization;
using static Tomoshibi.GlimmetSystemCallback;

namespace Tomoshibi;

/// <summary>Which handlers belong to which call. Each call is answered at most once, whichever report comes first.</summary>
public static class GlimmetCallbackRegistry
{
    /// <summary>
    /// Guards the maps and the counter. Its holder must be able to enter again: SetCallback,
    /// RemoveCallbackByCallId and the handlers run by Fire all reach RemoveCallback with the lock
    /// held.
    /// </summary>
    static readonly Lock lockObject = new();
    static readonly Dictionary<int, IGlimmetCallbackHandler> successHandlers = [];
    static readonly Dictionary<int, IGlimmetCallbackHandler> errorHandlers = [];
    /// <summary>
    /// This map and the next are inverses and must change together.
    /// </summary>
    static readonly Dictionary<int, int> callIdFromCallbackId = [];
    static readonly Dictionary<int, int> callbackIdFromCallId = [];
    static int lastCallbackId;

    public static string ReceiverObjectName { get; set; } = "";
    /// <summary>Runs actions on the main thread.</summary>
    public static GlimmetCallback? MainThreadQueueHolder { get; set; }
    /// <summary>Calls that have not been answered.</summary>
    public static int Count { get { lock (lockObject) return successHandlers.Count; } }

    public static int WithdrawCallbackId()
    {
        // The first id is 1.
        lock (lockObject)
            return ++lastCallbackId;
    }

    public static void SetCallback(int callbackId, OnSuccess? onSuccess, OnError? onError)
    {
        lock (lockObject)
        {
            // Add throws on a key that is present, so an old entry goes first. This drops its call
            // id too, so SetCallbackIdPair has to come after SetCallback. Null callbacks are
            // registered as well, and count as open until answered.
            RemoveCallback(callbackId);
            successHandlers.Add(callbackId, new GlimmetSuccessCallbackHandler(callbackId, onSuccess));
            errorHandlers.Add(callbackId, new GlimmetErrorCallbackHandler(callbackId, onError));
        }
    }

    public static void SetCallbackIdPair(int callbackId, int callId)
    {
        // An id below 1 stands for no call and is not paired.
        if (callbackId < 1 || callId < 1)
            return;
        lock (lockObject)
        {
            callIdFromCallbackId[callbackId] = callId;
            callbackIdFromCallId[callId] = callbackId;
        }
    }

    public static void RemoveCallback(int callbackId)
    {
        lock (lockObject)
        {
            successHandlers.Remove(callbackId);
            errorHandlers.Remove(callbackId);
            // The call id is known only from this map, so it is taken out here and used to clear
            // the other. An unknown id changes nothing.
            if (callIdFromCallbackId.Remove(callbackId, out var callId))
                callbackIdFromCallId.Remove(callId);
        }
    }

    public static void RemoveCallbackByCallId(int callId)
    {
        lock (lockObject)
            if (callbackIdFromCallId.TryGetValue(callId, out var callbackId))
                RemoveCallback(callbackId);
    }

    /// <summary>The callback id, then the rest behind the first colon. False for a report of another form.</summary>
    public static bool ParseMessage(string message, out int callbackId, out string json)
    {
        var colon = message.IndexOf(':', StringComparison.Ordinal);
        // Only the first colon divides, so those within the JSON stay: 12:{"a":1} gives 12 and
        // {"a":1}. Without a colon this is the whole message, and the result is false.
        json = message[(colon + 1)..];
        callbackId = 0;
        // No sign or space is allowed, so "-3:" and " 3:" fail.
        return colon > 0 && int.TryParse(message.AsSpan(0, colon), NumberStyles.None, CultureInfo.InvariantCulture, out callbackId);
    }

    public static void FireOnSuccess(string message) => Fire(successHandlers, message);
    public static void FireOnError(string message) => Fire(errorHandlers, message);

    /// <summary>
    /// False when there is no holder or its queue takes no more.
    /// </summary>
    public static bool RunOnMainThread(Action action) => MainThreadQueueHolder != null && MainThreadQueueHolder.PushToQueue(action);

    /// <summary>A report that can't be read, or that nobody waits for, is dropped: the worker must go on.</summary>
    static void Fire(Dictionary<int, IGlimmetCallbackHandler> handlers, string message)
    {
        if (!ParseMessage(message, out var callbackId, out var json))
        {
            Log.Warning("a report of the platform's library could not be read");
            return;
        }
        // The handler runs under the lock but only queues the game's callback, so no code of the
        // game runs while it is held.
        lock (lockObject)
            if (handlers.TryGetValue(callbackId, out var handler))
                handler.Callback(json);
    }
}
