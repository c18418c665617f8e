/*
 * Answers questions about quests and events for the screens outside battle, mostly by comparing an
 * event type with the constants of OutGameConst. The methods are static and read the shared state
 * in SVO and the master tables. Recommended strength takes one of two paths: GetRecommendedForce
 * computes it from the quest's own row, or passes to AutomatedForce when the row asks for that.
 */
using static Tomoshibi.OutGameConst;

namespace Tomoshibi;

public static partial class OutGameUtility
{
    /// <summary>The quest's name is followed by that of its difficulty.</summary>
    public static bool IsAddDifficultyName(string eventType, QuestVO quest)
    {
        // Without an array of names there is nothing to append. The length of the array also sets
        // the highest difficulty that can have a name.
        if (SVO.m_DifficultyStrings is not { Length: > 0 } names)
            return false;
        // The names are loaded on first use and kept in SVO. Testing the first is enough because
        // the loop fills the whole array at once.
        if (names[0].IsNullOrNullStringOrEmpty())
            for (var i = 0; i < names.Length; i++)
                names[i] = text_mast_Proxy.Get_string($"QUEST_DIFFICULTY_{i + 1}");
        // Difficulties count from 1, the array from 0: with three names, 1 to 3 pass, while 0 and
        // 4 give false.
        return (eventType is EVENT_TYPE_SPECIAL or EVENT_TYPE_EXP_TRAINING_EVENT or EVENT_TYPE_ACCESSORY_TRIAL_EVENT
            or EVENT_TYPE_TRAINING or EVENT_TYPE_CHALLENGE_EVENT or EVENT_TYPE_MARATHON_EVENT or EVENT_TYPE_HIGHLEVEL_EVENT
            || eventType == EVENT_TYPE_SCENARIO_EVENT && quest.IsFreeBossQuest())
            && quest.difficulty >= 1 && quest.difficulty <= names.Length;
    }

    public static bool IsClearedQuestWithADV(string chapterId, string questId, int partNo)
    {
        // For a story part the chapter comes from SVO.battle_quest, and IsClearedEvenOne then
        // looks for the quest being fought in it. Without a hit the search goes on in the events.
        if (partNo > 0 && SVO.main_quests?.Find(part => part.part_no == partNo) is { } part
            && part.quests.Exists(static list => list.chapter_id == SVO.battle_quest?.chapter_id && list.IsClearedEvenOne()))
            return true;
        // The chapter's existence is tested first because the lookup after it is dereferenced. A
        // missing event list gives false.
        return SVO.event_chapters?.Exists(chapter => chapter.IsExistQuestListByChapterId(chapterId)
            && chapter.GetQuestListVOByChapterId(chapterId)!.IsClearedEvenOne()) == true;
    }

    public static bool IsEventHaveHelpDialog(string eventType) => eventType is not (EVENT_TYPE_SPECIAL or EVENT_TYPE_TRAINING);
    public static bool IsEventCanBringHelper(string eventType) =>
        eventType is not (EVENT_TYPE_COOP or EVENT_TYPE_PVP or EVENT_TYPE_PVP2 or EVENT_TYPE_GUEST or EVENT_TYPE_CONTINUAL_BATTLE_ROOM_EVENT);

    /// <summary>An event for players who come back is running.</summary>
    public static bool IsExistsReturningEvent() =>
        SVO.event_chapters.Exists(static chapter => event_control_mast_Proxy.GetEventControlMastFromEventId(chapter.event_id) is { sub_category: 3 });

    public static uint GetRecommendedForce(QuestVO quest, string eventType)
    {
        // The quest must have its master row by now; a null here would throw.
        var row = quest.m_battle_quest_dificality_VO!;
        if (row.recommended_force_automated)
            return AutomatedForce(quest, eventType, (int)row.recommended_level);
        // The force rises with repeated clears: a base of 1000, a step of 50 and an AddLvClearCnt
        // of 3 give 1150.
        if (eventType != EVENT_TYPE_LEVELUP_EVENT || row.limit_add_lv_clear_cnt != 0)
            return (uint)(row.recommended_force + row.add_round_recommended_force * quest.AddLvClearCnt);
        // A level-up event without a clear limit counts the plain clear_cnt, which could grow
        // without end, so a constant caps the result.
        return Math.Min(game_const_mast_Proxy.Get_uint("LV_UP_EVENT_RECOMMENDED_FORCE_LIMIT"),
            (uint)(row.recommended_force + row.add_round_recommended_force * quest.clear_cnt));
    }

    static uint AutomatedForce(QuestVO quest, string eventType, int level)
    {
        // Difficulty 3 of a scenario or character event reads the rows of difficulty 2, unless it
        // is a free boss quest. Other quests keep their own number.
        var difficulty = quest.difficulty == 3 && !quest.IsFreeBossQuest()
            && eventType is EVENT_TYPE_SCENARIO_EVENT or EVENT_TYPE_CHARA_EVENT ? 2 : quest.difficulty;
        if (!recommended_force_mast_Proxy.mfIsLoadFinish())
            recommended_force_mast_Proxy.mfLoadAsync();
        var force = 0;
        // A row adds its correction and its attack, defense and HP at the given level, each cast
        // to int before the sum. Without rows the result is 0.
        foreach (var row in recommended_force_mast_Proxy.GetRecommendedForceMasterFromDificality(difficulty))
            force += (int)row.correction
                + (int)GrowthUtil.CalcParamByGrowthId((int)row.attack_default, (int)row.attack_max, row.attack_growth_id, level)
                + (int)GrowthUtil.CalcParamByGrowthId((int)row.defense_default, (int)row.defense_max, row.defense_growth_id, level)
                + (int)GrowthUtil.CalcParamByGrowthId((int)row.hp_default, (int)row.hp_max, row.hp_growth_id, level);
        return (uint)force;
    }

    public static void SaveCharaSortVOByMissionType(string type) => CharaProxy.SaveCharaSortVO(type switch
    {
        EVENT_TYPE_CONTINUAL_BATTLE_ROOM_EVENT => SortableCharaListType.CONTINUAL_BATTLE_ROOM,
        EVENT_TYPE_COOP => SortableCharaListType.COOP,
        EVENT_TYPE_PVP => SortableCharaListType.PVP,
        EVENT_TYPE_PVP2 => SortableCharaListType.PVP2,
        _ => SortableCharaListType.PARTY,
    });
}
