namespace Tomoshibi;

/// <summary>What the quest page remembers between visits: the chapter of the latest quest, the player's place, and the events that he has looked at.</summary>
public sealed class QuestPageMemory(QuestPageChoice choice)
{
    public List<string> m_ViewedEventIds { get; private set; } = [];

    public void Load() => m_ViewedEventIds = QuestProxy.Load_ViewedEventIds();

    /// <summary>Events that are over can come again as something unseen.</summary>
    public void ForgetEnded()
    {
        if (m_ViewedEventIds.RemoveAll(static id => !SVO.event_chapters.Exists(entry => entry.event_id == id)) > 0)
            QuestProxy.Save_ViewedEventIds(m_ViewedEventIds);
    }

    public bool IsNeedToOpenHelpDialog() =>
        choice.m_SelectQuestListVO is { event_id: { } id } && !m_ViewedEventIds.Contains(id) && OutGameUtility.IsEventHaveHelpDialog(choice.EventType);

    public void SaveViewedEventIds()
    {
        if (choice.m_SelectQuestListVO is not { event_id: { Length: > 0 } id } || m_ViewedEventIds.Contains(id))
            return;
        m_ViewedEventIds.Add(id);
        QuestProxy.Save_ViewedEventIds(m_ViewedEventIds);
    }

    public void UpdateQuestPageHierarchy() =>
        (SVO.m_SelectChapterCategoryId, SVO.m_SelectQuestPartNo) = (choice.m_SelectChapterCategoryId, choice.m_SelectPartNo);

    /// <summary>Something new to read or to play brings the player back to the top; what has ended doesn't.</summary>
    public static void CheckResetQuestPageHierarchy()
    {
        var parts = SVO.main_quests.Count;
        if (SVO.m_MoveNormalQuestPartCount < parts)
        {
            SVO.ResetJumpQuestPageHierarchy();
            SVO.m_MoveNormalQuestPartCount = parts;
        }
        else
        {
            var known = QuestProxy.LoadQuestPageOpenEventIds();
            var running = SVO.event_chapters.ConvertAll(static entry => entry.event_id);
            if (running.TrueForAll(known.Contains))
                return;
            QuestProxy.SaveQuestPageOpenEventIds(running);
            SVO.ResetJumpQuestPageHierarchy();
        }
        QuestProxy.SaveQuestPageHierarchy();
    }

    /// <summary>The page opens next with the chapter that the player sets out into.</summary>
    public void SaveJumpQuestInfo()
    {
        var quest = SVO.battle_quest!;
        Save(new()
        {
            ["chapter_id"] = quest.chapter_id,
            ["quest_id"] = quest.quest_id,
            ["chapter_type"] = choice.m_SelectQuestListVO?.chapter_type,
            ["event_id"] = choice.m_SelectQuestListVO?.event_id ?? "",
            ["difficulty"] = quest.difficulty,
        });
    }

    /// <summary>After a quest: a story that goes on in another chapter leads there.</summary>
    public static void SaveWayOn()
    {
        var (quest, result) = (SVO.battle_quest!, SVO.m_QuestRegisterResponseVO);
        var next = result.next_quest_id;
        var isOver = result.first_clear && quest.difficulty == 1 && !next.IsNullOrNullStringOrEmpty() && next.Split('-')[0] != quest.chapter_id;
        Save(new()
        {
            ["chapter_id"] = isOver ? "" : quest.chapter_id,
            ["chapter_type"] = quest.chapter_type,
            ["difficulty"] = quest.difficulty,
            ["event_id"] = SVO.event_chapters.Find(entry => entry.IsExistQuestListByChapterId(quest.chapter_id))?.event_id ?? "",
        });
    }

    public static void Save(Dictionary<string, object?> target)
    {
        PlayerPrefsEx.SetString(OutGameConst.key_SaveJumpQuestInfo, JSONUtil.Stringify(target));
        PlayerPrefsEx.Save();
    }

    public static Dictionary<string, object?>? LoadJumpQuestInfo() => JSONUtil.ParseObject(PlayerPrefsEx.GetString(OutGameConst.key_SaveJumpQuestInfo, ""));
}
