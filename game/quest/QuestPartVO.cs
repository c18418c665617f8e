namespace Tomoshibi;

/// <summary>A part of the story with its chapters.</summary>
public sealed class QuestPartVO
{
    public int part_no { get; set; }
    public string part_image_url { get; set; } = "";
    public long data_update_time { get; set; }
    public long data_last_update_time { get; set; }
    public List<QuestListVO> quests { get; set; } = [];
}
