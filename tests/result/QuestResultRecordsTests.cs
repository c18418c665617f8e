/*
 * Checks that time and combo records are judged apart, that a tie is no record and that another
 * quest starts without any.
 */
namespace Tomoshibi.Tests;

public sealed class QuestResultRecordsTests : Stage
{
    [Fact]
    public void Only_better_than_ever_is_a_record()
    {
        var quest = new QuestVO { chapter_id = "a00002", quest_id = "q00001" };
        (bool, bool) Take(long time, int combo) => QuestResultRecords.CheckAndSaveQuestResultRecords(quest, new() { m_ClearTime = time, m_MaxCombo = combo });

        // The first result is a record in both, even with a combo of 0.
        Assert.Equal((true, true), Take(60_000, 0));
        Assert.Equal((false, false), Take(60_000, 0));
        Assert.Equal((true, false), Take(59_999, 0));
        Assert.Equal((false, true), Take(60_000, 12));
        quest.quest_id = "q00002";
        Assert.Equal((true, true), Take(90_000, 3));
    }
}
