namespace Tomoshibi;

/// <summary>One banner for each gacha in an endless row. Where it rests tells what the player has chosen.</summary>
public sealed class GachaBannerHorizontalScroller : Component, IInfiniteScrollSetup
{
    [Wired] InfiniteScroll m_InfiniteScroll = null!;
    [Wired] ScrollView m_ScrollRect = null!;
    [Wired] ButtonCtrl m_ArrowLeftButton = null!, m_ArrowRightButton = null!;
    [Wired] ScrollSelector m_ScrollSelector = null!;
    [Wired] Pager m_Pager = null!;

    /// <summary>As the row was built; the list may have changed since.</summary>
    List<string> m_GachaGroupIdList = [];
    bool m_IsSetupInfiniteScroll;

    public int CurrentIndex { get; private set; } = -1;
    public bool IsInit { get; private set; }
    public bool IsMovingBanner => m_ScrollSelector.IsDragging || m_ScrollSelector.moving;

    int m_BannerCount => m_GachaGroupIdList.Count;

    public void Init(int initIndex)
    {
        IsInit = false;
        CurrentIndex = initIndex;
        m_GachaGroupIdList = SVO.m_GachaList.ConvertAll(static group => group.gacha_control_id);
        m_Pager.Reset();
        m_Pager.Init(m_BannerCount, initIndex);
        if (m_BannerCount == 0)
            return;
        SetScrollAndSelector();
        IsInit = true;
    }

    void SetScrollAndSelector()
    {
        if (m_IsSetupInfiniteScroll)
            m_InfiniteScroll.UpdateList(this, m_ScrollRect.Content!, m_BannerCount, true);
        else
            m_InfiniteScroll.InitForLimited(this, m_ScrollRect, m_BannerCount);
        m_IsSetupInfiniteScroll = true;
        m_ScrollRect.Movement = m_BannerCount < 2 ? ScrollMovement.Elastic : ScrollMovement.Unrestricted;
        m_ScrollSelector.InitWithInfiniteScroll(m_BannerCount, 1, m_ArrowLeftButton, m_ArrowRightButton, CurrentIndex, 0);
        m_ScrollSelector.SetSrcHIndex();
        m_InfiniteScroll.Enabled = m_ScrollSelector.Enabled = m_ScrollRect.Enabled = m_BannerCount > 1;
    }

    /// <summary>Other draws than the row shows. One that begins or ends to cost less stays where it is, and so does whoever has just used that.</summary>
    public bool IsChangedGachaList() => !m_GachaGroupIdList.SequenceEqual(SVO.m_GachaList.Select(static group => group.gacha_control_id));

    /// <summary>Where the gacha in view stands among the present ones; the first place when it is gone.</summary>
    public int FindCurrent() =>
        Math.Max(0, SVO.m_GachaList.FindIndex(group => group.gacha_control_id == m_GachaGroupIdList.ElementAtOrDefault(CurrentIndex)));

    public void SetArrowButtonCallback(Func<bool> isClickLock, Action clickLock, Action clickUnLock)
    {
        m_ScrollSelector.SetCallbackStartMove(clickLock);
        m_ScrollSelector.SetCallbackEndMove(clickUnLock);
        m_ArrowLeftButton.SetOnPointerClickCallback(() => Turn(m_ScrollSelector.OnHorizontalPrev));
        m_ArrowRightButton.SetOnPointerClickCallback(() => Turn(m_ScrollSelector.OnHorizontalNext));

        void Turn(Action<bool> step)
        {
            if (!isClickLock())
                step(false);
        }
    }

    public void SetPlayPageChangeSE(bool flag) => m_Pager.SetPlaySEFlag(flag);

    public void OnPostSetupItems() => m_InfiniteScroll.onUpdateItem = OnUpdateItem;

    public void OnUpdateItem(int itemIndex, Node obj)
    {
        obj.Active = m_BannerCount > 1 || itemIndex == 0;
        if (!obj.Active || m_BannerCount == 0)
            return;
        var index = ScrollSelector.PageOf(itemIndex, m_BannerCount);
        obj.Get<GachaScrollImage>()!.LoadingBannerCtrl.Load(GetGachaBannerUrl(index), m_GachaGroupIdList[index]);
    }

    /// <summary>A discount has a banner of its own.</summary>
    public static string GetGachaBannerUrl(int index)
    {
        var group = SVO.m_GachaList[index];
        return SVO.m_GlimmetAssetBaseUrl
            + (group.nowStepGacha is { discount_banner_url: { } url } && !url.IsNullOrNullStringOrEmpty() ? url : group.banner_image_url);
    }

    protected override void Update()
    {
        if (m_BannerCount < 2 || !IsInit)
            return;
        CurrentIndex = ScrollSelector.PageOf(m_ScrollSelector.m_CurrentHorizontalIndex, m_BannerCount);
        m_Pager.SetPageDisplayFromIndex(CurrentIndex);
    }
}
