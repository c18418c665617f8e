using static Tomoshibi.SQ_QuestResultCtrl;

namespace Tomoshibi;

/// <summary>What is told after a quest, over the result.</summary>
public sealed class ResultStory(SceneModes<MODE> mode)
{
    static string? Scenario => AdventureConst.mfGetMainScenarioName(SVO.battle_quest?.m_battle_quest_mast_VO, AdventureConst.enBattleScenario.After);
    static bool HasLearnedToFight => SVO.user_data.IsFinishedAllBattleTutorialQuest();

    public static bool Exists => Scenario is not null;

    public static void Cover()
    {
        if (HasLearnedToFight)
            SA.m_ChangeViewLoadingCtrl.OpenRq();
    }

    public void Load()
    {
        if (HasLearnedToFight && !SA.m_ChangeViewLoadingCtrl.IsOpen())
            return;
        mode.Change(MODE.QUEST_RESULT_ADVENTURE_PART_WAIT);
        CoveredStory.Load(Scenario ?? "");
    }

    public void Begin()
    {
        if (CoveredStory.TryBegin())
            mode.Change(MODE.QUEST_RESULT_ADVENTURE_PART_LOOP);
    }

    public void Await()
    {
        if (!CoveredStory.IsOver)
            return;
        SA.m_ChangeViewLoadingCtrl.OpenRq();
        mode.Change(MODE.QUEST_RESULT_ADVENTURE_FINISH);
    }

    public void End()
    {
        if (!SA.m_ChangeViewLoadingCtrl.IsOpen())
            return;
        SA.m_SQManager.Unload(SQ.ADVENTURE);
        CloseQuestResult();
        mode.Change(MODE.CLOSE);
    }
}
