/*
 * Runs a scrolling list whose rows show pictures fetched from the server. LoadBanners prepares the
 * scroll list once and loads what the subclass names in Wanted; m_IsLoadCompletedWebImage tells
 * when that has ended. The scroll list asks for a row through OnUpdateItem, and the subclass puts
 * the content in with Fill. Awake must have run first, as it creates the sliding helper and
 * m_Banners.
 */
using System.Collections;

namespace Tomoshibi;

/// <summary>A list of banners that the server names, below its tabs.</summary>
public abstract class QuestBannerListCtrl : QuestBaseListCtrl, IInfiniteScrollSetup
{
    [Wired] protected QuestTabCtrl m_QuestTabCtrl = null!;
    protected ServerPictures m_Banners = null!;

    public bool m_IsLoadCompletedWebImage { get; set; }
    /// <summary>Banners that could not be had; whoever tells of one takes it out.</summary>
    public List<string> ErrorUrlList => m_Banners.Errors;

    /// <summary>Where the device keeps them.</summary>
    protected abstract string BannerFolder { get; }
    protected abstract IEnumerable<(string Id, string Address)> Wanted { get; }
    protected abstract int RowCount { get; }

    protected override void Awake()
    {
        base.Awake();
        m_Banners = new(BannerFolder, m_NonSprite);
    }

    /// <summary>Fetches the banners that are missing.</summary>
    protected void LoadBanners()
    {
        // The scroll list starts with no rows, and m_IsCreateList keeps a second call from setting
        // it up again.
        if (!m_IsCreateList)
            m_InfiniteScroll.InitForLimited(this, m_ScrollRect, 0);
        m_IsCreateList = true;
        m_IsLoadCompletedWebImage = false;
        m_Banners.Errors.Clear();
        StartRoutine(Load());

        IEnumerator Load()
        {
            // The flag rises when the load routine ends, so failed banners have to be read from
            // ErrorUrlList.
            yield return StartRoutine(m_Banners.Load(Wanted));
            m_IsLoadCompletedWebImage = true;
        }
    }

    public void OnChangeSelectedTab(int index) => m_QuestTabCtrl.ChangeSelectedTab(index);

    public override void CloseRq(bool moveTab)
    {
        MoveWithFrame(m_QuestTabCtrl.Node, moveTab);
        base.CloseRq(moveTab);
    }

    protected abstract SlideContentCtrl SlideOf(Node row);
    protected abstract void Fill(int index, Node row);

    protected override void SetSlideContents() => m_Sliding.NameRows(SlideOf);

    public void OnPostSetupItems() => m_InfiniteScroll.onUpdateItem = OnUpdateItem;

    public void OnUpdateItem(int itemIndex, Node obj)
    {
        if (RowCount == 0)
            return;
        // With 5 rows, indexes 0 to 4 are filled, while -1 and 5 have their slide ended and are
        // hidden.
        var isListed = itemIndex >= 0 && itemIndex < RowCount;
        if (!isListed)
            SlideOf(obj).SetForceFinish();
        obj.Active = isListed;
        if (isListed)
            Fill(itemIndex, obj);
    }
}
