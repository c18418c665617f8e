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
        SVO._AdventureScriptParsed = null;
        SVO._AdventureIsReady = true;
        SVO._AdventureCharaID = "";
        SVO._AdventureScenarioID = Scenario ?? "";
        SVO._AdventureCallCsRead = true;
        mode.Change(MODE.QUEST_RESULT_ADVENTURE_PART_WAIT);
        SA.m_SQManager.LoadAsyncAdditive(SQ.ADVENTURE, static () =>
        {
            if (SQ_AdventureCtrl.Instance != null)
                SQ_AdventureCtrl.Instance.Run(false, true, false);
        });
    }

    public void Begin()
    {
        var story = SQ_AdventureCtrl.Instance;
        if (story == null || !story.IsLoadFinish && !story.IsFinish)
            return;
        SA.m_ChangeViewLoadingCtrl.CloseRq();
        SA.m_TipLoadingCtrl.CloseRq();
        story.StartAdv(false);
        mode.Change(MODE.QUEST_RESULT_ADVENTURE_PART_LOOP);
    }

    public void Await()
    {
        if (SQ_AdventureCtrl.Instance != null && !SQ_AdventureCtrl.Instance.IsFinish)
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
