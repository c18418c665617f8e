namespace Tomoshibi;

/// <summary>One file to fetch. Without a place to save it, which a bad name from a server leaves, it counts as missing.</summary>
public sealed class DownloadRequestData(int index, string url, string? savePath)
{
    readonly int m_Index = index;
    readonly string m_Url = url;
    readonly string? m_SavePath = savePath;
    int m_TryCount;
    string? m_ErrorCode;
    DownloadRequestState m_State;

    public int GetIndex() => m_Index;
    public string GetUrl() => m_Url;
    public string? GetSavePath() => m_SavePath;
    public string? GetErrorCode() => m_ErrorCode;
    public int GetTryCount() => m_TryCount;

    public void SetRetry()
    {
        m_ErrorCode = null;
        m_State = DownloadRequestState.Ready;
    }

    public void SetState(DownloadRequestState state) => m_State = state;
    public void SetErrorCode(string? errorCode) => m_ErrorCode = errorCode;
    public void ResetTryCount() => m_TryCount = 0;
    public void AddTryCount() => m_TryCount++;
    public void SetTryCount(int count) => m_TryCount = count;
    public bool IsEqualState(DownloadRequestState state) => m_State == state;
}
