/*
 * Drives the follow scene as a state machine: Update looks at the mode, and each case does one
 * step or waits until the screen or an answer is ready. A first visit fetches the follow list,
 * adds the players' own words, builds the screen and shows the rows; later lists take the same way
 * without the building. Taps only prepare something and set the next mode, which Update then
 * carries out. Searching is left to the nested FollowSearch, which works on this scene's mode,
 * list and sort settings.
 */
using System.Globalization;
using static Tomoshibi.FollowUICtrl;
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>
/// Whom the player follows and who follows him, for journeys and for races; a search finds others, and a tap opens somebody's profile on top.
/// </summary>
public sealed partial class SQ_FollowCtrl : BaseSQ
{
    const string BGM_NAME = "bgm002001";

    [Wired] Node m_BGTransform = null!, m_HeaderLayer = null!;
    [Wired] FollowUICtrl m_FollowUICtrl = null!;
    [Wired] FollowSortDialogCtrl m_FollowSortDialogCtrl = null!;

    readonly SceneModes<MODE> m_Mode;
    readonly ClickLock m_ClickLock = new();
    PageFrame<MODE> page = null!;
    FollowSearch search = null!;
    /// <summary>
    /// m_NextMode is where to go once the old contents are gone, m_AfterMode where to go once a
    /// list and its words have arrived. Both must be set before the mode that reads them.
    /// </summary>
    MODE m_NextMode, m_AfterMode;
    ViewState m_ViewState;
    List<FollowDataVO> m_TargetViewList = [];
    long m_OpenUserId;
    bool m_NeedRefreshList;
    /// <summary>Whoever has only turned a page sees the rows at once.</summary>
    bool m_SlideInAnimation = true;
    /// <summary>
    /// isEntered keeps the entrance from running twice, isBuilt the setup of the screen. They
    /// differ while a letter's profile is shown: the scene is entered, but nothing is built yet.
    /// </summary>
    bool isEntered, isBuilt;

    public SQ_FollowCtrl() => m_Mode = new(MODE.ERROR_DIALOG_LOOP, HandleError);

    public FollowUICtrl followUICtrl => m_FollowUICtrl;
    public ViewState viewState => m_ViewState;
    public bool clockLock => m_ClickLock.IsOn;
    public FollowSortVO m_FollowSortVO { get; private set; } = new();

    /// <summary>Whoever came by a letter sees its sender first.</summary>
    static long JumpTarget => long.TryParse(SVO.m_JumpFollowUserId, NumberStyles.None, CultureInfo.InvariantCulture, out var id) ? id : 0;

    public FollowViewType GetViewTabType() => m_FollowUICtrl.followViewType;

    /// <summary>
    /// The four lists carry their kind in the view itself; for the searches the separate tab
    /// decides.
    /// </summary>
    public SearchFollowTabType GetFollowType() => GetViewTabType() switch
    {
        FollowViewType.Follow or FollowViewType.Follower => SearchFollowTabType.Follow,
        FollowViewType.PvpFollow or FollowViewType.PvpFollower => SearchFollowTabType.PvpFollow,
        _ => m_FollowUICtrl.m_SearchFollowTabType,
    };

    /// <summary>
    /// A letter goes before the view, because its profile opens while the view says nothing about
    /// how the player came here.
    /// </summary>
    public FollowProxy.FollowBy GetFollowBy() => JumpTarget != 0 ? FollowProxy.FollowBy.Notice : GetViewTabType() switch
    {
        FollowViewType.UserID => FollowProxy.FollowBy.SearchId,
        FollowViewType.Name => FollowProxy.FollowBy.SearchName,
        FollowViewType.PlayerLv => FollowProxy.FollowBy.SearchLv,
        FollowViewType.Recommended => FollowProxy.FollowBy.Recommend,
        _ => FollowProxy.FollowBy.FollowFollower,
    };

    protected override void Awake()
    {
        page = new(m_Mode, m_ClickLock, OnReturnButtonCallback, AllDestroyGameObjectAndCtrl);
        search = new(this);
    }

    protected override void Start() => Run();
    protected override void OnDestroy() => page.End();

    public override void Run() => m_Mode.Change(MODE.START);
    /// <summary>
    /// True for both ways out, the reload of this scene and the return to the player's own page.
    /// </summary>
    public override bool IsClose() => m_Mode.Now is MODE.CLOSE or MODE.MY_PAGE_LOOP;

    public override void CloseRq()
    {
        m_ClickLock.IsOn = true;
        m_Mode.Change(MODE.CLOSE_INIT);
    }

    public override void AllDestroyGameObjectAndCtrl()
    {
        MemUtil.SafeDestroy(ref m_FollowUICtrl);
        MemUtil.SafeDestroy(ref m_FollowSortDialogCtrl);
    }

    /// <summary>Only "try again" repeats a call; there is nothing to see here without its answer.</summary>
    public override void HandleError(string responceCode) => m_Mode.HandleError(responceCode, m_Mode.Recover, () => m_Mode.Change(MODE.RETURN_MY_PAGE_INIT));

    protected override void Update()
    {
        var screen = m_FollowUICtrl;
        // A mode without a case, or with a guard that fails, leaves everything as it is until the
        // next Update.
        switch (m_Mode.Now)
        {
            case MODE.START: Begin(); break;
            case MODE.UI_LOAD_INIT: BuildScreen(); break;
            case MODE.UI_OPEN_INIT:
                page.Open();
                m_Mode.Change(MODE.UI_OPEN_LOOP);
                break;
            case MODE.UI_OPEN_LOOP when page.IsOpen: m_Mode.Change(MODE.UPDATE_VIEW_LIST_INIT); break;

            // After a turned page the rows are replaced at once; otherwise the old contents have
            // to be gone first.
            case MODE.UPDATE_VIEW_LIST_INIT when !m_SlideInAnimation || screen.WaitForAllContentDisable(): ShowList(isCounted: true); break;
            case MODE.OPEN_SORT_DIALOG_INIT when m_FollowSortDialogCtrl.IsOpen(): m_Mode.Change(MODE.INPUT_WAIT_INIT); break;
            // Serves the dialog and the reverse button alike; for the latter the dialog is closed
            // already, so only the contents are awaited.
            case MODE.SORT_ENTER_INIT when m_FollowSortDialogCtrl.IsClose() && screen.WaitForAllContentDisable():
                m_TargetViewList = FollowSortDialogCtrl.SortList(m_FollowSortVO, m_TargetViewList);
                ShowList(isCounted: false);
                break;
            case MODE.PAGE_CHANGE_INIT:
                m_SlideInAnimation = false;
                m_Mode.Change(MODE.UPDATE_VIEW_LIST_INIT);
                break;

            // Goes by the order of MODE: whatever is placed between these two lands in Step and
            // never reaches the cases below.
            case >= MODE.SEARCH_WINDOW_UI_INIT and <= MODE.CALL_SEARCH_USER_API_COMPLETE: search.Step(); break;

            case MODE.CALL_FOLLOW_LIST_API_INIT: CallList(FollowProxy.FollowList_Call); break;
            case MODE.CALL_FOLLOW_LIST_API_LOOP: m_Mode.Await(FollowProxy.m_FollowList, () => TakeList(SVO.m_Followlist)); break;
            case MODE.CALL_PVP_FOLLOW_LIST_API_INIT: CallList(FollowProxy.PvPFollowList_Call); break;
            case MODE.CALL_PVP_FOLLOW_LIST_API_LOOP: m_Mode.Await(FollowProxy.m_PvpFollowList, () => TakeList(SVO.m_PvpFollowlist)); break;
            case MODE.CALL_FOLLOWER_LIST_API_INIT: CallList(FollowProxy.Followerlist_Call); break;
            case MODE.CALL_FOLLOWER_LIST_API_LOOP: m_Mode.Await(FollowProxy.m_Followerlist, () => TakeList(SVO.m_Followerlist)); break;
            case MODE.CALL_PVP_FOLLOWER_LIST_API_INIT: CallList(FollowProxy.PvpFollowerlist_Call); break;
            case MODE.CALL_PVP_FOLLOWER_LIST_API_LOOP: m_Mode.Await(FollowProxy.m_PvpFollowerlist, () => TakeList(SVO.m_PvpFollowerlist)); break;
            case MODE.CALL_GLIMMET_USER_DATA_INIT: AskWords(); break;

            // The profile is asked for only once the loading cover is fully there.
            case MODE.OPEN_USER_PROFILE_DIALOG_INIT when SA.m_ChangeViewLoadingCtrl.IsOpen():
                m_Mode.Call(MODE.OPEN_PROFILE_DIALOG_LOOP, () => MemberProxy.GetFriendData(m_OpenUserId));
                break;
            case MODE.OPEN_PROFILE_DIALOG_LOOP: m_Mode.Await(MemberProxy.m_GetFriendData, OpenProfile, LeaveProfile); break;
            case MODE.CLOSE_USER_PROFILE_DIALOG_INIT when SA.m_SQManager.AdditiveSceneCount == 0: m_Mode.Change(MODE.CLOSE_USER_PROFILE_DIALOG_LOOP); break;
            case MODE.CLOSE_USER_PROFILE_DIALOG_LOOP: ReturnFromProfile(); break;

            // Lets the old rows leave before Reread's call starts.
            case MODE.WAIT_FOR_CONTENT_DISABLE when screen.WaitForAllContentDisable(): m_Mode.Change(m_NextMode); break;
            case MODE.INPUT_WAIT_INIT: page.Listen(MODE.INPUT_WAIT_LOOP); break;
            // The matching LOOP must directly follow each INIT in MODE, since the next mode is
            // found by adding one.
            case MODE.CLOSE_INIT or MODE.RETURN_MY_PAGE_INIT: page.Cover(m_Mode.Now + 1, isDarkened: true); break;
            case MODE.CLOSE_LOOP when page.IsCovered: page.GoTo(SQ.FOLLOW, MODE.CLOSE); break;
            case MODE.RETURN_MY_PAGE_LOOP when page.IsCovered: page.GoTo(SQ.MY_PAGE, MODE.MY_PAGE_LOOP); break;
        }
    }

    /// <summary>
    /// Runs on entering, on Run, and once more after a letter's profile, so whatever may happen
    /// only once is guarded.
    /// </summary>
    void Begin()
    {
        m_FollowSortVO = FollowProxy.LoadFollowSortVO_Follow();
        if (!isEntered)
        {
            isEntered = true;
            SA.m_CommonCanvasCtrl.SetFade2DIn();
            page.Enter(m_BGTransform);
        }
        // JumpTarget is 0 for anything but plain digits that fit a long, and then the usual list
        // follows.
        if (JumpTarget is not 0 and var target)
        {
            OpenProfileOf(target);
            return;
        }
        // On the first visit the list is fetched before the screen is built, so UI_LOAD_INIT comes
        // after the words; later only the rows need showing.
        m_AfterMode = isBuilt ? MODE.UPDATE_VIEW_LIST_INIT : MODE.UI_LOAD_INIT;
        m_Mode.Change(MODE.CALL_FOLLOW_LIST_API_INIT);
    }

    void BuildScreen()
    {
        // From now on TakeList and OpenProfileOf may touch the screen.
        isBuilt = true;
        var screen = m_FollowUICtrl;
        screen.Init(this);
        screen.UpdateSortTypeDisplay();
        SetButtonsCallback();
        m_FollowSortDialogCtrl.Init(this, Resort);
        ShowHeader();
        // Music that is already playing goes on instead of starting over.
        if (!SA.m_SoundManagerCtrl.IsPlayBGMbyName(BGM_NAME))
            SA.m_SoundManagerCtrl.PlayBGM(BGM_NAME, 1f);
        m_Mode.Change(MODE.UI_OPEN_INIT);
    }

    void SetButtonsCallback()
    {
        var screen = m_FollowUICtrl;
        screen.FollowTabInit(OnClickTabButtonCallback);
        screen.SearchTabInit(OnClickTabButtonCallback);
        screen.SearchFollowTabInit(OnClickSearchFollowTabCallback);
        screen.searchButton.SetOnPointerClickCallback(OnClickSearchButtonCallback);
        screen.conditionwSearchButton.SetOnPointerClickCallback(OnClickConditionSearchButtonCallback);
        screen.sortButton.SetOnPointerClickCallback(OnClickSortButtonCallback);
        screen.reverseSortButton.SetOnPointerClickCallback(OnClickReverseSortButtonCallback);
        screen.forwardPageButton.SetOnPointerClickCallback(OnForwardPageButtonCallback);
        screen.backPageButton.SetOnPointerClickCallback(OnBackPageButtonCallback);
    }

    void OnClickSearchFollowTabCallback(int index) => TakeRested(COMMON_SE_HORIZONTAL_TAB_TAP, () => search.ChangeFollowType((SearchFollowTabType)index));
    void OnClickSearchButtonCallback() => page.Take(COMMON_SE_OK, search.Open);
    void OnClickConditionSearchButtonCallback() => page.Take(COMMON_SE_OK, search.Run);

    void OnClickSortButtonCallback() => page.Take(() =>
    {
        m_FollowSortDialogCtrl.OpenSortDialog();
        m_Mode.Change(MODE.OPEN_SORT_DIALOG_INIT);
    });

    /// <summary>
    /// Flips the order and takes the same way as the dialog, so the new order is saved as well.
    /// </summary>
    void OnClickReverseSortButtonCallback() => page.Take(COMMON_SE_OK, () =>
    {
        m_FollowSortVO.m_SortOrderMode = m_FollowSortVO.m_SortOrderMode == (int)FollowSortVO.FollowSort_Order.ASCENDING
            ? (int)FollowSortVO.FollowSort_Order.DESCENDING : (int)FollowSortVO.FollowSort_Order.ASCENDING;
        Resort();
    });

    void OnForwardPageButtonCallback() => Turn(true);
    void OnBackPageButtonCallback() => Turn(false);
    void OnClickOpenUserProfileButtonCallback(long id) => page.Take(COMMON_SE_OK, () => OpenProfileOf(id));

    void ShowHeader() => page.ShowHeader(m_HeaderLayer, "FOLLOW_TITLE");

    /// <summary>For what must wait until the last list is laid out.</summary>
    void TakeRested(int sound, Action then)
    {
        // A tap that comes too early is dropped without a sound and isn't kept for later.
        if (m_FollowUICtrl.ContentUpdateComplete)
            page.Take(sound, then);
    }

    void OnClickTabButtonCallback(int type) => TakeRested(COMMON_SE_HORIZONTAL_TAB_TAP, () =>
    {
        var view = (FollowViewType)type;
        m_FollowUICtrl.followViewType = view;
        m_FollowUICtrl.AllContentDisable();
        m_FollowUICtrl.SetTab();
        // Relies on the order of FollowViewType: the four lists stand before UserID, the searches
        // from there on. ShowList uses the same border.
        if (view >= FollowViewType.UserID)
        {
            search.Show(view);
            return;
        }
        m_FollowUICtrl.SetFollowLabel(view);
        m_FollowUICtrl.RightTopOpenRq(null);
        m_FollowUICtrl.RightBottomOpenRq(null);
        // Another list may have fewer pages, so the number of the last one must not be kept.
        m_FollowUICtrl.InitPageNumber();
        m_ViewState = ViewState.FollowTop;
        Reread();
    });

    /// <summary>What is on show, asked anew.</summary>
    void Reread()
    {
        m_AfterMode = MODE.UPDATE_VIEW_LIST_INIT;
        // The searches fall to the last arm, which repeats the call with the words FollowSearch
        // still holds.
        m_NextMode = GetViewTabType() switch
        {
            FollowViewType.Follow => MODE.CALL_FOLLOW_LIST_API_INIT,
            FollowViewType.Follower => MODE.CALL_FOLLOWER_LIST_API_INIT,
            FollowViewType.PvpFollow => MODE.CALL_PVP_FOLLOW_LIST_API_INIT,
            FollowViewType.PvpFollower => MODE.CALL_PVP_FOLLOWER_LIST_API_INIT,
            _ => MODE.CALL_SEARCH_USER_API_INIT,
        };
        m_Mode.Change(MODE.WAIT_FOR_CONTENT_DISABLE);
    }

    /// <summary>With the settings as they are now, which the device keeps.</summary>
    void Resort()
    {
        // Only the two lists of those whom the player follows write to the follow settings.
        // Follower lists and searches write to the search settings, which FollowSearch.Open reads.
        if (GetViewTabType() is FollowViewType.Follow or FollowViewType.PvpFollow)
            FollowProxy.SaveFollowSortVO_Follow(m_FollowSortVO);
        else
            FollowProxy.SaveFollowSortVO_Search(m_FollowSortVO);
        // The sort dialog calls this directly and not through page.Take, so the clicks are locked
        // here.
        m_ClickLock.IsOn = true;
        m_FollowUICtrl.UpdateSortTypeDisplay();
        m_FollowUICtrl.AllContentDisable();
        m_SlideInAnimation = true;
        m_Mode.Change(MODE.SORT_ENTER_INIT);
    }

    void Turn(bool isForward)
    {
        // The lock is tested first because MovePageNumberOnView already turns the page when it
        // succeeds; a turn during the lock would change the number without new rows. It returns
        // false where there is nowhere to turn, and then the tap does nothing.
        if (!m_ClickLock.IsOn && m_FollowUICtrl.MovePageNumberOnView(isForward))
            page.Take(COMMON_SE_PAGE_CHANGE, MODE.PAGE_CHANGE_INIT);
    }

    /// <summary>
    /// Every way to new rows ends here. A turned page counts as a view and is logged, a new sorting
    /// isn't, and neither are the searches.
    /// </summary>
    void ShowList(bool isCounted)
    {
        if (isCounted && GetViewTabType() < FollowViewType.UserID)
            SA.m_HadoopLogManager.Add(GetViewTabType() is FollowViewType.Follow or FollowViewType.PvpFollow ? "FOLLOW_VIEW_FOLLOW" : "FOLLOW_VIEW_FOLLOWER",
                "sort_kind", m_FollowSortVO.m_SortKind.ToString(CultureInfo.InvariantCulture),
                "sort_order", m_FollowSortVO.m_SortOrderMode.ToString(CultureInfo.InvariantCulture));
        m_FollowUICtrl.UpdateContentsInfo(GetFollowType(), m_TargetViewList, OnClickOpenUserProfileButtonCallback, m_SlideInAnimation);
        // Leaving out the animation holds for one showing only.
        m_SlideInAnimation = true;
        m_Mode.Change(MODE.INPUT_WAIT_INIT);
    }

    /// <summary>
    /// Takes the waiting mode to be the one right after the current in MODE, so each CALL_..._INIT
    /// needs its LOOP next to it.
    /// </summary>
    void CallList(Action call) => m_Mode.Call(m_Mode.Now + 1, call);

    /// <summary>
    /// Shared by the four lists, which differ only in call and answer. The words are written into
    /// the players of the answer, so the sorted list shows them only as long as it holds the same
    /// objects.
    /// </summary>
    void TakeList(FollowlistVO answer)
    {
        m_TargetViewList = FollowSortDialogCtrl.SortList(m_FollowSortVO, answer.follow_list);
        // At the first list the screen isn't set up yet, so the label is left alone.
        if (isBuilt)
            m_FollowUICtrl.SetFollowLabel(GetViewTabType());
        TakeWords(answer.follow_list, m_AfterMode);
    }

    void OnReturnButtonCallback()
    {
        // At the lists the return button leads to the player's own page; anywhere in a search it
        // goes back one step, which Leave picks.
        if (m_ViewState == ViewState.FollowTop)
            page.Take(COMMON_SE_CANCEL, MODE.RETURN_MY_PAGE_INIT);
        else
            page.Take(COMMON_SE_CANCEL, search.Leave);
    }
}
