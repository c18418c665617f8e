/*
 * Runs one request through a download handler and records the outcome in the request itself. The
 * owner calls Send, then polls CheckDownloadProgress until the state is Success or Error, and
 * calls Dispose to free the slot. RequestData outlives Dispose, so the result can still be read
 * and Retry can send it again.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>A slot for one transfer at a time.</summary>
/// <param name="ended">Called when a transfer has ended, well or not.</param>
public sealed class DownloadRequestWorker(Action ended)
{
    FileDownloadHandler? m_FileDownloadHandler;
    HttpRequest? WebRequest;
    /// <summary>When the try began; after a success how long it took.</summary>
    double m_ElapsedTime;

    /// <summary>The present request, or the last one.</summary>
    public DownloadRequestData? RequestData { get; private set; }

    /// <summary>
    /// A finished transfer still occupies the slot until Dispose clears WebRequest.
    /// </summary>
    public bool IsEmpty() => WebRequest is null;
    /// <summary>
    /// This and the next two need a request to have been sent, as RequestData is null before that.
    /// </summary>
    public bool IsDownloading() => RequestData!.IsEqualState(DownloadRequestState.Downloading);
    public bool IsSuccess() => RequestData!.IsEqualState(DownloadRequestState.Success);
    public bool IsError() => RequestData!.IsEqualState(DownloadRequestState.Error);
    public float GetProgress() => m_FileDownloadHandler?.GetProgress() ?? 0f;
    public float GetElapsedTime() => (float)m_ElapsedTime;

    public void Send(DownloadRequestData data)
    {
        m_ElapsedTime = Clock.RealTime;
        RequestData = data;
        data.SetState(DownloadRequestState.Downloading);
        data.AddTryCount();
        m_FileDownloadHandler = new(data.GetSavePath()!, ended);
        WebRequest = Http.Download(data.GetUrl(), m_FileDownloadHandler);
    }

    /// <summary>
    /// SetRetry clears the error but keeps the try count, so Send raises it from 1 to 2 and the
    /// owner's limit holds.
    /// </summary>
    public void Retry()
    {
        RequestData!.SetRetry();
        Send(RequestData);
    }

    public void Abort() => WebRequest?.Abort();

    /// <summary>
    /// Can be called repeatedly, since the fields are null after the first time.
    /// </summary>
    public void Dispose()
    {
        Abort();
        m_FileDownloadHandler?.Close();
        m_FileDownloadHandler = null;
        WebRequest = null;
    }

    /// <summary>
    /// Call only between Send and Dispose, while the handler exists. A timeout merely marks the
    /// error; the transfer is aborted by Dispose. For a finished one, the handler's own code
    /// outranks a connection error, and that outranks the status: a plain 500 gives "500".
    /// </summary>
    public void CheckDownloadProgress(float timeout)
    {
        var handler = m_FileDownloadHandler!;
        if (!handler.IsDone)
        {
            if (handler.IsTimeOut(timeout))
                Fail(APIErrorDialogCtrl.ERROR_CODE_TIMEOUT);
        }
        else if (FaultOf(handler) is { } code)
            Fail(code);
        else
        {
            RequestData!.SetState(DownloadRequestState.Success);
            // Turns the start time into a duration: begun at 12.0 and seen finished at 14.5 leaves
            // 2.5.
            m_ElapsedTime = Clock.RealTime - m_ElapsedTime;
        }
    }

    void Fail(string code)
    {
        Log.Warning($"{RequestData!.GetUrl()}: {code} {m_FileDownloadHandler!.Error}");
        RequestData.SetState(DownloadRequestState.Error);
        RequestData.SetErrorCode(code);
    }

    /// <summary>A connection that fails in any way is the network's fault: the player can try again.</summary>
    static string? FaultOf(FileDownloadHandler handler) => handler switch
    {
        _ when handler.GetErrorCode().Length > 0 => handler.GetErrorCode(),
        { Error: Http.CertificateFault } => APIErrorDialogCtrl.ERROR_CODE_CERTIFICATE,
        { Error: Http.TimedOut } => APIErrorDialogCtrl.ERROR_CODE_TIMEOUT,
        { Error: not null } or { Status: 0 } => APIErrorDialogCtrl.ERROR_CODE_NETWORK,
        { Status: 404 } => APIErrorDialogCtrl.ERROR_CODE_NOT_EXIST_FILE,
        { Status: 200 } => null,
        _ => handler.Status.ToString(CultureInfo.InvariantCulture),
    };
}
