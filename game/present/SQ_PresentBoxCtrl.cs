/*
 * Runs the present box page as a state machine: Update looks at m_Mode each frame and does one
 * step, while button callbacks set the mode to go to. As a rule an INIT mode starts something and
 * its LOOP mode waits for the end. The way in is START, the purchase check, loading the presents,
 * building and opening the screen, filling the rows, then waiting for input. Receiving, selling
 * and purchases have helpers that work on the same m_Mode, so Update hands them their own ranges
 * of modes. After a failed call HandleError chooses where the page goes on.
 */
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>The present box: what waits in it is taken out, one by one or all at once, or sold as it is; a record tells what was there.</summary>
public sealed partial class SQ_PresentBoxCtrl : BaseSQ
{
    const string BGM_NAME = "bgm002001";

    [Wired] Node m_BGLayer = null!, m_DialogLayer = null!;
    [Wired] PresentBoxUICtrl m_PresentBoxUICtrl = null!;
    [Wired] PresentResultDialogCtrl m_PresentResultDialogCtrl = null!;
    [Wired] PresentBoxFilteringDialogCtrl m_PresentBoxFilteringDialogCtrl = null!;
    [Wired] AccessorySellDialogCtrl m_AccessorySellDialogCtrl = null!;
    [Wired] AccessoryResultSellCtrl m_AccessoryResultSellCtrl = null!;

    /// <summary>
    /// One object for this class, page and the three helpers, so a mode that any of them sets is
    /// what Update acts on next.
    /// </summary>
    readonly SceneModes<MODE> m_Mode;
    readonly ClickLock m_ClickLock = new();
    PageFrame<MODE> page = null!;
    PresentReceiving receiving = null!;
    PresentSelling selling = null!;
    PresentPurchases purchases = null!;
    /// <summary>The tab under the record.</summary>
    int m_RequestView;
    /// <summary>
    /// m_DoFiltering keeps the dialog's answer until the dialog has closed. isBuilt tells the first
    /// load from later ones, which must not build the screen again.
    /// </summary>
    bool m_DoFiltering, isBuilt;
    /// <summary>Off when the player has only turned a page: what is shown next simply stands there.</summary>
    bool m_IsContentPlayAnimaton = true;

    public SQ_PresentBoxCtrl() => m_Mode = new(MODE.ERROR_DIALOG_LOOP, HandleError);

    /// <summary>Something is under way, and no row answers.</summary>
    public bool IsBusy => m_ClickLock.IsOn;

    protected override void Awake()
    {
        PresentBoxProxy.RECEIVE_ALL_MAX_NUM = game_const_mast_Proxy.Get_int("PRESENT_BOX_RECEIVE_ALL_MAX_NUM");
        // The tab of the last visit, which OnSwitchViewTabButtonCallback stores there.
        m_RequestView = SVO.m_PresentBoxViewType;
        // Has to exist before selling, which is given it.
        page = new(m_Mode, m_ClickLock, OnReturnButtonCallback, AllDestroyGameObjectAndCtrl);
        receiving = new(m_Mode, this, m_PresentBoxUICtrl, m_PresentResultDialogCtrl, new(m_DialogLayer), new(m_DialogLayer));
        selling = new(m_Mode, page, m_PresentBoxUICtrl, m_AccessorySellDialogCtrl, m_AccessoryResultSellCtrl);
        purchases = new(m_Mode);
    }

    protected override void Start() => Run();
    protected override void OnDestroy() => page.End();

    public override void Run() => m_Mode.Change(MODE.START);
    /// <summary>
    /// True just in an end mode. CLOSE_LOOP and RETURN_MY_PAGE_LOOP still count as open, because
    /// the page may not be covered yet.
    /// </summary>
    public override bool IsClose() => m_Mode.Now is MODE.CLOSE or MODE.RETURN_MY_PAGE or MODE.ERROR_FINISH;

    public override void CloseRq()
    {
        // Locked at once, so that no row answers between this request and the frame in which
        // Update handles CLOSE_INIT.
        m_ClickLock.IsOn = true;
        m_Mode.Change(MODE.CLOSE_INIT);
    }

    public override void AllDestroyGameObjectAndCtrl()
    {
        MemUtil.SafeDestroy(ref m_PresentBoxUICtrl);
        MemUtil.SafeDestroy(ref m_PresentResultDialogCtrl);
        MemUtil.SafeDestroy(ref m_PresentBoxFilteringDialogCtrl);
        MemUtil.SafeDestroy(ref m_AccessorySellDialogCtrl);
        MemUtil.SafeDestroy(ref m_AccessoryResultSellCtrl);
    }

    protected override void Update()
    {
        // Cases are tried from the top. A LOOP case whose guard isn't met does nothing, and the
        // same mode is looked at again in the next frame.
        switch (m_Mode.Now)
        {
            case MODE.START: Begin(); break;
            // The check belongs to the way in; the range is entered later, when INPUT_WAIT_INIT
            // finds a purchase to recover.
            case MODE.CHECK_RECOVER_IAP_INIT or (>= MODE.SHOW_RECOVER_IAP_INIT and <= MODE.FINISHED_RECOVER_LOOP): purchases.Step(); break;
            case MODE.GET_PRESENT_LIST_INIT:
                // Asks for all presents in one call, so tabs, sorting, filter and page turns can
                // work on the loaded list without another.
                m_Mode.Call(MODE.GET_PRESENT_LIST_LOOP,
                    () => PresentBoxProxy.GetPresentList_Call(m_PresentBoxUICtrl.presentList, PresentBoxProxy.All, PresentBoxProxy.All));
                break;
            case MODE.GET_PRESENT_LIST_LOOP:
                // Three ways on: the first load builds the screen, a reload in sell mode closes
                // the sell list before it is filled again, and any other reload goes straight to
                // the rows.
                m_Mode.Await(PresentBoxProxy.m_GetPresentList,
                    !isBuilt ? MODE.UI_CREATE_INIT : selling.m_OnSellMode ? MODE.UPDATE_PRESENT_SELL_LIST_CLOSE : MODE.GET_PRESENT_UPDATE_INIT);
                break;
            case MODE.UI_CREATE_INIT: BuildScreen(); break;
            case MODE.UI_CREATE_LOOP when !SA.m_SoundManagerCtrl.m_IsLoading: m_Mode.Change(MODE.UI_OPEN_INIT); break;
            case MODE.UI_OPEN_INIT: OpenScreen(); break;
            // Rows are made when page, screen and button have all finished opening.
            case MODE.UI_OPEN_LOOP when page.IsOpen && m_PresentBoxUICtrl.IsOpen() && m_PresentBoxUICtrl.IsReceiveAllButtonOpen():
                m_Mode.Change(MODE.GET_PRESENT_UPDATE_INIT);
                break;

            case MODE.GET_PRESENT_UPDATE_INIT:
                // The flag is used once and then set back, so a page turned without animation
                // doesn't take it from later updates.
                m_PresentBoxUICtrl.UpdateContentsRq(m_IsContentPlayAnimaton);
                m_IsContentPlayAnimaton = true;
                m_Mode.Change(MODE.GET_PRESENT_UPDATE_LOOP);
                break;
            case MODE.GET_PRESENT_UPDATE_LOOP when m_PresentBoxUICtrl.IsFinishContentsCreated: m_Mode.Change(MODE.INPUT_WAIT_INIT); break;
            case MODE.GET_PRESENT_HISTORY_INIT:
                m_Mode.Call(MODE.GET_PRESENT_HISTORY_LOOP,
                    () => PresentBoxProxy.GetReceiveHistoryList_Call(m_PresentBoxUICtrl.GetPageNumberOnView(), m_PresentBoxUICtrl.presentHistoryList));
                break;
            // From here the record's rows are made by the same update steps as the presents.
            case MODE.GET_PRESENT_HISTORY_LOOP: m_Mode.Await(PresentBoxProxy.m_GetReceiveHistoryList, MODE.GET_PRESENT_UPDATE_INIT); break;
            // Both modes open the one dialog, and OpenFilter picks its use from sell mode. After
            // that they share the RECIEVE modes.
            case MODE.OPEN_PRESENT_RECIEVE_FILTERING_INIT or MODE.OPEN_PRESENT_SELL_FILTERING_INIT: OpenFilter(); break;
            // Input is awaited while the dialog is still open, since its own two buttons lead on
            // from here.
            case MODE.OPEN_PRESENT_RECIEVE_FILTERING_LOOP when m_PresentBoxFilteringDialogCtrl.IsOpen(): m_Mode.Change(MODE.INPUT_WAIT_INIT); break;
            case MODE.CLOSE_PRESENT_RECIEVE_FILTERING_INIT:
                // The dialog's buttons don't go through page.Take, so the lock is set here for the
                // time that it closes.
                m_ClickLock.IsOn = true;
                m_PresentBoxFilteringDialogCtrl.CloseRq(null);
                m_Mode.Change(MODE.CLOSE_PRESENT_RECIEVE_FILTERING_LOOP);
                break;
            case MODE.CLOSE_PRESENT_RECIEVE_FILTERING_LOOP when m_PresentBoxFilteringDialogCtrl.IsClose(): UseFilter(); break;

            // ERROR_DIALOG_LOOP is kept out of the range, for receiving must not step while the
            // error dialog waits for its answer.
            case >= MODE.RECEIVE_PRESENT_INIT and <= MODE.ITEM_GET_DIALOG_SLIDE_IN when m_Mode.Now != MODE.ERROR_DIALOG_LOOP: receiving.Step(); break;
            case >= MODE.CLOSE_RECIEVE_LIST_TO_OPEN_SELL_LIST_CLOSE and <= MODE.UPDATE_PRESENT_LIST_AFTER_SALE_LOOP: selling.Step(); break;

            case MODE.SHOP_LIST_API_INIT: receiving.Enlarge(); break;
            // Has to stand before the plain INPUT_WAIT_INIT case, which would otherwise take the
            // mode and leave the recovered purchase unshown.
            case MODE.INPUT_WAIT_INIT when purchases.m_IsExistRecover: m_Mode.Change(MODE.SHOW_RECOVER_IAP_INIT); break;
            case MODE.INPUT_WAIT_INIT: page.Listen(MODE.INPUT_WAIT_LOOP); break;
            case MODE.CLOSE_INIT or MODE.RETURN_MY_PAGE_INIT:
                m_PresentBoxUICtrl.CloseRq();
                // The next enum value is passed on as the mode to wait in, so CLOSE_LOOP and
                // RETURN_MY_PAGE_LOOP must each be declared right after their INIT.
                page.Cover(m_Mode.Now + 1, isDarkened: true);
                break;
            // Cover and screen end on their own time, so both are awaited; otherwise the scene
            // would change in plain view.
            case MODE.CLOSE_LOOP when page.IsCovered && m_PresentBoxUICtrl.IsClose(): page.GoTo(SQ.PRESENT_BOX, MODE.CLOSE); break;
            case MODE.RETURN_MY_PAGE_LOOP when page.IsCovered && m_PresentBoxUICtrl.IsClose(): page.GoTo(SQ.MY_PAGE, MODE.RETURN_MY_PAGE); break;
        }
    }

    /// <summary>
    /// Only "try again" repeats a call. What stands stays usable: a record that can't be had gives way to the box, and what can't be sold may be gone.
    /// Without its presents the page has nothing to show.
    /// </summary>
    public override void HandleError(string responceCode) => m_Mode.HandleError(responceCode, m_Mode.Recover, () =>
    {
        // The order matters: the screen must exist before it is asked for IsHistory. After a
        // failed sale the list is loaded again, while other failures keep it: sell mode just waits
        // for input and receive mode makes its rows anew.
        if (!isBuilt)
            page.GoTo(SQ.MY_PAGE, MODE.RETURN_MY_PAGE);
        else if (m_PresentBoxUICtrl.IsHistory)
            ChangeNotReceive();
        else if (m_Mode.Recover == MODE.SELL_API_INIT)
            m_Mode.Change(MODE.GET_PRESENT_LIST_INIT);
        else
            m_Mode.Change(selling.m_OnSellMode ? MODE.INPUT_WAIT_INIT : MODE.GET_PRESENT_UPDATE_INIT);
    });

    void Begin()
    {
        SA.m_CommonCanvasCtrl.SetFade2DIn();
        page.Enter(m_BGLayer);
        m_Mode.Change(MODE.CHECK_RECOVER_IAP_INIT);
    }

    void BuildScreen()
    {
        // From now on a reload skips this method, and an error no longer sends the player to My
        // Page.
        isBuilt = true;
        var screen = m_PresentBoxUICtrl;
        screen.Init(this);
        screen.receivePresentCallback = OnReceivePresentButtonCallback;
        screen.CommmonTabList.Init(Texts("PRESENT_BOX_ALL", "PRESENT_BOX_CHARA", "PRESENT_BOX_SKILL", "PRESENT_BOX_EQUIP", "PRESENT_BOX_OTHER"),
            m_RequestView, OnSwitchViewTabButtonCallback);
        // One button opens the record and closes it, so the way is chosen at the tap and not when
        // the callback is bound.
        screen.historyButton.SetOnPointerClickCallback(() => (screen.IsHistory ? (Action)OnNotReceiveButtonCallback : OnReceiveHistoryTabButtonCallback)());
        // This button too serves two uses, and sell mode can change after the binding.
        screen.receiveAllButton.SetOnPointerClickCallback(() =>
            (selling.m_OnSellMode ? (Action)selling.OnAccessorySellClickCallback : OnReceiveAllButtonCallback)());
        screen.forwardPageButton.SetOnPointerClickCallback(OnForwardPageButtonCallback);
        screen.backPageButton.SetOnPointerClickCallback(OnBackPageButtonCallback);
        screen.sortButton.SetOnPointerClickCallback(OnSortListItemCallback);
        screen.filterButton.SetOnPointerClickCallback(OnFilterButtonCallback);
        screen.ReceiveTabButton.SetOnPointerClickCallback(() => OnSwitchReceiveSellTabButtonCallback(true));
        screen.SellTabButton.SetOnPointerClickCallback(() => OnSwitchReceiveSellTabButtonCallback(false));
        screen.UpdateReceiveSellTabButtonActive(true);
        screen.SwitchReceiveAllAndSellButton(true);
        m_PresentBoxFilteringDialogCtrl.SetOnCloseButtonCallback(ReceiveFilteringCloseCallback);
        m_PresentBoxFilteringDialogCtrl.SetOnDecisionButtonCallback(ReceiveFilteringDecisionCallback);
        // The dialog's current choice is applied before the first rows are made.
        screen.SetFiltering(m_PresentBoxFilteringDialogCtrl.ReceiveCheckBoxFlag);
        // Handed over as a function, so that the sell choice is read when it is needed and not
        // fixed at this moment.
        selling.Bind(() => m_PresentBoxFilteringDialogCtrl.SellCheckBoxFlag, OnFilterButtonCallback);
        page.ShowHeader(screen.headTransform, "PRESENTBOX_SQTITLE_RECEIVE_TEXT");
        // Left alone when this tune is already playing, so that it doesn't start over.
        if (!SA.m_SoundManagerCtrl.IsPlayBGMbyName(BGM_NAME))
            SA.m_SoundManagerCtrl.PlayBGM(BGM_NAME, 1f);
        m_Mode.Change(MODE.UI_CREATE_LOOP);
    }

    /// <summary>
    /// The texts come in the order of the keys, so the order in a call is the order of the tabs.
    /// </summary>
    public static List<string> Texts(params string[] keys) => [.. keys.Select(text_mast_Proxy.Get_string)];

    void OpenScreen()
    {
        m_PresentBoxUICtrl.SwitchPresentWindow(m_RequestView);
        m_PresentBoxUICtrl.OpenRq();
        page.Open();
        m_Mode.Change(MODE.UI_OPEN_LOOP);
    }

    /// <summary>The rows leave before others come.</summary>
    void Renew()
    {
        // No case in Update names SORT_LOOP. The page rests there until the coroutine has cleared
        // the rows and its callback sets the next mode.
        m_Mode.Change(MODE.SORT_LOOP);
        StartRoutine(m_PresentBoxUICtrl.CoDisableAllContents(() => m_Mode.Change(MODE.GET_PRESENT_UPDATE_INIT)));
    }

    void OnSwitchViewTabButtonCallback(int type)
    {
        // A tap on the tab that is already shown does nothing and makes no sound.
        if (type == m_PresentBoxUICtrl.viewType)
            return;
        page.Take(COMMON_SE_TAB_TAP, () =>
        {
            // Kept outside the page, so that the next Awake begins with this tab.
            SVO.m_PresentBoxViewType = type;
            m_PresentBoxUICtrl.CommmonTabList.ChangeSelectedTab(type);
            m_PresentBoxUICtrl.SetInitTab();
            m_Mode.Change(MODE.SORT_LOOP);
            // The window changes in the callback, when the old rows are gone; earlier they would
            // still stand under the new tab.
            StartRoutine(m_PresentBoxUICtrl.CoDisableAllContents(() =>
            {
                m_PresentBoxUICtrl.SwitchPresentWindow(type);
                m_Mode.Change(MODE.GET_PRESENT_UPDATE_INIT);
            }));
        });
    }

    void OnForwardPageButtonCallback() => Turn(true);
    void OnBackPageButtonCallback() => Turn(false);

    void Turn(bool isForward)
    {
        // The lock is asked first because MovePageNumberOnView also turns the page number. Asked
        // the other way round, a tap during other work would change the number without new rows to
        // match it.
        if (m_ClickLock.IsOn || !m_PresentBoxUICtrl.MovePageNumberOnView(isForward))
            return;
        page.Take(COMMON_SE_PAGE_CHANGE, () =>
        {
            m_IsContentPlayAnimaton = selling.IsOpenPresentBoxSellList;
            // The sell list has to close before its next page, the record fetches each page from
            // the server, and the presents are already here and need just new rows.
            m_Mode.Change(selling.IsOpenPresentBoxSellList ? MODE.UPDATE_PRESENT_SELL_LIST_CLOSE
                : m_PresentBoxUICtrl.IsHistory ? MODE.GET_PRESENT_HISTORY_INIT
                : MODE.GET_PRESENT_UPDATE_INIT);
        });
    }

    void OnSortListItemCallback() => page.Take(COMMON_SE_OK, () =>
    {
        m_PresentBoxUICtrl.SwitchSortButtonImage();
        Renew();
    });

    void OnReceivePresentButtonCallback(long presentId) => page.Take(COMMON_SE_OK, MODE.RECEIVE_PRESENT_INIT);

    void OnReceiveAllButtonCallback()
    {
        // With nothing to receive, the tap is dropped without sound or log.
        if (m_PresentBoxUICtrl.CreateTypeItemList().Count > 0)
            page.Take(COMMON_SE_OK, () =>
            {
                SA.m_HadoopLogManager.Add("PRESENT_BOX_CLICK_GET_ALL");
                m_Mode.Change(MODE.RECEIVE_ALLPRESENT_INIT);
            });
    }

    /// <summary>Receiving, or selling what can be sold.</summary>
    void OnSwitchReceiveSellTabButtonCallback(bool isReceive) => page.Take(COMMON_SE_HORIZONTAL_TAB_TAP, () =>
    {
        selling.m_OnSellMode = !isReceive;
        m_PresentBoxUICtrl.UpdateReceiveSellTabButtonActive(isReceive);
        SA.m_HeaderCtrl.SetTitleName(text_mast_Proxy.Get_string(isReceive ? "PRESENTBOX_SQTITLE_RECEIVE_TEXT" : "PRESENTBOX_SQTITLE_SELL_TEXT"));
        // The record may be open at the tap. Its window and the hidden button are put back before
        // the lists change places.
        if (m_PresentBoxUICtrl.IsHistory)
            CloseHistoryList();
        m_Mode.Change(isReceive ? MODE.CLOSE_SELL_LIST_TO_OPEN_RECEIVE_LIST_INIT : MODE.CLOSE_RECIEVE_LIST_TO_OPEN_SELL_LIST_CLOSE);
    });

    void OnReceiveHistoryTabButtonCallback() => page.Take(COMMON_SE_TAB_TAP, OpenHistoryList);
    void OnNotReceiveButtonCallback() => page.Take(COMMON_SE_TAB_TAP, ChangeNotReceive);

    /// <summary>From the record back to where the player was.</summary>
    void ChangeNotReceive()
    {
        // HandleError comes here too when the record can't be loaded, so the window is put back
        // before any mode is chosen. Sell mode then opens its own list again, and receive mode
        // renews the rows.
        CloseHistoryList();
        if (selling.m_OnSellMode)
            m_Mode.Change(MODE.CLOSE_HISTORY_LIST_TO_OPEN_SELL_LIST_CLOSE);
        else
            Renew();
    }

    void CloseHistoryList()
    {
        // m_RequestView holds the tab that OpenHistoryList noted on the way in.
        m_PresentBoxUICtrl.SwitchPresentWindow(m_RequestView);
        m_PresentBoxUICtrl.ReceiveAllButtonOpenRq();
    }

    void OpenHistoryList()
    {
        var screen = m_PresentBoxUICtrl;
        // Has to be read before the window switches, for then viewType would be that of the record
        // and the way back would be lost.
        m_RequestView = screen.viewType;
        screen.ReceiveAllButtonCloseRq();
        // An open sell list must close first. That mode starts it, so the rows are not cleared
        // here.
        if (selling.IsOpenPresentBoxSellList)
        {
            m_Mode.Change(MODE.CLOSE_SELL_LIST_TO_OPEN_HISTORY_LIST_INIT);
            return;
        }
        m_Mode.Change(MODE.SORT_LOOP);
        StartRoutine(screen.CoDisableAllContents(() =>
        {
            screen.SwitchPresentWindow(PresentBoxUICtrl.VIEWTYPE_GETHISTORY);
            m_Mode.Change(MODE.GET_PRESENT_HISTORY_INIT);
        }));
    }

    void OnReturnButtonCallback()
    {
        // From the record it is one step back to the box, from the box it leads to My Page. Once
        // the screen is destroyed there is no record to ask about, and the second way is taken.
        if (m_PresentBoxUICtrl != null && m_PresentBoxUICtrl.IsHistory)
            page.Take(COMMON_SE_CANCEL, ChangeNotReceive);
        else
            page.Take(COMMON_SE_CANCEL, MODE.RETURN_MY_PAGE_INIT);
    }

    /// <summary>The dialog sounds.</summary>
    void OnFilterButtonCallback() =>
        page.Take(() => m_Mode.Change(selling.m_OnSellMode ? MODE.OPEN_PRESENT_SELL_FILTERING_INIT : MODE.OPEN_PRESENT_RECIEVE_FILTERING_INIT));

    void OpenFilter()
    {
        m_PresentBoxFilteringDialogCtrl.OpenRq(selling.m_OnSellMode
            ? PresentBoxFilteringDialogCtrl.UseType.Sell : PresentBoxFilteringDialogCtrl.UseType.Receive);
        m_Mode.Change(MODE.OPEN_PRESENT_RECIEVE_FILTERING_LOOP);
    }

    void ReceiveFilteringCloseCallback() => CloseFilter(false);
    void ReceiveFilteringDecisionCallback() => CloseFilter(true);

    void CloseFilter(bool isDecided)
    {
        // Just notes the answer; UseFilter acts on it when the dialog has closed.
        m_DoFiltering = isDecided;
        m_Mode.Change(MODE.CLOSE_PRESENT_RECIEVE_FILTERING_INIT);
    }

    void UseFilter()
    {
        // A cancelled dialog changes nothing. A decision in sell mode updates the selection in the
        // open list and goes back to waiting; in receive mode it sets the new flags and renews the
        // rows.
        if (m_DoFiltering && selling.m_OnSellMode)
            m_PresentBoxUICtrl.SellList.UpdateSelectNumberByFilter(m_PresentBoxFilteringDialogCtrl.SellCheckBoxFlag);
        if (!m_DoFiltering || selling.m_OnSellMode)
        {
            m_Mode.Change(MODE.INPUT_WAIT_INIT);
            return;
        }
        m_PresentBoxUICtrl.SetFiltering(m_PresentBoxFilteringDialogCtrl.ReceiveCheckBoxFlag);
        Renew();
    }
}
