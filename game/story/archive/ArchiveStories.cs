using static Tomoshibi.AdventureConst;
using static Tomoshibi.SQ_ArchiveCtrl;

namespace Tomoshibi;

/// <summary>Tells the stories around a quest again, one after another.</summary>
public sealed class ArchiveStories(SceneModes<MODE> mode)
{
    List<ArchiveScenarioStruct> m_SelectADVScenarioStructList = [];
    int m_NowPlayScenarioIndex;

    bool IsPlayAllADVToSelectQuest => m_SelectADVScenarioStructList.Count == m_NowPlayScenarioIndex + 1;

    public void Choose(ArchiveQuestVO quest)
    {
        var row = battle_quest_mast_Proxy.Get_battle_quest_VO_From_id(quest.chapter_id, quest.quest_id);
        m_NowPlayScenarioIndex = 0;
        // What a lord or a thing says in passing makes no sense alone.
        m_SelectADVScenarioStructList = [.. (row?.scenario_id ?? []).Select(static (id, slot) => new ArchiveScenarioStruct((enBattleScenario)slot, id))
            .Where(static story => story.scenario_type is not (enBattleScenario.BossAppear or enBattleScenario.FirstGimmick)
                && !story.scenario_id.IsNullOrNullStringOrEmpty())];
        if (m_SelectADVScenarioStructList.Count == 0)
            Fail($"シナリオIDが見つかりませんでした chapterId:{quest.chapter_id}, questId:{quest.quest_id}");
        else if (!mfIsExistMainScenario(row, m_SelectADVScenarioStructList[0].scenario_type))
            Fail($"該当するシナリオがありません!! chapterId:{quest.chapter_id}, questId:{quest.quest_id}");
        else
        {
            SA.m_ChangeViewLoadingCtrl.OpenRq();
            mode.Change(MODE.ADVENTURE_PART_INIT);
        }
    }

    void Fail(string what)
    {
        Log.Error(what);
        mode.Change(MODE.CLICK_INIT);
    }

    public void Load()
    {
        mode.Change(MODE.ADVENTURE_PART_WAIT);
        CoveredStory.Load(m_SelectADVScenarioStructList[m_NowPlayScenarioIndex].scenario_id);
    }

    public void Begin()
    {
        if (CoveredStory.TryBegin())
            mode.Change(MODE.ADVENTURE_PART_LOOP);
    }

    public void Cover()
    {
        SA.m_ChangeViewLoadingCtrl.OpenRq();
        mode.Change(MODE.ADVENTURE_FINISH);
    }

    public void End()
    {
        SA.m_SQManager.Unload(SQ.ADVENTURE);
        SA.m_SoundManagerCtrl.UnloadByCategory(Adx2Const.CATEGORY.VOICE);
        if (!IsPlayAllADVToSelectQuest)
        {
            m_NowPlayScenarioIndex++;
            mode.Change(MODE.ADVENTURE_PART_INIT);
            return;
        }
        SA.m_ChangeViewLoadingCtrl.CloseRq();
        PlayArchiveMusic();
        mode.Change(MODE.CLICK_INIT);
    }
}
