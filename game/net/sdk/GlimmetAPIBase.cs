using System.Collections;
using static Tomoshibi.GlimmetSystemCallback;

namespace Tomoshibi;

/// <summary>The core of the platform's modules: turns arguments into one JSON object and starts the library's entry with it.</summary>
public abstract class GlimmetAPIBase
{
    /// <summary>Written as null; a member whose value is null is left out.</summary>
    static readonly object nothing = new();

    /// <summary>An entry of the library; it answers its number for the started call.</summary>
    public delegate int APICall(int callbackId, string json);

    public static int Call(APICall method, string json, OnSuccess? onSuccess, OnError? onError) =>
        Call(method, json, GlimmetCallbackRegistry.WithdrawCallbackId(), onSuccess, onError);

    public static int Call(APICall method, string json, int callbackId, OnSuccess? onSuccess, OnError? onError)
    {
        GlimmetCallbackRegistry.SetCallback(callbackId, onSuccess, onError);
        var callId = method(callbackId, json);
        GlimmetCallbackRegistry.SetCallbackIdPair(callbackId, callId);
        return callId;
    }

    /// <summary>Nobody waits for this one.</summary>
    public static int Call(APICall method, string json) => method(0, json);

    public static void RemoveCallbackByCallId(int callId) => GlimmetCallbackRegistry.RemoveCallbackByCallId(callId);

    /// <summary>The text for the library: empty for an operation without arguments.</summary>
    public static string Write(ReadOnlySpan<(string Name, object? Value)> members) => members.Length == 0 ? "" : JSONUtil.Stringify(Object(members));

    protected static Dictionary<string, object?> Object(ReadOnlySpan<(string Name, object? Value)> members)
    {
        var written = new Dictionary<string, object?>();
        foreach (var (name, value) in members)
            if (value is not null)
                written[name] = ReferenceEquals(value, nothing) ? null : value;
        return written;
    }

    /// <summary>A list is always written; texts that are missing in it are left out.</summary>
    internal static object List(IEnumerable? values) => values switch
    {
        null => nothing,
        IEnumerable<string?> texts => texts.Where(static text => text is not null).ToList(),
        _ => values,
    };

    /// <summary>A missing record adds no member, but what it should stand in is an object all the same.</summary>
    protected static (string Name, object? Value)[] Members(IGlimmetRecord? record) => record?.Members ?? [("", null)];
}

/// <summary>A module of the platform; the library's entries are named after it.</summary>
public abstract class GlimmetAPIBase<TModule> : GlimmetAPIBase
{
    protected static GlimmetAPICallContext Request(string operation, OnSuccess? onSuccess,
        OnError? onError, params ReadOnlySpan<(string Name, object? Value)> members) =>
        new(Call(Entry(operation), Write(members), onSuccess, onError));

    protected static void Notify(string operation, params ReadOnlySpan<(string Name, object? Value)> members) => Call(Entry(operation), Write(members));

    static APICall Entry(string operation) => (callbackId, json) => GlimmetSystem.Library.Call(typeof(TModule).Name + operation, callbackId, json);
}
