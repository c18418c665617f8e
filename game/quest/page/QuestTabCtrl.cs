namespace Tomoshibi;

/// <summary>The tabs above the story's parts and above the events.</summary>
public sealed class QuestTabCtrl : Component
{
    [Wired] CommonTabListBaseCtrl m_TabListCtrl = null!;
    readonly List<MainPartCategory> m_ShowTabCategoryOrderList = [];

    public enum MainPartCategory { NOT_REGULAR, FIRST_MAIN, EXTRA_STORY_SOUTH, SHADOW_CHARA_STORY, EXTRA_STORY_KITCHEN }
    public enum SubCategory { EVENT, COLLECTION, SARVEK_ACQUIRE, RETURNING_EVENT }

    /// <param name="questType">One of the chapter categories; only the story and the events have tabs.</param>
    public void Init(int questType, int defaultID, Action<int> onClickCallback) => m_TabListCtrl.Init(questType switch
    {
        OutGameConst.CHAPTER_CATEGORY_NORMAL => PartTabSetting(),
        OutGameConst.CHAPTER_CATEGORY_EVENT => EventTabSetting(),
        OutGameConst.CHAPTER_CATEGORY_COOP or OutGameConst.CHAPTER_CATEGORY_TRAINING => [],
        _ => throw new InvalidOperationException($"予期しないcase文です。{questType}"),
    }, defaultID, onClickCallback);

    List<string> PartTabSetting()
    {
        m_ShowTabCategoryOrderList.Clear();
        m_ShowTabCategoryOrderList.AddRange(Enum.GetValues<MainPartCategory>().Where(static category =>
            category != MainPartCategory.NOT_REGULAR && SVO.main_quests.Exists(part => CategoryOf(part) == (int)category)));
        return m_ShowTabCategoryOrderList.ConvertAll(static category => text_mast_Proxy.Get_string($"QUEST_NORMAL_TABNAME_{category:D}"));
    }

    /// <summary>A tab's place is its <see cref="SubCategory"/>: only the last one can be missing.</summary>
    static List<string> EventTabSetting() =>
        [.. Enum.GetValues<SubCategory>().Where(static category => category != SubCategory.RETURNING_EVENT || OutGameUtility.IsExistsReturningEvent())
            .Select(static category => text_mast_Proxy.Get_string($"QUEST_EVENT_TAB_SUB_CATEGORY_{category}"))
            .Where(static title => !title.IsNullOrNullStringOrEmpty())];

    /// <summary>The <see cref="MainPartCategory"/> that a part belongs to: that of its first chapter.</summary>
    public static int CategoryOf(QuestPartVO part) =>
        part.quests is [var first, ..] ? battle_chapter_mast_Proxy.Get_battle_chapter_VO_From_id(first.chapter_id)?.tab_number ?? 0 : 0;

    public void ChangeSelectedTab(int index) => m_TabListCtrl.ChangeSelectedTab(index);
    public int GetSelectTabNumber(int index) => (int)m_ShowTabCategoryOrderList.ElementAtOrDefault(index);

    /// <summary>Marks the tabs with events that the player has not looked at.</summary>
    public void UpdateFlowerMark(List<string> eventTypes, List<string> viewedEventIds) => m_TabListCtrl.SetActiveUpdateMark(
        [.. SVO.event_chapters.Where(chapter => chapter.IsInEventTime()
            && eventTypes.Contains(chapter.event_type) && !viewedEventIds.Contains(chapter.event_id))
            .Select(static chapter => event_control_mast_Proxy.GetEventControlMastFromEventId(chapter.event_id))
            .Where(static row => row is not null).Select(static row => (int)row!.sub_category).Distinct()]);
}
