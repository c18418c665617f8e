namespace Tomoshibi.Engine;

/// <summary>Requests to servers. Answers arrive on the main thread, exactly once, also after a fault or the time limit.</summary>
public static class Http
{
    /// <summary>The text that stands for a certificate fault.</summary>
    public const string CertificateFault = "javax.net.ssl.SSLHandshakeException";

    public static HttpRequest PostForm(string address, IReadOnlyList<KeyValuePair<string, string>> fields, float timeout, Action<HttpAnswer> answered) => new();
    public static HttpRequest Get(string address, float timeout, Action<HttpAnswer> answered) => new();

    /// <summary>Streams a file to a receiver on the main thread: length, chunks, end. A body shorter than announced is an error.</summary>
    public static HttpRequest Download(string address, IDownloadReceiver receiver, long from = 0) => new();
}
