namespace Tomoshibi;

/// <summary>Takes its turn at the scene's one download engine and tells its caller how that ended: with null, or with an error code.</summary>
public abstract class ContentDownloader : Component, ICommonDownloader
{
    protected CommonDownloader m_CommonDownloader = null!;
    protected Action<string?>? m_CallbackFinished;

    public virtual void Init(CommonDownloader commonDownloader)
    {
        m_CommonDownloader = commonDownloader;
        commonDownloader.Init(this);
    }

    public void SetCallbackFinished(Action<string?>? callback) => m_CallbackFinished = callback;

    /// <summary>Fetches again what failed.</summary>
    public void Retry()
    {
        m_CommonDownloader.RetryAll();
        m_CommonDownloader.Run();
    }

    public virtual void OnWorkerDownloading(int index, float progress) { }
    public virtual void OnWorkerSuccess(int index, int leftCount, float elapsedTime) { }
    public virtual void OnWorkerError(string errorCode) { }
    public virtual void OnFinished(int errorCount) => m_CallbackFinished?.Invoke(errorCount > 0 ? m_CommonDownloader.GetErrorCode() : null);
}
