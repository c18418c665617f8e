/*
 * Plays three chapters quest by quest through the quest page against a server of its own, then
 * looks at who has joined and how far the leader has grown. A lost quest sends the walk back to
 * earlier ones for practice before it is tried again. The main loop and LearnAt both fight through
 * Wins, so practice and progress draw on the same count of fights.
 */
using Tomoshibi.Backend;
using Tomoshibi.Tables;

namespace Tomoshibi.Tests;

/// <summary>The journey as somebody plays it whose people fight by themselves.</summary>
public sealed class JourneyWalk : IDisposable
{
    const string Level = "SVO.party_list.default_party.leader_chara.level";
    /// <summary>Lost fights are part of it. Who needs as many has met a wall, not a lord.</summary>
    const int MostFights = 120;

    readonly OwnServer server = new();
    int fights;

    public void Dispose() => server.Dispose();

    sealed record Chapter(string Name, string[] Quests);

    [Fact]
    public void Three_lords_later_three_people_more_come_home()
    {
        var masters = server.Game.Masters;
        // Rows keep their table order, and the steps back count on it. Quests are kept by name
        // because the page is tapped by the text it shows.
        Chapter[] journey = [.. ((string[])["a00002", "a00003", "a00004"]).Select(id => new Chapter(
            masters.Find<battle_chapter_mast_VO>(row => row.chapter_id == id)!.chapter_name,
            [.. masters.Rows<battle_quest_mast_VO>().Where(row => row.chapter_id == id).Select(static row => row.quest_name)]))];
        using var play = server.Play(null, "SQ_QuestPage").UntilQuestsListen();
        // Only a win moves quest on, so after practice the same one is tried again. Lost at index
        // 4, the walk repeats 2 and 3; at index 1, only 0.
        for (var chapter = 0; chapter < journey.Length; chapter++)
            for (var quest = 0; quest < journey[chapter].Quests.Length;)
                // The page opens with what is next, also where a new chapter begins.
                if (Wins(play, journey[chapter].Quests[quest]))
                    quest++;
                else if (quest > 0)
                    LearnAt(play, journey[chapter].Quests[Math.Max(0, quest - 2)..quest]);
                else if (chapter > 0)
                {
                    play.Tap(journey[chapter - 1].Name).UntilQuestsListen();
                    // The range takes the second and third quest, so a chapter before another
                    // needs at least three.
                    LearnAt(play, journey[chapter - 1].Quests[1..3]);
                    // Wins taps whatever chapter lies open, so the lost one must be opened again
                    // first.
                    play.Drag("Chapters", 0f, 500f).Step(30).Tap(journey[chapter].Name).UntilQuestsListen();
                }

        play.UntilShows("すべての道に、灯りがもどりました。").Step(20).Tap("Paper/Close").UntilGone("Paper/Close").Step(5).Back().UntilScene("SQ_MyPage", 30f);
        string[] friends = ["c00320", "c00690", "c00780"];
        // Intersect leaves other people in the roster out of the comparison.
        server.Change<Roster>(OwnServer.First, roster => Assert.Equal(friends, roster.People.Select(static person => person.Id).Intersect(friends).Order()));
        Assert.True(play.Read<int>(Level) > 15);
    }

    /// <summary>Whoever lost goes back to easier quests, and returns with what was learned there.</summary>
    void LearnAt(Play play, string[] quests)
    {
        // The result is dropped: a lost practice fight is not repeated, but it counts.
        foreach (var quest in quests)
            Wins(play, quest);
    }

    /// <summary>Oil is not what this is about.</summary>
    bool Wins(Play play, string quest)
    {
        // Counts each fight, won or lost: the 120th may begin, the 121st fails the test.
        Assert.True(fights++ < MostFights, $"no way past {quest} at level {play.Read<int>(Level)}");
        server.Change<Profile>(OwnServer.First, static profile => profile.ActionPoints.Points = 60);
        play.Tap(quest).UntilQuestsListen().Tap("Leave").PassStoriesUntil(() => play.Scene == "SQ_Battle", "the battle").LetThemFight();
        if (play.Read<string>("SQ_BattleCtrl.Instance.AutoMode") == "SPEED_1")
            play.Tap("Auto");
        // A won fight leaves the battle scene by itself, a lost one stays there and shows GiveUp.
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
