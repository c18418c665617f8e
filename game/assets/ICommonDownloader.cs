namespace Tomoshibi;

/// <summary>Hears how the files of a run come in, by the numbers it gave them.</summary>
public interface ICommonDownloader
{
    /// <summary>In every frame of a transfer; progress from 0 to 1.</summary>
    void OnWorkerDownloading(int index, float progress);
    /// <summary>The file is complete on disk; so many still wait for their turn.</summary>
    void OnWorkerSuccess(int index, int leftCount, float elapsedTime);
    /// <summary>A file failed its last try.</summary>
    void OnWorkerError(string errorCode);
    void OnFinished(int errorCount);
}
