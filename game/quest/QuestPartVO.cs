namespace Tomoshibi;

public partial class QuestPartVO
{
    public int part_no;
    public List<QuestListVO> quests = [];
}
