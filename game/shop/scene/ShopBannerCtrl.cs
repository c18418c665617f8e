/*
 * Loads the banner pictures from the server and lays them out in an endless scroll with a pager.
 * Initialize starts a routine that waits for the pictures, then Build sets up the scroll, the
 * selector and the pager. The scroll gets this object as its setup, and OnUpdateItem fills an item
 * with the picture and click action of its page. The picture ids made by IdOf tie a loaded picture
 * to its place in banners, so the list must keep its order between loading and display.
 */
using System.Collections;
using System.Globalization;
using static Tomoshibi.SQ_ShopCtrl;

namespace Tomoshibi;

/// <summary>The shop's banners, one page each, in an endless row that goes on by itself.</summary>
public sealed class ShopBannerCtrl : Component, IInfiniteScrollSetup
{
    [Wired] InfiniteScroll m_InfiniteScroll = null!;
    [Wired] ScrollView m_ScrollRect = null!;
    [Wired] ScrollSelector m_ScrollSelector = null!;
    [Wired] Pager m_Pager = null!;
    [Wired] Sprite m_LoadFailedSprite = null!;
    ServerPictures pictures = null!;
    List<ShopBannerVO> banners = [];
    Action? m_OnViewItemListCallback, m_OnViewIapListCallback;
    bool m_IsInitialized;

    public bool m_IsLoadCompleted { get; private set; }

    /// <summary>Banners that could not be had; whoever tells of one takes it out.</summary>
    public List<string> GetErrorUrlList() => pictures.Errors;

    protected override void Awake() => pictures = new("Server_Asset", m_LoadFailedSprite);
    protected override void OnDestroy() => pictures.Clear();

    /// <summary>Shows them once their pictures have been fetched.</summary>
    public void Initialize(List<ShopBannerVO> shown, Action onViewItemList, Action onViewIapList)
    {
        (banners, m_OnViewItemListCallback, m_OnViewIapListCallback) = ([.. shown], onViewItemList, onViewIapList);
        // Lowered before the routine starts, so a caller that waits for it does not see the end of
        // an earlier load. It rises again even when there is no banner or a picture is missing.
        m_IsLoadCompleted = false;
        StartRoutine(Load());

        IEnumerator Load()
        {
            yield return StartRoutine(pictures.Load(banners.Select(static (banner, index) => (IdOf(index), banner.image_url))));
            Build();
            m_IsLoadCompleted = true;
        }
    }

    public void OnPostSetupItems()
    {
        m_InfiniteScroll.onUpdateItem = OnUpdateItem;
        // A single banner has nothing to go on to, so it springs back instead of scrolling without
        // end.
        m_ScrollRect.Movement = banners.Count == 1 ? ScrollMovement.Elastic : ScrollMovement.Unrestricted;
    }

    public void OnUpdateItem(int itemIndex, Node obj)
    {
        // With one banner only item 0 is shown; items such as 1 or -1 would repeat it and are
        // hidden.
        obj.Active = banners.Count > 1 || itemIndex == 0;
        if (!obj.Active)
            return;
        var index = ScrollSelector.PageOf(itemIndex, banners.Count);
        var content = obj.Get<ShopBannerContent>()!;
        content.Initialize(pictures[IdOf(index)]);
        content.SetInteractive(true);
        content.SetOnClickCallback((SHOP_TRANSITION_TYPE)banners[index].shop_type switch
        {
            SHOP_TRANSITION_TYPE.PURCHASE_ITEMS => m_OnViewItemListCallback,
            SHOP_TRANSITION_TYPE.IAP => m_OnViewIapListCallback,
            _ => null
        });
    }

    protected override void Update()
    {
        // Stays quiet until Build has set up the pager and the selector; with an empty list Build
        // returns before raising the flag.
        if (m_IsInitialized)
            m_Pager.SetPageDisplayFromIndex(ScrollSelector.PageOf(m_ScrollSelector.m_CurrentHorizontalIndex, banners.Count));
    }

    void Build()
    {
        if (banners.Count == 0)
            return;
        m_InfiniteScroll.InitForLimited(this, m_ScrollRect, banners.Count);
        m_ScrollSelector.InitWithInfiniteScroll(banners.Count, 1, null, null, 0, 0);
        m_ScrollSelector.Enabled = m_ScrollSelector.m_IsUseTimerScroll = banners.Count > 1;
        m_Pager.Init(banners.Count, 0);
        m_IsInitialized = true;
    }

    static string IdOf(int index) => "shop_" + index.ToString(CultureInfo.InvariantCulture);
}
