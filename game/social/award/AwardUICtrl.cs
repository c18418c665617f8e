/*
 * Draws the player's titles for one category, either as icons on shelves or as paged banners, with
 * counts above them. The scene sets the filter, sort key and tap callbacks, then calls Make, which
 * stores the titles, counts them and lays them out. Later changes of category, view or sort only
 * set state, and MakeListFromListType has to follow for them to be seen. Opening, closing and the
 * questions about them go to whichever view m_listType names at that moment.
 */
using System.Globalization;
using static Tomoshibi.AwardConst;

namespace Tomoshibi;

/// <summary>
/// The titles on the screen: one category at a time, on shelves or with their sentences, beside the numbers of all.
/// It decides nothing: its scene asks.
/// </summary>
public sealed class AwardUICtrl : Component
{
    const int CATEGORY_BUTTON_SPRITE_TYPE_OFF = 0, CATEGORY_BUTTON_SPRITE_TYPE_ON = 1;

    public enum LIST_TYPE { ICON_TYPE, BANNER_TYPE, MAX }

    [Wired] Node m_BGTransfrom = null!, m_HeaderTransform = null!;
    [Wired] Node m_NoDispObject = null!;
    [Wired] ButtonCtrl m_CharaButtonCtrl = null!, m_EnemyButtonCtrl = null!, m_QuestButtonCtrl = null!, m_SpecialButtonCtrl = null!;
    /// <summary>Closed, open.</summary>
    [Wired] Sprite[] m_CategorySprites = [];
    [Wired] ButtonCtrl m_ViewChangeButtonCtrl = null!, m_SortOrderButtonCtrl = null!, m_SortButtonCtrl = null!;
    /// <summary>What the view button leads to: shelves, sentences.</summary>
    [Wired] Sprite[] m_ViewSprites = [];
    [Wired] Image m_ViewSign = null!;
    [Wired] Text m_HaveCharaText = null!, m_HaveEnemyText = null!, m_HaveQuestText = null!, m_HaveSpecialText = null!;
    [Wired] Text m_HavePlatinumText = null!, m_HaveGoldText = null!, m_HaveSilverText = null!, m_HaveCopperText = null!, m_HaveAwardText = null!;
    [Wired] AwardScrollCtrl m_AwardScrollCtrl = null!;
    [Wired] Animator m_Animator = null!;
    [Wired] AwardBannerTypeScrollCtrl m_BannerTypeScrollCtrl = null!;

    /// <summary>
    /// The shelves fade as one panel, whereas in the other view each banner slides by itself.
    /// </summary>
    PanelSwitch shelves = null!;
    List<AwardVO> awards = [];

    public Node HeaderTransform => m_HeaderTransform;
    public Node BGTransfrom => m_BGTransfrom;
    public AwardVO.CATEGORY m_SelectCategory { get; private set; }
    /// <summary>
    /// Asks the banners only; it is true as long as none has been made.
    /// </summary>
    public bool AllFinishedIconLoad => m_BannerTypeScrollCtrl.AllFinishedIconLoad;
    public LIST_TYPE m_listType { get; private set; }
    public SORT_KIND m_SortKind { get; set; }
    /// <summary>
    /// Starts as NONE, which lets no title through, so it must be set before a list is laid out.
    /// </summary>
    public AwardSortDialogCtrl.CHECKBOX_FLAG m_FilterFlg { get; set; }
    /// <summary>
    /// DESCEND leaves the order of the comparisons, so by rarity the rarest titles come first.
    /// </summary>
    public SORT_TYPE m_SortType { get; private set; } = SORT_TYPE.DESCEND;

    (ButtonCtrl Button, Text Count)[] Categories =>
        [(m_CharaButtonCtrl, m_HaveCharaText), (m_EnemyButtonCtrl, m_HaveEnemyText),
            (m_QuestButtonCtrl, m_HaveQuestText), (m_SpecialButtonCtrl, m_HaveSpecialText)];

    protected override void Awake() => shelves = new(m_Animator, "FadeInLoop", "FadeOutLoop");
    protected override void Update() => shelves.Serve("FadeIn", "FadeOut");

    public void SetOnViewChangeButtonCallback(Action callback) => m_ViewChangeButtonCtrl.SetOnPointerClickCallback(callback);
    public void SetOnSortButtonCallback(Action callback) => m_SortButtonCtrl.SetOnPointerClickCallback(callback);
    public void SetOnSortOrderButtonCallback(Action callback) => m_SortOrderButtonCtrl.SetOnPointerClickCallback(callback);
    public void SetOnForwardPageButtonCallback(Action callback) => m_BannerTypeScrollCtrl.m_ForwardPageButton.SetOnPointerClickCallback(callback);
    public void SetOnBackPageButtonCallback(Action callback) => m_BannerTypeScrollCtrl.m_BackPageButton.SetOnPointerClickCallback(callback);
    /// <summary>Is told whose icon was tapped.</summary>
    public void SetOnAwardIconButtonCallback(Action<string> callback) => m_AwardScrollCtrl.m_OnButtonCallback = callback;
    /// <summary>Is told whose banner was tapped.</summary>
    public void SetOnAwardBannerButtonCallback(Action<string> callback) => m_BannerTypeScrollCtrl.m_OnContentButtonCallback = callback;

    /// <param name="chosen">Is told which category was tapped.</param>
    public void Make(List<AwardVO> awardList, Action<AwardVO.CATEGORY> chosen)
    {
        // Kept for later layouts, which filter it anew each time and do not reorder it.
        awards = awardList;
        for (var i = 0; i < Categories.Length; i++)
        {
            // The index is taken as the category, so the order in Categories must match the enum's
            // values. The copy is for the button's lambda, which runs long after the loop: holding
            // i itself, it would see 4 whichever button was tapped.
            var category = (AwardVO.CATEGORY)i;
            Categories[i].Button.SetOnPointerClickCallback(() => chosen(category));
            Categories[i].Count.Value = Count(award => award.category == (int)category);
        }
        // The position is compared with award.rarity, so platinum must stand at 0 and copper at 3.
        Text[] rarities = [m_HavePlatinumText, m_HaveGoldText, m_HaveSilverText, m_HaveCopperText];
        for (var i = 0; i < rarities.Length; i++)
        {
            var rarity = i;
            // Counts cover all titles, whatever category or filter is chosen.
            rarities[i].Value = Count(award => award.rarity == rarity);
        }
        m_HaveAwardText.Value = Count(static _ => true);
        MakeListFromListType();

        string Count(Func<AwardVO, bool> isOne) => awards.Count(isOne).ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>
    /// Changes the choice alone; the lists and buttons follow at the next MakeListFromListType.
    /// </summary>
    public void ChangeListFromCategory(AwardVO.CATEGORY category) => m_SelectCategory = category;
    public void BannerTypeListForwardPage() => m_BannerTypeScrollCtrl.ListUpadateFromForwardPage();
    public void BannerTypeListBackPage() => m_BannerTypeScrollCtrl.ListUpadateFromBackPage();
    /// <summary>
    /// Changed while a view is still closing, this would make IsClose ask the other view, so the
    /// wait for closing belongs before it.
    /// </summary>
    public void ChangeListType() => m_listType = m_listType == LIST_TYPE.ICON_TYPE ? LIST_TYPE.BANNER_TYPE : LIST_TYPE.ICON_TYPE;
    /// <summary>
    /// A toggle between two values; MAX is not reached.
    /// </summary>
    public void ChangeSortType() => m_SortType = m_SortType == SORT_TYPE.ASCEND ? SORT_TYPE.DESCEND : SORT_TYPE.ASCEND;

    /// <summary>Lays out what is chosen now, and shows what that is.</summary>
    public void MakeListFromListType()
    {
        var isShelf = m_listType == LIST_TYPE.ICON_TYPE;
        var shown = AwardSortMethods.Choose(awards, m_SelectCategory, m_FilterFlg, m_SortKind, m_SortType);
        // Done for both views, so that going over to banners also frees the icons the shelves
        // held.
        m_AwardScrollCtrl.ReturnAllPoolIcon();
        // The view is made active before it is filled, and the other one is hidden.
        m_AwardScrollCtrl.Node.Active = isShelf;
        m_BannerTypeScrollCtrl.Node.Active = !isShelf;
        if (isShelf)
            m_AwardScrollCtrl.SetList(shown);
        else
            m_BannerTypeScrollCtrl.SetList(shown);
        m_NoDispObject.Active = shown.Count == 0;
        // The sign shows the view that a tap would lead to, so the shelves show picture 1, for
        // sentences, and the banners picture 0.
        m_ViewSign.Sprite = m_ViewSprites[isShelf ? 1 : 0];
        ChangeCategoryButtonSprite();
        ChangeSortButtonSprite();
    }

    void ChangeCategoryButtonSprite()
    {
        for (var i = 0; i < Categories.Length; i++)
        {
            // The chosen category gets the open picture and its button stops reacting, so the list
            // already shown cannot be asked for again.
            var isChosen = i == (int)m_SelectCategory;
            Categories[i].Button.SetImageSprite(m_CategorySprites[isChosen ? CATEGORY_BUTTON_SPRITE_TYPE_ON : CATEGORY_BUTTON_SPRITE_TYPE_OFF]);
            Categories[i].Button.SetInteractiveExceptColor(!isChosen);
        }
    }

    void ChangeSortButtonSprite() => m_SortButtonCtrl.SetTitle(text_mast_Proxy.Get_string(NameOf(m_SortKind, m_SortType)));

    public void OpenRq()
    {
        // The branch must be the same as in IsOpen, or a caller would wait on a view that was not
        // asked to open.
        if (m_listType == LIST_TYPE.ICON_TYPE)
            shelves.OpenRq();
        else
            m_BannerTypeScrollCtrl.OpenRq();
    }

    public void CloseRq()
    {
        if (m_listType == LIST_TYPE.ICON_TYPE)
            shelves.CloseRq();
        else
            m_BannerTypeScrollCtrl.CloseRq();
    }

    /// <summary>
    /// For banners the answer covers the active ones only, and an empty page is open at once.
    /// </summary>
    public bool IsOpen => m_listType == LIST_TYPE.ICON_TYPE ? shelves.IsOpen : m_BannerTypeScrollCtrl.IsAllContentSlindIn;
    public bool IsClose => m_listType == LIST_TYPE.ICON_TYPE ? shelves.IsClose : m_BannerTypeScrollCtrl.IsAllContentSlideOut;

    /// <summary>
    /// Picks the label for the order the player sees, which for ASCEND is the comparison order
    /// turned round. By get_time ASCEND therefore starts with the highest value and takes the
    /// DESCEND text. The last case serves rarity in the other direction and any key not named
    /// above.
    /// </summary>
    [return: TextKey]
    internal static string NameOf(SORT_KIND kind, SORT_TYPE type) => (kind, type) switch
    {
        (SORT_KIND.RARITY, SORT_TYPE.ASCEND) => "AWARD_ORDER_COMMON_FIRST",
        (SORT_KIND.GET_TIME, SORT_TYPE.ASCEND) => "PRESENT_BOX_DESCEND_ORDER",
        (SORT_KIND.GET_TIME, _) => "PRESENT_BOX_AESCEND_ORDER",
        (SORT_KIND.NAME, SORT_TYPE.ASCEND) => "AWARD_ORDER_NAME_BACKWARDS",
        (SORT_KIND.NAME, _) => "AWARD_ORDER_NAME",
        _ => "AWARD_ORDER_RARE_FIRST",
    };
}
