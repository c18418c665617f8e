/*
 * Lets the downloader talk to small servers that give one fixed reply or stay silent, and checks
 * how often it tries, what it reports and what it leaves on disk. The test class is itself the
 * listener: successes and errors gather in heard, and ends counts finished runs. A test queues
 * requests, calls Run and then steps frames until ends grows.
 */
namespace Tomoshibi.Tests;

public sealed class CommonDownloaderTests : Stage, ICommonDownloader
{
    readonly string folder = Directory.CreateTempSubdirectory("tomoshibi-").FullName;
    readonly CommonDownloader downloader;
    readonly List<string> heard = [];
    int ends;

    public CommonDownloaderTests()
    {
        Files.DataFolder = folder;
        downloader = new Node("Downloads").Add<CommonDownloader>();
        downloader.Init(this);
    }

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// A missing file is asked for once, since asking again is no use, while a busy server, a
    /// broken reply or silence gets three tries and one report at the end. A reply too large for
    /// the device reports nothing through OnWorkerError; its code is found only with GetErrorCode.
    /// </summary>
    [Theory]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 2\r\n\r\nhi", 1, "success 0", null)]
    [InlineData("HTTP/1.1 404 Not Found\r\nContent-Length: 0\r\n\r\n", 1, "errors.assetbundle.notexist", "errors.assetbundle.notexist")]
    [InlineData("HTTP/1.1 503 Busy\r\nContent-Length: 0\r\n\r\n", 3, "503", "503")]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 20\r\n\r\nhi", 3, "errors.assetbundle.network", "errors.assetbundle.network")]
    [InlineData("garbage\r\n\r\n", 3, "errors.assetbundle.network", "errors.assetbundle.network")]
    [InlineData(null, 3, "errors.timeout", "errors.timeout")]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 9000000000000000\r\n\r\nhi", 1, "", "errors.notenough.free.size")]
    public void A_file_is_tried_as_often_as_there_is_hope(string? says, int calls, string told, string? code)
    {
        using var server = new Mouth(says);
        var file = Path.Combine(folder, "file");
        // The old text shows whether a failed download touches the file that is already there.
        File.WriteAllText(file, "old");
        downloader.AddRequestQueue(0, server.Address, file);
        downloader.Run();
        var silences = 0;
        Until(() =>
        {
            // Silence lasts until the limit.
            if (says is null && server.Calls > silences)
            {
                // Each silent call needs the clock moved past its own limit, so the skip happens
                // once for each new call, three times in all.
                silences++;
                Clock.Skip(CommonDownloader.TIMEOUT_SEC);
            }
            return ends > 0;
        });

        Assert.Equal((calls, told, code), (server.Calls, string.Join(",", heard), downloader.GetErrorCode()));
        Assert.Equal(code is null ? "hi" : "old", File.ReadAllText(file));
        // No partly written file may stay beside the target.
        Assert.Equal([file], Directory.GetFiles(folder));
    }

    [Fact]
    public void A_full_device_stops_everything_and_a_retry_fetches_the_rest_once()
    {
        using var small = new Mouth("HTTP/1.1 200 OK\r\nContent-Length: 2\r\n\r\nhi");
        using var silent = new Mouth(null);
        using var large = new Mouth("HTTP/1.1 200 OK\r\nContent-Length: 9000000000000000\r\n\r\nhi", after: silent);
        var places = Enumerable.Range(0, 3).Select(i => Path.Combine(folder, $"{i}")).ToArray();
        downloader.AddRequestQueue(0, small.Address, places[0]);
        downloader.Run();
        RunToEnd();
        downloader.AddRequestQueue(1, silent.Address, places[1]);
        downloader.AddRequestQueue(2, large.Address, places[2]);
        downloader.Run();
        // The clock is not skipped here: the run has to end because the large file stops it,
        // without waiting for the silent server's limit.
        RunToEnd();

        Assert.Equal("errors.notenough.free.size", downloader.GetErrorCode());
        Assert.Equal(["success 0"], heard);
        Assert.Equal([places[0]], Directory.GetFiles(folder));

        downloader.RetryAll();
        downloader.Run();
        RunToEnd();
        // The finished file is not fetched again, while the silent and the large one are asked for
        // once in each of the two runs.
        Assert.Equal((1, 2, 2), (small.Calls, silent.Calls, large.Calls));
    }

    /// <summary>
    /// Call this right after Run. It waits for ends to grow from its present value, so an end that
    /// came earlier would not be noticed.
    /// </summary>
    void RunToEnd()
    {
        var before = ends;
        Until(() => ends > before);
    }

    void ICommonDownloader.OnWorkerDownloading(int index, float progress) => Assert.InRange(progress, 0f, 1f);
    void ICommonDownloader.OnWorkerSuccess(int index, int leftCount, float elapsedTime) => heard.Add($"success {index}");
    void ICommonDownloader.OnWorkerError(string errorCode) => heard.Add(errorCode);
    void ICommonDownloader.OnFinished(int errorCount)
    {
        ends++;
        // At each end an error code must be there exactly when errors were counted.
        Assert.Equal(errorCount > 0, downloader.GetErrorCode() is not null);
    }
}
