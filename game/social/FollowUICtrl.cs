/*
 * Draws the follow page with its tabs, five animated panels, page numbers and ten reused rows.
 * Awake wraps the animators in Panel objects, Init takes the scene and makes the rows, and Update
 * serves the panels, which is where their callbacks run. A list is shown through
 * UpdateContentsInfo, which cuts out the current page and starts LayOut as a routine, and it is
 * cleared by AllContentDisable. These share followViewType: it chooses the tab and whose page
 * number counts, so it must be right before a list is shown.
 */
using System.Collections;
using System.Globalization;

namespace Tomoshibi;

/// <summary>
/// The follow page on the screen: four panels and the search window that come and go by themselves, and ten players to a page.
/// It decides nothing: its scene asks, and binds the buttons.
/// </summary>
public sealed class FollowUICtrl : Component
{
    /// <summary>
    /// The order carries meaning: what stands before UserID is a list, the rest are searches. A
    /// list's value is its tab index; for a search the number of follow tabs is taken off first, so
    /// with four of them Name, 5, is search tab 1. Max gives the length of the page arrays.
    /// </summary>
    public enum FollowViewType
    {
        Follow,
        Follower,
        PvpFollow,
        PvpFollower,
        UserID,
        Name,
        PlayerLv,
        Recommended,
        Max,
    }

    public enum SearchFollowTabType
    {
        Follow,
        PvpFollow,
    }

    /// <summary>
    /// CreateContents makes as many rows, so LayOut finds a row for each player of a page.
    /// </summary>
    const int maxNumPerPage = 10;
    /// <summary>The window's height with the player's own number and without it.</summary>
    const float WindowWithNumber = 642f, WindowHeight = 482f;
    /// <summary>
    /// Added to or taken from the alpha at each Update: 0, 0.33, 0.66, 0.99, 1. A full fade takes
    /// four updates, however long they last.
    /// </summary>
    const float m_ScrollbarFadeSpeed = 0.33f;

    [Wired] Animator m_LeftTopAnimator = null!, m_LeftBottomAnimator = null!,
        m_RightTopAnimator = null!, m_RightBottomAnimator = null!, m_SearchWindowAnimator = null!;
    [Wired] CommonTabListBaseCtrl followTabList = null!, searchTabList = null!, searchFollowTypeTabList = null!;
    [Wired] ButtonCtrl m_SearchButton = null!, m_SortButton = null!, m_ReverseSortButton = null!,
        m_ButtonMyUserIdCopy = null!, m_ConditionSearchButton = null!, m_ForwardPageButton = null!, m_BackPageButton = null!;
    [Wired] Text m_MyUserIdTitleText = null!, m_MyUserIdText = null!, m_SearchWindowInfoText = null!, m_SearchWindowTextFieldDefautlText = null!;
    [Wired] Text m_PageNowNumberText = null!, m_PageMaxNumberText = null!, m_SortTypeText = null!,
        m_FollowCoutntText = null!, m_FollowCoutntLabelText = null!, m_NonUserLabelText = null!;
    /// <summary>Signs for how the list is sorted now.</summary>
    [Wired] Node m_AscendingText = null!, m_DescendingText = null!;
    [Wired] Node m_FollowWindowTab = null!, m_SearchWindowTab = null!, m_MyUserIdWindow = null!,
        m_NonUserLabel = null!, m_ContentParent = null!, m_ContentPrefab = null!;
    [Wired] CustomInputField m_SearchWindowInput = null!;
    [Wired] CanvasGroup m_ScrollbarCanvasGroup = null!;
    [Wired] ScrollView m_ScrollRect = null!;

    /// <summary>
    /// Made in Init and filled anew for each page; rows that aren't needed are switched off, not
    /// removed.
    /// </summary>
    readonly List<FollowContentCtrl> m_ContentList = [];
    /// <summary>
    /// The latest LayOut, kept so that the next page can stop it.
    /// </summary>
    Routine? layOut;
    /// <summary>
    /// Current and last page of each view, counted from 1 and indexed by FollowViewType, so a list
    /// keeps its page while another is on show, until InitPageNumber.
    /// </summary>
    readonly int[] m_PageNum = Enumerable.Repeat(1, (int)FollowViewType.Max).ToArray(), m_PageNumMax = Enumerable.Repeat(1, (int)FollowViewType.Max).ToArray();
    Panel leftTop = null!, leftBottom = null!, rightTop = null!, rightBottom = null!, searchWindow = null!;
    SQ_FollowCtrl m_SQ_FollowCtrl = null!;
    /// <summary>
    /// Whether there is something to scroll; Update fades the bar towards it instead of switching
    /// it.
    /// </summary>
    bool m_CanDispScrollbar;

    public FollowViewType followViewType { get; set; }
    public SearchFollowTabType m_SearchFollowTabType { get; private set; }
    /// <summary>False while a list is laid out.</summary>
    public bool ContentUpdateComplete { get; private set; } = true;
    /// <summary>No row is left on the screen.</summary>
    public bool WaitForAllContentDisable() => ContentUpdateComplete && m_ContentList.TrueForAll(static row => row.IsSlideOut());

    public ButtonCtrl searchButton => m_SearchButton;
    public ButtonCtrl sortButton => m_SortButton;
    public ButtonCtrl reverseSortButton => m_ReverseSortButton;
    public ButtonCtrl conditionwSearchButton => m_ConditionSearchButton;
    public ButtonCtrl forwardPageButton => m_ForwardPageButton;
    public ButtonCtrl backPageButton => m_BackPageButton;
    public CustomInputField searchWindowInput => m_SearchWindowInput;

    /// <summary>
    /// The panels must exist before the first Update, which serves all five even while no scene is
    /// set.
    /// </summary>
    protected override void Awake()
    {
        (leftTop, leftBottom, rightTop, rightBottom, searchWindow) =
            (new(m_LeftTopAnimator), new(m_LeftBottomAnimator), new(m_RightTopAnimator), new(m_RightBottomAnimator), new(m_SearchWindowAnimator));
        m_ScrollbarCanvasGroup.Alpha = 0f;
    }

    protected override void Update()
    {
        foreach (var panel in (Panel[])[leftTop, leftBottom, rightTop, rightBottom, searchWindow])
            panel.Serve();
        if (m_SQ_FollowCtrl == null)
            return;
        // The search window hides the bar even when rows lie behind it.
        var isShown = m_CanDispScrollbar && m_SQ_FollowCtrl.viewState != SQ_FollowCtrl.ViewState.SearchWindow;
        m_ScrollbarCanvasGroup.Alpha = Math.Clamp(m_ScrollbarCanvasGroup.Alpha + (isShown ? m_ScrollbarFadeSpeed : -m_ScrollbarFadeSpeed), 0f, 1f);
    }

    /// <summary>Once.</summary>
    public void Init(SQ_FollowCtrl scene)
    {
        m_SQ_FollowCtrl = scene;
        // A second Init would add ten more rows, and the sound at the end of input would play
        // twice.
        CreateContents();
        ShowFollowWindow();
        m_MyUserIdText.Value = SVO.user_data.user_uqid;
        m_MyUserIdTitleText.Value = text_mast_Proxy.Get_string("FOLLOW_SEARCH_RESULT_OWN_ID");
        m_NonUserLabelText.Value = text_mast_Proxy.Get_string("FOLLOW_SEARCH_NOTHING");
        SetWindowTexts(FollowViewType.UserID);
        SetFollowLabel(FollowViewType.Follow);
        m_ButtonMyUserIdCopy.SetTitle(text_mast_Proxy.Get_string("FOLLOW_COPY_ID"));
        m_ButtonMyUserIdCopy.SetOnPointerClickCallback(() =>
        {
            SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OK);
            Device.Clipboard = SVO.user_data.user_uqid;
        });
        m_SearchWindowInput.EndEdit += static _ => SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_CLOSE);
    }

    void CreateContents()
    {
        m_ContentPrefab.Active = false;
        for (var i = 0; i < maxNumPerPage; i++)
            m_ContentList.Add(Node.Copy(m_ContentPrefab, m_ContentParent).Get<FollowContentCtrl>()!);
    }

    public void FollowTabInit(Action<int> callback) =>
        followTabList.Init(SQ_PresentBoxCtrl.Texts("FOLLOW_FOLLOW_TAB", "FOLLOW_FOLLOWER_TAB", "PVP_FOLLOW_FOLLOW_TAB", "PVP_FOLLOW_FOLLOWER_TAB"),
            0, callback);
    /// <summary>
    /// Turns the index of a search tab into the number of a FollowViewType, the way back from
    /// SetTab: with four follow tabs index 2 becomes 6, PlayerLv.
    /// </summary>
    public void SearchTabInit(Action<int> callback) =>
        searchTabList.Init(SQ_PresentBoxCtrl.Texts("FOLLOW_USER_ID", "FOLLOW_NAME", "FOLLOW_PLAYER_LV", "FOLLOW_RECOMMENDED"), 0,
            index => callback(index + followTabList.GetTabCount()));
    public void SearchFollowTabInit(Action<int> callback) =>
        searchFollowTypeTabList.Init(SQ_PresentBoxCtrl.Texts("SEARCH_FOLLOW_TAB", "SEARCH_PVP_FOLLOW_TAB"), 0, callback);

    public void SetTab()
    {
        if (followViewType < FollowViewType.UserID)
            followTabList.ChangeSelectedTab((int)followViewType);
        else
            searchTabList.ChangeSelectedTab((int)followViewType - followTabList.GetTabCount());
    }

    public void SetSearchFollowTabType(SearchFollowTabType type)
    {
        m_SearchFollowTabType = type;
        searchFollowTypeTabList.ChangeSelectedTab((int)type);
    }

    /// <summary>The lists, beginning with the first.</summary>
    public void ShowFollowWindow()
    {
        ShowTabs(isSearch: false);
        // Must be set before SetTab and SetFollowLabel, which choose by it.
        followViewType = FollowViewType.Follow;
        SetTab();
        SetFollowLabel(followViewType);
        leftTop.OpenRq(null);
        leftBottom.OpenRq(null);
        rightTop.OpenRq(null);
        rightBottom.OpenRq(null);
        searchWindow.CloseRq(null);
    }

    /// <summary>The search for the list that was on show, beginning with the number.</summary>
    public void ShowSearchWindow()
    {
        ShowTabs(isSearch: true);
        // Has to read the view before it becomes UserID below: Follower, 1, leads to the ordinary
        // search and PvpFollower, 3, to that for races. Coming from a search, the earlier choice
        // stays.
        if (followViewType < FollowViewType.UserID)
            SetSearchFollowTabType(followViewType < FollowViewType.PvpFollow ? SearchFollowTabType.Follow : SearchFollowTabType.PvpFollow);
        followViewType = FollowViewType.UserID;
        SetTab();
        SetNonUserLabelActive(false);
        SetWindowTexts(followViewType);
        ClearInput();
        leftTop.OpenRq(null);
        searchWindow.OpenRq(null);
    }

    /// <summary>The window goes, and comes again with other words.</summary>
    public void ChangeSearchWindow(FollowViewType type, Action? onComplete)
    {
        // A window still on the screen is closed first and Change waits for that, so the words
        // don't change in sight; a closed one changes at once.
        if (searchWindow.IsClose)
            Change();
        else
            searchWindow.CloseRq(Change);

        void Change()
        {
            SetWindowTexts(type);
            // Recommended players need no input, so the window stays closed and onComplete runs
            // now, not after an opening.
            if (type == FollowViewType.Recommended)
            {
                onComplete?.Invoke();
                return;
            }
            rightTop.CloseRq(null);
            searchWindow.OpenRq(onComplete);
        }
    }

    /// <summary>Only a name can be that of many.</summary>
    public void ShowSearchResultWindow(Action? onComplete)
    {
        leftTop.OpenRq(null);
        leftBottom.OpenRq(null);
        // The callback hangs on this panel alone; the others may still be moving when it runs.
        rightTop.OpenRq(onComplete);
        if (followViewType != FollowViewType.Name)
        {
            rightBottom.CloseRq(null);
            return;
        }
        rightBottom.OpenRq(null);
        // This sets the pages of all views back to 1, those of the lists included.
        InitPageNumber();
    }

    public void ClearInput() => m_SearchWindowInput.Value = "";

    /// <summary>
    /// These hand the request to a Panel, which calls onComplete from Serve once it rests. A
    /// further request for the same panel replaces a callback that still waits.
    /// </summary>
    public void LeftTopOpenRq(Action? onComplete) => leftTop.OpenRq(onComplete);
    public void LeftTopCloseRq(Action? onComplete) => leftTop.CloseRq(onComplete);
    public void LeftBottomOpenRq(Action? onComplete) => leftBottom.OpenRq(onComplete);
    public void LeftBottomCloseRq(Action? onComplete) => leftBottom.CloseRq(onComplete);
    public void RightTopOpenRq(Action? onComplete) => rightTop.OpenRq(onComplete);
    public void RightTopCloseRq(Action? onComplete) => rightTop.CloseRq(onComplete);
    public void RightBottomOpenRq(Action? onComplete) => rightBottom.OpenRq(onComplete);
    public void RightBottomCloseRq(Action? onComplete) => rightBottom.CloseRq(onComplete);
    public void SearchWindowOpenRq(Action? onComplete) => searchWindow.OpenRq(onComplete);
    public void SearchWindowCloseRq(Action? onComplete) => searchWindow.CloseRq(onComplete);
    public bool IsLeftTopOpen => leftTop.IsOpen;
    public bool IsLeftTopClose => leftTop.IsClose;
    public bool IsLeftBottomOpen => leftBottom.IsOpen;
    public bool IsLeftBottomClose => leftBottom.IsClose;
    public bool IsRightTopOpen => rightTop.IsOpen;
    public bool IsRightTopClose => rightTop.IsClose;
    public bool IsRightBottomOpen => rightBottom.IsOpen;
    public bool IsRightBottomClose => rightBottom.IsClose;
    public bool IsSearchWindowOpen => searchWindow.IsOpen;
    public bool IsSearchWindowClose => searchWindow.IsClose;

    public void SetFollowLabel(FollowViewType followType)
    {
        var player = SVO.user_data;
        // And binds before or: list types are judged by themselves, search types by
        // m_SearchFollowTabType, which must be set first. Name with PvpFollow shows the race
        // count, Follow never does. The counts come from SVO.user_data, so the label needs this
        // call again after they change.
        var isRace = followType is FollowViewType.PvpFollow or FollowViewType.PvpFollower
            || followType >= FollowViewType.UserID && m_SearchFollowTabType == SearchFollowTabType.PvpFollow;
        m_FollowCoutntLabelText.Value = text_mast_Proxy.Get_string(isRace ? "PVP_FOLLOW_NUMBER" : "FOLLOW_NUMBER");
        if (isRace)
            SetFollowCountText(player.curr_pvp_follow_cnt, player.max_pvp_follow_cnt);
        else
            SetFollowCountText(player.curr_follow_cnt, player.max_follow_cnt);
    }

    public void SetFollowCountText(int nowCount, int maxCount) => m_FollowCoutntText.Value = text_mast_Proxy.Format("FOLLOW_FOLLOW_STATE", nowCount, maxCount);
    public void SetNonUserLabelActive(bool isActive) => m_NonUserLabel.Active = isActive;

    public void UpdateSortTypeDisplay()
    {
        var settings = m_SQ_FollowCtrl.m_FollowSortVO;
        // A kind outside these four leaves the caption empty, just as SortList leaves the list
        // unsorted.
        m_SortTypeText.Value = (FollowSortDialogCtrl.SortType)settings.m_SortKind switch
        {
            FollowSortDialogCtrl.SortType.PlayerLv => text_mast_Proxy.Get_string("FOLLOW_PLAYER_LV"),
            FollowSortDialogCtrl.SortType.FavoriteCharaLv => text_mast_Proxy.Get_string("FOLLOW_FAVORITE_CHARA_LV"),
            FollowSortDialogCtrl.SortType.LastLogin => text_mast_Proxy.Get_string("FOLLOW_LAST_LOGIN_TIME"),
            FollowSortDialogCtrl.SortType.FollowRegistationOrder => text_mast_Proxy.Get_string("FOLLOW_REGISTASION_ORDER"),
            _ => "",
        };
        var isAscending = settings.m_SortOrderMode == (int)FollowSortVO.FollowSort_Order.ASCENDING;
        (m_AscendingText.Active, m_DescendingText.Active) = (isAscending, !isAscending);
    }

    /// <summary>Whoever is on the page that is on show comes, one after another or at once.</summary>
    public void UpdateContentsInfo(SearchFollowTabType searchFollowTabType,
        List<FollowDataVO> followDataVOList, Action<long> buttonCallback, bool _slideInAnimation)
    {
        // From here until LayOut reaches its end, WaitForAllContentDisable answers false.
        ContentUpdateComplete = false;
        m_ScrollRect.StopMovement();
        m_ContentParent.AnchoredPosition = Vector2.Zero;
        // Must come before CreatePageItemList, which limits the page by it. It counts the players
        // whom the filter will hide, too.
        m_PageNumMax[(int)followViewType] = MathUtil.GetPageNum(followDataVOList.Count, maxNumPerPage);
        // Whoever turns the page while the rows of the last one still come wants those no more.
        StopRoutine(layOut);
        // The page is cut out before the routine starts, so later changes to the list don't alter
        // who comes in.
        layOut = StartRoutine(LayOut(searchFollowTabType, CreatePageItemList(followDataVOList), buttonCallback, _slideInAnimation));
    }

    IEnumerator LayOut(SearchFollowTabType type, List<FollowDataVO> players, Action<long> tapped, bool isMoving)
    {
        // Rows behind the last player go first; with seven players these are the rows 7 to 9,
        // which may still show an earlier page.
        for (var i = players.Count; i < maxNumPerPage; i++)
            m_ContentList[i].Node.Active = false;
        // This also appears when the filter hides everyone on this page though other pages have
        // players.
        SetNonUserLabelActive(players.Count == 0);
        m_CanDispScrollbar = players.Count > 0;
        for (var i = 0; i < players.Count; i++)
        {
            var row = m_ContentList[i];
            row.Node.Active = true;
            row.UpdateInfo(type, players[i], tapped);
            // Without movement no yield is reached, so all rows are set in a single step.
            if (!isMoving)
            {
                row.SetAnimationToSlideInLoop();
                continue;
            }
            row.SlideInRq();
            // The pause makes the rows come one by one. A routine stopped here never sets
            // ContentUpdateComplete; the LayOut that follows it does.
            yield return OutGameConst.contentSlideWaitTime;
        }
        ContentUpdateComplete = true;
    }

    /// <summary>Leaves out whom the player doesn't want to see, so that a page may hold fewer.</summary>
    List<FollowDataVO> CreatePageItemList(List<FollowDataVO> players)
    {
        // A ref, so that the limited number is written back into m_PageNum.
        ref var page = ref m_PageNum[(int)followViewType];
        // The list may have become shorter: page 3 becomes 2 when only two are left. The last page
        // must be at least 1, even for an empty list, or Clamp throws.
        page = Math.Clamp(page, 1, m_PageNumMax[(int)followViewType]);
        SetPageNumberText();
        // Page 2 skips 10 players and takes the next 10. The filter works after that, so with
        // three of them hidden the page shows seven, and nobody moves up from page 3.
        return [.. players.Skip((page - 1) * maxNumPerPage).Take(maxNumPerPage)
            .Where(player => !player.is_blacklisted_user || m_SQ_FollowCtrl.m_FollowSortVO.m_ViewFilter[0])];
    }

    public void InitPageNumber()
    {
        Array.Fill(m_PageNum, 1);
        Array.Fill(m_PageNumMax, 1);
    }

    /// <returns>False at either end.</returns>
    public bool MovePageNumberOnView(bool toForward)
    {
        // Changes the number and the page buttons, not the rows; those follow with the next
        // UpdateContentsInfo.
        var page = m_PageNum[(int)followViewType] + (toForward ? 1 : -1);
        if (page < 1 || page > m_PageNumMax[(int)followViewType])
            return false;
        m_PageNum[(int)followViewType] = page;
        SetPageNumberText();
        return true;
    }

    /// <summary>All rows leave, the upper ones first.</summary>
    public void AllContentDisable()
    {
        // Update now fades the bar out while the rows leave.
        m_CanDispScrollbar = false;
        SetNonUserLabelActive(false);
        StartRoutine(Leave());
    }

    IEnumerator Leave()
    {
        // The query is lazy, so whether a row is active is asked when its turn comes, after the
        // waits. The list must not change meanwhile, or the loop would throw.
        foreach (var row in m_ContentList.Where(static row => row.Node.Active))
        {
            row.SlideOutRq();
            yield return OutGameConst.contentSlideWaitTime;
        }
    }

    void SetPageNumberText()
    {
        var (page, last) = (m_PageNum[(int)followViewType], m_PageNumMax[(int)followViewType]);
        m_PageNowNumberText.Value = page.ToString(CultureInfo.InvariantCulture);
        m_PageMaxNumberText.Value = last.ToString(CultureInfo.InvariantCulture);
        // At either end the button that would lead further is locked; on page 1 of 1 both are.
        m_BackPageButton.SetInteractive(page > 1);
        m_ForwardPageButton.SetInteractive(page < last);
    }

    void ShowTabs(bool isSearch)
    {
        m_FollowWindowTab.Active = !isSearch;
        m_SearchWindowTab.Active = isSearch;
    }

    void SetWindowTexts(FollowViewType type)
    {
        m_MyUserIdWindow.Active = type == FollowViewType.UserID;
        // The width stays; the height follows from whether the own number was just shown or
        // hidden.
        m_SearchWindowAnimator.Node.SizeDelta = m_SearchWindowAnimator.Node.SizeDelta with { Y = m_MyUserIdWindow.Active ? WindowWithNumber : WindowHeight };
        // Types without words of their own keep those on the screen: the last arm reads both
        // texts, and they are written back unchanged.
        var (info, hint) = type switch
        {
            FollowViewType.UserID =>
                (text_mast_Proxy.Get_string("FOLLOW_SEARCH_USER_ID_TEXT"), text_mast_Proxy.Get_string("FOLLOW_SEARCH_WINDOW_TEXT_DEFAULT_ID")),
            FollowViewType.Name =>
                (text_mast_Proxy.Get_string("FOLLOW_SEARCH_NAME_TEXT"), text_mast_Proxy.Get_string("FOLLOW_SEARCH_WINDOW_TEXT_DEFAULT_NAME")),
            FollowViewType.PlayerLv =>
                (text_mast_Proxy.Get_string("FOLLOW_SEARCH_PLAYER_LV_TEXT"), text_mast_Proxy.Get_string("FOLLOW_SEARCH_WINDOW_TEXT_DEFAULT_LV")),
            _ => (m_SearchWindowInfoText.Value, m_SearchWindowTextFieldDefautlText.Value),
        };
        (m_SearchWindowInfoText.Value, m_SearchWindowTextFieldDefautlText.Value) = (info, hint);
    }

    /// <summary>A part of the page that comes and goes by itself, and tells once when it rests.</summary>
    sealed class Panel(Animator animator)
    {
        readonly PanelSwitch panel = new(animator);
        /// <summary>
        /// Null when nobody waits or the waiting caller has been told.
        /// </summary>
        Action? complete;
        /// <summary>
        /// The direction last asked for, which decides whether complete waits for open or for
        /// closed.
        /// </summary>
        bool isOpening;

        public bool IsOpen => panel.IsOpen;
        public bool IsClose => panel.IsClose;

        /// <summary>
        /// Replaces a callback that still waits, even by null, so the earlier caller is not told
        /// any more.
        /// </summary>
        public void OpenRq(Action? onComplete)
        {
            (complete, isOpening) = (onComplete, true);
            panel.OpenRq();
        }

        public void CloseRq(Action? onComplete)
        {
            (complete, isOpening) = (onComplete, false);
            panel.CloseRq();
        }

        /// <summary>
        /// Moves the switch on first and then checks it, so coming to rest is told in the same
        /// call.
        /// </summary>
        public void Serve()
        {
            panel.Serve();
            if (complete is not { } tell || !(isOpening ? IsOpen : IsClose))
                return;
            // Cleared before the call, since tell may ask this panel again, as Change in
            // ChangeSearchWindow does with the search window; clearing afterwards would wipe out
            // the new callback.
            complete = null;
            tell();
        }
    }
}
