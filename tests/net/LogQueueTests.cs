/*
 * Checks how HadoopLogManager gathers events into batches before it hands them to the platform's
 * library. The recording library shows the batches as JSON, which is taken apart again to compare
 * names and order.
 */
using System.Text.Json;

namespace Tomoshibi.Tests;

public sealed class LogQueueTests : Stage
{
    readonly RecordingLibrary library = new();
    readonly HadoopLogManager log = new Node("Log").Add<HadoopLogManager>();

    public LogQueueTests() => GlimmetSystem.Library = library;

    [Fact]
    public void Events_go_in_tens_and_hurried_ones_take_the_rest_along()
    {
        // Nine events wait; the tenth, E9, sends all ten.
        for (var i = 0; i < 9; i++)
            log.Add($"E{i}");
        Assert.Empty(library.Calls);
        log.Add("E9", "names", ["a", "b"], "kinds", []);
        log.Add("LATE", "quest_id", "q1");
        log.AddQuick("QUICK");
        // AddQuick has sent LATE and QUICK together, while NEXT still waits, hence two batches.
        log.Add("NEXT");

        var batches = library.Calls.ConvertAll(static call => JsonSerializer.Deserialize<JsonElement>(call.Json)
            .GetProperty("logData").EnumerateArray().ToArray());
        Assert.Equal([.. Enumerable.Range(0, 10).Select(static i => $"E{i}")], batches[0].Select(static entry => entry.GetProperty("eventId").GetString()));
        Assert.Equal(["LATE", "QUICK"], batches[1].Select(static entry => entry.GetProperty("eventId").GetString()));
        Assert.Equal(2, batches.Count);
        // The event's data is a string that holds JSON itself, so it is parsed a second time.
        var last = JsonSerializer.Deserialize<JsonElement>(batches[0][9].GetProperty("jsonData").GetString()!);
        Assert.Equal(["user_id", "user_uqid", "timestamp", "names", "kinds"], last.EnumerateObject().Select(static member => member.Name));
        Assert.Equal("""["a","b"]""", last.GetProperty("names").GetRawText());
    }
}
