using System.Collections;

namespace Tomoshibi;

/// <summary>Fetches the pictures that the server names by address, one at a time.</summary>
public sealed class ServerResourceManager : Component
{
    /// <summary>Game seconds that one transfer may take.</summary>
    const float _TIME_OUT_LIMIT = 30f;
    /// <summary>The same while the game's time stands still, in real seconds.</summary>
    const float LongestTransfer = 300f;

    readonly Queue<QueueData> LoadQueue = new();
    BannerDownloader m_BannerDownloader = null!;

    public enum ErrorType { None, WWWError, TimeOut }

    public bool InitializedFlag { get; private set; }
    public bool IsReady { get; private set; }
    public float TimeOutCounter { get; private set; }
    public BannerDownloader BannerDownloader => m_BannerDownloader;

    protected override void Awake()
    {
        SA.m_ServerResourceManager = this;
        m_BannerDownloader = new();
        InitializedFlag = IsReady = true;
    }

    protected override void Update()
    {
        if (!IsReady || !LoadQueue.TryDequeue(out var next))
            return;
        IsReady = false;
        StartRoutine(Transfer(next));
    }

    /// <summary>The answer is null when there was none in time.</summary>
    public void DownloadResourceAsync(string url, Action<HttpAnswer?, ErrorType> loadEndCallback)
    {
        if (InitializedFlag)
            LoadQueue.Enqueue(new(url, loadEndCallback));
        else
            loadEndCallback(null, ErrorType.WWWError);
    }

    /// <summary>For routines that wait until the picture was delivered: sprite, id, and the address if it can't be reached.</summary>
    public IEnumerator DownloadBanner(string id, string? url, string saveImageDirectoryPath, Action<Sprite?, string?, string?> loadEndCallback)
    {
        yield return StartRoutine(m_BannerDownloader.DownloadBanner(id, url, saveImageDirectoryPath, BannerDownloaderCache.CACHE_MODE.NON, loadEndCallback));
    }

    public void DownloadBannerNoCoroutine(string id, string? url, string saveImageDirectoryPath,
        BannerDownloaderCache.CACHE_MODE cacheMode, Action<Sprite?, string?, string?> loadEndCallback) =>
        StartRoutine(m_BannerDownloader.DownloadBanner(id, url, saveImageDirectoryPath, cacheMode, loadEndCallback));

    /// <summary>Makes sure that the device has the file; says whether it does.</summary>
    public void DownloadAndSaveBanner(string url, string saveImageDirectoryPath, Action<bool> loadEndCallback)
    {
        var fileName = OutGameUtility.GetFileName(url);
        if (LocalFileManager.Exists(saveImageDirectoryPath + "/" + fileName))
            loadEndCallback(true);
        else
            m_BannerDownloader.DownloadAndSaveBanner(url, fileName, saveImageDirectoryPath, false,
                (_, result) => loadEndCallback(result == BannerDownloader.RESULT_CODE.SUCCESS));
    }

    public void WriteByteAsync(string fileName, byte[] bytes, string directory, Action? callback) =>
        LocalFileManager.WriteByteAsync(directory + "/" + fileName, bytes, callback);

    /// <summary>Whoever waits hears that nothing comes.</summary>
    public void ClearQueue()
    {
        while (LoadQueue.TryDequeue(out var dropped))
            Answer(dropped, null, ErrorType.WWWError);
    }

    public void Destroy()
    {
        ClearQueue();
        InitializedFlag = false;
    }

    public void OnChangeSQ() => m_BannerDownloader.OnChangeSQ();

    IEnumerator Transfer(QueueData data)
    {
        HttpAnswer? answer = null;
        var request = Http.Get(data.Url, LongestTransfer, arrived => answer = arrived);
        for (TimeOutCounter = 0f; answer is null && TimeOutCounter <= _TIME_OUT_LIMIT; TimeOutCounter += Clock.Delta)
            yield return null;
        request.Abort();
        IsReady = true;
        Answer(data, answer, answer is null ? ErrorType.TimeOut : answer.Error is null ? ErrorType.None : ErrorType.WWWError);
    }

    static void Answer(QueueData data, HttpAnswer? answer, ErrorType error)
    {
        if (data.LoadEndCallback.Target is not EngineObject owner || owner != null)
            data.LoadEndCallback(answer, error);
    }

    sealed record QueueData(string Url, Action<HttpAnswer?, ErrorType> LoadEndCallback);
}
