/*
 * Shows one page for each row of the loading tips table and lets the player turn them with two
 * buttons. Init builds and fills the pages once; OpenRq and CloseRq only set the Animator's
 * triggers. Where the optional buttons are wired, Show and Hide do both and keep the back key in
 * step; other screens call Init before OpenRq themselves.
 */
namespace Tomoshibi;

/// <summary>Pages through the people of the game while somebody waits.</summary>
public sealed class CharaInfoLoadingCtrl : Component, IInfiniteScrollSetup
{
    [Wired] Animator m_Animator = null!;
    [Wired] InfiniteScroll m_InfiniteScroll = null!;
    [Wired] ScrollView m_ScrollRect = null!;
    [Wired] ScrollSelector m_ScrollSelector = null!;
    [Wired] ButtonCtrl m_ButtonPrev = null!;
    [Wired] ButtonCtrl m_ButtonNext = null!;
    /// <summary>For screens that leave it to the player: one button shows the people, the other hides them.</summary>
    [Wired(Optional = true)] ButtonCtrl? m_ButtonOpen, m_ButtonClose;

    /// <summary>
    /// True once Init has run, not while it runs for the first time.
    /// </summary>
    bool m_IsFirstInit;
    int m_ListCount;
    bool m_IsPlaySe;

    protected override void Start()
    {
        if (m_ButtonOpen != null)
            m_ButtonOpen.SetOnPointerClickCallback(Show);
        if (m_ButtonClose != null)
            m_ButtonClose.SetOnPointerClickCallback(Hide);
    }

    void Show()
    {
        Init();
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OPEN);
        OpenRq();
        // While the people are shown the back key hides them; Hide takes this callback away again.
        SA.m_AndroidBackKeyCtrl.RaiseBackKeyCallback(Hide);
    }

    void Hide()
    {
        SA.m_AndroidBackKeyCtrl.RemoveBackKeyCallback(Hide);
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_CLOSE);
        CloseRq();
    }

    /// <summary>
    /// The screen may go while the people are still shown; without this the back key would call
    /// into a destroyed component.
    /// </summary>
    protected override void OnDestroy() => SA.m_AndroidBackKeyCtrl.RemoveBackKeyCallback(Hide);

    public void Init()
    {
        if (m_IsFirstInit)
            return;
        // Init turns the page sound on, so SetPlaySe(false) has an effect only after it. The flag
        // is set before the table is read: a table that is missing now leaves 0 pages, and a later
        // Init doesn't try again.
        m_IsFirstInit = m_IsPlaySe = true;
        m_ListCount = internal_chara_info_load_Proxy.Get_loading_tips_mast_VOs()?.elements.Count ?? 0;
        // As many items as rows: no page has to be reused for another row, so filling each once
        // below is enough.
        m_InfiniteScroll.SetInstantateCount(m_ListCount);
        // One page fills the view on every screen.
        m_ScrollRect.Node.SizeDelta = m_InfiniteScroll.m_ItemBase!.Size;
        m_InfiniteScroll.InitForLimited(this, m_ScrollRect, m_ListCount);
        m_ScrollSelector.Init(m_ListCount, 1, m_ButtonPrev, m_ButtonNext, 0, 0);
        m_ScrollSelector.SetCallbackStartMove(() =>
        {
            // Looked up at each move, so SetPlaySe also works on pages that are already built.
            if (m_IsPlaySe)
                SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_PAGE_CHANGE);
        });
        m_ButtonPrev.SetOnPointerClickCallback(() => m_ScrollSelector.OnHorizontalPrev(false));
        m_ButtonNext.SetOnPointerClickCallback(() => m_ScrollSelector.OnHorizontalNext(false));
        for (var i = 0; i < m_InfiniteScroll.m_ItemList.Count; i++)
        {
            var page = m_InfiniteScroll.m_ItemList[i].Get<DataLoadCharaInfoCtrl>()!;
            page.Init();
            page.UpdateInfomationByIndex(i);
        }
    }

    public void SetPlaySe(bool isPlaySe) => m_IsPlaySe = isPlaySe;

    public void OnPostSetupItems()
    {
        m_InfiniteScroll.onUpdateItem += OnUpdateItem;
        m_ScrollRect.Movement = ScrollMovement.Unrestricted;
    }

    /// <summary>All pages are there from the beginning.</summary>
    public void OnUpdateItem(int itemIndex, Node obj) { }

    public void OpenRq() => m_Animator.SetTrigger("Open");
    public void CloseRq() => m_Animator.SetTrigger("Close");
    /// <summary>
    /// While the Animator rests in neither loop, IsOpen and IsClose are both false: not open
    /// doesn't mean closed.
    /// </summary>
    public bool IsOpen() => m_Animator.RestsIn("OpenLoop");
    public bool IsClose() => m_Animator.RestsIn("CloseLoop");
}
