/*
 * Plays one quest from start to result and notes which stories come up, and in what order. The
 * outer loop looks again and again at what the battle is doing and answers it: fight, walk on to
 * the next place, wait, or hand over to Tell while a story is shown. Tell notes the story's id and
 * gets through it, either by reading or by skipping, and both ways must meet the same five.
 */
using Tomoshibi.Engine;

namespace Tomoshibi.Tests;

/// <summary>A fight with a story before it, for its first thing to break, before its lord, with the lord's entrance, and after the victory.</summary>
public sealed class BattleStoryWalk
{
    const string Battle = "SQ_BattleCtrl.Instance.";

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Five_stories_come_in_their_turn(bool isRead)
    {
        using var play = Play.From("SQ_Battle", "quest=t00001-q00002");
        List<string> told = [];
        // The pause is tried once only, in the first fight.
        var hasPaused = false;
        while (play.Scene == "SQ_Battle")
        {
            // Asked before the mode, since a story can come up whatever the fight is doing.
            if (play.IsShown("Skip"))
                Tell();
            else if (play.Read<string>(Battle + "m_Mode") == "BATTLE_LOOP")
            {
                play.Key(Key.Right, 2).Key(Key.Z, 3).Step(3);
                if (hasPaused)
                    continue;
                // "Back" is the fight's again.
                play.Step(20).Back().UntilShows("ひとやすみ").Back().Step(15);
                hasPaused = true;
            }
            else if (play.Read<string>(Battle + "m_Mode") == "STAGE_OUT_GUID_LOOP")
                play.Key(Key.Right, 10);
            else
                play.Step(5);
        }
        Assert.Equal(["m0001011", "m0001036", "m0002052", "m0002053", "m0003054"], told);
        play.UntilScene("SQ_QuestResult");

        void Tell()
        {
            // Read on arrival, before the next story can replace it.
            told.Add(play.Read<string>("SVO._AdventureScenarioID")!);
            play.Step(60).Picture("story_" + told[^1]);
            // A story is a second scene on top of the battle, so it is over when one scene is
            // left. The limit turns a story that hangs into a failed test.
            for (var touches = 0; play.Scenes.Length > 1; touches++)
            {
                Assert.True(touches < 300, "it never ends");
                // A question needs an answer whether the story is read or skipped; the first one
                // is taken.
                if (play.IsShown("Answers"))
                    play.Tap(play.Texts("Answers")[0]);
                else if (isRead)
                    play.TapIn("People", 0f, 0f).Step(2);
                else if (play.IsShown("Skip"))
                    play.Tap("Skip");
                else
                    play.Step();
            }
        }
    }
}
