/*
 * Fills one event row with its background, remaining time, tap handler and up to three featured
 * items. QuestEventListCtrl calls Set whenever it fills a row, so a reused row must have each of
 * these replaced or hidden.
 */
namespace Tomoshibi;

/// <summary>An event in the list of events.</summary>
public sealed class QuestEventCtrl : Component
{
    const int MAX_FEATURED_ITEM = 3;
    const float FeaturedItemSize = 74f;

    [Wired] Image m_ImageBackGround = null!;
    [Wired] SlideContentCtrl m_SlideCtrl = null!;
    [Wired] ButtonCtrl m_ButtonCtrl = null!;
    [Wired(Optional = true)] QuestTimeLimitView? m_TimeLimitView;
    [Wired] QuestRewardPrefabCtrl[] m_FeaturedItemCtrl = new QuestRewardPrefabCtrl[MAX_FEATURED_ITEM];

    public SlideContentCtrl GetSlideContent() => m_SlideCtrl;

    public void Set(int index, EventChapterListVO eventListVO, Sprite? backGroundSprite, Action<int, QuestListVO> onEventClickCallback)
    {
        if (m_TimeLimitView != null)
        {
            m_TimeLimitView.Set(eventListVO.to_time, text_mast_Proxy.Get_string("QUEST_EVENT_LIMIT_PREFIX"));
            // Comes after Set and uses &=, so a view that Set has hidden stays hidden, and a
            // training event hides it in addition.
            m_TimeLimitView.Node.Active &= eventListVO.event_type != OutGameConst.EVENT_TYPE_TRAINING;
        }
        m_ImageBackGround.Sprite = backGroundSprite;
        // The tap reports the event's first chapter. If the chapter list is null or empty, nothing
        // happens.
        m_ButtonCtrl.SetOnPointerClickCallback(() =>
        {
            if (eventListVO.chapter is [var first, ..])
                onEventClickCallback(index, first);
        });
        CreateFeaturedItemIcon(eventListVO);
    }

    /// <summary>The best of what can be won there, each as its kind's letter, ":" and its id.</summary>
    void CreateFeaturedItemIcon(EventChapterListVO eventListVO)
    {
        // "x:12" becomes "x" and "12". Empty entries and those without a colon are dropped before
        // slots are given out, so they leave no gap; a null list counts as empty.
        string[][] featured = [.. (eventListVO.featured_item_list ?? []).Where(static item => !item.IsNullOrNullStringOrEmpty())
            .Select(static item => item.Split(':')).Where(static item => item.Length > 1)];
        // Walks through the slots, not the items: with two items the third slot is switched off,
        // and items beyond the last slot are ignored.
        for (var i = 0; i < m_FeaturedItemCtrl.Length; i++)
        {
            m_FeaturedItemCtrl[i].Node.Active = i < featured.Length;
            if (i < featured.Length)
                m_FeaturedItemCtrl[i].Init(featured[i][0], featured[i][1], FeaturedItemSize);
        }
    }
}
