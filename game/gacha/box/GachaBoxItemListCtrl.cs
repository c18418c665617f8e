/*
 * Shows what a box still holds and swaps the gacha page for a list of its prizes and back.
 * UpdateBoxItemList stores the numbers and the merged prizes; OpenBoxItemList and CloseBoxItemList
 * only start a slide. Update then moves the panels frame by frame, and GoOn starts the second half
 * or comes to rest. The scroll asks for rows through OnUpdateItem, which reads the stored prizes,
 * so the data must be there before the list is opened.
 */
using static Tomoshibi.GachaBoxItemListCtrl.SlideState;

namespace Tomoshibi;

/// <summary>What is left in a box: as two numbers on the page, and as a list for which the page makes room.</summary>
public sealed class GachaBoxItemListCtrl : Component, IInfiniteScrollSetup
{
    /// <summary>
    /// Opening runs SLIDE_OUT_UI, SLIDE_IN_BOX_ITEM_LIST, WAIT; closing runs
    /// SLIDE_OUT_BOX_ITEM_LIST, SLIDE_IN_UI, WAIT. WAIT must stay first, because a new component
    /// starts with the value 0.
    /// </summary>
    public enum SlideState { WAIT, SLIDE_OUT_UI, SLIDE_IN_BOX_ITEM_LIST, SLIDE_OUT_BOX_ITEM_LIST, SLIDE_IN_UI }

    static readonly Vector3 BOX_RESET_PARENT_BIGGER_SCALE = new(1.15f, 1.15f, 1f), BOX_RESET_PARENT_DEFAULT_SCALE = Vector3.One;

    [Wired] Node m_RectTransform = null!;
    /// <summary>On the page, and beside the list.</summary>
    [Wired] Node m_GachaBoxInfoTransform = null!, m_OtherUIParent = null!;
    /// <summary>The button for the next box stands in the one or the other.</summary>
    [Wired] Node m_GachaBoxResetParent = null!;
    [Wired] Node m_MainUITransform = null!, m_HeaderTransform = null!;
    [Wired] Text m_GachaBoxInfoLimitText = null!, m_GachaBoxInfoRemainText = null!, m_TheText = null!,
        m_LotteryBoxText = null!, m_OtherParentLimitText = null!, m_OtherParentRemainText = null!;
    [Wired] InfiniteScroll m_InfiniteScroll = null!;
    [Wired] ScrollView m_ScrollRect = null!;
    [Wired(Optional = true)] Vector2 m_DefaultBoxResetParentPos = new(0f, 20f), m_InfoBoxResetParentPos = new(212.5f, 0f);
    [Wired(Optional = true)] float m_NormalPosX = 700f, m_SlideInTargetPosX, m_NormalHeaderPosY = -841f,
        m_SlideOutHeaderPosY = -750f, m_NormalMainUIPosX, m_SlideOutMainUIPosX = 700f;
    [Wired(Optional = true)] float m_SlideInTime = 0.3f, m_SlideOutTime = 0.3f;

    SlideState m_SlideState;
    float m_CurrentTime;
    List<GachaBoxItemVO> m_ItemList = [];

    /// <summary>
    /// Changes only when a whole opening or closing has ended, so it is still true while the list
    /// slides out.
    /// </summary>
    public bool IsShow { get; private set; }
    public bool IsExitSlideAnimation => m_SlideState == WAIT;

    protected override void Awake()
    {
        m_GachaBoxInfoLimitText.Value = m_OtherParentLimitText.Value = text_mast_Proxy.Get_string("GACHA_BOX_REMAIN_ITEM_COUNT");
        m_TheText.Value = text_mast_Proxy.Get_string("GACHA_BOX_COUNT_TEXT_0");
        m_LotteryBoxText.Value = text_mast_Proxy.Get_string("GACHA_BOX_COUNT_TEXT_1");
        // Set up with no rows; OpenBoxItemList gives the real number.
        m_InfiniteScroll.InitForLimited(this, m_ScrollRect, 0);
        m_ScrollRect.Node.Active = false;
    }

    /// <summary>The list shows it when it opens next.</summary>
    public void UpdateBoxItemList(GachaBoxResponseVO box)
    {
        // An answer without prizes leaves the earlier numbers and list standing.
        if (box.m_GachaBoxItemVO.Count == 0)
            return;
        m_GachaBoxInfoRemainText.Value = m_OtherParentRemainText.Value = RemainText(box.remain_cnt, box.max_include_cnt);
        // Rows with the same GetInfo become one with their counts added: 3 of 10 and 2 of 5 left
        // become 5 of 15.
        m_ItemList = ItemListSort(box.m_GachaBoxItemVO);
    }

    public static string RemainText(int remain, int all) => text_mast_Proxy.Format(remain < 1 ? "GACHA_BOX_EXIT_REMAIN" : "GACHA_BOX_REMAIN", remain, all);

    /// <summary>The same prize once, at the place of its first row.</summary>
    public static List<GachaBoxItemVO> ItemListSort(IEnumerable<GachaBoxItemVO> rows) =>
        [.. rows.GroupBy(static row => row.GetInfo()).Select(static same => new GachaBoxItemVO
        {
            reward_type = same.First().reward_type, include_cnt = same.Sum(static row => row.include_cnt), remain_cnt = same.Sum(static row => row.remain_cnt),
            chara_id = same.Key, accessory_id = same.Key, item_info = same.Key,
        })];

    public void OpenBoxItemList()
    {
        m_ScrollRect.Node.Active = true;
        // Rows are counted anew at every opening, which is how prizes stored since the last one
        // come into view.
        m_InfiniteScroll.UpdateList(this, m_ScrollRect.Content!, m_ItemList.Count, true);
        Begin(SLIDE_OUT_UI);
    }

    /// <summary>
    /// Like opening, this does not look at the present state and would cut into a running slide;
    /// IsExitSlideAnimation tells whether one has ended.
    /// </summary>
    public void CloseBoxItemList() => Begin(SLIDE_OUT_BOX_ITEM_LIST);

    /// <summary>The pool has taken all icons back.</summary>
    public void ResetItemListIcon() => m_InfiniteScroll.m_ItemList.ForEach(static row => row.Get<GachaBoxContentCtrl>()!.ReleaseIcon());

    public void OnPostSetupItems() => m_InfiniteScroll.onUpdateItem = OnUpdateItem;

    public void OnUpdateItem(int itemIndex, Node obj)
    {
        // The scroll may ask for places outside the list; such rows are hidden and not filled.
        obj.Active = itemIndex >= 0 && itemIndex < m_ItemList.Count;
        if (obj.Active)
            obj.Get<GachaBoxContentCtrl>()!.SetContent(m_ItemList[itemIndex]);
    }

    protected override void Update()
    {
        if (m_SlideState == WAIT)
            return;
        m_CurrentTime += Clock.SmoothDelta;
        var time = m_SlideState is SLIDE_OUT_UI or SLIDE_OUT_BOX_ITEM_LIST ? m_SlideOutTime : m_SlideInTime;
        // Held at 1 so that a late frame does not overshoot: 0.33 s of 0.3 s would otherwise be
        // 1.1.
        var progress = Math.Min(m_CurrentTime / time, 1f);
        switch (m_SlideState)
        {
            case SLIDE_OUT_UI: SlideMain(progress); break;
            case SLIDE_IN_BOX_ITEM_LIST: HorizontalSlide(m_RectTransform, m_NormalPosX, m_SlideInTargetPosX, progress); break;
            case SLIDE_OUT_BOX_ITEM_LIST: HorizontalSlide(m_RectTransform, m_SlideInTargetPosX, m_NormalPosX, progress); break;
            // Runs the way out backwards, so the page and the header return along the same path.
            case SLIDE_IN_UI: SlideMain(1f - progress); break;
        }
        // Comes after the move, so the panel has reached its exact end before the next state
        // begins.
        if (progress >= 1f)
            GoOn();
    }

    void GoOn()
    {
        switch (m_SlideState)
        {
            case SLIDE_OUT_UI:
                // The button changes its parent between the two slides, when the page is already
                // out and the list is not yet in.
                MoveResetButton(m_OtherUIParent, m_DefaultBoxResetParentPos, BOX_RESET_PARENT_BIGGER_SCALE);
                Begin(SLIDE_IN_BOX_ITEM_LIST);
                break;
            case SLIDE_OUT_BOX_ITEM_LIST:
                MoveResetButton(m_GachaBoxInfoTransform, m_InfoBoxResetParentPos, BOX_RESET_PARENT_DEFAULT_SCALE);
                Begin(SLIDE_IN_UI);
                break;
            // Both slides inwards end here. After the list has come in the scroll view stays
            // active; after the page has returned it is switched off.
            default:
                IsShow = m_SlideState == SLIDE_IN_BOX_ITEM_LIST;
                m_ScrollRect.Node.Active = IsShow;
                m_SlideState = WAIT;
                break;
        }
    }

    void Begin(SlideState state) => (m_SlideState, m_CurrentTime) = (state, 0f);

    /// <summary>At 1 the page is out of sight, and the money stands higher.</summary>
    void SlideMain(float progress)
    {
        HorizontalSlide(m_MainUITransform, m_NormalMainUIPosX, m_SlideOutMainUIPosX, progress);
        HeaderSlide(progress);
    }

    /// <summary>
    /// Moves the header through the Y of its size and not its position: halfway between the default
    /// -841 and -750 it is -795.5.
    /// </summary>
    void HeaderSlide(float progress) =>
        m_HeaderTransform.SizeDelta = m_HeaderTransform.SizeDelta with { Y = float.Lerp(m_NormalHeaderPosY, m_SlideOutHeaderPosY, progress) };

    static void HorizontalSlide(Node panel, float from, float to, float progress) =>
        panel.AnchoredPosition = panel.AnchoredPosition with { X = float.Lerp(from, to, progress) };

    void MoveResetButton(Node parent, Vector2 place, Vector3 scale)
    {
        // The parent comes first, since the local place and scale set next are relative to it.
        m_GachaBoxResetParent.SetParent(parent);
        (m_GachaBoxResetParent.LocalPosition, m_GachaBoxResetParent.LocalScale) = (new(place, 0f), scale);
    }
}
