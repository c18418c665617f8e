/*
 * Sends GET and form POST requests and streams downloads through one shared client, with the
 * network work done in jobs and the callbacks posted to the main thread. Plain requests go through
 * Ask, where Exchange gathers the whole body in memory before the answer is posted. A download
 * starts in BeginDownload and then alternates between HandOver on the main thread and ReadChunk in
 * a job, until EndDownload reports the end. The HttpRequest given to the caller ties both sides
 * together: its token stops the network work, and its aborted state silences callbacks already
 * posted.
 */
using System.Net.Http.Headers;
using System.Net.Sockets;
using System.Security.Authentication;

namespace Tomoshibi.Engine;

/// <summary>Requests to servers. Answers arrive on the main thread, exactly once, also after a fault or the time limit.</summary>
public static class Http
{
    /// <summary>The text that stands for a certificate fault.</summary>
    public const string CertificateFault = "javax.net.ssl.SSLHandshakeException";
    public const string UnknownHost = "Cannot resolve destination host";
    public const string TimedOut = "Request timed out";

    const int ChunkSize = 4 * 1024 * 1024;
    /// <summary>A chunk is handed over after that time even when it is small, so that progress is seen.</summary>
    const long ChunkMilliseconds = 100;
    /// <summary>For requests whose caller names no limit, and for a download that stands still.</summary>
    static readonly TimeSpan longestSilence = TimeSpan.FromSeconds(60);

    /// <summary>
    /// The client's own limit is off because the token passed with each call carries one; its
    /// default of 100 seconds would cut longer timeouts short. Connections are replaced after five
    /// minutes so that changed name records are noticed.
    /// </summary>
    static readonly HttpClient client = new(new SocketsHttpHandler
    {
        Proxy = new DirectToSelf(),
        UseCookies = false,
        MaxConnectionsPerServer = 10,
        PooledConnectionLifetime = TimeSpan.FromMinutes(5),
    })
    { Timeout = Timeout.InfiniteTimeSpan };

    /// <summary>Whoever steers the game also waits for a busy machine.</summary>
    public static bool IsPatient { get; set; }

    /// <summary>
    /// The message is built by a delegate that Exchange calls inside its try, so a malformed
    /// address becomes an error answer instead of an exception at the caller. The fields may thus
    /// be read after this returns and must not change meanwhile.
    /// </summary>
    public static HttpRequest PostForm(string address, IReadOnlyList<KeyValuePair<string, string>> fields, float timeout, Action<HttpAnswer> answered) =>
        Ask(() => new(HttpMethod.Post, address) { Content = new FormUrlEncodedContent(fields) }, timeout, answered);

    public static HttpRequest Get(string address, float timeout, Action<HttpAnswer> answered) =>
        Ask(() => new(HttpMethod.Get, address), timeout, answered);

    /// <summary>Streams a file to a receiver on the main thread: length, chunks, end. A body shorter than announced is an error.</summary>
    public static HttpRequest Download(string address, IDownloadReceiver receiver, long from = 0)
    {
        var request = new HttpRequest();
        _ = Jobs.Run(() => BeginDownload(request, address, receiver, from));
        return request;
    }

    static HttpRequest Ask(Func<HttpRequestMessage> create, float timeout, Action<HttpAnswer> answered)
    {
        var request = new HttpRequest();
        // A timeout of 0 gives 60 seconds and 10 gives 10; while IsPatient is set, 10 is raised to
        // 60, but 90 stays 90.
        var limit = timeout > 0f ? TimeSpan.FromSeconds(timeout) : longestSilence;
        if (IsPatient && limit < longestSilence)
            limit = longestSilence;
        _ = Jobs.Run(async () =>
        {
            var answer = await Exchange(create, limit, request).ConfigureAwait(false);
            MainThread.Post(() =>
            {
                // Checked here and not in the job, because Abort may come between posting and
                // running.
                if (request.IsAborted)
                    return;
                request.IsDone = true;
                answered(answer);
            });
        });
        return request;
    }

    static async Task<HttpAnswer> Exchange(Func<HttpRequestMessage> create, TimeSpan limit, HttpRequest request)
    {
        // Declared outside the try so that a fault in the middle of the body still reports the
        // status that had arrived; 0 means no headers came.
        var status = 0;
        using var stop = CancellationTokenSource.CreateLinkedTokenSource(request.Stopped);
        // Set once, so the limit spans everything from connecting to the last byte of the body.
        stop.CancelAfter(limit);
        try
        {
            using var message = create();
            using var response = await client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, stop.Token).ConfigureAwait(false);
            status = (int)response.StatusCode;
            var length = response.Content.Headers.ContentLength;
            using var stream = await response.Content.ReadAsStreamAsync(stop.Token).ConfigureAwait(false);
            using var body = new MemoryStream();
            var buffer = new byte[64 * 1024];
            while (await stream.ReadAsync(buffer, stop.Token).ConfigureAwait(false) is > 0 and var count)
            {
                body.Write(buffer, 0, count);
                // 64 KiB of an announced 256 KiB gives 0.25; without a length it stays 0.
                request.Progress = length > 0 ? Math.Min(1f, (float)body.Length / length.Value) : 0f;
            }
            // An error status keeps its body too, so the caller can read what the server said.
            return new(status, body.ToArray(), response.IsSuccessStatusCode ? null
                : $"{status} {response.ReasonPhrase}") { Address = response.RequestMessage?.RequestUri?.AbsoluteUri ?? "" };
        }
        catch (Exception exception)
        {
            return new(status, [], Describe(exception));
        }
    }

    static async Task BeginDownload(HttpRequest request, string address, IDownloadReceiver receiver, long from)
    {
        // Not in a using: after success the response outlives this method and passes from job to
        // job, until HandOver or EndDownload disposes it.
        HttpResponseMessage? response = null;
        Stream? stream = null;
        using var stop = CancellationTokenSource.CreateLinkedTokenSource(request.Stopped);
        // Covers only the way to the headers; ReadChunk sets a new limit for its reads.
        stop.CancelAfter(longestSilence);
        try
        {
            using var message = new HttpRequestMessage(HttpMethod.Get, address);
            // A start of 1000 asks for "bytes=1000-". The length and progress then count the bytes
            // of this answer, not those of the whole file.
            if (from > 0)
                message.Headers.Range = new RangeHeaderValue(from, null);
            response = await client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, stop.Token).ConfigureAwait(false);
            if (response.IsSuccessStatusCode)
                stream = await response.Content.ReadAsStreamAsync(stop.Token).ConfigureAwait(false);
        }
        catch (Exception exception)
        {
            response?.Dispose();
            EndDownload(request, null, receiver, 0, Describe(exception));
            return;
        }

        // No stream means an error status: the code goes to the receiver without an error text,
        // and the body is left unread.
        if (stream is null)
        {
            EndDownload(request, response, receiver, (int)response.StatusCode, null);
            return;
        }

        var length = response.Content.Headers.ContentLength ?? -1;
        // A body of 1000 bytes gets a buffer of 1000, an empty one a single byte, and an unknown
        // or large one the full 4 MiB. The same buffer serves all chunks of the download.
        var buffer = new byte[length is >= 0 and < ChunkSize ? Math.Max(1, (int)length) : ChunkSize];
        HandOver(request, response, receiver, () => receiver.OnLength(length), () => ReadChunk(request, response, stream, receiver, buffer, length, 0));
    }

    /// <summary>
    /// One job a chunk: the next begins only after the main thread has taken this one, so that neither a slow receiver
    /// nor a stepped run, which waits for all jobs before each frame, is ever waited for.
    /// </summary>
    static async Task ReadChunk(HttpRequest request, HttpResponseMessage response,
        Stream stream, IDownloadReceiver receiver, byte[] buffer, long length, long taken)
    {
        var count = 0;
        var status = (int)response.StatusCode;
        var ended = false;
        using var stop = CancellationTokenSource.CreateLinkedTokenSource(request.Stopped);
        try
        {
            var began = Environment.TickCount64;
            // Reads on until the buffer is full, the body ends or the time is up, but never stops
            // for time with nothing read. Hence a count of 0 after the loop can only mean the end.
            while (count < buffer.Length && !ended && (count == 0 || Environment.TickCount64 - began < ChunkMilliseconds))
            {
                // Restarted before each read, so it limits silence and not the length of the whole
                // download.
                stop.CancelAfter(longestSilence);
                var read = await stream.ReadAsync(buffer.AsMemory(count), stop.Token).ConfigureAwait(false);
                ended = read == 0;
                count += read;
            }
        }
        catch (Exception exception)
        {
            EndDownload(request, response, receiver, status, Describe(exception));
            return;
        }

        taken += count;
        // A last chunk that still holds bytes is handed over first; the job after it reads 0 and
        // arrives here.
        if (count == 0)
        {
            // 900 bytes of an announced 1000 are an error; with a length of -1 nothing can be
            // compared, and the end counts as whole.
            EndDownload(request, response, receiver, status, length >= 0 && taken != length ? $"The body ended after {taken} of {length} bytes" : null);
            return;
        }
        // The next job overwrites this buffer, and starts only once OnChunk has returned true. A
        // receiver must therefore copy what it wants to keep.
        HandOver(request, response, receiver, () =>
        {
            request.Progress = length > 0 ? (float)taken / length : 0f;
            return receiver.OnChunk(buffer.AsSpan(0, count));
        }, () => ReadChunk(request, response, stream, receiver, buffer, length, taken));
    }

    /// <summary>
    /// Runs take on the main thread and starts next only if it returned true. An aborted request
    /// just frees the response, without OnEnd.
    /// </summary>
    static void HandOver(HttpRequest request, HttpResponseMessage response, IDownloadReceiver receiver, Func<bool> take, Func<Task> next) =>
        MainThread.Post(() =>
        {
            if (request.IsAborted)
            {
                response.Dispose();
                return;
            }
            // Stays false if take throws, so the finally block still ends the download while the
            // exception travels on.
            var goesOn = false;
            try
            {
                goesOn = take();
            }
            finally
            {
                if (goesOn)
                    _ = Jobs.Run(next);
                else
                    EndDownload(request, response, receiver, (int)response.StatusCode, "The receiver refused the transfer");
            }
        });

    /// <summary>
    /// Frees the connection at once, on whichever thread it is called, and leaves only the report
    /// to the main thread.
    /// </summary>
    static void EndDownload(HttpRequest request, HttpResponseMessage? response, IDownloadReceiver receiver, int status, string? error)
    {
        response?.Dispose();
        MainThread.Post(() =>
        {
            if (request.IsAborted)
                return;
            request.IsDone = true;
            receiver.OnEnd(status, error);
        });
    }

    /// <summary>
    /// The first matching arm wins, so the particular cases must stay above the general one. Abort
    /// also cancels and yields the time limit's text, but the callers drop it for an aborted
    /// request. An empty message falls back to the type name, so the error text is never empty.
    /// </summary>
    static string Describe(Exception exception) => exception switch
    {
        OperationCanceledException => TimedOut,
        HttpRequestException { HttpRequestError: HttpRequestError.SecureConnectionError } => CertificateFault,
        HttpRequestException { InnerException: AuthenticationException } => CertificateFault,
        HttpRequestException { HttpRequestError: HttpRequestError.NameResolutionError } => UnknownHost,
        HttpRequestException { InnerException: SocketException { SocketErrorCode: SocketError.TimedOut } } => TimedOut,
        _ => exception.Message.Length > 0 ? exception.Message : exception.GetType().Name,
    };
}
