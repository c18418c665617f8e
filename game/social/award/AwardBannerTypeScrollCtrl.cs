/*
 * Splits a list of titles into pages and fills a growing set of banners with the current one.
 * SetList starts at the first page, and the two page methods go through Turn to ShowPage, which
 * reuses the banners there are and makes only those that are lacking. Opening and closing run a
 * routine that sends the slide requests one after another. The tap callback is handed to banners
 * as they are filled, so it has to be set before SetList.
 */
using System.Collections;
using System.Globalization;

namespace Tomoshibi;

/// <summary>Titles with their sentences, ten to a page.</summary>
public sealed class AwardBannerTypeScrollCtrl : Component
{
    const int ONE_PAGE_CONTENT_NUM_MAX = 10, MIN_PAGE_NUM = 1;
    const float BetweenBanners = 0.05f;

    [Wired] Node m_BannerTypeContentPrefab = null!, m_BannerParent = null!;
    [Wired] Text m_NowPageText = null!, m_MaxPageText = null!;
    [Wired] public ButtonCtrl m_ForwardPageButton = null!, m_BackPageButton = null!;
    [Wired] ScrollView m_ScrollRect = null!;

    readonly List<AwardBannerTypeContentCtrl> m_ContentList = [];
    List<AwardVO> m_AwardOnceCategoryList = [];
    int m_NowPageNum = MIN_PAGE_NUM, m_MaxPageNum = MIN_PAGE_NUM;

    /// <summary>Is told whose banner was tapped.</summary>
    public Action<string>? m_OnContentButtonCallback { get; set; }
    /// <summary>
    /// Inactive banners are left over from a fuller page and may hold an old icon, so they are
    /// passed over. With no banners at all the answer is true.
    /// </summary>
    public bool AllFinishedIconLoad => m_ContentList.TrueForAll(static banner => !banner.Node.Active || banner.FinishedIconLoad);
    public bool IsAllContentSlindIn => m_ContentList.TrueForAll(static banner => !banner.Node.Active || banner.IsFinishedSlideIn);
    /// <summary>
    /// No test for inactive banners is needed here, because IsFinishedSlideOut makes it itself.
    /// </summary>
    public bool IsAllContentSlideOut => m_ContentList.TrueForAll(static banner => banner.IsFinishedSlideOut);

    public void SetList(List<AwardVO> awards)
    {
        m_AwardOnceCategoryList = awards;
        // Has to be known before ShowPage, which prints it and sets the forward button by it.
        m_MaxPageNum = MathUtil.GetPageNum(awards.Count, ONE_PAGE_CONTENT_NUM_MAX);
        ShowPage(MIN_PAGE_NUM);
    }

    public void ListUpadateFromForwardPage() => Turn(m_NowPageNum + 1);
    public void ListUpadateFromBackPage() => Turn(m_NowPageNum - 1);

    public void OpenRq() => StartRoutine(Each(static banner => banner.SlideInRq()));
    public void CloseRq() => StartRoutine(Each(static banner => banner.SlideOutRq()));

    void Turn(int page)
    {
        // A request past either end stays on the end page. Clamp throws if its upper bound is
        // below its lower one, so m_MaxPageNum must be at least 1.
        ShowPage(Math.Clamp(page, MIN_PAGE_NUM, m_MaxPageNum));
        // A turned page does not slide in, so its banners are put straight into their standing
        // pose.
        foreach (var banner in m_ContentList.Where(static banner => banner.Node.Active))
            banner.Stand();
    }

    void ShowPage(int page)
    {
        m_NowPageNum = page;
        m_NowPageText.Value = page.ToString(CultureInfo.InvariantCulture);
        m_MaxPageText.Value = m_MaxPageNum.ToString(CultureInfo.InvariantCulture);
        m_ForwardPageButton.SetInteractive(page < m_MaxPageNum);
        m_BackPageButton.SetInteractive(page > MIN_PAGE_NUM);
        m_ScrollRect.StopMovement();
        m_ScrollRect.NormalizedPosition = Vector2.One;
        // Page 3 skips 20 titles and takes up to 10; of 23 titles it shows the last 3.
        var shown = m_AwardOnceCategoryList.Skip((page - 1) * ONE_PAGE_CONTENT_NUM_MAX).Take(ONE_PAGE_CONTENT_NUM_MAX).ToList();
        while (m_ContentList.Count < shown.Count)
            m_ContentList.Add(PrefabHolder.InstantiatePrefabTo<AwardBannerTypeContentCtrl>(m_BannerTypeContentPrefab, m_BannerParent));
        // Surplus banners are hidden, not destroyed: going from 10 titles to 3 leaves banners 3 to
        // 9 inactive for a later page.
        for (var i = 0; i < m_ContentList.Count; i++)
        {
            m_ContentList[i].Node.Active = i < shown.Count;
            if (i < shown.Count)
                m_ContentList[i].Make(shown[i], m_OnContentButtonCallback);
        }
    }

    IEnumerator Each(Action<AwardBannerTypeContentCtrl> move)
    {
        // The copy is needed because the routine pauses between banners, and a page shown
        // meanwhile may add to m_ContentList, which would break a running enumeration.
        foreach (var banner in m_ContentList.Where(static banner => banner.Node.Active).ToList())
        {
            move(banner);
            // Ten banners start 0.05 seconds apart, so the last begins about 0.45 seconds after
            // the first.
            yield return Wait.Seconds(BetweenBanners);
        }
    }
}
