/*
 * Describes one event: its time, pictures, rewards and chapters, with questions that can be asked
 * about them. The chapter searches and both measures of clearing work on the chapter list, so they
 * are only meaningful once it is filled. GetClientMaster is the one method that changes anything:
 * it looks up the master entry for event_id, which must be set before.
 */
namespace Tomoshibi;

/// <summary>An event with its chapters.</summary>
public sealed class EventChapterListVO
{
    public string event_type { get; set; } = "";
    [Answered] public string event_id { get; set; } = "";
    [Answered] public long from_time { get; set; }
    [Answered] public long to_time { get; set; }
    public List<QuestListVO> chapter { get; set; } = [];
    public string webview_url { get; set; } = "";
    [Answered] public string chapter_image_url { get; set; } = "";
    [Answered] public string bg_image_url { get; set; } = "";
    public string[]? help_image_urls { get; set; }
    [Answered] public string boss_image_url { get; set; } = "";
    [Answered("moddt")] public long data_update_time { get; set; }
    public long chapter_data_last_update_time { get; set; }
    public long bg_data_last_update_time { get; set; }
    public long help_data_last_update_time { get; set; }
    public long boss_data_last_update_time { get; set; }
    public int total_event_point { get; set; }
    public List<ScenarioEventPointRewardVO> event_point_rewards { get; set; } = [];
    [Answered("quest_key_campaign")] public QuestCampaignVO? actPointCampaignVO { get; set; }
    /// <summary>Its last chapter has opened since the list before.</summary>
    public bool is_unlock_continual_battle_room_chapter { get; set; }
    [Answered("featured_item")] public List<string>? featured_item_list { get; set; }
    /// <summary>
    /// Null until GetClientMaster has run.
    /// </summary>
    public event_control_mast_VO? m_event_control_mast_VO { get; set; }

    public void GetClientMaster() => m_event_control_mast_VO = event_control_mast_Proxy.GetEventControlMastFromEventId(event_id);

    public bool IsInEventTime()
    {
        var now = TimeUtil.GetNowUnixTimeStamp();
        // Both ends are outside: from 100 to 200, the event runs at 101 and 199 but not at 100 or
        // 200.
        return now > from_time && now < to_time;
    }

    public bool IsExistQuestListByChapterId(string chapter_id) => GetQuestListVOByChapterId(chapter_id) is not null;
    public bool IsExistQuestListByChapterNo(int chapter_no) => GetQuestListVOByChapterNo(chapter_no) is not null;
    /// <summary>
    /// The first match wins, and null means the event has no such chapter; the IsExist methods rest
    /// on that null.
    /// </summary>
    public QuestListVO? GetQuestListVOByChapterId(string chapter_id) => chapter.Find(list => list.chapter_id == chapter_id);
    public QuestListVO? GetQuestListVOByChapterNo(int chapter_no) => chapter.Find(list => list.chapter_no == chapter_no);
    /// <summary>
    /// Here the rate of a chapter goes up to 100, unlike the 0 to 1 of GetTotalQuestClearRate. An
    /// event without chapters counts as all clear.
    /// </summary>
    public bool IsAllQuestClear() => chapter.TrueForAll(static list => list.QuestClearRate >= 100);

    /// <summary>From 0 to 1; free quests don't count.</summary>
    public float GetTotalQuestClearRate()
    {
        // Quests of all chapters go into one list, so a chapter with more quests weighs more.
        var quests = chapter.SelectMany(static list => list.quest.Values).SelectMany(static list => list).ToList();
        // Three cleared out of four give 0.75. The cast keeps the division from dropping the
        // fraction, and the check for an empty list keeps 0 / 0 from giving NaN.
        return quests.Count == 0 ? 0f : (float)quests.Count(static entry => entry.flag == "cleared") / quests.Count;
    }
}
