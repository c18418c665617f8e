namespace Tomoshibi;

/// <summary>The archive's screen. One list is seen at a time.</summary>
public sealed class ArchiveUI : Component
{
    [Wired] public Node m_BGLayer = null!;
    [Wired] public Node m_HeaderLayer = null!;
    [Wired] public ArchiveBackGroundCtrl m_ArchiveBackGroundCtrl = null!;
    [Wired] public ArchiveTopCtrl m_ArchiveMainListCtrl = null!;
    [Wired] public ArchivePartListCtrl m_ArchivePartListCtrl = null!;
    [Wired] public ArchiveEventListCtrl m_ArchiveEventListCtrl = null!;
    [Wired] public ArchiveChapterListCtrl m_ArchiveChapterListCtrl = null!;
    [Wired] public ArchiveQuestListCtrl m_ArchiveQuestListCtrl = null!;
    [Wired] public ArchiveSoundListCtrl m_ArchiveSoundListCtrl = null!;
    [Wired] public ArchiveContentListCtrl m_ArchiveContentListCtrl = null!;
    /// <summary>Keeps the reader company while stories are looked for.</summary>
    [Wired] public Node m_Scribe = null!;
    /// <summary>Lies over everything while a tap is being served.</summary>
    [Wired] public Node m_ClickLockObject = null!;

    public bool IsWebImageLoadCompleted => m_ArchivePartListCtrl.IsLoadCompleted && m_ArchiveEventListCtrl.IsLoadCompleted;

    public void SetAllListCtrlActive(bool enable)
    {
        foreach (var list in (Component[])[m_ArchiveMainListCtrl, m_ArchivePartListCtrl, m_ArchiveEventListCtrl,
            m_ArchiveChapterListCtrl, m_ArchiveQuestListCtrl, m_ArchiveSoundListCtrl, m_ArchiveContentListCtrl])
            list.Node.Active = enable;
    }
}
