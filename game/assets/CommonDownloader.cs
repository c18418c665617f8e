namespace Tomoshibi;

/// <summary>
/// Fetches files into their places, four at a time and each up to three times. Whoever binds it hears of each file and of the end of the run;
/// what failed can be tried again all at once.
/// </summary>
public sealed class CommonDownloader : Component
{
    public const int MAX_WORKER = 4;
    public const int MAX_TRY_COUNT = 3;
    public const float TIMEOUT_SEC = 30f;

    readonly Queue<DownloadRequestData> m_RequestQueues = new(), m_ErrorQueues = new();
    readonly List<DownloadRequestWorker> m_Workers = [];
    ICommonDownloader? m_ICommonDownloader;
    bool m_IsRun;

    /// <summary>Only while no transfer runs.</summary>
    public void Init(ICommonDownloader listener)
    {
        m_ICommonDownloader = listener;
        m_IsRun = false;
        m_RequestQueues.Clear();
        m_ErrorQueues.Clear();
        m_Workers.Clear();
        for (var i = 0; i < MAX_WORKER; i++)
            m_Workers.Add(new(GoOn));
    }

    public void AddRequestQueue(int index, string url, string? savepath) => AddRequestQueue(new(index, url, savepath));
    public void AddRequestQueue(DownloadRequestData data) => m_RequestQueues.Enqueue(data);
    public void Run() => m_IsRun = true;

    public void RetryAll()
    {
        while (m_ErrorQueues.TryDequeue(out var data))
        {
            data.SetRetry();
            data.ResetTryCount();
            m_RequestQueues.Enqueue(data);
        }
    }

    /// <summary>What stopped the run, else the oldest error; null without any.</summary>
    public string? GetErrorCode() =>
        (m_ErrorQueues.FirstOrDefault(static data => data.GetErrorCode() == APIErrorDialogCtrl.ERROR_CODE_NOT_ENOUGHT_FREE_SIZE)
            ?? m_ErrorQueues.FirstOrDefault())?.GetErrorCode();

    public bool IsFinishedWorkers() => m_Workers.TrueForAll(static worker => worker.IsEmpty());

    protected override void Awake() => Frame.IsLoading += IsRunning;

    bool IsRunning() => m_IsRun;

    /// <summary>Judges what has ended, tells of it and takes the next: small files would else wait for frames most of the time.</summary>
    void GoOn()
    {
        for (var steps = 0; steps < 3; steps++)
            Update();
    }

    protected override void Update()
    {
        if (!m_IsRun)
            return;
        foreach (var worker in m_Workers)
        {
            if (worker.IsEmpty())
                TakeNext(worker);
            else if (worker.IsDownloading())
            {
                m_ICommonDownloader!.OnWorkerDownloading(worker.RequestData!.GetIndex(), worker.GetProgress());
                worker.CheckDownloadProgress(TIMEOUT_SEC);
            }
            else if (!End(worker))
            {
                AllStopWorkers();
                return;
            }
        }
        if (IsFinishedWorkers() && m_RequestQueues.Count == 0)
            Finish();
    }

    /// <summary>A request that was served meanwhile is dropped.</summary>
    void TakeNext(DownloadRequestWorker worker)
    {
        if (!m_RequestQueues.TryDequeue(out var data) || !data.IsEqualState(DownloadRequestState.Ready) || data.GetTryCount() > MAX_TRY_COUNT)
            return;
        if (data.GetSavePath() is not null)
            worker.Send(data);
        else
        {
            data.SetState(DownloadRequestState.Error);
            data.SetErrorCode(APIErrorDialogCtrl.ERROR_CODE_NOT_EXIST_FILE);
            AddErrorQueue(data);
        }
    }

    /// <summary>False when the device is full, which ends everything.</summary>
    bool End(DownloadRequestWorker worker)
    {
        worker.Dispose();
        var data = worker.RequestData!;
        if (worker.IsSuccess())
        {
            m_ICommonDownloader!.OnWorkerSuccess(data.GetIndex(), m_RequestQueues.Count, worker.GetElapsedTime());
            return true;
        }
        if (data.GetErrorCode() == APIErrorDialogCtrl.ERROR_CODE_NOT_ENOUGHT_FREE_SIZE)
            return false;
        if (data.GetErrorCode() == APIErrorDialogCtrl.ERROR_CODE_NOT_EXIST_FILE)
            data.SetTryCount(MAX_TRY_COUNT);
        if (data.GetTryCount() < MAX_TRY_COUNT)
            worker.Retry();
        else
            AddErrorQueue(data);
        return true;
    }

    void AddErrorQueue(DownloadRequestData data)
    {
        m_ErrorQueues.Enqueue(data);
        m_ICommonDownloader!.OnWorkerError(data.GetErrorCode()!);
    }

    /// <summary>What was under way waits for another run; files that are here already are not fetched again.</summary>
    void AllStopWorkers()
    {
        foreach (var worker in m_Workers)
        {
            worker.Dispose();
            if (worker.RequestData is { } data && (worker.IsDownloading() || worker.IsError()) && !m_ErrorQueues.Contains(data))
                m_ErrorQueues.Enqueue(data);
        }
        Finish();
    }

    void Finish()
    {
        m_IsRun = false;
        m_ICommonDownloader!.OnFinished(m_ErrorQueues.Count);
    }

    protected override void OnDestroy()
    {
        Frame.IsLoading -= IsRunning;
        m_IsRun = false;
        m_ICommonDownloader = null;
        m_RequestQueues.Clear();
        m_ErrorQueues.Clear();
        foreach (var worker in m_Workers)
            worker.Dispose();
        m_Workers.Clear();
    }
}
