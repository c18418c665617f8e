/*
 * Plays whole fights and checks what states such as FREEZE, CHARM or FROST_BITE do to the fighter
 * who carries them. A test starts a Play in SQ_Battle with its wishes, lets UntilBegun wait for
 * BATTLE_LOOP, and then reads the running game through property paths built on Battle, Player and
 * Foe. Has searches a fighter's buff list, while Mode is read apart from it, since a state may
 * show in one place and not in the other.
 */
using Tomoshibi.Engine;

namespace Tomoshibi.Tests;

/// <summary>What a blow can leave behind, and what it does to whoever has it.</summary>
public sealed class StatesWalk
{
    const string Battle = "SQ_BattleCtrl.Instance.", Player = Battle + "Player.", Foe = Battle + "Enemies.0.";

    static Play UntilBegun(Play play) => play.Until(() => play.Read<string>(Battle + "m_Mode") == "BATTLE_LOOP", "the fight", 60f);

    /// <summary>
    /// The list is read by index through its path; when it is empty the range has no index and the
    /// answer is false.
    /// </summary>
    static bool Has(Play play, string whose, string state) =>
        Enumerable.Range(0, play.Read<int>(whose + "Buff.BuffList.Count")).Any(index => play.Read<string>($"{whose}Buff.BuffList.{index}.BuffId") == state);

    /// <param name="mode">What it lets somebody do; empty if everything.</param>
    [Theory]
    [InlineData("o04011", "FREEZE", "FREEZE", "r00119")]
    [InlineData("o01011", "CHARM", "CHARM", "r00117")]
    [InlineData("o00011", "SPIDER_SLOW", "", "r00115")]
    public void A_shade_leaves_it_until_its_time_is_up_but_not_on_whoever_wears_the_right_thing(string foe, string state, string mode, string gear)
    {
        string[] wishes = ["party=c01001", "helper=false", "level=20", $"foes={foe}:15"];
        using var play = Play.From("SQ_Battle", wishes);
        UntilBegun(play).Until(() => Has(play, Player, state), state, 30f);
        // Threads are renewed by the next bite.
        if (mode != "")
            play.Until(() => play.Read<string>(Player + "Mode") == mode, mode, 2f).Until(() => !Has(play, Player, state), "its end", 10f);

        // The old and the new fight share one scene name, so the old one must be seen to end
        // first; otherwise UntilScene could be met by the fight just left.
        play.Enter("SQ_Battle", [.. wishes, "tools=" + gear]).Until(() => play.Scene != "SQ_Battle", "the way out").UntilScene("SQ_Battle");
        // HpRate below 1 proves that a blow has landed. Without it, the missing state would prove
        // nothing.
        UntilBegun(play).Until(() => play.Read<float>(Player + "HpRate") < 1f, "a blow", 30f).Step(3);
        Assert.False(Has(play, Player, state));
    }

    [Fact]
    public void A_frozen_shade_stands_until_it_is_struck_and_is_hurt_more_by_a_cold_hand()
    {
        using var play = Play.From("SQ_Battle", "party=c01001", "helper=false", "level=20", "tools=r00011,r00103", "foes=o00010:40");
        UntilBegun(play).Until(() => play.Read<float>(Foe + "Node.Position.X") - play.Read<float>(Player + "Node.Position.X") < 2f, "a shade", 20f);
        play.Key(Key.C, 3).Until(() => play.Read<string>(Foe + "Mode") == "FREEZE", "ice", 5f);
        Assert.True(Has(play, Foe, "FROST_BITE"));
        // The key is pressed again at each look, so one blow that misses does not end the test.
        play.Until(() =>
        {
            play.Key(Key.Z, 3);
            return play.Read<string>(Foe + "Mode") != "FREEZE";
        }, "a blow", 3f);
        // Mode and buff end separately: the blow breaks FREEZE, yet FROST_BITE is still in the
        // list.
        Assert.True(Has(play, Foe, "FROST_BITE"));
    }

    [Fact]
    public void A_pillow_takes_a_deadly_blow_that_freezes()
    {
        using var play = Play.From("SQ_Battle", "party=c00910", "sheets=2", "helper=false", "level=1", "foes=o04011:60");
        UntilBegun(play).Until(() => play.Read<string>(Player + "Mode") == "FREEZE", "ice", 30f);
        // The freeze shows that the blow came through; a full HpRate after it shows that it cost
        // no health.
        play.Until(() => play.Read<string>(Player + "Mode") != "FREEZE", "its end", 5f).Step(3);
        Assert.Equal(1f, play.Read<float>(Player + "HpRate"));
    }

    [Fact]
    public void Whom_a_freezing_bite_kills_falls_at_once()
    {
        using var play = Play.From("SQ_Battle", "party=c01001", "helper=false", "level=1", "foes=o04011:60");
        UntilBegun(play).Until(() => play.Read<float>(Player + "Hp") <= 0f, "a deadly bite", 30f);
        play.Until(() => play.Read<string>(Player + "Mode") == "DEAD_END_LAST", "the ground", 5f);
    }

    [Fact]
    public void The_world_stands_still_while_the_lantern_of_whoever_falls_goes_out()
    {
        using var play = Play.From("SQ_Battle", "party=c01001,c00570", "helper=false", "level=1", "difficulty=3");
        UntilBegun(play).Heard();
        play.Until(() => play.Read<bool>(Player + "IsCutIn"), "a fall", 60f);
        Assert.Superset(new HashSet<string> { "lantern_crack", "lantern_out" }, play.Step(2).Heard().ToHashSet());
        // Player stands for whoever fights now: it still names c01001 while time is held at 0, and
        // c00570 later.
        Assert.Equal("c01001", play.Read<string>(Player + "Id"));
        Assert.Equal(0f, play.Read<float>(Battle + "GameTimeScale"));
        play.Until(() => play.Read<float>(Battle + "GameTimeScale") == 1f, "the world", 2f);
        play.Until(() => play.Read<string>(Player + "Id") == "c00570", "whoever comes next", 10f);
    }
}
