namespace Tomoshibi;

/// <summary>
/// Writes a transfer beside its target file, which it replaces only once it is whole: whatever stands in the content folder is never half a file.
/// </summary>
public sealed class FileDownloadHandler : IDownloadReceiver
{
    readonly string path, unfinished;
    readonly Action ended;
    FileStream? m_FileStream;
    long m_Offset, m_Length;
    string m_ErrorCode = "";
    double m_ReceiveTime = Clock.RealTime;

    public FileDownloadHandler(string savePath, Action ended)
    {
        this.ended = ended;
        path = savePath;
        unfinished = savePath + ".part";
        Store(() =>
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            m_FileStream = new(unfinished, FileMode.Create, FileAccess.Write, FileShare.None, bufferSize: 0);
        });
    }

    /// <summary>Nothing more comes, and what came is on disk.</summary>
    public bool IsDone { get; private set; }
    /// <summary>Of the answer; 0 when there was none.</summary>
    public int Status { get; private set; }
    /// <summary>What went wrong on the way, or null.</summary>
    public string? Error { get; private set; }

    /// <summary>Empty, or the code for a device that can't take the file.</summary>
    public string GetErrorCode() => m_ErrorCode;
    public float GetProgress() => m_Length > 0 ? (float)m_Offset / m_Length : 0f;
    public bool IsTimeOut(float timeOutSec) => Clock.RealTime - m_ReceiveTime >= timeOutSec;

    public bool ReceiveContentLength(long length)
    {
        m_ReceiveTime = Clock.RealTime;
        m_Length = Math.Max(0, length);
        if (StorageUtil.GetMinusFromFreeSize(m_Length) > 0)
            m_ErrorCode = APIErrorDialogCtrl.ERROR_CODE_NOT_ENOUGHT_FREE_SIZE;
        return m_ErrorCode.Length == 0;
    }

    public bool ReceiveData(ReadOnlySpan<byte> data)
    {
        m_ReceiveTime = Clock.RealTime;
        try
        {
            m_FileStream!.Write(data);
            m_Offset += data.Length;
        }
        catch (IOException exception)
        {
            Refuse(exception);
        }
        return m_ErrorCode.Length == 0;
    }

    /// <summary>Puts the file in its place, on another thread, for it has to reach the disk before anybody relies on it.</summary>
    public void CompleteContent()
    {
        var file = m_FileStream!;
        m_FileStream = null;
        _ = Jobs.Run(() =>
        {
            Store(() =>
            {
                using (file)
                    file.Flush(flushToDisk: true);
                File.Move(unfinished, path, overwrite: true);
            });
            MainThread.Post(End);
        });
    }

    /// <summary>Takes away what is not whole.</summary>
    public void Close()
    {
        if (m_FileStream is not { } file)
            return;
        m_FileStream = null;
        Store(() =>
        {
            file.Dispose();
            File.Delete(unfinished);
        });
    }

    bool IDownloadReceiver.OnLength(long length) => ReceiveContentLength(length);
    bool IDownloadReceiver.OnChunk(ReadOnlySpan<byte> chunk) => ReceiveData(chunk);

    void IDownloadReceiver.OnEnd(int status, string? error)
    {
        (Status, Error) = (status, error);
        if (status == 200 && error is null && m_ErrorCode.Length == 0)
            CompleteContent();
        else
        {
            Close();
            End();
        }
    }

    void End()
    {
        IsDone = true;
        ended();
    }

    void Store(Action store)
    {
        try
        {
            store();
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Refuse(exception);
        }
    }

    void Refuse(Exception exception)
    {
        Log.Error(path, exception);
        m_ErrorCode = APIErrorDialogCtrl.ERROR_CODE_NOT_ENOUGHT_FREE_SIZE;
    }
}
