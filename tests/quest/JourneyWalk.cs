using Tomoshibi.Backend;
using Tomoshibi.Tables;

namespace Tomoshibi.Tests;

/// <summary>The journey as somebody plays it whose people fight by themselves.</summary>
public sealed class JourneyWalk : IDisposable
{
    const string Default = "SVO.party_list.default_party.";
    /// <summary>Who needs more has met a wall, not a lord.</summary>
    const int MostDefeats = 8;

    readonly OwnServer server = new();

    public void Dispose() => server.Dispose();

    [Fact]
    public void Three_lords_later_three_people_more_come_home()
    {
        string[] quests = [.. server.Game.Masters.Rows<battle_quest_mast_VO>().Where(static row => row.chapter_id is "a00002" or "a00003" or "a00004").Select(static row => row.quest_name)];
        using var play = server.Play(null, "SQ_QuestPage").UntilQuestsListen();
        for (var quest = 0; quest < quests.Length; quest++)
            // Whoever lost goes back to easier quests, and returns with what was learned there.
            for (var defeats = 0; !Wins(play, quests[quest]); defeats++)
            {
                if (defeats == MostDefeats)
                    Assert.Fail($"no way past {quests[quest]} at level {play.Read<int>(Default + "leader_chara.level")}");
                foreach (var steps in (int[])[1, 2])
                    Wins(play, quests[Math.Max(0, quest - steps)]);
            }

        play.Back().UntilScene("SQ_MyPage", 30f);
        server.Change<Roster>(OwnServer.First, static roster => Assert.Equal(["c00320", "c00690", "c00780"], roster.People.Select(static person => person.Id).Intersect(["c00690", "c00780", "c00320"]).Order()));
        Assert.True(play.Read<int>(Default + "leader_chara.level") > 15);
    }

    /// <summary>Oil is not what this is about.</summary>
    bool Wins(Play play, string quest)
    {
        server.Change<Profile>(OwnServer.First, static profile => profile.ActionPoints.Points = 60);
        play.Tap(quest).UntilQuestsListen().Tap("Leave").PassStoriesUntil(() => play.Scene == "SQ_Battle", "the battle").LetThemFight();
        play.PassStoriesUntil(() => play.Scene != "SQ_Battle" || play.IsShown("GiveUp"), "the end of the fight");
        var isWon = play.Scene != "SQ_Battle";
        if (isWon)
            play.UntilScene("SQ_QuestResult").HurryThroughResult().Tap("Next");
        else
            play.Tap("GiveUp").Until("はい").Step(15).Tap("はい").Until("Home").Step(15).Tap("Home");
        play.PassStoriesUntil(() => play.Scene == "SQ_QuestPage", "the way back").UntilQuestsListen();
        return isWon;
    }
}
