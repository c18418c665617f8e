namespace Tomoshibi;

public partial class ContinualBattleRoomVO
{
    public bool isContinualBattleRoomScene;
    public string event_id = "";

    public void OnChangeSQ(SQ sq)
    {
        if (sq is not (SQ.QUEST_PAGE or SQ.BATTLE or SQ.QUEST_RESULT or SQ.CHARACTER_INFO))
            isContinualBattleRoomScene = false;
    }
}
