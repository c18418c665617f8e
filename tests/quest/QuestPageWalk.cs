using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>From the map of the journey into a battle, and back to the same row.</summary>
public sealed class QuestPageWalk : IDisposable
{
    const string First = "坂の下の影", Start = "/api/quest/start";

    readonly string device = Directory.CreateTempSubdirectory("tomoshibi-device-").FullName;
    readonly OwnServer server = new();

    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(device, recursive: true);
    }

    [Fact]
    public void Home_quest_party_battle_and_back_to_the_same_row()
    {
        using (var play = server.Play(device, "SQ_MyPage").UntilScene("SQ_MyPage"))
        {
            play.UntilShows("灯り祭りのしたく").Tap("Board/Close").UntilShows("引きつぎ").Tap("Paper/Close")
                .UntilGone("Paper/Close").Step(12).Tap("Quest").UntilQuestsListen().Picture("quest_chapters");
            play.Tap(First).UntilQuestsListen().Picture("quest_party");
            play.Tap("Ask").UntilQuestsListen().Picture("quest_helpers");
            play.Tap("ミオ").UntilQuestsListen().Shows("ミオ");
            play.Tap("Leave").PassStory().WinByThemselves().HurryThroughResult().Tap("Next").UntilQuestsListen();
            play.Shows(First).Picture("quest_after_battle");
        }

        // Also after a restart the page opens with the chapter that was played.
        using (var play = server.Play(device, "SQ_QuestPage").UntilQuestsListen())
            play.Shows(First).Back().UntilScene("SQ_MyPage", 30f);
    }

    [Fact]
    public void A_story_that_is_a_whole_quest_is_won_by_reading_it()
    {
        const string Story = "道の上の灯り";
        server.Play(device, "SQ_QuestPage").UntilQuestsListen().Dispose();
        server.Change<QuestBook>(OwnServer.First, static book => book.Cleared.Remove("a00001-q00005-1"));
        using var play = server.Play(device, "SQ_QuestPage", "chapter=a00001").UntilQuestsListen();
        play.Drag("Chapters", 0f, 400f).Step(30).Shows("物語").Picture("quest_story_row");
        var before = Tickets();
        play.Tap(Story).PassStory().Until(() => Tickets() == before + 1, "the gift").UntilQuestsListen();
        // The story goes on in the next chapter, which lies open.
        play.Shows(First).Picture("quest_after_story");

        // Whoever reads it again gets nothing more, and stays.
        play.Tap("灯りの生まれる夜").UntilQuestsListen().Drag("Chapters", 0f, 400f).Step(30).Tap(Story).PassStory().Step(60).UntilQuestsListen().Shows(Story);
        Assert.Equal(before + 1, Tickets());

        int Tickets()
        {
            var count = 0;
            server.Change<ItemBox>(OwnServer.First, box => count = box.Counts.GetValueOrDefault("itm50001"));
            return count;
        }
    }

    /// <summary>However the answer to a start is lost, one battle is paid for, and it begins.</summary>
    [Fact]
    public void A_start_whose_answer_is_lost_leads_into_the_battle_that_was_paid()
    {
        using var play = server.Play(device, "SQ_QuestPage").UntilQuestsListen();
        var before = play.Read<int>("SVO.user_data.quest_key.curr");
        server.Game.Trouble.DropNext(Start);
        play.Tap(First).UntilQuestsListen().Tap("Leave").PassStory().UntilShows("もう一度").Step(12).Tap("Paper/Close").UntilScene("SQ_Battle", 60f);
        Assert.Equal(before - 5, play.Read<int>("SVO.user_data.quest_key.curr"));
    }
}
