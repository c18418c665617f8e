/*
 * Meets one foe at a time and counts pictures or watches its health to learn when blows can reach
 * it. Meet starts the fight with the foe that was asked for; the tests then read modes from the
 * running game after each step.
 */
using Tomoshibi.Engine;

namespace Tomoshibi.Tests;

/// <summary>What each small shade can be beaten by.</summary>
public sealed class SmallShadesWalk
{
    const string Battle = "SQ_BattleCtrl.Instance.", Foe = Battle + "Enemies.0.";

    static Play Meet(string foe)
    {
        var play = Play.From("SQ_Battle", "quest=a00003-q00002", "party=c01001", "helper=false", "level=20", $"foes={foe}:20");
        return play.Until(() => play.Read<string>(Battle + "m_Mode") == "BATTLE_LOOP", "the fight", 60f);
    }

    [Fact]
    public void A_runner_that_meets_a_wall_is_dizzy_for_two_seconds_and_another_for_half_a_one()
    {
        using var play = Meet("o02010");
        string Mode() => play.Read<string>(Foe + "Mode")!;
        // Waits for the mode to begin, then counts the single steps it lasts. At 30 pictures a
        // second, 15 are half a second and 60 are two.
        int Count(string mode)
        {
            play.Until(() => Mode() == mode, mode, 20f);
            var pictures = 0;
            while (Mode() == mode)
            {
                play.Step(1);
                pictures++;
            }
            return pictures;
        }
        Assert.InRange(Count("ATTACK2"), 14, 16);
        play.Hold(Key.Left).Until(() => play.Read<float>(Battle + "Player.Node.Position.X") <= 0f, "the end of the road", 20f).LetGo(Key.Left);
        Assert.InRange(Count("ATTACK3"), 59, 61);
    }

    [Fact]
    public void Only_the_fifth_blow_reaches_a_bird_that_flies()
    {
        using var play = Meet("o06010");
        var (health, misses, reached) = (1f, 0, "");
        for (var i = 0; i < 400 && reached == ""; i++)
        {
            var isFlying = play.Read<string>(Foe + "Invalid") == "FLYING";
            // Z is struck on every fourth pass while the bird flies; the other passes just let a
            // picture go by.
            if (isFlying && i % 4 == 0)
                play.Key(Key.Z, 1);
            else
                play.Step(1);
            var (now, blow) = (play.Read<float>(Foe + "HpRate"), play.Read<string>(Battle + "Player.Mode"));
            // The player's mode at the first loss of health in flight is the blow that reached the
            // bird. The misses count pictures, not blows, so one long blow adds several.
            if (isFlying && now < health)
                reached = blow;
            else if (isFlying && blow is "ATTACK2" or "ATTACK3" or "ATTACK4")
                misses++;
            health = now;
        }
        Assert.Equal("ATTACK5", reached);
        Assert.True(misses > 0);
    }
}
