namespace Tomoshibi;

/// <summary>The best of a quest, kept on this device.</summary>
public sealed class QuestResultRecordVO
{
    public string chapter_id = "";
    public string quest_id = "";
    public long clear_time;
    public int max_combo;
}
