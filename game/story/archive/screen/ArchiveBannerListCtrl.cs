using System.Collections;

namespace Tomoshibi;

/// <summary>Records with a banner that the server names.</summary>
public abstract class ArchiveBannerListCtrl<TRecord> : ArchiveRecordListCtrl<TRecord>
{
    ServerPictures banners = null!;
    Action<TRecord>? chosen;

    public bool IsLoadCompleted { get; private set; }
    /// <summary>Banners that could not be had; whoever tells of one takes it out.</summary>
    public List<string> ErrorUrlList => banners.Errors;

    /// <summary>Where the device keeps them.</summary>
    protected abstract string BannerFolder { get; }
    protected abstract (string Id, string Address) BannerOf(TRecord record);

    protected override void Awake()
    {
        base.Awake();
        banners = new(BannerFolder, m_NonSprite);
    }

    protected override void OnDestroy() => banners.Clear();

    protected void Load(List<TRecord> records, Action<TRecord> callback)
    {
        chosen = callback;
        IsLoadCompleted = false;
        banners.Errors.Clear();
        StartRoutine(Load());

        IEnumerator Load()
        {
            yield return StartRoutine(banners.Load(records.Select(BannerOf)));
            Init(records);
            IsLoadCompleted = true;
        }
    }

    protected override SlideContentCtrl SlideOf(Node row) => row.Get<ArchiveBannerContentCtrl>()!.GetSlideContent();
    protected override void Fill(int index, Node row) =>
        row.Get<ArchiveBannerContentCtrl>()!.Set(index, banners[BannerOf(Records[index]).Id], place => chosen?.Invoke(Records[place]));
}
