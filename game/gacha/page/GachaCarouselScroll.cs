/*
 * Sets up the gacha page and fills it for the gacha in view. Init stores the scene's objects,
 * picks the first page and binds the buttons; InitGachaTopImage then fills that page and starts
 * its fade-in. Later pages come through ChangeContent as well, called when a fade ends with the
 * row on another banner. m_PageIndex ties the parts together as the place in SVO.m_GachaList. The
 * lists of viewed ids have to be set before a page is filled, or its help won't open by itself.
 */
namespace Tomoshibi;

/// <summary>Follows the row of banners: the page of one gacha fades out, is filled anew unseen, and fades in again.</summary>
public sealed partial class GachaCarouselScroll : BaseUI
{
    static readonly Color RESET_BUTTON_ENABLE_TEXT_COLOR = Color.FromBytes(67, 67, 67),
        RESET_BUTTON_UNENABLE_TEXT_COLOR = new(0.26666668f, 0.26666668f, 0.26666668f);
    /// <summary>Shown when a new player's first box comes along; its help is told by then.</summary>
    const string BoxWithoutHelp = "b1701";

    [Wired] ButtonCtrl m_GachaInfoButton = null!, m_GachaHistoryButton = null!, m_StepInfoButton = null!,
        m_GachaHelpButton = null!, m_BoxGachaResetButton = null!, m_BoxItemListButton = null!;
    [Wired] GachaInfoFrameCtrl m_GachaInfoFrameCtrl = null!;
    [Wired] GachaStepInfoCtrl m_StepInfoCtrl = null!, m_BoxStepInfoCtrl = null!;
    [Wired] GachaBoxItemListCtrl m_GachaBoxItemListCtrl = null!;
    [Wired] GachaContent m_GachaContent = null!;
    [Wired] GachaBannerHorizontalScroller m_GachaBannerScroller = null!;

    GachaTopScreenCtrl m_GachaTopScreenCtrl = null!;
    /// <summary>The scene's own list, which it fills anew after every list of gachas.</summary>
    List<GachaBoxResponseVO> m_GachaBoxItemList = [];
    /// <summary>
    /// Lags behind the scroller's CurrentIndex until the old page has faded out.
    /// </summary>
    int m_PageIndex;
    /// <summary>
    /// Null until the scene hands them over; GachaHelpAutoOpen then neither opens nor saves
    /// anything.
    /// </summary>
    List<string>? m_ViewedBoxGachaIdList, m_ViewedNotBoxGachaIdList;

    /// <summary>The help of the gacha in view is to open by itself; the scene takes that back.</summary>
    public bool m_IsAutoOpenGachaHelp { get; set; }
    public bool IsLoadCompleted { get; private set; }
    public bool IsGachaImageLoadCompleted => m_GachaContent.IsGachaImageLoadCompleted;
    /// <summary>The page rests.</summary>
    public bool IsExitChangeGacha => m_ElapsedTime >= CHANGE_COLOR_TIME;
    public bool IsUpdateGahca => m_GachaContent.IsUpdateGacha;
    /// <summary>
    /// A ceil_count of 0 means there is no ceiling. GachaCeilingCtrl.Init divides by that number,
    /// so ask this first.
    /// </summary>
    public bool IsGachaCeiling => SVO.m_GachaList[m_PageIndex].ceil_count != 0;

    public GachaGroupVO GetViewGachaGroupVO() => m_GachaContent.GachaGroupVO!;
    public string GetViewGachaControlId() => GetViewGachaGroupVO().gacha_control_id;
    public int GetPageIndex() => m_PageIndex;
    public void SetPageIndex(int index) => m_PageIndex = index;
    public ButtonCtrl GetGachaInfoButton() => m_GachaInfoButton;
    public ButtonCtrl GetGachaHistoryButton() => m_GachaHistoryButton;
    /// <summary>
    /// The first list given stays; later calls change nothing.
    /// </summary>
    public void SetViewedBoxGachaIdList(List<string> ids) => m_ViewedBoxGachaIdList ??= ids;
    public void SetViewedNotBoxGachaIdList(List<string> ids) => m_ViewedNotBoxGachaIdList ??= ids;

    public void SetGachaButtonCallBack(Action<GachaGroupVO, GachaButtonStruct, bool> callback) => m_GachaContent.SetGachaButtonCallBack(callback);
    public void UpdateButtonDisplay() => m_GachaContent.UpdateButtonDisplay();
    public void ResetButtonDisplay() => m_GachaContent.ResetAllButtonScaleColor();
    public void SetCeilingSubstractionAnimation(int spinCnt, Action completeCallback) =>
        m_GachaContent.SetCeilingSubstractionAnimation(spinCnt, completeCallback);
    /// <summary>
    /// Takes the button's state as the last SwitchActiveProbabilityButton left it, so it follows
    /// the page from Update on.
    /// </summary>
    public void SetUpGachaInfo() => m_GachaInfoFrameCtrl.Init(GetViewGachaGroupVO(), m_GachaTopScreenCtrl.GetProbabilityButton().Node.Active);

    public void Init(GachaTopScreenCtrl a_GachaTopScreenCtrl, List<GachaBoxResponseVO> a_GachaBoxItemList, Action callbackGachaHistory,
        Action<GachaVO> a_callbackProbabilityWeb, Action callbackGachaInfoButton, Action callbackGachaStepInfoButton,
        Action callbackBoxGachaInfoButton, Action callbackBoxGachaResetButton, Action callbackBoxItemListButton)
    {
        (m_GachaTopScreenCtrl, m_GachaBoxItemList) = (a_GachaTopScreenCtrl, a_GachaBoxItemList);
        m_PageIndex = ChooseFirst();
        a_GachaTopScreenCtrl.GetProbabilityButton().SetOnPointerClickCallback(TellChances);
        m_GachaInfoFrameCtrl.SetProbabilityButtonCallback(TellChances);
        Bind(m_GachaInfoButton, callbackGachaInfoButton, "GACHA_INFO_TITLE");
        Bind(m_GachaHistoryButton, callbackGachaHistory, "GACHA_HISTORY_TITLE");
        Bind(m_StepInfoButton, callbackGachaStepInfoButton, "GACHA_STEP_INFO_TITLE");
        m_GachaHelpButton.SetOnPointerClickCallback(callbackBoxGachaInfoButton);
        Bind(m_BoxGachaResetButton, callbackBoxGachaResetButton, "GACHA_BOX_LOTTERY_RESET");
        Bind(m_BoxItemListButton, callbackBoxItemListButton, "GACHA_BOX_ITEM_LIST");
        // Has to come before the first fade-in, which takes its target tints from the array filled
        // here.
        KeepParticleColors();
        // Opens the gate in Update, so it stays the last step.
        IsLoadCompleted = true;

        // Reads the gacha at the moment of the press, so one callback serves all pages; without a
        // current step nothing opens.
        void TellChances()
        {
            if (GetViewGachaGroupVO().nowStepGacha is { } step)
                a_callbackProbabilityWeb(step);
        }

        static void Bind(ButtonCtrl button, Action pressed, [TextKey] string key) => button.SetOnPointerClickCallback(pressed, text_mast_Proxy.Get_string(key));
    }

    /// <summary>Where a page of the web or an event's menu leads; otherwise the first, or the one in view.</summary>
    int ChooseFirst()
    {
        if (SVO.m_JumpInfoToScene is { } jump)
        {
            // Used up once read, so that the next visit is not sent to the same gacha again.
            SVO.m_JumpInfoToScene = null;
            return Find(DictionaryUtil.GetString(jump, "gacha_control_id"), m_PageIndex);
        }
        // Needs both the jump state and a row for the quest's event. Without either, or if the
        // row's gacha is not listed, the first page is taken.
        return SVO.QuestJumpState == SQ_QuestPageCtrl.JUMP_STATE_FROM_GACHA
            && event_control_mast_Proxy.GetEventControlMastFromEventId(SVO.m_SelectQuestListVO?.event_id ?? "") is { } row
            ? Find(row.gacha_control_id, 0) : 0;

        // FindIndex gives -1 when nothing matches, and the fallback is taken: a match in third
        // place gives 2, no match gives otherwise.
        static int Find(string gacha, int otherwise) =>
            SVO.m_GachaList.FindIndex(group => group.gacha_control_id == gacha) is >= 0 and var index ? index : otherwise;
    }

    /// <summary>Shows the chosen gacha.</summary>
    public void InitGachaTopImage()
    {
        // The page is filled first, because the fade-in takes its target colour from the gacha in
        // view. SVO.m_GachaList must hold an entry at m_PageIndex.
        ChangeContent(SVO.m_GachaList[m_PageIndex]);
        InitBackgroundObjects(true);
    }

    void ChangeContent(GachaGroupVO group)
    {
        // Searched afresh for each page, as the scene refills the list. It stays null for a gacha
        // that is no box, and for a box without an answer; the steps for boxes are then skipped.
        var box = group.IsBox ? m_GachaBoxItemList.Find(answer => answer.gacha_control_id == group.gacha_control_id) : null;
        if (box is not null)
        {
            // A max_time below 1 sets no limit. With a max_time of 3, a box already reset twice
            // can be reset again, but not after the third time.
            ChangeBoxGachaResetTextEnable(group.can_reset_box && (group.max_time < 1 || group.current_reset_box_count < group.max_time));
            m_GachaBoxItemListCtrl.UpdateBoxItemList(box);
        }
        m_GachaContent.Init(group, box);
        // Resets are counted from 0 and boxes from 1: after two resets the third box is in use.
        if (box is not null)
            m_BoxStepInfoCtrl.Init(group.gacha_control_id, group.current_reset_box_count + 1);
        // Binds as help, or a box other than BoxWithoutHelp; that box still shows the button if
        // gacha_help is set.
        m_GachaHelpButton.Node.Active = group.gacha_help || group.IsBox && group.gacha_control_id != BoxWithoutHelp;
        // GachaHelpAutoOpen stands first on purpose of its side effect: BoxWithoutHelp is noted as
        // seen too, though its help does not open.
        m_IsAutoOpenGachaHelp = GachaHelpAutoOpen(group) && group.gacha_control_id != BoxWithoutHelp;
        if (group.m_CurrencyType != CurrencyType.GACHA_TICKET)
        {
            m_StepInfoCtrl.Init(group.gacha_control_id, group.current_step_no);
            m_GachaTopScreenCtrl.SwitchRightHeader(group.m_CurrencyType, "");
            return;
        }
        // An empty box switches its draw buttons off. A null box does not match, so buttons stay
        // as they are when there is no answer.
        if (box is { remain_cnt: < 1 })
            m_GachaContent.SetActiveAllGachaButton(false);
        GachaTicketItemIcon(group);
    }

    /// <summary>Notes the help as seen.</summary>
    bool GachaHelpAutoOpen(GachaGroupVO group)
    {
        // Boxes and other gachas keep separate lists under separate keys, so the list and the key
        // must be chosen together.
        var (seen, key) = group.IsBox
            ? (m_ViewedBoxGachaIdList, OutGameConst.key_ViewedBoxGachaIds)
            : (m_ViewedNotBoxGachaIdList, OutGameConst.key_ViewedNotBoxGachaIds);
        // A box counts as having help even without gacha_help; other gachas need the flag.
        if (!group.IsBox && !group.gacha_help || seen is null || seen.Contains(group.gacha_control_id))
            return false;
        // Adds to the very list the scene handed over and saves it whole, so a second call for the
        // same gacha returns false.
        seen.Add(group.gacha_control_id);
        GachaProxy.SaveViewedHelpGachaIds(seen, key);
        return true;
    }

    void GachaTicketItemIcon(GachaGroupVO group)
    {
        // Without a ticket id, the header, the icons and the count stay as they were.
        if (group.nowStepGacha?.TicketId is not { Length: > 0 } ticket)
            return;
        m_GachaTopScreenCtrl.SwitchRightHeader(group.m_CurrencyType, ticket);
        m_GachaContent.SetItemCurrencyIcon(m_GachaTopScreenCtrl.GetItemCurrencyIcon(ticket));
        // A ticket the player has no entry for counts as 0.
        m_GachaTopScreenCtrl.SetTicketNum(SVO.item_list.GetItemVoFromId(ticket)?.cnt ?? 0);
    }

    public void ChangeBoxGachaResetTextEnable(bool enable)
    {
        m_BoxGachaResetButton.SetInteractive(enable);
        m_BoxGachaResetButton.SetTextColor(enable ? RESET_BUTTON_ENABLE_TEXT_COLOR : RESET_BUTTON_UNENABLE_TEXT_COLOR);
    }

    /// <summary>Chances have a page where coins are paid, and where a ticket is not for a box.</summary>
    void SwitchActiveProbabilityButton()
    {
        // Runs on each Update that passes the loading checks, so a state set elsewhere lasts until
        // the next one.
        var group = GetViewGachaGroupVO();
        m_GachaTopScreenCtrl.GetProbabilityButton().Node.Active = group.m_CurrencyType is CurrencyType.GOLD_COIN or CurrencyType.SILVER_COIN
            || GachaVO.IsTicketGacha(group);
    }
}
