using static Tomoshibi.SQ_QuestPageCtrl;

namespace Tomoshibi;

/// <summary>What races have on the quest page beside their rooms: who leads, who may run, and what a rank brings.</summary>
public sealed class QuestPageRaces(SceneModes<MODE> mode, QuestPageChoice choice)
{
    PvpRankingTop m_PvpRankingTop = new();

    public bool Step(MODE now)
    {
        switch (now)
        {
            case MODE.PVP_GET_RANKING_API_INIT: AskForRanking(); return true;
            case MODE.PVP_GET_RANKING_API_LOOP when PvpQuestProxy.m_PvpRanking.m_callback_task_finish: mode.Change(MODE.PVP_QUEST_EVENT_REWARD_LIST_API_INIT); return true;
            default: return false;
        }
    }

    void AskForRanking()
    {
        mode.Change(MODE.PVP_GET_RANKING_API_LOOP);
        PvpQuestProxy.GetPVPRanking(choice.EventId, ranking => m_PvpRankingTop = ranking);
    }
}
