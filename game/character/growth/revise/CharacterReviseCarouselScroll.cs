/*
 * Builds one page for each sheet, lets the player leaf through them by arrows or scrolling and
 * keeps the pager in step. Init makes the pages and must come before anything that touches them;
 * it does nothing more until isInitialize is set to false. OpenRq and CloseRq only leave a wish
 * with the panel switch, which Update carries out through Open and Close once the pages stand. The
 * Update methods for content pair sheets with pages by position, so the order of the list matters.
 */
namespace Tomoshibi;

/// <summary>The viewed person's sheets side by side. Page and sheet have the same number; the special one is the last and shows once it is open.</summary>
public sealed class CharacterReviseCarouselScroll : Component
{
    const float m_PagerSpacing = 20f;

    [Wired] Node m_PagerPrefab = null!;
    [Wired] Node m_ContantPrefab = null!;
    [Wired] Node m_ContentsGrid = null!;
    [Wired] Node m_PagerEmitter = null!;
    [Wired] ScrollView m_ScrollRect = null!;
    [Wired] ButtonCtrl m_ArrowLeftButton = null!, m_ArrowRightButton = null!;
    [Wired] Node m_ArrowsRoot = null!;
    [Wired] ScrollSelector m_ScrollSelector = null!;

    List<CharacterReviseSheetCtrl>? m_Contents;
    Pager? m_PagerCtrl;
    Animator m_Animator = null!;
    PanelSwitch panel = null!;
    Vector2 m_ContentSize;

    /// <summary>The pages stand. Who wants them anew says that they don't.</summary>
    public bool isInitialize { get; set; }
    /// <summary>
    /// False before Init as well, so waiting for it covers both the making of the pages and their
    /// content.
    /// </summary>
    public bool m_IsLoadCompleted => m_Contents?.TrueForAll(static page => !page.IsMakingContent()) ?? false;
    public ScrollSelector scrollSelector => m_ScrollSelector;
    public ScrollView scrollRect => m_ScrollRect;
    public int GetCurrentPageIndex() => m_PagerCtrl == null ? 0 : m_PagerCtrl.currentIndex;

    int SpecialPage => m_Contents?.FindIndex(static page => page.isEvolveSheet) ?? -1;

    protected override void Awake()
    {
        m_Animator = Get<Animator>()!;
        panel = new(m_Animator, "FrameInLoop", "FrameOutLoop");
        m_ArrowsRoot.Active = false;
    }

    protected override void Update()
    {
        // Pager and pages exist only after Init. A wish to open that comes earlier is served when
        // they do, and Open can rely on m_Contents.
        if (!isInitialize)
            return;
        m_PagerCtrl!.SetPageDisplayFromIndex(m_ScrollSelector.m_CurrentHorizontalIndex);
        panel.Serve(Open, Close);
    }

    protected override void OnDestroy() => Clear();

    public void OpenRq() => panel.OpenRq();
    public void CloseRq() => panel.CloseRq();
    public bool IsOpen() => panel.IsOpen;
    public bool IsClose() => panel.IsClose;

    public void Open()
    {
        m_Animator.SetTrigger("FrameIn");
        m_ArrowsRoot.Active = true;
        m_Contents!.ForEach(static page => page.LightUp());
    }

    public void Close()
    {
        m_Animator.SetTrigger("FrameOut");
        m_ArrowsRoot.Active = false;
    }

    public void Init(List<SoulSheetVO> soulSheetVOs, Action leftButtonCallback, Action rightButtonCallback)
    {
        if (isInitialize)
            return;
        // Pages of an earlier filling are destroyed here, while the pager further down is kept and
        // only reset.
        Clear();
        // Taken from the prefab, because FitGrid needs the width before any page is made.
        m_ContentSize = m_ContantPrefab.Get<CharacterReviseSheetCtrl>()!.SheetSize;
        m_Contents = [];
        foreach (var sheet in soulSheetVOs.Where(static sheet => !sheet.IsSpecialSheet() || sheet.open))
            AddPage(sheet);
        FitGrid(m_Contents.Count);
        // Comes after the pages have been added, since the selector is told their number.
        StartAt(0);
        if (m_PagerCtrl == null)
        {
            m_PagerCtrl = PrefabHolder.InstantiatePrefabTo<Pager>(m_PagerPrefab, m_PagerEmitter);
            m_PagerCtrl.SetSpace(m_PagerSpacing);
        }
        else
            m_PagerCtrl.Reset();
        m_PagerCtrl.Init(m_Contents.Count, 0);
        m_ArrowLeftButton.SetOnPointerClickCallback(leftButtonCallback);
        m_ArrowRightButton.SetOnPointerClickCallback(rightButtonCallback);
        isInitialize = true;
    }

    /// <summary>Hangs up the special sheet too. The page that shows stays; <see cref="SetSpecialSheetScrollPos"/> goes on to the new one.</summary>
    public void AddReviseCarouselScroll(List<SoulSheetVO> soulSheetVOs)
    {
        foreach (var sheet in soulSheetVOs.Where(static sheet => sheet.IsSpecialSheet()))
            AddPage(sheet);
        var page = m_PagerCtrl!.currentIndex;
        // The pager is built anew for the larger number but at the page that was showing, so
        // adding a sheet doesn't move the view.
        m_PagerCtrl.Reset();
        m_PagerCtrl.Init(m_Contents!.Count, page);
        FitGrid(soulSheetVOs.Count);
    }

    /// <param name="isScroll">From the page before it; otherwise it is there at once.</param>
    public void SetSpecialSheetScrollPos(bool isScroll)
    {
        var page = SpecialPage;
        if (page < 0)
            return;
        // With five pages and the special one at index 4, scrolling starts at 3 and takes one step
        // on. Without scrolling it starts at 4 directly.
        StartAt(isScroll ? page - 1 : page);
        if (isScroll)
            m_ScrollSelector.OnHorizontalNext(false);
        else
            m_ScrollRect.NormalizedPosition = m_ScrollRect.NormalizedPosition with { X = m_Contents!.Count > 1 ? (float)page / (m_Contents.Count - 1) : 0f };
    }

    public void SpecialSheetReviseIconsSetActive(bool isActive)
    {
        if (SpecialPage is >= 0 and var page)
            m_Contents![page].ReviseIconsSetActive(isActive);
    }

    public void UpdateContentDisplays(List<SoulSheetVO> sheets) => ForEach(sheets, static (page, sheet) => page.UpdateInfo(sheet));
    public void UpdateContentIcon(List<SoulSheetVO> sheets) => ForEach(sheets, static (page, sheet) => page.UpdateInfoIcon(sheet));
    public void UpdateContentSheet(List<SoulSheetVO> sheets) => ForEach(sheets, static (page, sheet) => page.UpdateInfoSheet(sheet));
    /// <summary>
    /// Reaches only the pages that exist now. One added later by AddReviseCarouselScroll needs the
    /// callbacks set again.
    /// </summary>
    public void SetOnReviseIconClickCallback(Action<CharacterReviseIconCtrl> callback) =>
        m_Contents?.ForEach(page => page.SetOnReviseIconClickCallback(callback));
    public void SetOnUnlockButtonClickCallback(Action<int> callback) => m_Contents?.ForEach(page => page.SetOnUnlockButtonClickCallback(callback));

    void ForEach(List<SoulSheetVO> sheets, Action<CharacterReviseSheetCtrl, SoulSheetVO> update)
    {
        // Zip stops at the shorter list: five sheets and four pages give four updates. The special
        // sheet, still closed and last, is the one left out. Before Init nothing happens.
        foreach (var (page, sheet) in (m_Contents ?? []).Zip(sheets))
            update(page, sheet);
    }

    void AddPage(SoulSheetVO sheet)
    {
        var page = PrefabHolder.InstantiatePrefabTo<CharacterReviseSheetCtrl>(m_ContantPrefab, m_ContentsGrid);
        page.Make(sheet, sheet.IsSpecialSheet());
        m_Contents!.Add(page);
    }

    void StartAt(int page)
    {
        m_ScrollSelector.Init(m_Contents!.Count, 1, m_ArrowLeftButton, m_ArrowRightButton, page, 0);
        m_ScrollSelector.SetSrcHIndex();
    }

    /// <summary>
    /// The grid is made as wide as all its pages together; its height is kept.
    /// </summary>
    void FitGrid(int pages) => m_ContentsGrid.SizeDelta = m_ContentsGrid.SizeDelta with { X = m_ContentSize.X * pages };

    void Clear()
    {
        // A page may have been destroyed along with the scene, so each is tested before its node
        // is removed.
        foreach (var page in m_Contents ?? [])
            if (page != null)
                Destroy(page.Node);
        m_Contents = null;
    }
}
