/*
 * Starts a quest with two groups of three sleepers, walks left until the first group has left
 * APPEAR_UNIQUE and checks that the second is still in it.
 */
using Tomoshibi.Engine;

namespace Tomoshibi.Tests;

/// <summary>The way back over the bridge, on which everybody sleeps.</summary>
public sealed class SleepersWalk
{
    const string Battle = "SQ_BattleCtrl.Instance.";
    const int Group = 3;

    [Fact]
    public void Who_comes_near_wakes_one_group_and_lets_the_next_one_sleep()
    {
        using var play = Play.From("SQ_Battle", "quest=a00004-q00002", "level=70", "helper=false");
        play.Until(() => play.Read<string>(Battle + "m_Mode") == "BATTLE_LOOP", "battle");
        bool[] Asleep() => [.. Enumerable.Range(0, 2 * Group).Select(i => play.Read<string>(Battle + $"Enemies.{i}.Mode") == "APPEAR_UNIQUE")];

        play.Step(150).Picture("sleepers");
        Assert.DoesNotContain(false, Asleep());
        // The key is held until none of the first three sleeps; the check that follows fails if
        // one of the others has woken by then.
        play.Hold(Key.Left).Until(() => !Asleep()[..Group].Contains(true), "the first group awake").LetGo(Key.Left);
        Assert.Equal([false, false, false, true, true, true], Asleep());
    }
}
