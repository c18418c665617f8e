/*
 * Holds the story archive as a tree: a part or an event has chapters, a chapter has quests, and a
 * quest says whether it is cleared. Both roots share ArchiveChapterVO, so a change to it touches
 * parts and events alike.
 */
namespace Tomoshibi;

/// <summary>A part of the story in the archive.</summary>
public sealed class ArchivePartVO
{
    [Answered] public int part_no { get; set; }
    [Answered("part_image_url")] public string image_url { get; set; } = "";
    [Answered("moddt")] public long data_update_time { get; set; }
    public long data_last_update_time { get; set; }
    public List<ArchiveChapterVO> chapter_list { get; set; } = [];
}

public sealed class ArchiveEventVO
{
    [Answered] public string event_id { get; set; } = "";
    [Answered("chapter_image_url")] public string image_url { get; set; } = "";
    [Answered("moddt")] public long data_update_time { get; set; }
    public long data_last_update_time { get; set; }
    public List<ArchiveChapterVO> chapter_list { get; set; } = [];
}

public sealed class ArchiveChapterVO
{
    public string chapter_id { get; set; } = "";
    public List<ArchiveQuestVO> quest_list { get; set; } = [];

    /// <summary>
    /// One cleared quest is enough to make this false; a chapter with an empty quest_list gives
    /// true.
    /// </summary>
    public bool IsQuestsAllNotCleared() => !quest_list.Exists(static quest => quest.is_clear);
}

public sealed class ArchiveQuestVO
{
    public string chapter_id { get; set; } = "";
    public string quest_id { get; set; } = "";
    public bool is_clear { get; set; }
}
