/*
 * Asks the quest list, the highlight and the remaining time directly, without playing through the
 * page. Chapter and Quest build the answers a server would give, and the tests compare what comes
 * out as short texts or tuples. Highlight and time read static state such as SVO, so each test
 * fills it before it makes the object under test.
 */
namespace Tomoshibi.Tests;

/// <summary>What the quest page lists, and where it tells the player to go on.</summary>
public sealed class QuestListTests : Stage
{
    /// <summary>
    /// Sorts the quests into the free or the normal map by their type, then by difficulty, and
    /// stamps the chapter's id on each. An empty type makes an "N" chapter, any other an "S".
    /// </summary>
    static QuestListVO Chapter(string id, string type, params QuestVO[] quests)
    {
        var chapter = new QuestListVO { chapter_id = id, event_type = type, chapter_type = type.Length == 0 ? "N" : "S" };
        foreach (var quest in quests)
        {
            quest.chapter_id = id;
            var map = quest.quest_type == QuestVO.QUEST_TYPE_FREE ? chapter.free_quest : chapter.quest;
            if (!map.TryGetValue(quest.difficulty, out var list))
                map[quest.difficulty] = list = [];
            list.Add(quest);
        }
        return chapter;
    }

    /// <summary>
    /// The first letter of the id decides the type: "f1" is free, "q1" is normal. An empty id would
    /// throw.
    /// </summary>
    static QuestVO Quest(string id, int difficulty, int wins = 0) =>
        new()
        {
            quest_id = id, difficulty = difficulty, clear_cnt = wins, flag = wins > 0 ? "cleared" : "new",
            quest_type = id[0] == 'f' ? QuestVO.QUEST_TYPE_FREE : QuestVO.QUEST_TYPE_NORMAL
        };

    /// <summary>
    /// Expected entries read number:quest/difficulty. The numbers run on from normal to free
    /// quests. For E1 the boss flag brings in other difficulties but drops f2/1, and E5 adds f1/4.
    /// T1 lists all seven although no quest has difficulty 9.
    /// </summary>
    [Theory]
    [InlineData("", 3, false, "1:q1/3 2:q2/3")]
    [InlineData("E1", 1, false, "1:q1/1 2:f1/1 3:f2/1")]
    [InlineData("E1", 1, true, "1:q1/1 2:q1/3 3:q2/3 4:f1/1 5:f1/2")]
    [InlineData("E5", 1, true, "1:q1/1 2:q1/3 3:q2/3 4:f1/1 5:f1/2 6:f1/4")]
    [InlineData("T1", 9, false, "1:q1/1 2:q1/3 3:q2/3 4:f1/1 5:f2/1 6:f1/2 7:f1/4")]
    public void A_chapter_lists_one_difficulty_or_all_of_them(string type, int difficulty, bool isBoss, string expected)
    {
        var chapter = Chapter("e00001", type, Quest("q1", 1), Quest("q1", 3), Quest("q2", 3),
            Quest("f1", 1, wins: 2), Quest("f2", 1), Quest("f1", 2), Quest("f1", 4));
        Assert.Equal(expected,
            string.Join(' ', QuestChapterListCtrl.CreateQuestList(chapter, difficulty, isBoss)
                .Select(static quest => $"{quest.display_number}:{quest.quest_id}/{quest.difficulty}")));
    }

    /// <summary>
    /// The chapters go in unsorted and come out by id. With E1 the lowest, e00004, is held back;
    /// with E2 it is listed.
    /// </summary>
    [Theory]
    [InlineData("E1", "e00007 e00012")]
    [InlineData("E2", "e00004 e00007 e00012")]
    public void A_story_event_keeps_its_lords_back(string type, string expected) => Assert.Equal(expected,
        string.Join(' ', QuestChapterListCtrl.ListedChapters([Chapter("e00012", type), Chapter("e00004", type), Chapter("e00007", type)])
            .Select(static chapter => chapter.chapter_id)));

    /// <summary>
    /// The stored text reads part:chapter:quest. While q00002 is unwon it goes before the stored
    /// quest; once cleared is 3 the stored one counts. A missing piece, a part that is no number,
    /// or an unknown part or chapter gives null.
    /// </summary>
    [Theory]
    [InlineData("", 1, "q00002")]
    [InlineData("1:a00002:q00005", 1, "q00002")]
    [InlineData("1:a00002:q00005", 3, "q00005")]
    [InlineData("1:a00002", 3, null)]
    [InlineData("one:a00002:q00005", 3, null)]
    [InlineData("7:a00002:q00005", 3, null)]
    [InlineData("1:a00009:q00005", 3, null)]
    public void One_goes_on_with_the_newest_quest_or_the_last_one_begun(string stored, int cleared, string? expected)
    {
        using var tables = MasterTables.AsWritten();
        Files.DataFolder = Directory.CreateTempSubdirectory("tomoshibi-highlight-").FullName;
        Preferences.Set(OutGameConst.key_HighlightQuest, stored);
        var newest = Chapter("a00003", "", Quest("q00001", 1, 1), Quest("q00002", 1, cleared == 3 ? 1 : 0), Quest("q00001", 3, 1));
        SVO.main_quests = [new() { part_no = 1, quests = [Chapter("a00002", "", Quest("q00005", 1, 1)), newest] }];
        var highlight = new Node().Add<QuestHighlightCtrl>();
        highlight.Init();
        // Quest and chapter must agree: q00005 lies in a00002, q00002 in a00003, and without a
        // quest there is no chapter either.
        Assert.Equal((expected, expected is null ? null : expected == "q00005" ? "a00002" : "a00003"),
            (highlight.GetQuestHighlight()?.m_QuestID, highlight.m_QuestListVO?.chapter_id));
    }

    /// <summary>The server's time stands still between two answers.</summary>
    [Theory]
    [InlineData(53 * 60, 0, "2日")]
    [InlineData(4 * 60 - 1, 0, "3時間")]
    [InlineData(90, 61, "29分")]
    [InlineData(0, 0, "0分")]
    [InlineData(-5, 0, "0分")]
    public void Time_left_is_told_in_its_largest_unit(int minutes, int passed, string expected)
    {
        using var tables = MasterTables.AsWritten();
        SVO.server_time = 1_000_000_000_000;
        // Times are in milliseconds, Advance takes seconds. Units are rounded down: 53 hours give
        // 2 days, 239 minutes give 3 hours, and 90 minutes less 61 steps leave 29. Time already
        // over reads as 0 minutes and is still shown.
        var remain = new RemainTime(SVO.server_time + minutes * 60_000L);
        for (var i = 0; i < passed; i++)
            Assert.True(remain.Advance(60f));
        Assert.Equal((expected, true), (remain.GetLimitTime(), remain.IsShown));
    }

    /// <summary>It has told of the minutes that were counted here, and of a rest that nobody counted.</summary>
    [Fact]
    public void With_an_answer_the_time_left_is_counted_anew()
    {
        using var tables = MasterTables.AsWritten();
        SVO.server_time = 1_000_000_000_000;
        var remain = new RemainTime(SVO.server_time + 90 * 60_000L);
        Assert.True(remain.Advance(60f));
        SVO.server_time += 60 * 60_000L;
        // The tuple is evaluated from left to right. The first Advance notices the new server
        // time, and 90 less 60 leaves 30, not 29, as the minute counted here is dropped. The
        // second finds nothing new.
        Assert.Equal((true, "30分", false), (remain.Advance(0f), remain.GetLimitTime(), remain.Advance(0f)));
    }
}
