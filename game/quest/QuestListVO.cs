namespace Tomoshibi;

/// <summary>A chapter with its quests. One that stands at two difficulties counts twice.</summary>
public sealed class QuestListVO
{
    string m_chapter_type = OutGameConst.CHAPTER_TYPE_NORMAL;

    [Answered] public int remain_quest { get; set; }
    /// <summary>"new", "cleared", "locked", or none of them.</summary>
    [Answered] public string flag { get; set; } = "";
    [Answered] public long from_time { get; set; }
    [Answered] public long to_time { get; set; }
    [Answered] public string chapter_id { get; set; } = "";
    /// <summary>Of the event that it belongs to; empty in the story.</summary>
    public string? event_type { get; set; }
    public string? event_id { get; set; }
    /// <summary>By difficulty.</summary>
    public Dictionary<int, List<QuestVO>> quest { get; set; } = [];
    public Dictionary<int, List<QuestVO>> free_quest { get; set; } = [];
    public int chapter_no { get; set; }
    public QuestCampaignVO? actPointCampaignVO { get; set; }
    public battle_chapter_mast_VO? m_battle_area_mast_VO { get; set; }

    public string chapter_type
    {
        get => m_chapter_type;
        set => m_chapter_type = value.IsNullOrNullStringOrEmpty() ? OutGameConst.CHAPTER_TYPE_NORMAL : value;
    }

    IEnumerable<QuestVO> Entries => quest.Values.Concat(free_quest.Values).SelectMany(static list => list);

    /// <summary>The same quest as it is in this list.</summary>
    public QuestVO? Find(QuestVO quest) =>
        Entries.FirstOrDefault(entry => (entry.quest_id, entry.difficulty) == (quest.quest_id, quest.difficulty));

    public bool IsPrologueChapter => chapter_id == OutGameConst.PROLOGUE_CHAPTER_ID;
    public int m_QuestCount => Entries.Count();
    public int m_QuestClearedCount => Entries.Count(static entry => entry.m_QuestClearType == QuestClearType.CLEARED);
    public int m_MissionCount => Entries.Sum(static entry => entry.mission_clear.Count);
    public int m_MissionAchievementCount => Entries.Sum(static entry => entry.mission_clear.Count(static achieved => achieved));
    /// <summary>What the board tells of: where each difficulty has a list of its own, that one alone.</summary>
    public (int QuestsCleared, int Quests, int MissionsDone, int Missions) CountOn(int difficulty)
    {
        var shown = IsSeparatedByDifficultyOnList() ? Entries.Where(entry => entry.difficulty == Math.Max(difficulty, 1)).ToList() : [.. Entries];
        return (shown.Count(static entry => entry.m_QuestClearType == QuestClearType.CLEARED), shown.Count,
            shown.Sum(static entry => entry.mission_clear.Count(static achieved => achieved)), shown.Sum(static entry => entry.mission_clear.Count));
    }

    public bool IsNullAllQuestMission => Entries.All(static entry => entry.IsNullAllMission());
    public int QuestClearRate => PercentOf(m_QuestClearedCount, m_QuestCount);

    /// <summary>In single precision and cut off, as every screen has it.</summary>
    public static int PercentOf(int part, int all) => all < 1 ? 0 : (int)((float)part / all * 100f);

    public bool IsEvent() => chapter_type == OutGameConst.CHAPTER_TYPE_SPECIAL;
    public bool IsSeparatedByDifficultyOnList() =>
        chapter_type == OutGameConst.CHAPTER_TYPE_NORMAL || event_type is OutGameConst.EVENT_TYPE_CHARA_EVENT or OutGameConst.EVENT_TYPE_SCENARIO_EVENT;
    public int GetProgDenominator() => m_QuestCount;
    public int GetProgNumerator() => m_QuestClearedCount;
    public bool IsChapterLocked() => flag == "locked";
    public void SetChapterNumber(int a_Number) => chapter_no = a_Number;
    public void GetClientMaster() => m_battle_area_mast_VO = battle_chapter_mast_Proxy.Get_battle_chapter_VO_From_id(chapter_id);

    public bool IsAllCleared(Dictionary<int, List<QuestVO>>? quest) =>
        quest is null || quest.Values.All(static list => list.TrueForAll(static entry => entry.m_QuestClearType == QuestClearType.CLEARED));

    public bool IsAllClearedSpecialQuest() => IsAllCleared(quest) && IsAllCleared(free_quest);

    /// <summary>Nothing of that difficulty is open; a locked quest does not count as open.</summary>
    public bool IsAllClearedNormalQuest(int difficultyId) => NothingOpen(quest, difficultyId) && NothingOpen(free_quest, difficultyId);

    static bool NothingOpen(Dictionary<int, List<QuestVO>> quests, int difficulty) =>
        quests.Count == 0 || quests.TryGetValue(difficulty, out var list)
            && !list.Exists(static entry => entry.flag.IsNullOrNullStringOrEmpty() || entry.flag == "new");

    /// <summary>The quest being fought has been cleared here, at any difficulty.</summary>
    public bool IsClearedEvenOne() =>
        SVO.battle_quest is { } battle
        && Entries.Any(entry => entry.chapter_id == battle.chapter_id && entry.quest_id == battle.quest_id && entry.m_QuestClearType == QuestClearType.CLEARED);

    public bool IsInHeldTime()
    {
        var now = TimeUtil.GetNowUnixTimeStamp();
        return !IsEvent() && chapter_type == OutGameConst.CHAPTER_TYPE_NORMAL || from_time == 0 || to_time == 0 || now > from_time && now < to_time;
    }

    public string GetFreeQuestConsumeItemId(int difficulty) => free_quest.GetValueOrDefault(difficulty) is [var first, ..] ? first.GetConsumeItemId() : "";
}
