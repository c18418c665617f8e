namespace Tomoshibi;

/// <summary>Songs, voices or films beside the gramophone.</summary>
public sealed class ArchiveContentListCtrl : ArchiveRecordListCtrl<ArchiveContentVO>
{
    /// <summary>What moves while something plays.</summary>
    [Wired] Node m_Playing = null!;

    Action<ArchiveContentCtrl>? m_ContentCallback;

    protected override string EmptyKey => "ARCHIVE_NOT_EXIST_CONTENT";

    public void SetClickCallback(Action<ArchiveContentCtrl> callback) => m_ContentCallback = callback;

    /// <summary>In whichever row stands for it now.</summary>
    public void ShowPlaying(ArchiveContentVO content, bool isPlay)
    {
        m_Playing.Active = isPlay;
        foreach (var item in m_InfiniteScroll.m_ItemList)
            if (item.Active && item.Get<ArchiveContentCtrl>() is { } row && row.ContentVO == content)
                row.UpdateViewByPlayState(isPlay);
    }

    protected override SlideContentCtrl SlideOf(Node row) => row.Get<ArchiveContentCtrl>()!.GetSlideContent();
    protected override void Fill(int index, Node row) => row.Get<ArchiveContentCtrl>()!.Set(Records[index], content => m_ContentCallback?.Invoke(content));
}
