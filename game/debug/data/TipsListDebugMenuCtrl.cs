/*
 * Lists the loading tips in an infinite scroll and opens the real loading screen for the one
 * tapped. OpenRq creates the scroll once and refreshes it later; OnUpdateItem gives each cell its
 * tip and CallbackContent as the tap handler. While a tip is shown the list is hidden, and
 * PutAwayTip turns that round.
 */
namespace Tomoshibi;

/// <summary>All tips of the loading screen; a tap shows one as the player sees it.</summary>
public sealed class TipsListDebugMenuCtrl : DebugPanel, IInfiniteScrollSetup
{
    [Wired] InfiniteScroll m_InfiniteScroll = null!;
    [Wired] ScrollView m_ScrollRect = null!;

    bool m_IsCreatedList;

    /// <summary>
    /// Read from the proxy at each use; without a table the list is empty and not null.
    /// </summary>
    static List<loading_tips_mast_VO> Tips => internal_loading_tips_Proxy.Get_loading_tips_mast_VOs()?.elements ?? [];

    public override void OpenRq()
    {
        // In these two scenes the panel does not open, and a message says so instead.
        if (SA.m_SQManager.IsSameScene([SQ.GAME_START, SQ.DATA_LOAD]))
        {
            Tell("エラー", "マイページ画面以降に進んだら操作ができるようになります");
            return;
        }
        base.OpenRq();
        if (m_IsCreatedList)
            UpdateList();
        else
            m_InfiniteScroll.InitForLimited(this, m_ScrollRect, Tips.Count);
        m_IsCreatedList = true;
    }

    public void UpdateList() => m_InfiniteScroll.UpdateList(this, m_InfiniteScroll.Node, Tips.Count, true);

    public override void OnClickX() => OnClickCloseButton();

    public void OnClickCloseButton()
    {
        // The first press puts the tip away and returns to the list; the next one closes the
        // panel.
        if (SA.m_TipLoadingCtrl.IsOpen())
            PutAwayTip();
        else
            CloseRq();
    }

    public override void CloseRq()
    {
        // Closing by another way than the button may find a tip still open. It is put away first,
        // so the list is visible again at the next opening.
        if (SA.m_TipLoadingCtrl.IsOpen())
            PutAwayTip();
        base.CloseRq();
    }

    void PutAwayTip()
    {
        m_ScrollRect.Node.Active = true;
        SA.m_TipLoadingCtrl.CloseRq();
    }

    public void OnPostSetupItems() => m_InfiniteScroll.onUpdateItem = OnUpdateItem;

    public void OnUpdateItem(int itemIndex, Node obj)
    {
        // The scroll may ask for an index outside the list, such as -1 or Tips.Count; such a cell
        // is hidden and not filled.
        obj.Active = itemIndex >= 0 && itemIndex < Tips.Count;
        if (obj.Active)
            obj.Get<TipsContentDebugCtrl>()!.Init(Tips[itemIndex].tips_id, CallbackContent);
    }

    void CallbackContent(uint tipsId)
    {
        m_ScrollRect.Node.Active = false;
        SA.m_TipLoadingCtrl.OpenRq(Tips.First(tip => tip.tips_id == tipsId), true);
    }
}
