namespace Tomoshibi;

/// <summary>The events that told a story.</summary>
public sealed class ArchiveEventListCtrl : ArchiveBannerListCtrl<ArchiveEventVO>
{
    protected override string BannerFolder => "Server_Asset/Event/Chapter";
    protected override (string Id, string Address) BannerOf(ArchiveEventVO record) => (record.event_id, record.image_url);

    public void Init(List<ArchiveEventVO> events, Action<ArchiveEventVO> eventContentCallback) => Load(events, eventContentCallback);
}
