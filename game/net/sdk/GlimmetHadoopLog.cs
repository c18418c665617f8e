using static Tomoshibi.GlimmetSystemCallback;

namespace Tomoshibi;

/// <summary>The log of what players do.</summary>
public sealed class GlimmetHadoopLog : GlimmetAPIBase<GlimmetHadoopLog>
{
    public static GlimmetAPICallContext SendLogToHadoop(IReadOnlyList<GlimmetHadoopLogData?>? logData, OnSuccess? onSuccess, OnError? onError) =>
        Request("SendLogToHadoop", onSuccess, onError,
            ("logData", List(logData?.Select(static entry => entry is null ? null : Object(Members(entry))).ToList())));
}
