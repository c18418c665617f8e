/*
 * Shows a subject's help pages in a scroll list once each picture has been asked for and answered.
 * Init takes the rows and either opens at once from the sprite cache or starts LoadImages, which
 * fetches what is lacking and then opens. Setup gives the page count to the scroll, whose item
 * event calls OnUpdateItem to fill a page from the rows and the cache. The page buttons and the
 * Android back key share CloseRq.
 */
using System.Collections;

namespace Tomoshibi;

/// <summary>The help pages of one subject, side by side. It opens by itself once their pictures are here.</summary>
public sealed class TutorialScrollCtrl : Component, IInfiniteScrollSetup
{
    const float FadeSpeed = 5f;

    [Wired] CanvasGroupTweenAlpha m_TweenAlpha = null!;
    [Wired] InfiniteScroll m_InfiniteScroll = null!;
    [Wired] ScrollView m_ScrollRect = null!;
    [Wired] ScrollSelector m_ScrollSelector = null!;
    [Wired] ButtonCtrl m_ButtonPrev = null!;
    [Wired] ButtonCtrl m_ButtonNext = null!;
    [Wired] Pager m_Pager = null!;

    readonly Dictionary<string, Sprite> m_CacheTutorialSprites = [];
    bool m_IsLoadCompleted;
    IReadOnlyList<tutorial_outgame_mast_VO> tutorial_mast_VOs = [];
    int m_ListCount;

    public bool IsLoadCompleted() => m_IsLoadCompleted;
    public bool IsOpen() => m_TweenAlpha.IsOpen();
    public bool IsCloseRq() => m_TweenAlpha.IsCloseRq();
    public bool IsClose() => m_TweenAlpha.IsClose();

    public void Init(IReadOnlyList<tutorial_outgame_mast_VO> rows)
    {
        tutorial_mast_VOs = rows;
        // Opening at once needs an earlier finished load and a cached picture for each new row. A
        // picture that came back null is not cached, so its subject goes through LoadImages again.
        m_IsLoadCompleted = m_IsLoadCompleted && rows.All(row => m_CacheTutorialSprites.ContainsKey(row.image));
        if (m_IsLoadCompleted)
            SetupAndOpen();
        else
            _ = SA.m_TutorialManager.StartRoutine(LoadImages());
    }

    public void OpenRq()
    {
        if (m_TweenAlpha.IsOpen() || m_TweenAlpha.IsOpenRq())
            return;
        m_TweenAlpha.SetSpeed(FadeSpeed);
        m_TweenAlpha.OpenRq(null);
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OPEN);
        SA.m_AndroidBackKeyCtrl.PushBackKeyCallback(CloseRq);
    }

    public void CloseRq()
    {
        if (!m_TweenAlpha.IsOpen())
            return;
        m_TweenAlpha.CloseRq(null);
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_CLOSE);
        SA.m_AndroidBackKeyCtrl.RemoveBackKeyCallback(CloseRq);
    }

    public void OnPostSetupItems() => m_InfiniteScroll.onUpdateItem += OnUpdateItem;

    public void OnUpdateItem(int itemIndex, Node obj)
    {
        // Items outside the list are hidden, not filled: with 3 pages, 0 to 2 get a row, while -1
        // and 3 are switched off.
        obj.Active = itemIndex >= 0 && itemIndex < m_ListCount;
        if (!obj.Active)
            return;
        var row = tutorial_mast_VOs[itemIndex];
        obj.Get<TutorialScrollContentCtrl>()!.Init(row, m_CacheTutorialSprites.GetValueOrDefault(row.image), CloseRq);
    }

    protected override void OnDestroy()
    {
        // When destroyed while still open, CloseRq has not run, so its back-key entry must be
        // taken out here.
        SA.m_AndroidBackKeyCtrl.RemoveBackKeyCallback(CloseRq);
        tutorial_mast_VOs = [];
        m_CacheTutorialSprites.Clear();
    }

    IEnumerator LoadImages()
    {
        foreach (var row in tutorial_mast_VOs)
        {
            if (m_CacheTutorialSprites.ContainsKey(row.image))
                continue;
            var answered = false;
            ResourceUtil.LoadTutorialImage(row.image, picture =>
            {
                answered = true;
                if (picture is not null)
                    m_CacheTutorialSprites[row.image] = picture;
            });
            // Waiting frame by frame makes the pictures load one after another. A null answer ends
            // the wait too, and that page then shows its missing mark.
            while (!answered)
                yield return null;
        }
        SetupAndOpen();
        m_IsLoadCompleted = true;
    }

    void SetupAndOpen()
    {
        Setup();
        OpenRq();
    }

    void Setup()
    {
        Node.Active = true;
        m_ListCount = tutorial_mast_VOs.Count;
        if (m_InfiniteScroll.isInitListComplete)
            m_InfiniteScroll.UpdateList(this, m_InfiniteScroll.Node, m_ListCount, true);
        else
            m_InfiniteScroll.InitForLimited(this, m_ScrollRect, m_ListCount);

        m_ScrollSelector.InitPages(m_ListCount, m_ButtonPrev, m_ButtonNext, m_Pager);
    }
}
