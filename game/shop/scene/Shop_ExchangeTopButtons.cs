/*
 * Shows a row of tabs, one set for the shelf and another for the exchange counter, and reports
 * taps to a callback. Init picks the set by the type it gets and keeps it in m_TypeList, whose
 * positions match those of the tabs; later calls translate between type and index through it. A
 * tap is only passed on as a type: the owner, such as ShopShelf, answers with
 * ChangeDisplayExchangeType. The panel's movement is separate, made in Awake and served in Update.
 */
using System.Globalization;
using static Tomoshibi.ShopItemListVO;

namespace Tomoshibi;

/// <summary>The tabs over the shelf or the counter. Those of the shelf tell where something is only there for a while.</summary>
public sealed class Shop_ExchangeTopButtons : Component
{
    /// <summary>
    /// The order here is the order of the tabs. Recommended must stay first, because Init hides the
    /// shelf's tab at index 0 when nothing is recommended.
    /// </summary>
    public static readonly ExchangerType[]
        ShopTabLabelList = [ExchangerType.Recommended, ExchangerType.Gold, ExchangerType.Costume, ExchangerType.Item],
        ExchangeTabLabelList =
        [
            ExchangerType.Event, ExchangerType.Character, ExchangerType.ExchangeItem, ExchangerType.Subjugation, ExchangerType.Collection,
            ExchangerType.CopperCoin, ExchangerType.Special, ExchangerType.Coop, ExchangerType.Background,
        ];
    static readonly Vector2 SHOP_TAB_SIZE = new(121f, 84f), EXCHANGE_TAB_SIZE = new(121f, 55f);
    /// <summary>Left, bottom, right, top.</summary>
    static readonly Vector4 LIMITED_OFFSET = new(0f, 1f, 0f, 9f);
    const float LIMITED_SPACING = 4f;

    [Wired] Animator m_Animator = null!;
    [Wired] ButtonCtrl m_ExchangerDisplayButton = null!;
    [Wired] Image m_DisplayButtonImage = null!;
    [Wired] Sprite m_SelectDisplayButtonSprite = null!, m_UnselectDisplayButtonSprite = null!;
    [Wired] ExpandTabListCtrl m_ExpandTabListCtrl = null!;
    [Wired] Sprite m_LimitedMark = null!;
    PanelSwitch panel = null!;
    Action<ExchangerType>? m_Action;
    ExchangerType[] m_TypeList = [];

    /// <summary>Something worth a look is recommended.</summary>
    public static bool IsAnythingRecommended =>
        SVO.shop_item_list.RecommendedList?.Exists(static entry => entry.stock_num != 0 || entry.buy_limit != 0) == true;

    /// <summary>
    /// False while the panel is neither open nor closed, as in the midst of a movement.
    /// </summary>
    public bool isAnimationCompleted => panel.IsOpen || panel.IsClose;
    public void OpenRq() => panel.OpenRq();
    public void CloseRq() => panel.CloseRq();

    protected override void Awake() => panel = new(m_Animator);
    protected override void Update() => panel.Serve();

    /// <param name="type">One of the shelf's makes the shelf's tabs, any other the counter's.</param>
    /// <param name="displayCallback">For the button that hides what can't be had; only the counter has it.</param>
    public void Init(ExchangerType type, Action<ExchangerType>? callback, Action? displayCallback)
    {
        m_Action = callback;
        var isShop = ShopTabLabelList.Contains(type);
        // Set before the calls below, since labels, marks and the selected index are taken from
        // it.
        m_TypeList = isShop ? ShopTabLabelList : ExchangeTabLabelList;
        m_ExpandTabListCtrl.SetTabNormalSize(isShop ? SHOP_TAB_SIZE : EXCHANGE_TAB_SIZE);
        m_ExpandTabListCtrl.Init([.. m_TypeList.Select(GetLabels)], Array.IndexOf(m_TypeList, type), OnClickTab, !isShop);
        if (isShop)
        {
            MarkLimited();
            // The tab is hidden, not removed, so the others keep their index: Gold stays 1 whether
            // Recommended is seen or not.
            m_ExpandTabListCtrl.TabList[0].Node.Active = IsAnythingRecommended;
            // On the shelf the type passed in gives way to the rule that ShopShelf.ChooseFirstView
            // also follows, so tab and goods begin alike.
            type = IsAnythingRecommended ? ExchangerType.Recommended : ExchangerType.Gold;
        }
        ChangeDisplayExchangeType(type);
        m_ExchangerDisplayButton.SetOnPointerClickCallback(displayCallback);
        m_DisplayButtonImage.Node.Active = !isShop;
    }

    public void ChangeDisplayExchangeType(ExchangerType type)
    {
        // The index counts within the present set, so the type should be one of m_TypeList. It is
        // also what gets logged: on the shelf, Costume selects tab 2 and logs "2".
        var index = Array.IndexOf(m_TypeList, type);
        m_ExpandTabListCtrl.ChangeSelectedTab(index);
        SA.m_HadoopLogManager.Add("SHOP_EXCHANGE_LIST_VIEW", "view_id", index.ToString(CultureInfo.InvariantCulture));
    }

    public void ChangeSpriteDisplayButton(bool enabled) => m_DisplayButtonImage.Sprite = enabled ? m_SelectDisplayButtonSprite : m_UnselectDisplayButtonSprite;

    void OnClickTab(int index)
    {
        if (index >= 0 && index < m_TypeList.Length)
            m_Action?.Invoke(m_TypeList[index]);
    }

    void MarkLimited()
    {
        var goods = SVO.shop_item_list;
        // Tabs and m_TypeList run side by side, so one index finds both the tab and the goods
        // behind it. Init calls this for the shelf only, which leaves Recommended to the last
        // case.
        foreach (var (index, tab) in m_ExpandTabListCtrl.TabList.Index())
        {
            var behind = m_TypeList[index] switch
            {
                ExchangerType.Gold => SVO.shop_iap_list.IapList,
                ExchangerType.Item => goods.ItemList,
                ExchangerType.Costume => goods.CostumeList,
                _ => goods.RecommendedList
            };
            // One limited entry is enough for the mark; a list that is null counts as not limited.
            var isLimited = behind?.Exists(static entry => entry.IsLimited) == true;
            tab.SetImageMark(m_LimitedMark);
            tab.SetImageMarkActive(isLimited);
            if (isLimited)
                tab.SetVerticalLayoutGroup(LIMITED_OFFSET, LIMITED_SPACING);
        }
    }

    /// <summary>
    /// Knows more types than the two sets hold, such as Ticket and Featured; a type without a case
    /// gets an empty label.
    /// </summary>
    static string GetLabels(ExchangerType type) => type switch
    {
        ExchangerType.Event => text_mast_Proxy.Get_string("EXCHANGER_TOPBUTTON_EVENT"),
        ExchangerType.Character => text_mast_Proxy.Get_string("EXCHANGER_TOPBUTTON_CHARA"),
        ExchangerType.ExchangeItem => text_mast_Proxy.Get_string("EXCHANGER_TOPBUTTON_EXCHANGE_TAG"),
        ExchangerType.Subjugation => text_mast_Proxy.Get_string("EXCHANGER_TOPBUTTON_SUBJUGATION_MEDAL"),
        ExchangerType.Collection => text_mast_Proxy.Get_string("EXCHANGER_TOPBUTTON_CORRECT_MISSION"),
        ExchangerType.CopperCoin => text_mast_Proxy.Get_string("EXCHANGER_TOPBUTTON_COPPER_COIN"),
        ExchangerType.Special => text_mast_Proxy.Get_string("EXCHANGER_TOPBUTTON_SPECIAL"),
        ExchangerType.Coop => text_mast_Proxy.Get_string("EXCHANGER_TOPBUTTON_COOP"),
        ExchangerType.Background => text_mast_Proxy.Get_string("EXCHANGER_TOPBUTTON_BACKGROUND"),
        ExchangerType.Featured => text_mast_Proxy.Get_string("EXCHANGER_TOPBUTTON_FEATURED"),
        ExchangerType.Gold => text_mast_Proxy.Get_string("SHOP_TABBUTTON_IAP"),
        ExchangerType.Item => text_mast_Proxy.Get_string("SHOP_TABBUTTON_ITEM"),
        ExchangerType.Costume => text_mast_Proxy.Get_string("SHOP_TABBUTTON_COSTUME"),
        ExchangerType.Ticket => text_mast_Proxy.Get_string("SHOP_TABBUTTON_TICKET"),
        ExchangerType.Recommended => text_mast_Proxy.Get_string("SHOP_TABBUTTON_RECOMMENDED"),
        _ => "",
    };
}
