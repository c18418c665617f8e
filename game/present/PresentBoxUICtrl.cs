/*
 * Drives the widgets of the box and keeps the open tab, the sort order and a fixed set of rows
 * that each page fills again. Awake builds the animation switches and restores tab and order from
 * SVO; Init makes the rows and the sale list, and has to come before a page is laid out. Changing
 * the tab or the order here touches only state, captions and controls, so other rows appear only
 * after UpdateContentsRq. Requests to open or close are served in Update, and callers poll the
 * matching state.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>
/// The present box on the screen: presents under five tabs or the record of what was taken out,
/// ten to a page, and in its other way the list of what can be sold.
/// It decides nothing: its scene asks, and binds the buttons.
/// </summary>
public sealed partial class PresentBoxUICtrl : Component
{
    public enum ButtonType { BUTTON_TYPE_OFF, BUTTON_TYPE_ON, BUTTON_TYPE_MAX }

    [Wired] Node m_AllContentsTransform = null!;
    [Wired] Node m_PresentContentPrefab = null!;
    [Wired] ScrollView m_ScrollRect = null!;
    [Wired] Node m_ScrollObjectRoot = null!;
    [Wired] Node m_Nothing = null!;
    [Wired] Text m_NothingText = null!;
    [Wired] CommonTabListBaseCtrl m_CommonTabListBaseCtrl = null!;
    [Wired] ButtonCtrl m_HistoryButton = null!, m_ReceiveAllButton = null!, m_ForwardPageButton = null!, m_BackPageButton = null!,
        m_SortButton = null!, m_FilterButton = null!, m_ReceiveTabButton = null!, m_SellTabButton = null!;
    [Wired] Text m_PageText = null!, m_MaxPresentCountText = null!;
    /// <summary>Closed, open.</summary>
    [Wired] Sprite[] m_TabReceiveSprites = [], m_TabSellSprites = [];
    [Wired] Node m_HeadTransform = null!;
    [Wired] PresentBoxSellListCtrl m_PresentBoxSellListCtrl = null!;
    [Wired] Animator m_Animator = null!;
    [Wired] Skeleton m_Box = null!;
    /// <summary>
    /// Each comes by itself: the way to the record, those on the box, the foot with its number,
    /// the list, its pages, and the large button, which the record does without.
    /// </summary>
    [Wired] Animator m_LeftHistoryUIAnim = null!, m_LeftUIAnim = null!, m_LeftTotalCountUIAnim = null!,
        m_RightUIAnim = null!, m_RightPageNumUIAnim = null!, m_ReceiveAllButtonAnim = null!;

    /// <summary>
    /// Entry i shows present i of the page, so the order here has to match the screen. A received
    /// row moves to the end, which changes the order but not the number.
    /// </summary>
    readonly List<PresentContentCtrl> m_ContentList = [];
    /// <summary>
    /// list and largeButton are also elements of panels: they open with the rest, but can be closed
    /// and opened alone.
    /// </summary>
    PanelSwitch screen = null!, list = null!, largeButton = null!;
    PanelSwitch[] panels = [];
    /// <summary>
    /// Null until Init; until then, and while the scene is busy, a press on a row's button does
    /// nothing.
    /// </summary>
    SQ_PresentBoxCtrl? m_SQ_PresentBoxCtrl;
    bool isReceiveWay = true;

    public ButtonCtrl historyButton => m_HistoryButton;
    public ButtonCtrl receiveAllButton => m_ReceiveAllButton;
    public ButtonCtrl forwardPageButton => m_ForwardPageButton;
    public ButtonCtrl backPageButton => m_BackPageButton;
    public ButtonCtrl sortButton => m_SortButton;
    public ButtonCtrl filterButton => m_FilterButton;
    public ButtonCtrl ReceiveTabButton => m_ReceiveTabButton;
    public ButtonCtrl SellTabButton => m_SellTabButton;
    public CommonTabListBaseCtrl CommmonTabList => m_CommonTabListBaseCtrl;
    public PresentBoxSellListCtrl SellList => m_PresentBoxSellListCtrl;
    public Node headTransform => m_HeadTransform;
    /// <summary>Is told which present a row's button belongs to.</summary>
    public Action<long>? receivePresentCallback { get; set; }

    protected override void Awake()
    {
        screen = new(m_Animator);
        // The order counts: the next statement picks the list and the large button by their
        // places, 0 and 1.
        panels = [.. new[] { m_RightUIAnim, m_ReceiveAllButtonAnim, m_LeftHistoryUIAnim, m_LeftUIAnim, m_LeftTotalCountUIAnim, m_RightPageNumUIAnim }
            .Select(static frame => new PanelSwitch(frame, "FrameInLoop", "FrameOutLoop"))];
        (list, largeButton) = (panels[0], panels[1]);
        // Pages count from 1; an array left at 0 would show page 0 until the first layout.
        Array.Fill(m_PageNum, 1);
        Array.Fill(m_PageNumMax, 1);
        (viewType, m_IsAscendingOrder) = (SVO.m_PresentBoxViewType, SVO.m_PresentBoxIsAscendingOrder);
        ShowOrder();
    }

    protected override void Update()
    {
        screen.Serve();
        foreach (var panel in panels)
            panel.Serve("FrameIn", "FrameOut");
    }

    /// <summary>
    /// Hands on the number of presents still held, not total_count, which may be higher because the
    /// server can count more than it has told.
    /// </summary>
    protected override void OnDestroy() => SVO.user_data.present_cnt = presentList.presents.Count;

    /// <summary>Once, when the first presents are known.</summary>
    public void Init(SQ_PresentBoxCtrl scene)
    {
        m_SQ_PresentBoxCtrl = scene;
        // A second call would add ten more rows.
        SetupContent();
        m_PresentBoxSellListCtrl.Make(this);
    }

    /// <summary>The rows, which stay for every page.</summary>
    void SetupContent()
    {
        m_PresentContentPrefab.Active = false;
        for (var i = 0; i < OnPage; i++)
            m_ContentList.Add(Node.Copy(m_PresentContentPrefab, m_AllContentsTransform).Get<PresentContentCtrl>()!);
    }

    /// <summary>With everything on it.</summary>
    public void OpenRq()
    {
        screen.OpenRq();
        // The box has to look open or empty as it comes into view, before a page has been laid
        // out.
        ShowParcels();
        foreach (var panel in panels)
            panel.OpenRq();
    }

    public void CloseRq() => screen.CloseRq();
    public bool IsOpen() => screen.IsOpen;
    public bool IsClose() => screen.IsClose;
    public void RightUIOpenRq() => list.OpenRq();
    public void RightUICloseRq() => list.CloseRq();
    public bool IsRightUIClose() => list.IsClose;
    public void ReceiveAllButtonOpenRq() => largeButton.OpenRq();
    public void ReceiveAllButtonCloseRq() => largeButton.CloseRq();
    public bool IsReceiveAllButtonOpen() => largeButton.IsOpen;

    /// <summary>Another tab, the record or back: its first page.</summary>
    public void SwitchPresentWindow(int type)
    {
        // The type also indexes the page arrays, so VIEWTYPE_MAX would already be out of range.
        if (type > VIEWTYPE_GETHISTORY)
            return;
        viewType = type;
        // Each view keeps its own page number; without this a tab would reopen at the page it was
        // left on.
        SetPageNumberOnView(1);
        // The number of pages is still that of this view's last layout, or 1 if there was none;
        // UpdateItemInfo corrects it from the new count.
        ShowPage();
        m_HistoryButton.SetTitle(text_mast_Proxy.Get_string(IsHistory ? "PRESENT_BOX_NOT_RECEIVE_HISTORY" : "PRESENTBOX_HISTORY_TEXT"));
        ShowReceiveControls();
        SA.m_HadoopLogManager.Add("PRESENT_BOX_VIEW", "view_id", type.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>Another tab begins with what came last.</summary>
    public void SetInitTab() => SetOrder(false);

    public void SwitchSortButtonImage() => SetOrder(!m_IsAscendingOrder);

    /// <summary>
    /// Anything but BUTTON_TYPE_ON switches the button off, BUTTON_TYPE_MAX included.
    /// </summary>
    public void SetAllButtonImage(ButtonType type) => SetAllButton(type == ButtonType.BUTTON_TYPE_ON);

    /// <summary>What the large button does here.</summary>
    public void SwitchReceiveAllAndSellButton(bool isReceive)
    {
        // For selling the button starts switched off. For receiving its state is left alone, since
        // SetSelectViewChangeButton sets it once the page is known.
        m_ReceiveAllButton.SetTitle(text_mast_Proxy.Get_string(isReceive ? "PRESENT_RECEIVE_ALL_PAGE" : "PRESENTBOX_SELL_TEXT"));
        if (!isReceive)
            SetAllButton(false);
    }

    public void UpdateReceiveSellTabButtonActive(bool isReceiveActive)
    {
        // The two indexes are opposite: with receiving open, its tab takes picture 1 and the sell
        // tab picture 0.
        m_ReceiveTabButton.SetImageSprite(m_TabReceiveSprites[isReceiveActive ? 1 : 0]);
        m_SellTabButton.SetImageSprite(m_TabSellSprites[isReceiveActive ? 0 : 1]);
        // The open tab can't be pressed again.
        m_ReceiveTabButton.SetInteractiveExceptColor(!isReceiveActive);
        m_SellTabButton.SetInteractiveExceptColor(isReceiveActive);
        isReceiveWay = isReceiveActive;
        ShowReceiveControls();
    }

    public void SetScrollBarActive(bool isActive) => m_ScrollObjectRoot.Active = isActive;
    public void SetMaxPresentCountText(int count) => m_MaxPresentCountText.Value = count.ToString(CultureInfo.InvariantCulture);

    public void SetPage(int page, int pages)
    {
        m_PageText.Value = text_mast_Proxy.Format("PRESENT_BOX_PAGE_TEXT", page, pages);
        // On page 3 of 3 only the way back works, on page 1 of 1 neither does.
        // MovePageNumberOnView keeps the same bounds for the presents.
        m_ForwardPageButton.SetInteractive(page < pages);
        m_BackPageButton.SetInteractive(page > 1);
    }

    /// <summary>The record and what is for sale do without them.</summary>
    void ShowReceiveControls() => m_CommonTabListBaseCtrl.Node.Active = m_FilterButton.Node.Active = m_SortButton.Node.Active = isReceiveWay && !IsHistory;

    void SetOrder(bool isAscending)
    {
        // Goes to SVO as well, because Awake reads the order from there when the screen is made
        // again.
        m_IsAscendingOrder = SVO.m_PresentBoxIsAscendingOrder = isAscending;
        ShowOrder();
    }

    void ShowOrder() => m_SortButton.SetTitle(text_mast_Proxy.Get_string(m_IsAscendingOrder ? "PRESENT_BOX_AESCEND_ORDER" : "PRESENT_BOX_DESCEND_ORDER"));

    void SetAllButton(bool isOn)
    {
        m_ReceiveAllButton.SetInteractiveExceptColor(isOn);
        m_ReceiveAllButton.SetTextColor(isOn ? OutGameConst.ValidCollectivelyReceiveColorText : OutGameConst.InvalidCollectivelyReceiveColorText);
        m_ReceiveAllButton.SetColor(isOn ? OutGameConst.InvalidCollectivelyReceiveImageColor : OutGameConst.ValidCollectivelyReceiveImageColor);
    }

    /// <summary>Whatever tab is open, they are seen while anything waits.</summary>
    void ShowParcels() => m_Box.AnimationName = presentList.presents.Count > 0 ? "open" : "empty";

    void SetNothingText(bool isEmpty)
    {
        m_Nothing.Active = isEmpty;
        m_NothingText.Value = text_mast_Proxy.Get_string(IsHistory ? "PRESENT_BOX_NOTHING_HISTORY" : "PRESENT_BOX_NOTHING_PRESENT");
    }

    /// <summary>
    /// Reads the numbers of the open view, so viewType, the page and its maximum have to be set
    /// first.
    /// </summary>
    void ShowPage() => SetPage(GetPageNumberOnView(), GetPageNumberMaxOnView());
}
