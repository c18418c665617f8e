namespace Tomoshibi;

public partial class QuestListVO
{
    public string chapter_id = "";

    public bool IsClearedEvenOne() => false;
}
