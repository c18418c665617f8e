/*
 * Checks how Http turns raw replies into results: status, body and error text for Get and
 * PostForm, and a sequence of receiver calls for Download. Requests return before their answer is
 * there, so each test collects callbacks in a list or a Receiver and lets Until wait for them
 * before asserting. One more test covers which addresses Device.OpenBrowser refuses.
 */
using System.Text;

namespace Tomoshibi.Tests;

/// <summary>Requests against a server that says exactly the bytes of each case.</summary>
public sealed class HttpTests : Stage
{
    /// <summary>
    /// In the last column null means no error, "*" any text that is not empty, and anything else
    /// the exact text. A body cut off after 2 of 20 bytes keeps its status 200 but arrives empty
    /// with an error; a reply without any bytes has status 0.
    /// </summary>
    [Theory]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 2\r\n\r\nhi", 200, "hi", null)]
    [InlineData("HTTP/1.1 502 Bad Gateway\r\nContent-Length: 0\r\n\r\n", 502, "", "502 Bad Gateway")]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 20\r\n\r\nhi", 200, "", "*")]
    [InlineData("", 0, "", "*")]
    public void An_answer_is_a_body_or_an_error_text(string says, int status, string body, string? error)
    {
        var answers = new List<HttpAnswer>();
        using var server = new Mouth(says);
        Http.PostForm(server.Address, [new("name", "灯 火&")], 5f, answers.Add);
        Until(() => answers.Count > 0);

        // Form encoding turns the space into + and & into %26, and writes each of the two
        // characters as three UTF-8 bytes.
        Assert.EndsWith("name=%E7%81%AF+%E7%81%AB%26", server.Heard);
        Assert.Equal((status, body), (answers[0].Status, Encoding.UTF8.GetString(answers[0].Body)));
        if (error == "*")
            Assert.NotEmpty(answers[0].Error!);
        else
            Assert.Equal(error, answers[0].Error);
    }

    /// <summary>Addresses come from servers.</summary>
    [Theory]
    [InlineData("file:///etc/passwd")]
    [InlineData("javascript:alert(1)")]
    [InlineData("--new-window")]
    public void Only_pages_go_to_the_browser(string address) => Assert.False(Device.OpenBrowser(address));

    [Fact]
    public void Silence_ends_with_the_time_limit_and_an_aborted_request_never_answers()
    {
        var answers = new List<HttpAnswer>();
        using var server = new Mouth(null);
        // Its callback fails the test if it ever runs. The second request starts later with the
        // same limit, so waiting for that one gives this one time to go wrong.
        Http.Get(server.Address, 0.2f, _ => Assert.Fail("aborted")).Abort();
        Http.Get(server.Address, 0.2f, answers.Add);
        Until(() => answers.Count > 0);
        Assert.Contains("timed out", answers.Single().Error);
    }

    [Fact]
    public void An_impossible_address_is_answered_too()
    {
        var answers = new List<HttpAnswer>();
        Http.Get("not an address", 1f, answers.Add);
        Until(() => answers.Count > 0);
        Assert.NotNull(answers.Single().Error);
    }

    /// <summary>
    /// Without a Content-Length the receiver hears -1. A body shorter than promised, or one refused
    /// in OnLength, ends with an error and no chunks. A 404 reaches only OnEnd, with a null error,
    /// so the receiver has to look at the status.
    /// </summary>
    [Theory]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 9000000\r\n\r\n", 9000000, true, "length 9000000,chunks 9000000,end 200 whole")]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 9000\r\n\r\n", 5000, true, "length 9000,end 200 error")]
    [InlineData("HTTP/1.1 200 OK\r\nConnection: close\r\n\r\n", 5000, true, "length -1,chunks 5000,end 200 whole")]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 5000\r\n\r\n", 5000, false, "length 5000,end 200 error")]
    [InlineData("HTTP/1.1 404 Not Found\r\nContent-Length: 5\r\n\r\n", 5, true, "end 404 whole")]
    public void A_download_arrives_in_order(string head, int length, bool takes, string expected)
    {
        using var server = new Mouth(head + new string('x', length));
        var receiver = new Receiver(takes);
        Http.Download(server.Address, receiver);
        Until(() => receiver.Ended);
        // Extra frames give a late or repeated call the chance to show up in the text.
        Step(3);
        Assert.Equal(expected, receiver.ToString());
        // With at most 4,194,304 bytes a chunk, the 9,000,000 byte case needs at least three.
        Assert.True(receiver.Largest <= 4 * 1024 * 1024);
    }

    sealed class Receiver(bool takes) : IDownloadReceiver
    {
        readonly List<string> heard = [];
        long sum;
        public bool Ended;
        public int Largest;

        public bool OnLength(long length)
        {
            heard.Add($"length {length}");
            return takes;
        }

        public bool OnChunk(ReadOnlySpan<byte> chunk)
        {
            Largest = Math.Max(Largest, chunk.Length);
            sum += chunk.Length;
            return true;
        }

        public void OnEnd(int status, string? error)
        {
            // Chunks are summed up and written once here, so the expected text does not depend on
            // how the body was split.
            if (sum > 0)
                heard.Add($"chunks {sum}");
            heard.Add($"end {status} {(error is null ? "whole" : "error")}");
            Ended = true;
        }

        public override string ToString() => string.Join(",", heard);
    }
}
