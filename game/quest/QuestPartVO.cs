namespace Tomoshibi;

/// <summary>A part of the story with its chapters.</summary>
public sealed class QuestPartVO
{
    [Answered] public int part_no { get; set; }
    [Answered] public string part_image_url { get; set; } = "";
    [Answered("part_moddt")] public long data_update_time { get; set; }
    public long data_last_update_time { get; set; }
    public List<QuestListVO> quests { get; set; } = [];
}
