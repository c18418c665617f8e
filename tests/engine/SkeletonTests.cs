/*
 * Plays the animations of a small arm built in code and checks the places of its bones, its events
 * and its listeners. Arm describes the figure, with one animation that turns the upper bone and
 * one that lifts the root, and Make puts it on a new node. Times are counted in frames of a
 * thirtieth of a second, so 30 steps are one pass of "wave".
 */
namespace Tomoshibi.Tests;

public sealed class SkeletonTests : Stage
{
    /// <summary>An arm of two bones, ten pixels each, that can wave; the hand has a skin of its own.</summary>
    static Figure Arm() => new(new()
    {
        UnitsPerPixel = 0.1f,
        Regions = [new("any", 0, 0, 1, 1)],
        Bones = [new("root", ""), new("upper", "root", 10, 0), new("lower", "upper", 10, 0)],
        Slots = [new("hand", "lower", "open")],
        Skins = [new("default", [new("hand", "open", "any", 0, 0, 2, 2)]), new("glove", [])],
        Animations =
        [
            new()
            {
                Name = "wave", Length = 1f,
                Tracks = [new("upper", SkeletonProperty.Rotation, new(new ValueKey(0, 0), new ValueKey(1, 90)))],
                Events = [new(0f, "begin"), new(0.5f, "mark", "half", 2)],
            },
            new() { Name = "lift", Length = 0.5f, Tracks = [new("root", SkeletonProperty.Y, new(new ValueKey(0, 30)))] },
        ],
    }, Texture.FromPixels(1, 1, [255, 255, 255, 255]));

    static Skeleton Make()
    {
        var skeleton = new Node("figure").Add<Skeleton>();
        skeleton.Figure = Arm();
        return skeleton;
    }

    [Fact]
    public void Bones_follow_every_track_and_their_place_is_in_the_objects_units()
    {
        var skeleton = Make();
        skeleton.AnimationName = "wave";
        skeleton.Track(0)!.Time = 1f;
        skeleton.Play(1, "lift", true);
        var hand = skeleton.Bone("lower")!.Value;
        // After the quarter turn the lower bone stands at (10, 10) pixels; the second track lifts
        // the root by 30, which gives (10, 40), and 0.1 units per pixel make it (1, 4).
        Assert.Equal((1f, 4f, 90f, 1f), (MathF.Round(hand.X, 4), MathF.Round(hand.Y, 4), MathF.Round(hand.Rotation, 3), MathF.Round(hand.ScaleX, 4)));
        Assert.Null(skeleton.Bone("tail"));
        // Unknown names are answered with false or null and do not throw.
        Assert.True(skeleton.SetSkin("glove") && !skeleton.SetSkin("hat") && skeleton.Play(0, "jump", false) is null);
    }

    [Fact]
    public void Marks_and_ends_are_reported_on_every_pass_and_a_reset_drops_the_listeners()
    {
        var skeleton = Make();
        var heard = new List<string>();
        void Listen()
        {
            skeleton.EventReached += (_, mark) => heard.Add(mark.Name);
            skeleton.Completed += track => heard.Add($"end {track.Time:0}");
        }

        Listen();
        skeleton.Loops = true;
        skeleton.AnimationName = "wave";
        // One frame more than two passes, so the third "begin" is heard too. The time of a track
        // runs on over the passes, hence "end 2".
        Step(61);
        Assert.Equal(["begin", "mark", "end 1", "begin", "mark", "end 2", "begin"], heard);

        skeleton.Reset();
        heard.Clear();
        Step(20);
        Assert.Empty(heard);

        Listen();
        skeleton.Speed = 2f;
        skeleton.Loops = false;
        skeleton.Reset();
        // The listeners added before the Reset must be gone, or each mark would be heard twice.
        Listen();
        Step(40);
        Assert.Equal(["begin", "mark", "end 1"], heard);
    }

    [Fact]
    public void A_listener_may_start_the_next_animation()
    {
        var skeleton = Make();
        skeleton.AnimationName = "wave";
        skeleton.Completed += track =>
        {
            // The callback is also called when "lift" ends, so it has to ask which animation it
            // was.
            if (track.Animation == "wave")
                skeleton.AnimationName = "lift";
        };
        Step(35);
        Assert.Equal("lift", skeleton.Track(0)!.Animation);
        // The single key of "lift" holds from its start: 30 pixels are 3 units.
        Assert.Equal(3f, skeleton.Bone("root")!.Value.Y, 4);
    }
}
