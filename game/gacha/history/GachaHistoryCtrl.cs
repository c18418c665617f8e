/*
 * Lists past draws in a dialog, one scroll row for each prize, with the data of one server page at
 * a time. SetHistoryData stores the draws and works out the page count, so it has to come before
 * Open, which shows page 1. UpdateHistory flattens the stored draws into the row list that
 * OnUpdateItem then reads by index. The pager's buttons just pass the wanted page number to a
 * callback; the display turns when UpdateHistory is called, after new data has been set.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>What was drawn, prize by prize, the latest first. The server gives one page at a time.</summary>
public sealed class GachaHistoryCtrl : StandardDialogCtrl, IInfiniteScrollSetup
{
    readonly record struct GachaHistoryVOIndexPair(GachaHistoryVO Draw, int m_PrizeIndex, string m_RollCount);

    const int MAX_ONE_PAGE_CONTENT_NUM = 30, ELEVEN_ROLL_COUNT = 11;

    [Wired] ButtonCtrl m_CloseButton = null!, m_OuterDialogButton = null!;
    [Wired] GachaHistoryPagerCtrl m_Pager = null!;
    [Wired] InfiniteScroll m_InfiniteScroll = null!;
    [Wired] ScrollView m_ScrollRect = null!;
    [Wired] Text m_NoHistoryText = null!;

    List<GachaHistoryVO> m_GachaHistoryList = [];
    List<GachaHistoryVOIndexPair> m_GachaHistoryIndexList = [];
    int m_CurrentPageNum = 1, m_MaxPageNum;

    protected override void Start()
    {
        if (SVO.IsIphoneX())
            Node.LocalScale = CommonCanvasCtrl.IPHONEX_DIALOG_SCALE;
        m_InfiniteScroll.InitForLimited(this, m_ScrollRect, 0);
        m_ScrollRect.Node.Active = m_NoHistoryText.Node.Active = false;
        m_NoHistoryText.Value = text_mast_Proxy.Get_string("GACHA_HISTORY_NOTHING_HISTORY");
    }

    public void SetHistoryData(int totalCount, List<GachaHistoryVO> draws)
    {
        m_GachaHistoryList = draws;
        SetMaxPageNum(totalCount);
    }

    /// <summary>
    /// Integer division rounded up: 30 gives 59 / 30 = 1 page and 31 gives 60 / 30 = 2. Zero gives
    /// 29 / 30 = 0, which is why the pager is handed at least 1.
    /// </summary>
    void SetMaxPageNum(int totalCount) => m_MaxPageNum = (totalCount + MAX_ONE_PAGE_CONTENT_NUM - 1) / MAX_ONE_PAGE_CONTENT_NUM;

    public void SetCloseButtonCallback(Action callback)
    {
        m_CancellCallBack = callback;
        m_CloseButton.SetOnPointerClickCallback(callback);
        m_OuterDialogButton.SetOnPointerClickCallback(callback);
    }

    /// <summary>Hears the page that the player wants; the present one stays until that has come.</summary>
    public void SetPagerButtonCallback(Action<int> turn)
    {
        m_Pager.SetButtonCallback(() => Turn(1), () => Turn(-1));

        void Turn(int step)
        {
            // On page 1 a step of -1 gives 0 and is dropped without sound or callback. The current
            // number is not changed here, so a second press before UpdateHistory asks for the same
            // page again.
            var page = m_CurrentPageNum + step;
            if (page < 1 || page > m_MaxPageNum)
                return;
            SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_PAGE_CHANGE);
            turn(page);
        }
    }

    public override void Open()
    {
        base.Open();
        // Set before UpdateHistory, which fills the scroll only while its node is active.
        m_ScrollRect.Node.Active = m_GachaHistoryList.Count > 0;
        m_NoHistoryText.Node.Active = m_GachaHistoryList.Count == 0;
        m_Pager.Init(Math.Max(m_MaxPageNum, 1));
        UpdateHistory(1);
    }

    public override void Close()
    {
        base.Close();
        m_ScrollRect.Node.Active = m_NoHistoryText.Node.Active = false;
        // Without a new SetHistoryData the next Open would find no draws and show the text for an
        // empty history.
        m_GachaHistoryList = [];
    }

    /// <summary>Shows the page that has come.</summary>
    public void UpdateHistory(int page)
    {
        m_CurrentPageNum = page;
        // A draw with three prizes gives three entries, with places 0, 1 and 2, that share the
        // draw and its count text. The order of the draws and of their prizes is kept.
        m_GachaHistoryIndexList =
            [.. m_GachaHistoryList.SelectMany(static draw => draw.prize_list.Select((_, place) => new GachaHistoryVOIndexPair(draw, place, CountOf(draw))))];
        m_Pager.UpdatePage(page, Math.Max(m_MaxPageNum, 1));
        if (m_ScrollRect.Node.Active)
            m_InfiniteScroll.UpdateList(this, m_ScrollRect.Content!, m_GachaHistoryIndexList.Count, true);
    }

    public void OnPostSetupItems() => m_InfiniteScroll.onUpdateItem = OnUpdateItem;

    public void OnUpdateItem(int itemIndex, Node obj)
    {
        obj.Active = itemIndex >= 0 && itemIndex < m_GachaHistoryIndexList.Count;
        // The var pattern matches whatever it gets and just names the entry; obj.Active is the
        // guard that keeps an index outside the list from being read.
        if (obj.Active && m_GachaHistoryIndexList[itemIndex] is var row)
            obj.Get<GachaHistoryContentCtrl>()!.SetContentParam(row.Draw, row.m_PrizeIndex, row.m_RollCount);
    }

    /// <summary>
    /// Eleven that were paid for get a text of their own, while a free eleven is written as the
    /// plain number.
    /// </summary>
    static string CountOf(GachaHistoryVO draw) => draw.gacha_times == ELEVEN_ROLL_COUNT && !IsFreeGacha(draw.consume_item_info)
        ? text_mast_Proxy.Get_string("GACHA_HISTORY_ELEVEN_ROLL_COUNT") : draw.gacha_times.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Compares what stands behind the last colon: "a:b:0" is free, "a:b:10" is not. Without a
    /// colon the whole text is compared.
    /// </summary>
    public static bool IsFreeGacha(string consume) => consume.Split(':')[^1] == "0";
}
