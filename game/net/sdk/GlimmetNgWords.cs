using static Tomoshibi.GlimmetSystemCallback;

namespace Tomoshibi;

/// <summary>Finds words that nobody should have to read.</summary>
public sealed class GlimmetNgWords : GlimmetAPIBase<GlimmetNgWords>
{
    public static GlimmetAPICallContext GetNgWords(OnSuccess? onSuccess, OnError? onError) => Request("GetNgWords", onSuccess, onError);
    public static GlimmetAPICallContext ValidateAtClientSide(string? text, OnSuccess? onSuccess, OnError? onError) =>
        Request("ValidateAtClientSide", onSuccess, onError, ("text", text));
    public static GlimmetAPICallContext InitializeMorphEngine(string? systemDicPath,
        string? userDicPath, string? ngWords, OnSuccess? onSuccess, OnError? onError) =>
        Request("InitializeMorphEngine", onSuccess, onError, ("systemDicPath", systemDicPath), ("userDicPath", userDicPath), ("ngWords", ngWords));
    public static GlimmetAPICallContext GetMorphEngineStatus(OnSuccess? onSuccess, OnError? onError) => Request("GetMorphEngineStatus", onSuccess, onError);
    public static GlimmetAPICallContext FinishMorphEngine(OnSuccess? onSuccess, OnError? onError) => Request("FinishMorphEngine", onSuccess, onError);
    public static GlimmetAPICallContext Validate(IReadOnlyDictionary<string, string>? targets, OnSuccess? onSuccess, OnError? onError) =>
        Request("Validate", onSuccess, onError, ("targets", targets));
}
