/*
 * Runs the letters page as a state machine: Update looks at m_Mode once a frame, and its cases
 * either start something or wait for it to end. Entering asks for the letters, then for requests
 * and characters if the letters call for them, builds the screen, slides the list in and rests in
 * CLICK_LOOP. Taps take m_ClickLock and change the mode; what follows works on SVO.m_NewsVO and
 * redraws the list from it. Leaving goes through a cover, under which the controls are destroyed
 * or another scene is entered.
 */
using System.Globalization;
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>The player's letters: whichever is tapped counts as read and is opened, and most of them lead somewhere.</summary>
public sealed partial class SQ_NoticeCtrl : BaseSQ
{
    public const int NOTICE_PER_PAGE = 10;

    [Wired] Node m_BGRectTransform = null!;
    [Wired] cNoticePageUICtrl m_NoticePageUICtrl = null!;
    [Wired] cNoticeDetailDialogCtrl m_NoticeDetailDialogCtrl = null!;
    [Wired] Node m_DialogModalBGRectTransform = null!;

    readonly SceneModes<MODE> m_Mode;
    readonly ClickLock m_ClickLock = new();
    readonly ListSlide slide = new();
    PageFrame<MODE> page = null!;
    NoticeExits exits = null!;
    bool isBuilt;
    /// <summary>
    /// Where to go once the list has slid out or the cover is closed. It has to be set before
    /// NOTICE_LIST_CLOSE_INIT or CLOSE_INIT is entered, since both ways end by reading it.
    /// </summary>
    MODE m_AfterCloseMode;
    /// <summary>The list left to the right and comes back from there.</summary>
    bool m_IsRightSlide;
    /// <summary>
    /// Keeps the answer while the dialog closes; only after that is it acted upon.
    /// </summary>
    bool m_IsConfirmDialogNo;
    /// <summary>
    /// The page that Turn asks for. ShowPage sets it back to the page really shown, so the two
    /// agree between turns.
    /// </summary>
    int m_NextPage = 1;
    /// <summary>
    /// The row tapped last. It is let go when letters are deleted, so that nothing later works on a
    /// letter that is gone.
    /// </summary>
    cNoticeContentCtrl? m_SelectedNoticeContentCtrl;

    public SQ_NoticeCtrl() => m_Mode = new(MODE.ERROR_DIALOG_WAIT, HandleError);

    public MODE CurrentMode => m_Mode.Now;
    public eNoticePage_TabCategory CurrentTabCategory { get; private set; }
    public int CurrentPageNumber { get; private set; } = 1;

    /// <summary>
    /// Looked up through the row every time, so it changes if the row is given another letter, and
    /// is null while no row is chosen.
    /// </summary>
    NoticeVO? SelectedNoticeVO => m_SelectedNoticeContentCtrl.Alive()?.ThisNoticeVO;
    /// <summary>
    /// Counts the current tab's letters only, so it changes with the tab and after deleting.
    /// </summary>
    int TotalPageNumber => cNoticePageUICtrl.PagesOf(SVO.m_NewsVO.GetCountByCategory(CurrentTabCategory));

    protected override void Awake()
    {
        if (SVO.IsIphoneX())
            m_DialogModalBGRectTransform.LocalScale = CommonCanvasCtrl.IPHONEX_BG_SCALE;
        // The lambda reads the page field only when it runs, by which time the field is set. The
        // exits come after, since they are handed the finished page.
        page = new(m_Mode, m_ClickLock, () => page.Take(COMMON_SE_CANCEL, MODE.TO_MY_PAGE_INIT), AllDestroyGameObjectAndCtrl);
        exits = new(m_Mode, page);
    }

    protected override void Start() => Run();
    protected override void OnDestroy() => page.End();

    public override void Run() => m_Mode.Change(MODE.START);
    public void ModeChange(MODE mode) => m_Mode.Change(mode);
    public void AfterCloseModeChange(MODE mode) => m_AfterCloseMode = mode;
    public override bool IsClose() => m_Mode.Now == MODE.FINISH;

    /// <summary>
    /// Locks out taps, then goes by CLOSE_INIT and CLOSE_LOOP to FINISH, which is what IsClose
    /// waits for.
    /// </summary>
    public override void CloseRq()
    {
        m_ClickLock.IsOn = true;
        m_AfterCloseMode = MODE.FINISH;
        m_Mode.Change(MODE.CLOSE_INIT);
    }

    public override void AllDestroyGameObjectAndCtrl()
    {
        MemUtil.SafeDestroy(ref m_NoticeDetailDialogCtrl);
        MemUtil.SafeDestroy(ref m_NoticePageUICtrl);
    }

    protected override void Update()
    {
        // One case runs per frame. Where a "when" does not hold, no case matches and the mode
        // stays, which is how the page waits for slides, dialogs and covers. A mode that a case
        // sets is handled in a later frame.
        switch (m_Mode.Now)
        {
            case MODE.START: Begin(); break;
            case MODE.NOTICE_LIST_API_INIT: m_Mode.Call(MODE.NOTICE_LIST_API_LOOP, static () => NewsboxProxy.NoticeListCall()); break;
            case MODE.NOTICE_LIST_API_LOOP: m_Mode.Await(NewsboxProxy.NoticeListProxy, TakeLetters); break;
            case MODE.REQUEST_LIST_API_INIT: m_Mode.Call(MODE.REQUEST_LIST_API_LOOP, RequestProxy.List); break;
            case MODE.REQUEST_LIST_API_LOOP:
                // Story letters are looked for again here, because a box can hold both kinds: with
                // requests and stories both lists are loaded, with requests alone the screen is
                // built next.
                m_Mode.Await(RequestProxy.m_List, () => m_Mode.Change(Has(eNoticeCategory.STORY) ? MODE.CHARA_LIST_API_INIT : MODE.COMMON_UI_INIT));
                break;
            case MODE.CHARA_LIST_API_INIT: m_Mode.Call(MODE.CHARA_LIST_API_LOOP, CharaProxy.List); break;
            case MODE.CHARA_LIST_API_LOOP: m_Mode.Await(CharaProxy.m_List, MODE.COMMON_UI_INIT); break;

            // Lets the seal come off first: while the row still reports it as breaking, nothing is
            // sent.
            case MODE.NOTICE_READ_API_INIT when !m_SelectedNoticeContentCtrl!.IsSealBreaking:
                m_Mode.Call(MODE.NOTICE_READ_API_LOOP, () => NewsboxProxy.NoticeReadCall([SelectedNoticeVO!.notice_id]));
                break;
            case MODE.NOTICE_READ_API_LOOP: m_Mode.Await(NewsboxProxy.NoticeReadProxy, GoOnReading); break;
            case MODE.NOTICE_DETAIL_API_INIT:
                m_Mode.Call(MODE.NOTICE_DETAIL_API_LOOP, () => NewsboxProxy.NoticeDetailCall(SelectedNoticeVO!), MODE.CLICK_INIT);
                break;
            case MODE.NOTICE_DETAIL_API_LOOP: m_Mode.Await(NewsboxProxy.NoticeDetailProxy, OpenLetter); break;
            case MODE.NOTICE_GET_USER_DATA_API_INIT: AskForSender(); break;
            case MODE.NOTICE_GET_USER_DATA_API_LOOP: m_Mode.Await(MemberProxy.m_GetFriendData, MarkAndOpenLetter); break;
            case MODE.NOTICE_READ_ALL_API_INIT: m_Mode.Call(MODE.NOTICE_READ_ALL_API_LOOP, static () => NewsboxProxy.NoticeReadAllCall()); break;
            case MODE.NOTICE_READ_ALL_API_LOOP: m_Mode.Await(NewsboxProxy.NoticeReadAllProxy, MarkAll); break;
            case MODE.NOTICE_DELETE_API_INIT:
                m_Mode.Call(MODE.NOTICE_DELETE_API_LOOP, () => NewsboxProxy.NoticeDeleteCall([SelectedNoticeVO!.notice_id]));
                break;
            case MODE.NOTICE_DELETE_API_LOOP: m_Mode.Await(NewsboxProxy.NoticeDeleteProxy, DropLetter); break;
            case MODE.NOTICE_DELETE_ALL_API_INIT: m_Mode.Call(MODE.NOTICE_DELETE_ALL_API_LOOP, static () => NewsboxProxy.NoticeDeleteAllCall()); break;
            case MODE.NOTICE_DELETE_ALL_API_LOOP: m_Mode.Await(NewsboxProxy.NoticeDeleteAllProxy, DropReadLetters); break;

            case MODE.COMMON_UI_INIT: BuildScreen(); break;
            case MODE.COMMON_UI_LOOP: PlayMusic(); break;
            case MODE.NOTICE_LIST_OPEN_INIT: OpenScreen(); break;
            case MODE.NOTICE_LIST_OPEN_LOOP when slide.IsIn(m_NoticePageUICtrl): m_Mode.Change(MODE.CLICK_INIT); break;
            case MODE.NOTICE_LIST_CLOSE_INIT:
                // Remembered for OpenScreen, so that a list that left to the right also returns
                // from there.
                m_IsRightSlide = true;
                slide.Begin();
                m_NoticePageUICtrl.RightCloseReq();
                m_Mode.Change(MODE.NOTICE_LIST_CLOSE_LOOP);
                break;
            case MODE.NOTICE_LIST_CLOSE_LOOP when slide.IsOut(m_NoticePageUICtrl): m_Mode.Change(m_AfterCloseMode); break;
            case MODE.NOTICE_LIST_CHANGE_PAGE: ShowPage(m_NextPage, MODE.CLICK_INIT); break;
            case MODE.NOTICE_LIST_CHANGE_TAB: ShowTab(); break;

            case MODE.ALL_READ_CONFIRM_DIALOG_INIT:
                m_NoticeDetailDialogCtrl.SetDisplayAllReadConfirm();
                // Both answers are handed over before the dialog is waited for, so they can
                // already arrive while it opens.
                m_NoticeDetailDialogCtrl.Init(() => AnswerAllRead(true), () => AnswerAllRead(false), true);
                m_Mode.Change(MODE.ALL_READ_CONFIRM_DIALOG_LOOP);
                break;
            // Back to the click modes with the dialog still up; its buttons lead on from there
            // through AnswerAllRead.
            case MODE.ALL_READ_CONFIRM_DIALOG_LOOP when m_NoticeDetailDialogCtrl.IsOpen(): m_Mode.Change(MODE.CLICK_INIT); break;
            case MODE.ALL_READ_CONFIRM_DIALOG_CLOSE_INIT:
                m_NoticeDetailDialogCtrl.CloseRq(null);
                m_Mode.Change(MODE.ALL_READ_CONFIRM_DIALOG_CLOSE_LOOP);
                break;
            case MODE.ALL_READ_CONFIRM_DIALOG_CLOSE_LOOP when m_NoticeDetailDialogCtrl.IsClose():
                // The call for "yes" waits until the dialog has closed, so MarkAll redraws a list
                // that is no longer covered by the question.
                m_Mode.Change(m_IsConfirmDialogNo ? MODE.CLICK_INIT : MODE.NOTICE_READ_ALL_API_INIT);
                break;
            case MODE.ALL_READ_CHANGE_ANIM_INIT: m_Mode.Change(MODE.ALL_READ_CHANGE_ANIM_LOOP); break;
            case MODE.ALL_READ_CHANGE_ANIM_LOOP: m_Mode.Change(MODE.CLICK_INIT); break;

            case MODE.CLICK_INIT: m_Mode.Change(MODE.CLICK_LOOP); break;
            case MODE.CLICK_LOOP:
                // Frees the lock every frame that the page rests here. A handler that took it and
                // then turned the tap down therefore need not give it back.
                m_ClickLock.IsOn = false;
                if (SA.m_APILoadingCtrl.IsOpen())
                    SA.m_APILoadingCtrl.CloseRq();
                break;
            case MODE.CLOSE_INIT: page.Cover(MODE.CLOSE_LOOP); break;
            // The controls go only once the cover hides them; otherwise the player would see the
            // page fall apart.
            case MODE.CLOSE_LOOP when page.IsCovered:
                AllDestroyGameObjectAndCtrl();
                m_Mode.Change(m_AfterCloseMode);
                break;
            case MODE.TO_MY_PAGE_INIT: page.Cover(MODE.TO_MY_PAGE_LOOP); break;
            case MODE.TO_MY_PAGE_LOOP when page.IsCovered: page.GoTo(SQ.MY_PAGE, MODE.FINISH); break;
            case MODE.TO_OTHER_SQ_INIT: page.Cover(MODE.TO_OTHER_SQ_LOOP); break;
            // Follow has stored the target before this way out was started.
            case MODE.TO_OTHER_SQ_LOOP when page.IsCovered: page.GoTo(exits.m_JumpSQ, MODE.FINISH); break;
        }
    }

    /// <summary>Only "try again" repeats a call. A page that stands stays usable; without letters there is none.</summary>
    public override void HandleError(string responceCode)
    {
        // The failed call may be the one behind a tapped letter, whose seal came off before the
        // server answered.
        if (m_SelectedNoticeContentCtrl != null)
            m_SelectedNoticeContentCtrl.RestoreSeal();
        // Before BuildScreen there is no page to return to, so giving up leads to My Page instead
        // of to the clicks.
        m_Mode.HandleError(responceCode, m_Mode.Recover, () => m_Mode.Change(isBuilt ? MODE.CLICK_INIT : MODE.TO_MY_PAGE_INIT));
    }

    static bool Has(eNoticeCategory category) => SVO.m_NewsVO.notice_list.Exists(notice => notice.NoticeCategory == category);
    /// <summary>
    /// GetCountByUnread also renews the counts per category that the badges use. Call this after
    /// any change to the letters or their read_time, or news_cnt keeps the old number.
    /// </summary>
    static void Recount() => SVO.user_data.news_cnt = SVO.m_NewsVO.GetCountByUnread();

    void Begin()
    {
        page.Enter(m_BGRectTransform);
        m_Mode.Change(MODE.NOTICE_LIST_API_INIT);
    }

    void TakeLetters()
    {
        Recount();
        m_NoticePageUICtrl.ChangeAllReadButtonInteractive();
        // Narrator searches SVO.chara_list, so story letters need the characters loaded before
        // anyone can follow them. A box with neither requests nor stories goes straight to
        // building the screen.
        m_Mode.Change(Has(eNoticeCategory.REQUEST) ? MODE.REQUEST_LIST_API_INIT : Has(eNoticeCategory.STORY) ? MODE.CHARA_LIST_API_INIT : MODE.COMMON_UI_INIT);
    }

    /// <summary>
    /// Runs once the server has noted the letter as read. A letter of the house still lacks its
    /// message, and the detail answer brings read_time along with it. A FOLLOW letter first needs
    /// its sender's data. The others have all they need and are marked here.
    /// </summary>
    void GoOnReading()
    {
        switch (SelectedNoticeVO!.NoticeCategory)
        {
            case eNoticeCategory.ADMIN: m_Mode.Change(MODE.NOTICE_DETAIL_API_INIT); break;
            case eNoticeCategory.FOLLOW: m_Mode.Change(MODE.NOTICE_GET_USER_DATA_API_INIT); break;
            default: MarkAndOpenLetter(); break;
        }
    }

    void AskForSender()
    {
        // Takes digits with an optional leading sign, whatever the device's language. If the
        // letter names no such number, nobody can be asked about and the page goes back to the
        // clicks without opening it.
        if (long.TryParse(SelectedNoticeVO!.Info(1), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var sender))
            m_Mode.Call(MODE.NOTICE_GET_USER_DATA_API_LOOP, () => MemberProxy.GetFriendData(sender));
        else
            m_Mode.Change(MODE.CLICK_INIT);
    }

    void MarkAndOpenLetter()
    {
        // The server was told by the read call but sends no time back with it, so the local copy
        // is stamped here. It counts as read once read_time is no longer below receive_time.
        SelectedNoticeVO!.read_time = TimeUtil.GetNowUnixTimeStamp();
        OpenLetter();
    }

    void OpenLetter()
    {
        // Comes after read_time has changed on either way here, so the letter just opened is no
        // longer counted.
        Recount();
        m_NoticeDetailDialogCtrl.SetDisplay(SelectedNoticeVO!);
        m_NoticeDetailDialogCtrl.OpenRq(null);
        m_Mode.Change(MODE.CLICK_INIT);
    }

    void MarkAll()
    {
        m_NoticePageUICtrl.isAllRead = true;
        // One stamp for the whole box, in all tabs and not just the one shown. The recount has to
        // follow the loop.
        var now = TimeUtil.GetNowUnixTimeStamp();
        foreach (var notice in SVO.m_NewsVO.notice_list)
            notice.read_time = now;
        Recount();
        m_NoticePageUICtrl.ResetNewNoticeDisplay();
        ShowPage(CurrentPageNumber, MODE.ALL_READ_CHANGE_ANIM_INIT);
    }

    void DropLetter()
    {
        // Has to be read before the row is let go, as the letter is reached through it. It is
        // false when no row is chosen or the list no longer holds this very object; then the list
        // is loaded anew instead of being trusted.
        var isDropped = SelectedNoticeVO is { } notice && SVO.m_NewsVO.DeleteNotice(notice);
        m_SelectedNoticeContentCtrl = null;
        Recount();
        if (isDropped)
            ShowPage(CurrentPageNumber, MODE.CLICK_INIT);
        else
            m_Mode.Change(MODE.NOTICE_LIST_API_INIT);
    }

    void DropReadLetters()
    {
        m_SelectedNoticeContentCtrl = null;
        SVO.m_NewsVO.DeleteAllNotice();
        Recount();
        // Asks for the same page again; if fewer pages are left, ShowPage falls back to the last
        // one.
        ShowPage(CurrentPageNumber, MODE.CLICK_INIT);
    }

    void BuildScreen()
    {
        // From here on an error returns to this page rather than leaving it.
        isBuilt = true;
        var screen = m_NoticePageUICtrl;
        screen.Init(SVO.m_NewsVO);
        screen.SetNewNoticeDisplay();
        screen.SetPageText(1, 1, SVO.m_NewsVO.notice_list.Count);
        screen.PreviousPageButton.SetOnPointerClickCallback(() => Turn(-1));
        screen.NextPageButton.SetOnPointerClickCallback(() => Turn(1));
        screen.ReadAllButton.SetOnPointerClickCallback(AskAllRead);
        // A layout may come without this button.
        if (screen.DeleteAllButton != null)
            screen.DeleteAllButton.SetOnPointerClickCallback(() => page.Take(COMMON_SE_OK, MODE.NOTICE_DELETE_ALL_API_INIT));
        // The tab outlives a rebuild, so after the letters are loaded again the player is still on
        // the same one.
        screen.SetTabDisplay(CurrentTabCategory);
        screen.TabAllNoticeButton.SetOnPointerClickCallback(() => ChangeTab(eNoticePage_TabCategory.ALL));
        screen.TabAdminNoticeButton.SetOnPointerClickCallback(() => ChangeTab(eNoticePage_TabCategory.ADMIN));
        screen.TabFollowNoticeButton.SetOnPointerClickCallback(() => ChangeTab(eNoticePage_TabCategory.FOLLOW));
        screen.TabStoryNoticeButton.SetOnPointerClickCallback(() => ChangeTab(eNoticePage_TabCategory.STORY));
        screen.NoticeButton.SetOnPointerClickCallback(OpenNewsPage);
        m_NoticeDetailDialogCtrl.SetUseCustomSE(true);
        page.ShowHeader(screen.HeaderRectTransform, "NOTICE_TITLE");
        m_Mode.Change(MODE.COMMON_UI_LOOP);
    }

    void PlayMusic()
    {
        // Music that already plays is left alone, so passing here again does not start it from the
        // beginning.
        if (OutGameConst.NoticeBgmKey.Length > 0 && !SA.m_SoundManagerCtrl.IsPlayBGMbyName(OutGameConst.NoticeBgmKey))
            SA.m_SoundManagerCtrl.PlayBGM(OutGameConst.NoticeBgmKey, 1f);
        m_Mode.Change(MODE.NOTICE_LIST_OPEN_INIT);
    }

    void OpenScreen()
    {
        page.Open();
        m_NoticePageUICtrl.SetOnStartButtonClickCallback(OnNoticeClickCallback);
        m_NoticePageUICtrl.UpdateList(SVO.m_NewsVO, CurrentPageNumber);
        slide.Begin();
        // The first opening uses the plain slide. The flag is used up below, so it holds for one
        // return only.
        if (m_IsRightSlide)
            m_NoticePageUICtrl.RightOpenReq();
        else
            m_NoticePageUICtrl.OpenReq();
        m_IsRightSlide = false;
        m_Mode.Change(MODE.NOTICE_LIST_OPEN_LOOP);
    }

    void ShowPage(int page, MODE next)
    {
        m_NoticePageUICtrl.ChangeAllReadButtonInteractive();
        // Keeps the page within what the tab has: page 3 becomes 2 when only two are left. With no
        // pages the upper bound is raised to 1, as Math.Clamp throws when the maximum is below the
        // minimum.
        CurrentPageNumber = m_NextPage = Math.Clamp(page, 1, Math.Max(TotalPageNumber, 1));
        m_NoticePageUICtrl.UpdateList(SVO.m_NewsVO, CurrentPageNumber);
        m_Mode.Change(next);
    }

    /// <summary>
    /// Runs after the old tab's list has slid out. ShowPage already sets the waiting mode, but that
    /// is looked at only in a later Update, when the slide has begun.
    /// </summary>
    void ShowTab()
    {
        ShowPage(1, MODE.NOTICE_LIST_OPEN_LOOP);
        slide.Begin();
        m_NoticePageUICtrl.RightOpenReq();
        m_IsRightSlide = false;
    }

    void OnNoticeClickCallback(cNoticeContentCtrl row)
    {
        // Rows that still slide are not to be opened.
        if (!m_ClickLock.Take() || !m_NoticePageUICtrl.IsCompleteSlide())
            return;
        m_NoticeDetailDialogCtrl.Init(() => exits.Follow(m_NoticeDetailDialogCtrl, ShowAsRead), PutAway, false);
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        // Set before the mode changes, since the read call and all that follows find the letter
        // through this row.
        m_SelectedNoticeContentCtrl = row;
        // NOTICE_READ_API_INIT waits on this seal, so it has to start coming off before that mode
        // is entered.
        row.BreakSeal();
        SA.m_HadoopLogManager.Add("NOTICE_CLICK_DETAIL", "title", row.GetTitle());
        m_Mode.Change(MODE.NOTICE_READ_API_INIT);
    }

    /// <summary>
    /// The dialog's other button: the list is brought up to date before the dialog uncovers it.
    /// </summary>
    void PutAway()
    {
        ShowAsRead();
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_CANCEL);
        m_NoticeDetailDialogCtrl.CloseRq(null);
        m_Mode.Change(MODE.CLICK_INIT);
    }

    void ShowAsRead()
    {
        m_NoticePageUICtrl.SetNewNoticeDisplay();
        m_NoticePageUICtrl.ChangeAllReadButtonInteractive();
        // Draw letters do not go by read_time in the list, so the row is told outright that this
        // one was opened. For the other kinds the flag is false and has no effect.
        if (m_SelectedNoticeContentCtrl != null)
            m_SelectedNoticeContentCtrl.ForceUpdateContent(SelectedNoticeVO?.NoticeCategory == eNoticeCategory.GACHA);
    }

    void Turn(int step)
    {
        // On page 1 a step of -1 gives 0 and is turned down; so is any step past the tab's last
        // page.
        if (!m_ClickLock.Take() || CurrentPageNumber + step < 1 || CurrentPageNumber + step > TotalPageNumber)
            return;
        m_NextPage = CurrentPageNumber + step;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_PAGE_CHANGE);
        m_Mode.Change(MODE.NOTICE_LIST_CHANGE_PAGE);
    }

    void ChangeTab(eNoticePage_TabCategory tab)
    {
        if (!m_ClickLock.Take() || tab == CurrentTabCategory)
            return;
        // Changes at once, while the old list is still sliding out; page counts already go by the
        // new tab from here.
        CurrentTabCategory = tab;
        m_NoticePageUICtrl.SetTabDisplay(tab);
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_HORIZONTAL_TAB_TAP);
        // Tells the slide where to end: out with the old list, then NOTICE_LIST_CHANGE_TAB, where
        // ShowTab fills in the new one from page 1.
        m_AfterCloseMode = MODE.NOTICE_LIST_CHANGE_TAB;
        m_Mode.Change(MODE.NOTICE_LIST_CLOSE_INIT);
    }

    void AskAllRead() => page.Take(COMMON_SE_OK, () =>
    {
        SA.m_HadoopLogManager.Add("NOTICE_CLICK_READ_ALL");
        m_Mode.Change(MODE.ALL_READ_CONFIRM_DIALOG_INIT);
    });

    /// <summary>The quick may answer while the question still opens.</summary>
    void AnswerAllRead(bool isYes)
    {
        // The click modes may have freed the lock while the question stood. Taking it again keeps
        // taps off the page until the dialog has closed and, for "yes", the server has answered.
        m_ClickLock.IsOn = true;
        SA.m_SoundManagerCtrl.PlayCommonSE(isYes ? COMMON_SE_OK : COMMON_SE_CANCEL);
        m_IsConfirmDialogNo = !isYes;
        m_Mode.Change(MODE.ALL_READ_CONFIRM_DIALOG_CLOSE_INIT);
    }

    /// <summary>It lies over the page, which stays as it is.</summary>
    void OpenNewsPage()
    {
        if (m_ClickLock.Take())
            m_Mode.Ask(MODE.ERROR_DIALOG_WAIT, GlimmetAPIProxy.GetNewsURL_Call, answer =>
            {
                // The page goes back to its clicks first, so it is ready when the web view is
                // gone. The address is set before the view opens, as it comes with the answer.
                m_Mode.Change(MODE.CLICK_INIT);
                SA.m_WebViewCtrl.SetUrl(DictionaryUtil.GetString(answer, "url_with_token"));
                SA.m_WebViewCtrl.OpenRq();
            }, error => m_Mode.HandleError(error.ErrorCode, MODE.CLICK_INIT));
    }
}
