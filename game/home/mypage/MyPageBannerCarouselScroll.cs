/*
 * Fetches banner pictures and shows them in a scroll list with arrows and a pager. Init starts a
 * routine that downloads one banner after the other, and LoadEndCallback stores each picture by
 * banner id. After the last one, Set builds the list, the selector and the pager and moves the
 * step to INITIALIZED, which Update and SetBannerInteractive wait for. OnUpdateItem fills a list
 * item from the parameters and the stored pictures.
 */
using System.Collections;

namespace Tomoshibi;

/// <summary>The banners of the home page in an endless row that goes on by itself. Their pictures are fetched one after another.</summary>
public sealed class MyPageBannerCarouselScroll : Component, IInfiniteScrollSetup
{
    const string SaveFolder = "Server_Asset";

    enum eInitSteps { NONE, CREATED, INITIALIZED }

    [Wired] InfiniteScroll m_InfiniteScroll = null!;
    [Wired] ScrollView m_ScrollRect = null!;
    [Wired] ButtonCtrl m_ArrowLeftButton = null!;
    [Wired] ButtonCtrl m_ArrowRightButton = null!;
    [Wired] Sprite? m_NonSprite;
    [Wired] ScrollSelector m_ScrollSelector = null!;
    [Wired] Pager m_PagerCtrl = null!;

    int m_ListCount;
    /// <summary>
    /// Moves only forward, so another Init is ignored once banners have been accepted.
    /// </summary>
    eInitSteps m_InitSteps;
    List<MyPageBannerContentParam> m_MyPageBannerContentParams = [];
    Action<MyPageBannerContent>? m_BannerClickCallBack;
    readonly Dictionary<string, Sprite?> m_CacheBannerSprites = [];
    bool m_IsLoadCompleted;
    readonly List<string> m_ErrorUrlList = [];
    bool m_IsInteractive = true;

    public void Init(List<MyPageBannerContentParam> a_Params, Action<MyPageBannerContent>? a_BannerClickCallBack)
    {
        if (m_InitSteps != eInitSteps.NONE)
            return;
        m_IsLoadCompleted = false;
        m_ErrorUrlList.Clear();
        m_ScrollRect.Node.Active = a_Params.Count > 0;
        // No banners count as loaded, but the step stays at NONE, so a later Init with banners is
        // still accepted.
        if (a_Params.Count == 0)
        {
            m_IsLoadCompleted = true;
            return;
        }
        m_MyPageBannerContentParams = a_Params;
        m_BannerClickCallBack = a_BannerClickCallBack;
        m_InitSteps = eInitSteps.CREATED;
        StartRoutine(CoGetWebServerBanner());
    }

    public void SetActive(bool isActive) => Node.Active = isActive;
    public bool IsLoadCompleted() => m_IsLoadCompleted;
    /// <summary>What could not be fetched; whoever tells the player takes entries from its front.</summary>
    public List<string> GetErrorUrlList() => m_ErrorUrlList;
    public void SetTimerScroll(bool isTimerScroll) => m_ScrollSelector.m_IsUseTimerScroll = isTimerScroll;

    public void SetBannerInteractive(bool enabled)
    {
        m_IsInteractive = enabled;
        // Before the list exists only the flag is kept; OnUpdateItem passes it to the items when
        // it fills them.
        if (m_InitSteps != eInitSteps.INITIALIZED)
            return;
        m_InfiniteScroll.UpdateList(this, m_InfiniteScroll.Node, m_ListCount, true);
        // The list begins at its first banner again, and so do its pages.
        InitSelector();
    }

    public void OnPostSetupItems()
    {
        m_InfiniteScroll.onUpdateItem = OnUpdateItem;
        // A single banner springs back to its place; several need free movement to go round.
        m_ScrollRect.Movement = m_ListCount == 1 ? ScrollMovement.Elastic : ScrollMovement.Unrestricted;
    }

    public void OnUpdateItem(int itemIndex, Node obj)
    {
        if (m_ListCount == 0)
            return;
        // The list can ask for further items even with a single banner. They would all show that
        // same banner, so only item 0 stays visible.
        if (m_ListCount == 1)
            obj.Active = itemIndex == 0;
        // The item index can run past the ends of the banner list, so PageOf turns it into one
        // that is valid there.
        var param = m_MyPageBannerContentParams[ScrollSelector.PageOf(itemIndex, m_ListCount)];
        var content = obj.Get<MyPageBannerContent>()!;
        content.Init(param, m_CacheBannerSprites.GetValueOrDefault(param.m_Id));
        content.SetOnClickCallback(m_BannerClickCallBack);
        content.SetInteractive(m_IsInteractive);
    }

    protected override void Update()
    {
        // The pager stands still while the web view is open.
        if (m_InitSteps == eInitSteps.INITIALIZED && m_ListCount > 0 && !SA.m_WebViewCtrl.IsOpen())
            m_PagerCtrl.SetPageDisplayFromIndex(ScrollSelector.PageOf(m_ScrollSelector.m_CurrentHorizontalIndex, m_ListCount));
    }

    protected override void OnDestroy() => m_CacheBannerSprites.Clear();

    IEnumerator CoGetWebServerBanner()
    {
        foreach (var banner in m_MyPageBannerContentParams)
            yield return SA.m_ServerResourceManager.DownloadBanner(banner.m_Id, banner.m_BannerImageUrl, SaveFolder, LoadEndCallback);
        m_IsLoadCompleted = true;
        Set();
    }

    void LoadEndCallback(Sprite? sprite, string? id, string? failedAddress)
    {
        // A banner without a picture of its own gets the substitute and so keeps its place in the
        // row. A null id is stored under the empty key, since a dictionary refuses null.
        m_CacheBannerSprites[id ?? ""] = sprite ?? m_NonSprite;
        if (!string.IsNullOrEmpty(failedAddress))
            m_ErrorUrlList.Add(failedAddress);
    }

    void Set()
    {
        // Set before the list is built, because OnPostSetupItems and OnUpdateItem read this count.
        m_ListCount = m_MyPageBannerContentParams.Count;
        m_InfiniteScroll.InitForLimited(this, m_ScrollRect, m_ListCount);
        InitSelector();
        // One banner has nowhere to go, so its selector is switched off.
        m_ScrollSelector.Enabled = m_ListCount > 1;
        m_ArrowLeftButton.SetOnPointerClickCallback(() => m_ScrollSelector.OnHorizontalPrev(false));
        m_ArrowRightButton.SetOnPointerClickCallback(() => m_ScrollSelector.OnHorizontalNext(false));
        m_PagerCtrl.Init(m_ListCount, 0);
        m_InitSteps = eInitSteps.INITIALIZED;
    }

    void InitSelector() => m_ScrollSelector.InitWithInfiniteScroll(m_ListCount, 1, m_ArrowLeftButton, m_ArrowRightButton, 0, 0);
}
