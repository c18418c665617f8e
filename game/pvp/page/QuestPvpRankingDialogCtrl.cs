/*
 * Opens a dialog with a scrolling ranking and holds the list back until the opening animation has
 * come to rest. Init hands over the ranking and the close callback, OpenRq starts the animation
 * and the state machine, and Update carries it from CONTENT_INIT through SCROLL_RESET to UPDATE.
 * CloseRq then hides the list and plays the closing animation. Call Init before OpenRq, because
 * OpenRq registers the callback stored there with the back key.
 */
namespace Tomoshibi;

/// <summary>Who has gathered most in a race. The lines come once the dialog lies open.</summary>
public sealed class QuestPvpRankingDialogCtrl : BaseDialogCtrl, IInfiniteScrollSetup
{
    enum SCROLL_STATE { CONTENT_INIT, SCROLL_RESET, UPDATE }

    [Wired] InfiniteScroll m_infiniteScroll = null!;
    [Wired] ScrollView m_scrollRect = null!;
    [Wired] Animator m_animator = null!;
    [Wired] ButtonCtrl m_buttonClose = null!;
    [Wired] Text m_textTitle = null!, m_textCaution = null!;
    /// <summary>
    /// UPDATE has no case in Update, so the dialog stays idle until OpenRq sets CONTENT_INIT.
    /// </summary>
    SCROLL_STATE m_scrollState = SCROLL_STATE.UPDATE;
    Action m_CBbuttonClose = static () => { };
    List<PvpRankingVo> m_rankingVOList = [];

    public bool isOpen() => m_animator.RestsIn("OpenLoop");
    public bool isClose() => m_animator.RestsIn("CloseLoop");

    protected override void Awake()
    {
        base.Awake();
        m_textTitle.Value = text_mast_Proxy.Get_string("OSD_RANKING_DIALOG_TITLE");
        m_textCaution.Value = text_mast_Proxy.Get_string("OSD_RANKING_DIALOG_INFO");
    }

    protected override void Start()
    {
        m_infiniteScroll.InitForLimited(this, m_scrollRect, 0);
        m_infiniteScroll.m_IsAutoCreate = false;
        ScrollToTop();
        m_scrollRect.Node.Active = false;
    }

    public void Init(List<PvpRankingVo> ranking, Action close)
    {
        m_scrollRect.Node.Active = true;
        (m_CBbuttonClose, m_rankingVOList) = (close, ranking);
        m_buttonClose.SetOnPointerClickCallback(close);
    }

    public void OpenRq()
    {
        m_animator.SetTrigger("Open");
        SA.m_AndroidBackKeyCtrl.RaiseBackKeyCallback(m_CBbuttonClose);
        m_scrollState = SCROLL_STATE.CONTENT_INIT;
    }

    public void CloseRq()
    {
        SA.m_AndroidBackKeyCtrl.RemoveBackKeyCallback(m_CBbuttonClose);
        m_animator.SetTrigger("Close");
        m_scrollRect.Node.Active = false;
    }

    protected override void Update()
    {
        switch (m_scrollState)
        {
            case SCROLL_STATE.CONTENT_INIT:
                // Init has switched the list on, so it is hidden again here while the opening
                // animation runs.
                m_scrollRect.Node.Active = false;
                if (!isOpen())
                    break;
                if (m_rankingVOList.Count > 0)
                    m_infiniteScroll.UpdateList(this, m_scrollRect.Content!, m_rankingVOList.Count, true);
                // An empty ranking skips the fill but still moves on; the scroll reset waits for
                // the next Update.
                m_scrollState = SCROLL_STATE.SCROLL_RESET;
                break;
            case SCROLL_STATE.SCROLL_RESET:
                ScrollToTop();
                m_scrollRect.Node.Active = true;
                m_scrollState = SCROLL_STATE.UPDATE;
                break;
        }
    }

    public void OnPostSetupItems() => m_infiniteScroll.onUpdateItem = OnUpdateItem;

    public void OnUpdateItem(int itemIndex, Node obj)
    {
        var line = m_rankingVOList.ElementAtOrDefault(itemIndex);
        // An index outside the ranking gives null and hides its node: with 3 entries, index 3 or
        // -1 shows nothing.
        obj.Active = line is not null;
        if (line is null)
            return;
        var content = obj.Get<QuestPvpRankingContent>()!;
        // The scroll list can hand over a node that was set up before, which then needs new data
        // but no second Init.
        if (content.InitEnd)
            content.DataUpdate(line);
        else
            content.Init(line);
    }

    void ScrollToTop() => m_scrollRect.NormalizedPosition = m_scrollRect.NormalizedPosition with { Y = 1f };

    protected override void OnDestroy()
    {
        foreach (var item in m_infiniteScroll.m_ItemList)
            item.Get<QuestPvpRankingContent>()?.Release();
    }
}
