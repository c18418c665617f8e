/*
 * Shows the letters of the chosen tab page by page, with page numbers, badges and a button to read
 * them all. Init prepares the scroll once; then SetTabDisplay fixes the tab, and UpdateList
 * filters the newsbox by it, copies one page into m_NoticeList and gives the scroll its row count.
 * OnUpdateItem fills a single row from m_NoticeList, so that list must be ready before the scroll
 * is updated. Opening and closing are passed on to m_Sliding, which Update serves. The buttons are
 * only exposed here; their click handlers are not set in this class.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>The letters under four tabs, ten to a page.</summary>
public sealed class cNoticePageUICtrl : Component, ISlidingList, IInfiniteScrollSetup
{
    static readonly Color dimmed = new(0.5f, 0.5f, 0.5f);

    [Wired] Node m_HeaderRectTransform = null!;
    [Wired] cNoticeResourceManager m_ResourceManager = null!;
    [Wired] InfiniteScroll m_NoticeContentInfiniteScroll = null!;
    [Wired] ScrollView m_NoticeContentScrollRect = null!;
    [Wired] Node m_NoNoticeGO = null!;
    [Wired] Text m_TotalNoticeText = null!, m_CurrentPageText = null!, m_TotalPageText = null!, m_NoNoticeText = null!;
    [Wired] ButtonCtrl m_PreviousPageButton = null!, m_NextPageButton = null!, m_ReadAllButton = null!;
    [Wired] ButtonCtrl m_TabAllNoticeButton = null!, m_TabAdminNoticeButton = null!, m_TabFollowNoticeButton = null!, m_TabStoryNoticeButton = null!;
    [Wired] NewCtrl m_AdminNewCtrl = null!, m_FollowNewCtrl = null!, m_StoryNewCtrl = null!;
    [Wired(Optional = true)] ButtonCtrl? m_DeleteAllButton;
    [Wired] ButtonCtrl m_NoticeButton = null!;
    [Wired] Animator m_ThisAnimator = null!;

    readonly List<NoticeVO> m_NoticeList = [];
    SlidingList m_Sliding = null!;
    Color m_ReadAllButtonTextColor;
    bool m_IsCreateList;
    Action<cNoticeContentCtrl>? m_OnStartButtonClickCallback;

    public Node HeaderRectTransform => m_HeaderRectTransform;
    public ButtonCtrl PreviousPageButton => m_PreviousPageButton;
    public ButtonCtrl NextPageButton => m_NextPageButton;
    public ButtonCtrl ReadAllButton => m_ReadAllButton;
    public ButtonCtrl TabAllNoticeButton => m_TabAllNoticeButton;
    public ButtonCtrl TabAdminNoticeButton => m_TabAdminNoticeButton;
    public ButtonCtrl TabFollowNoticeButton => m_TabFollowNoticeButton;
    public ButtonCtrl TabStoryNoticeButton => m_TabStoryNoticeButton;
    public ButtonCtrl? DeleteAllButton => m_DeleteAllButton;
    public ButtonCtrl NoticeButton => m_NoticeButton;
    public eNoticePage_TabCategory CurrentTabCategory { get; private set; }
    /// <summary>The player has said that he read them all; no row shows a mark any more.</summary>
    public bool isAllRead { get; set; }

    protected override void Awake()
    {
        m_Sliding = new(m_ThisAnimator, m_NoticeContentInfiniteScroll, m_NoticeContentScrollRect, NameRows);
        // Kept before ChangeAllReadButtonInteractive first dims the text, so this must run
        // earlier. Dimming starts from this colour each time, and repeated calls don't darken it
        // further.
        m_ReadAllButtonTextColor = m_ReadAllButton.Title.Alive()?.Color ?? Color.White;
    }

    protected override void Update() => m_Sliding.Serve();

    public void Init(NewsboxVO newsBoxVO)
    {
        // Later calls do nothing, so the scroll is set up once, with zero rows; UpdateList brings
        // the real count.
        if (m_IsCreateList)
            return;
        m_IsCreateList = true;
        newsBoxVO.GetCountByUnread();
        m_NoticeContentInfiniteScroll.InitForLimited(this, m_NoticeContentScrollRect, 0);
        m_NoNoticeText.Value = text_mast_Proxy.Get_string("NOTICE_NO_NOTICE_TEXT");
    }

    /// <summary>A page beyond the last one shows the last.</summary>
    public void UpdateList(NewsboxVO newsboxVO, int currentPage)
    {
        var isEmpty = newsboxVO.notice_list.Count == 0;
        m_NoNoticeGO.Active = isEmpty;
        m_NoticeContentScrollRect.Node.Active = !isEmpty;
        if (isEmpty)
        {
            m_NoticeList.Clear();
            SetPageText(1, 1, 0);
            return;
        }
        var letters = newsboxVO.Under(CurrentTabCategory).ToList();
        var pages = PagesOf(letters.Count);
        // A tab without letters has 0 pages. Math.Clamp throws when its maximum is below its
        // minimum, so the maximum is raised to 1 and the page becomes 1.
        var page = Math.Clamp(currentPage, 1, Math.Max(pages, 1));
        m_NoticeList.Clear();
        // Pages count from 1. With ten to a page, 25 letters and a wish for page 5, there are 3
        // pages, so page 3 is taken: 20 letters are skipped and the last 5 remain.
        m_NoticeList.AddRange(letters.Skip((page - 1) * SQ_NoticeCtrl.NOTICE_PER_PAGE).Take(SQ_NoticeCtrl.NOTICE_PER_PAGE));
        SetPageText(page, pages, letters.Count);
        m_NoticeContentInfiniteScroll.UpdateList(this, m_NoticeContentInfiniteScroll.Node, m_NoticeList.Count, true);
    }

    /// <summary>
    /// Integer division that rounds up. With ten to a page, 10 letters give 19 / 10 = 1 page, 11
    /// give 20 / 10 = 2, and none give 0.
    /// </summary>
    public static int PagesOf(int letters) => (letters + SQ_NoticeCtrl.NOTICE_PER_PAGE - 1) / SQ_NoticeCtrl.NOTICE_PER_PAGE;

    public void SetPageText(int currentPage, int totalPage, int totalNotice)
    {
        // No letters still read as page 1 of 1, which also disables both page buttons below.
        var pages = Math.Max(totalPage, 1);
        m_CurrentPageText.Value = currentPage.ToString(CultureInfo.InvariantCulture);
        m_TotalPageText.Value = pages.ToString(CultureInfo.InvariantCulture);
        m_TotalNoticeText.Value = totalNotice.ToString(CultureInfo.InvariantCulture);
        m_PreviousPageButton.SetInteractive(currentPage > 1);
        m_NextPageButton.SetInteractive(currentPage < pages);
    }

    public void SetNewNoticeDisplay()
    {
        m_AdminNewCtrl.Set(SVO.m_NewsVO.new_admin);
        m_FollowNewCtrl.Set(SVO.m_NewsVO.new_follow);
        m_StoryNewCtrl.Set(SVO.m_NewsVO.new_story);
    }

    public void ResetNewNoticeDisplay()
    {
        foreach (var badge in (NewCtrl[])[m_AdminNewCtrl, m_FollowNewCtrl, m_StoryNewCtrl])
            badge.Set(0);
    }

    public void SetTabDisplay(eNoticePage_TabCategory tab)
    {
        // UpdateList filters by this value but isn't called here; the caller has to set the tab
        // first and then update the list.
        CurrentTabCategory = tab;
        Show(m_TabAllNoticeButton, m_ResourceManager.TabAllNoticeImageArray, eNoticePage_TabCategory.ALL);
        Show(m_TabAdminNoticeButton, m_ResourceManager.TabAdminNoticeImageArray, eNoticePage_TabCategory.ADMIN);
        Show(m_TabFollowNoticeButton, m_ResourceManager.TabFollowNoticeImageArray, eNoticePage_TabCategory.FOLLOW);
        Show(m_TabStoryNoticeButton, m_ResourceManager.TabStoryNoticeImageArray, eNoticePage_TabCategory.STORY);
        SA.m_HadoopLogManager.Add("NOTICE_VIEW", "category_id", ((int)tab).ToString(CultureInfo.InvariantCulture));

        // Index 1 is the picture of the chosen tab, 0 that of the others, so each array needs both
        // entries.
        void Show(ButtonCtrl button, Sprite[] pictures, eNoticePage_TabCategory own) => button.SetImageSprite(pictures[own == tab ? 1 : 0]);
    }

    public void ChangeAllReadButtonInteractive()
    {
        var isAnythingNew = SVO.user_data.news_cnt > 0;
        m_ReadAllButton.SetInteractive(isAnythingNew);
        // The product halves red, green and blue of the remembered colour.
        m_ReadAllButton.SetTextColor(isAnythingNew ? m_ReadAllButtonTextColor : m_ReadAllButtonTextColor * dimmed);
    }

    /// <summary>
    /// A row receives the callback when OnUpdateItem fills it; rows filled earlier keep the one
    /// they have until they are updated again.
    /// </summary>
    public void SetOnStartButtonClickCallback(Action<cNoticeContentCtrl>? callback) => m_OnStartButtonClickCallback = callback;

    public void OpenReq() => m_Sliding.OpenRq();
    public void CloseReq() => m_Sliding.CloseRq();
    public void RightOpenReq() => m_Sliding.RightOpenRq();
    public void RightCloseReq() => m_Sliding.RightCloseRq(isRowByRow: false);
    public bool IsOpened() => m_Sliding.IsOpen;
    public bool IsClosed() => m_Sliding.IsClose;
    public bool IsRightSideClosed() => m_Sliding.IsRightClose;
    public void SetTime(float iTime) => m_Sliding.SetTime(iTime);
    public bool IsCompleteSlide() => m_Sliding.IsComplete;
    bool ISlidingList.IsOpen() => IsOpened();
    /// <summary>
    /// Through the interface a list that left by the right side counts as closed too, while the
    /// public IsClosed asks about the ordinary close alone.
    /// </summary>
    bool ISlidingList.IsClose() => IsClosed() || IsRightSideClosed();

    /// <summary>
    /// Hands the scroll the method that fills its rows; without this link OnUpdateItem would not be
    /// reached through onUpdateItem.
    /// </summary>
    public void OnPostSetupItems() => m_NoticeContentInfiniteScroll.onUpdateItem = OnUpdateItem;

    public void OnUpdateItem(int itemIndex, Node obj)
    {
        var row = obj.Get<cNoticeContentCtrl>()!;
        var isEmpty = m_NoticeList.Count == 0;
        m_NoNoticeGO.Active = isEmpty;
        m_NoticeContentScrollRect.Node.Active = !isEmpty;
        if (isEmpty)
            return;
        // The scroll may ask for more rows than the page has letters: with 4 letters, index 7
        // gives null and the row is hidden.
        var notice = m_NoticeList.ElementAtOrDefault(itemIndex);
        obj.Active = notice is not null;
        if (notice is null)
        {
            // NameRows also picks the slide control of this row, so its slide is brought to an end
            // rather than left unfinished.
            row.SlideContentCtrl.SetForceFinish();
            return;
        }
        // The badges on the tabs are cleared along with the marks in the rows, so the two agree
        // once all is read.
        if (isAllRead)
            ResetNewNoticeDisplay();
        row.Set(notice, isAllRead);
        row.SetOnStartButtonClickCallback(m_OnStartButtonClickCallback);
    }

    /// <summary>
    /// Given to m_Sliding as a callback in Awake; it tells the sliding code where in a row its
    /// slide control is found.
    /// </summary>
    void NameRows() => m_Sliding.NameRows(static row => row.Get<cNoticeContentCtrl>()!.SlideContentCtrl);
}
