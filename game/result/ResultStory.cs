/*
 * Plays the story that follows a quest, sends the player's answer if there was one, and closes the
 * result. Load, Begin, Await and End are called repeatedly by mode and hold back until the screen
 * cover or the story is ready.
 */
using static Tomoshibi.SQ_QuestResultCtrl;

namespace Tomoshibi;

/// <summary>What is told after a quest, over the result.</summary>
public sealed class ResultStory(SceneModes<MODE> mode)
{
    /// <summary>What a story returns that has no question, or whose question was skipped.</summary>
    const int NothingAsked = 0;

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
        // Waits for the cover only where Cover would have opened it; before the battle lessons are
        // done it would wait forever.
        if (HasLearnedToFight && !SA.m_ChangeViewLoadingCtrl.IsOpen())
            return;
        mode.Change(MODE.QUEST_RESULT_ADVENTURE_PART_WAIT);
        // Clears the answer of an earlier story, which Await would otherwise take for an answer to
        // this one.
        SVO._AdventureSelectorReturnValue = NothingAsked;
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
        // The answer has to be sent before End, since it needs battle_quest, which
        // CloseQuestResult sets to null.
        mode.Change(SVO._AdventureSelectorReturnValue == NothingAsked ? MODE.QUEST_RESULT_ADVENTURE_FINISH : MODE.QUEST_RESULT_ADVENTURE_ANSWER_API_INIT);
    }

    /// <summary>What the player has answered counts from now on.</summary>
    public static void Answer() => QuestProxy.ScenarioAnswerCall(SVO.battle_quest!.chapter_id, Scenario ?? "", SVO._AdventureSelectorReturnValue);

    public void End()
    {
        if (!SA.m_ChangeViewLoadingCtrl.IsOpen())
            return;
        // Runs only under the open cover, so the story's scene doesn't vanish in plain sight.
        SA.m_SQManager.Unload(SQ.ADVENTURE);
        CloseQuestResult();
        mode.Change(MODE.CLOSE);
    }
}
