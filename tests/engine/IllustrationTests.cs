/*
 * Plays small made-up timelines on an IllustrationPlayer, steps some frames and reads the
 * variables back. Make builds a player with a fixed set of timelines, each from Timeline with at
 * most one track and one key, so a variable's value tells which timeline leads it.
 */
namespace Tomoshibi.Tests;

public sealed class IllustrationTests : Stage
{
    /// <summary>
    /// An empty variable name gives a timeline without tracks, as "reset" needs. Main and Always
    /// timelines loop; Parallel ones end after 0.3 s, about nine frames.
    /// </summary>
    static TimelineData Timeline(string name, TimelineKind kind, string variable,
        float value, bool holds = false, bool resets = false, bool stays = false) => new()
        {
            Name = name, Kind = kind, Length = 0.3f, Holds = holds, Resets = resets, Stays = stays, Blend = 0.1f, Loops = kind != TimelineKind.Parallel,
            Tracks = variable == "" ? [] : [new(variable, new(new ValueKey(0, value)))],
        };

    static IllustrationPlayer Make()
    {
        var player = new Node("person").Add<IllustrationPlayer>();
        player.Illustration = new(new()
        {
            Variables = [new("mouth", 0, true), new("arm"), new("breath"), new("face_talk"), new("lantern", 1)],
            Timelines =
            [
                Timeline("breathe", TimelineKind.Always, "breath", 1f),
                Timeline("calm", TimelineKind.Main, "mouth", 1f), Timeline("glad", TimelineKind.Main, "mouth", 2f),
                Timeline("wave", TimelineKind.Parallel, "arm", 5f), Timeline("hold", TimelineKind.Parallel, "arm", 7f, holds: true),
                Timeline("sigh", TimelineKind.Parallel, "breath", 9f), Timeline("put away", TimelineKind.Parallel, "lantern", 0f, holds: true, stays: true),
                Timeline("reset", TimelineKind.Parallel, "", 0f, resets: true),
            ],
        }, Texture.White);
        return player;
    }

    [Fact]
    public void Faces_replace_each_other_and_gestures_run_beside_them()
    {
        var player = Make();
        player.PlayTimeline("calm", 0);
        player.PlayTimeline("wave", 1);
        player.PlayTimeline("sigh", 1);
        // Five frames are about 0.17 s: past the 0.1 s blend but within the 0.3 s length, so both
        // gestures still play and "sigh" overrides "breathe".
        Step(5);
        Assert.Equal((1f, 5f, 9f), (player.GetVariable("mouth"), player.GetVariable("arm"), player.GetVariable("breath")));
        Assert.True(player.IsTimelinePlaying("wave") && player.IsAnimating);

        player.PlayTimeline("glad", 0);
        player.PlayTimeline("hold", 1);
        // Twenty frames outlast the gestures. Breath falls back to the 1 of "breathe", while arm
        // keeps 7 because "hold" holds, though it no longer counts as playing.
        Step(20);
        Assert.Equal((2f, 7f, 1f), (player.GetVariable("mouth"), player.GetVariable("arm"), player.GetVariable("breath")));
        Assert.Equal(["glad"], player.PlayingTimelines);

        player.PlayTimeline("put away", 1);
        player.PlayTimeline("reset", 1);
        Step(20);
        // "reset" lets go of the held arm, which returns to 0, but leaves lantern at the value of
        // "put away", which is marked to stay.
        Assert.Equal((2f, 0f, 0f), (player.GetVariable("mouth"), player.GetVariable("arm"), player.GetVariable("lantern")));
        player.DestroyData();
        // Playing after DestroyData is allowed and starts nothing.
        player.PlayTimeline("calm", 0);
        Step();
        Assert.True(!player.HasData && !player.IsAnimating);
    }

    [Fact]
    public void Code_leads_a_variable_until_a_later_timeline_does()
    {
        var player = Make();
        player.SetVariable("face_talk", 4f, 0.2f);
        // Three frames are 0.1 s, half of the 0.2 s change, so the value is halfway from 0 to 4.
        Step(3);
        Assert.Equal(2f, player.GetVariable("face_talk"), 3);
        player.SetVariable("mouth", 3f);
        player.PlayTimeline("calm", 0);
        Step(10);
        Assert.Equal((4f, 1f), (player.GetVariable("face_talk"), player.GetVariable("mouth")));
    }
}
