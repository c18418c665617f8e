namespace Tomoshibi;

public partial class QuestVO
{
    public string chapter_id = "";
    public int difficulty;
    public int clear_cnt;
    public int AddLvClearCnt;
    public battle_quest_dificality_mast_VO? m_battle_quest_dificality_VO;

    public bool IsFreeBossQuest() => false;
}
