/*
 * Builds the draw buttons of the gacha in view and puts them in their places. MakeGachaButtons
 * clears the old ones, lists what is wanted in m_GachaButtonStructList, and has CreateGachaButton
 * make a control for each entry. The list must be complete before the first control is made,
 * because GetButtonParent picks a place by looking at all entries through IsMultiSpinButton.
 * GatherBoxButtons comes last and may move a box's buttons into a shared row.
 */
using static Tomoshibi.GachaButtonStruct;
using static Tomoshibi.GachaButtonType;

namespace Tomoshibi;

public sealed partial class GachaContent
{
    /// <summary>Places that are not the number of a button's type.</summary>
    const int BoxTickets = 5, TwoBoxTickets = 6, ThreeBoxTickets = 7, Free = 9;
    /// <summary>With fewer prizes left, ten at once are all.</summary>
    const int WorthAThirdButton = 11;

    [Wired] Node m_GachaButtonPrefab = null!, m_TimesFreeGachaButtonPrefab = null!;
    [Wired] Node m_GachaButtonGridsParent = null!;
    /// <summary>Each stands in a container, which is shown and hidden.</summary>
    [Wired] Node[] m_GachaButtonGrids = [];
    [Wired] Node m_GachaButtonMultiGoldGrid = null!, m_GachaButtonMultiSilverGrid = null!, m_NotBoxGachaButtonMultiTicketGrid = null!;

    /// <summary>
    /// Runs in the same order as m_GachaButtonStructList, one control for each entry;
    /// GatherBoxButtons relies on that.
    /// </summary>
    readonly List<GachaButtonCtrl> m_GachaButtonCtrlList = [];
    readonly List<GachaButtonStruct> m_GachaButtonStructList = [];

    public Node GachaButtonGridsParent => m_GachaButtonGridsParent;

    public void UpdateButtonDisplay() => m_GachaButtonCtrlList.ForEach(static button => button.UpdateButtonDisplay());
    public void SetItemCurrencyIcon(Sprite? icon) => m_GachaButtonCtrlList.ForEach(button => button.SetGachaButtonCurrencyIcon(icon));
    public void SetActiveAllGachaButton(bool enable) => m_GachaButtonCtrlList.ForEach(button => button.SetActiveGachaButton(enable));
    /// <summary>
    /// Releases what the press callback left held; buttons that can't spin are passed over.
    /// </summary>
    public void ResetAllButtonScaleColor() =>
        m_GachaButtonCtrlList.FindAll(static button => button.canGachaSpin).ForEach(static button => button.SetHeld(false));

    public bool IsActiveSilverGachaButton() => m_GachaButtonStructList.Exists(static button => button.buttonType == SILVER_COIN_BUTTON);
    /// <summary>
    /// Two golds count as several, but one gold and one silver do not, so those two go to their own
    /// grids.
    /// </summary>
    public bool IsMultiSpinButton() =>
        m_GachaButtonStructList.Count > 2 || m_GachaButtonStructList is [var first, var second] && first.buttonType == second.buttonType;

    /// <summary>Nothing but many at once, for gold or silver.</summary>
    public bool IsMakePaidManySpinButtonOnly() => m_GachaButtonStructList switch
    {
        [var only] => !only.isOneSpin && only.IsPaidGacha(),
        [var first, var second] => first.buttonType != second.buttonType && !first.isOneSpin
            && !second.isOneSpin && first.IsPaidGacha() && second.IsPaidGacha(),
        _ => false,
    };

    void MakeGachaButtons(GachaBoxResponseVO? box)
    {
        // The nodes go before the list is cleared, since the list is what leads to them.
        foreach (var button in m_GachaButtonCtrlList)
            Destroy(button.Node);
        m_GachaButtonCtrlList.Clear();
        m_GachaButtonStructList.Clear();
        // Hides every container, as the page before may have used others; MakeGachaButton shows
        // again those it fills.
        foreach (var place in (Node[])[m_GachaButtonMultiGoldGrid, m_GachaButtonMultiSilverGrid, m_NotBoxGachaButtonMultiTicketGrid, .. m_GachaButtonGrids])
            place.Parent!.Active = false;
        // Without a current step the page is left with no buttons and all containers hidden.
        if (GachaGroupVO!.nowStepGacha is not { } step)
            return;
        // Differs from the first real type, so that one counts as new in CheckGachaButtonOneSpin.
        var previous = UNDEFIND;
        foreach (var (place, type) in step.m_GachaButtonTypeList(GachaGroupVO).Index())
        {
            // With 10 prizes left, the places from HUNDRED on are left out; with 11 they are made.
            if (box is not null && place >= (int)BoxSpinButtonType.HUNDRED && box.remain_cnt < WorthAThirdButton)
                continue;
            // Places beyond HUNDRED share its spin type, so the cast stays within that value.
            m_GachaButtonStructList.Add(new(step, type, CheckGachaButtonOneSpin(step, previous, type), false)
            {
                isBoxGacha = box is not null, boxRemainCount = box?.remain_cnt ?? 0, boxSpinType = box is null
                    ? BoxSpinButtonType.ONE : (BoxSpinButtonType)Math.Min(place, (int)BoxSpinButtonType.HUNDRED),
            });
            // Compared with the next type when a step has both counts or neither: gold, gold gives
            // one and many, while gold, silver gives one and one.
            previous = type;
        }
        CreateGachaButton();
    }

    void CreateGachaButton()
    {
        m_GachaButtonCtrlList.AddRange(m_GachaButtonStructList.Select(MakeGachaButton));
        foreach (var (place, button) in m_GachaButtonCtrlList.Index())
            button.Node.Name = $"Draw{place}";
        // Has to wait until all buttons are made, as it asks whether they can spin and how many
        // there are.
        GatherBoxButtons();
    }

    /// <summary>Of two alike the first is for one.</summary>
    static bool CheckGachaButtonOneSpin(GachaVO step, GachaButtonType previous, GachaButtonType type) => (step.count_one, step.count_n) switch
    {
        (not 0, 0) => true,
        (0, not 0) => false,
        _ => type != previous,
    };

    GachaButtonCtrl MakeGachaButton(GachaButtonStruct wanted)
    {
        // A paid button whose first price is zero has its own prefab and grid, whatever its
        // currency.
        var isFree = wanted.IsPaidGacha() && wanted.gachaVO.IsFirstPriceZero();
        // Types without a case of their own use their number as the index, so m_GachaButtonGrids
        // must follow the order of GachaButtonType.
        var place = isFree ? m_GachaButtonGrids[Free] : GetButtonParent(wanted.buttonType);
        place.Parent!.Active = true;
        var button = PrefabHolder.InstantiatePrefabTo<GachaButtonCtrl>(isFree ? m_TimesFreeGachaButtonPrefab : m_GachaButtonPrefab, place);
        button.Node.Active = true;
        button.Init(GachaGroupVO!, wanted);
        // The lock holds back only the callback. SetHeld depends on isEnough alone, and
        // ResetAllButtonScaleColor undoes it.
        button.SetGachaButtonCallback((pressed, isEnough) =>
        {
            if (!m_ClickLockGachaButton)
                m_GachaButtonCallBack?.Invoke(GachaGroupVO!, pressed, isEnough);
            if (isEnough)
                button.SetHeld(true);
        });
        return button;
    }

    /// <summary>Several of one currency stand together.</summary>
    Node GetButtonParent(GachaButtonType type) => type switch
    {
        GOLD_COIN_BUTTON when IsMultiSpinButton() => m_GachaButtonMultiGoldGrid,
        SILVER_COIN_BUTTON when IsMultiSpinButton() => m_GachaButtonMultiSilverGrid,
        GACHA_TIKECT_NOT_BOX_BUTTON when IsMultiSpinButton() => m_NotBoxGachaButtonMultiTicketGrid,
        GACHA_TICKET_BUTTON or GACHA_TICKET_MANY_BUTTON => m_GachaButtonGrids[BoxTickets],
        _ => m_GachaButtonGrids[(int)type],
    };

    /// <summary>One and many of a box stand beside each other.</summary>
    void GatherBoxButtons()
    {
        // Asks for one and many in that order, both able to spin; otherwise the buttons stay in
        // the BoxTickets grid.
        if (m_GachaButtonStructList is not [{ buttonType: GACHA_TICKET_BUTTON }, { buttonType: GACHA_TICKET_MANY_BUTTON }, ..]
            || !m_GachaButtonCtrlList[0].canGachaSpin || !m_GachaButtonCtrlList[1].canGachaSpin)
            return;
        // Exactly three buttons take the wide place; any other number takes the place for two.
        var isThree = m_GachaButtonCtrlList.Count == 3;
        var place = m_GachaButtonGrids[isThree ? ThreeBoxTickets : TwoBoxTickets];
        // The place for three holds its row in a component, while the place for two is the row
        // itself.
        var row = isThree ? place.Get<GachaTicketThreeButtonParent>()!.ParentTransform : place;
        foreach (var button in m_GachaButtonCtrlList)
        {
            // The world place is not kept, so the button takes its position from the new row.
            button.Node.SetParent(row, keepWorldPlace: false);
            if (isThree)
                button.SetBoxGachaButtonToThreeButtons();
        }
        // MakeGachaButton showed this container, but its buttons have just moved out.
        m_GachaButtonGrids[BoxTickets].Parent!.Active = false;
        place.Parent!.Active = true;
    }
}
