/*
 * Keeps the shortest time and the longest combo of each quest as one JSON list in PlayerPrefsEx. A
 * single call reads the list, compares the battle with the entry for its chapter and quest, writes
 * the whole list back and returns which of the two were beaten.
 */
namespace Tomoshibi;

/// <summary>The best of each quest, kept on this device.</summary>
public static class QuestResultRecords
{
    /// <summary>Takes a victory in and says in what it was the best.</summary>
    public static (bool Time, bool Combo) CheckAndSaveQuestResultRecords(QuestVO quest, QuestRegisterBattleVO battle)
    {
        var stored = PlayerPrefsEx.GetString(OutGameConst.key_QuestRecordDatas, "");
        var records = stored.Length > 0 ? UnityJsonHelper.FromJson<QuestResultRecordVO>(stored) : [];
        var record = records.Find(known => known.chapter_id == quest.chapter_id && known.quest_id == quest.quest_id);
        // The starting values lose to any real result, so a first victory counts as a record in
        // both; even a combo of 0 beats -1.
        if (record is null)
            records.Add(record = new() { chapter_id = quest.chapter_id, quest_id = quest.quest_id, clear_time = long.MaxValue, max_combo = -1 });
        // Compared before the entry is overwritten. An equal result is no record.
        var (isFaster, isLonger) = (battle.m_ClearTime < record.clear_time, battle.m_MaxCombo > record.max_combo);
        if (isFaster)
            record.clear_time = battle.m_ClearTime;
        if (isLonger)
            record.max_combo = battle.m_MaxCombo;
        PlayerPrefsEx.SetString(OutGameConst.key_QuestRecordDatas, UnityJsonHelper.ToJson(records));
        PlayerPrefsEx.Save();
        return (isFaster, isLonger);
    }
}
