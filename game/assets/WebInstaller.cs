namespace Tomoshibi;

/// <summary>Copies one file from the web to the disk. It takes its place when it is whole.</summary>
public sealed class WebInstaller : IDownloadReceiver
{
    public enum STATUS { Busy, Complete, Error }
    public enum ERROR { None, Timeout, LocalFs, Dns, Ssl, Http, Connection }

    readonly HttpRequest request;
    readonly string path;
    readonly string unfinished;
    FileStream? file;

    public WebInstaller(string address, string path)
    {
        Address = address;
        this.path = path;
        unfinished = path + ".part";
        request = Http.Download(address, this);
    }

    public string Address { get; }
    public STATUS Status { get; private set; }
    public ERROR Error { get; private set; }
    public long Received { get; private set; }
    /// <summary>-1 while nobody has said it.</summary>
    public long Size { get; private set; } = -1;

    /// <summary>Ends the copy if it still runs and takes away what it left.</summary>
    public void Release()
    {
        request.Abort();
        CloseFile();
        if (Status == STATUS.Busy)
            End(ERROR.Connection);
    }

    bool IDownloadReceiver.OnLength(long length)
    {
        Size = length;
        return TryWrite(() => file = new(unfinished, FileMode.Create, FileAccess.Write));
    }

    bool IDownloadReceiver.OnChunk(ReadOnlySpan<byte> chunk)
    {
        try
        {
            file!.Write(chunk);
            Received += chunk.Length;
            return true;
        }
        catch (IOException)
        {
            Error = ERROR.LocalFs;
            return false;
        }
    }

    void IDownloadReceiver.OnEnd(int status, string? error)
    {
        CloseFile();
        if (Error != ERROR.None)
            End(Error);
        else if (error is null && status is >= 200 and < 300)
            End(TryWrite(() => File.Move(unfinished, path, overwrite: true)) ? ERROR.None : ERROR.LocalFs);
        else
            End(error switch
            {
                null => ERROR.Http,
                Http.TimedOut => ERROR.Timeout,
                Http.UnknownHost => ERROR.Dns,
                Http.CertificateFault => ERROR.Ssl,
                _ => ERROR.Connection,
            });
    }

    void End(ERROR error)
    {
        Error = error;
        Status = error == ERROR.None ? STATUS.Complete : STATUS.Error;
        if (error != ERROR.None)
            TryWrite(() => File.Delete(unfinished));
    }

    bool TryWrite(Action write)
    {
        try
        {
            write();
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Error = ERROR.LocalFs;
            return false;
        }
    }

    /// <summary>The last bytes are written only now.</summary>
    void CloseFile()
    {
        if (file is { } open)
            TryWrite(open.Dispose);
        file = null;
    }
}
