/*
 * Checks the easing curves as plain functions, then the tweens that move nodes and values frame by
 * frame. Time passes only through Step, one thirtieth of a second a frame, so the frame counts
 * follow from the durations. A changed frame length would upset these counts.
 */
namespace Tomoshibi.Tests;

public sealed class TweenTests : Stage
{
    [Fact]
    public void Every_curve_starts_at_0_lands_on_1_and_has_no_gap()
    {
        foreach (var ease in Enum.GetValues<Ease>())
        {
            Assert.Equal(0f, Tweens.At(ease, 0f));
            // Punch swings out and comes back, so it ends at 0 where the others reach 1.
            Assert.Equal(ease == Ease.Punch ? 0f : 1f, Tweens.At(ease, 1f));
            for (var i = 0; i < 1000; i++)
            {
                var step = MathF.Abs(Tweens.At(ease, (i + 1) / 1000f) - Tweens.At(ease, i / 1000f));
                // A limit of 0.05 in a thousandth of the time allows steep curves but catches a
                // break between two pieces of one.
                Assert.True(step < 0.05f, $"{ease} jumps by {step} at {i / 1000f}");
            }
        }
    }

    [Theory]
    [InlineData(Ease.EaseInQuad, 0.25f, 0.0625f)]
    [InlineData(Ease.EaseOutQuart, 0.5f, 0.9375f)]
    [InlineData(Ease.EaseInOutCubic, 0.25f, 0.0625f)]
    [InlineData(Ease.EaseInOutCubic, 0.75f, 0.9375f)]
    [InlineData(Ease.EaseOutExpo, 0.5f, 0.96875f)]
    [InlineData(Ease.EaseInCirc, 0.6f, 0.2f)]
    [InlineData(Ease.EaseOutBounce, 0.5f, 0.765625f)]
    [InlineData(Ease.EaseInBack, 0.5f, -0.0876975f)]
    [InlineData(Ease.EaseOutBack, 0.5f, 1.0876975f)]
    public void Curves_are_the_usual_ones(Ease ease, float time, float value) => Assert.Equal(value, Tweens.At(ease, time), 4);

    [Fact]
    public void Movements_of_one_object_run_together_and_land_exactly()
    {
        // The parent is shifted and scaled to show that the targets are local: the node must land
        // on the given numbers regardless.
        var node = new Node("moved", new Node("parent") { LocalPosition = new(10, 20, 0), LocalScale = new(2) });
        node.LocalEulerAngles = new(0, 0, 350);
        var ended = 0;
        Tweens.Move(node, new(123.4f, -56.7f, 0), 0.3f, ended: () => ended++);
        Tweens.Scale(node, new(0.7f), 0.2f, Ease.EaseOutElastic, delay: 0.1f, ended: () => ended++);
        var turn = Tweens.Turn(node, new(0, 0, 20), 0.5f, Ease.Linear, ended: () => ended++);
        Step(5);
        // From 350 to 20 the short way is 30 degrees. Five frames are a third of 0.5 seconds, so
        // the node has turned 10 and stands at 360, that is 0.
        Assert.InRange(node.LocalEulerAngles.Z, 0f, 1f);
        // Sixteen frames in all, one more than the longest tween needs.
        Step(11);

        Assert.Equal(new(123.4f, -56.7f, 0), node.LocalPosition);
        Assert.Equal(new(0.7f), node.LocalScale);
        Assert.Equal(20f, node.LocalEulerAngles.Z, 3);
        Assert.True(ended == 3 && turn.IsDone && !Tweens.AnyOn(node));
    }

    [Fact]
    public void Values_loop_stop_by_kind_and_jump_on_hidden_objects()
    {
        var node = new Node("valued");
        List<float> steps = [];
        var passes = 0;
        Tweens.Value(node, 0f, 1f, 0.1f, steps.Add, Ease.Linear, loop: TweenLoop.PingPong, ended: () => passes++);
        var move = Tweens.Move(node, Vector3.One, 5f);
        Step(6);
        // 0.1 seconds are three frames, so a pass goes up in thirds and the next comes down. Each
        // pass calls ended, hence 2.
        Assert.Equal([0.333f, 0.667f, 1f, 0.667f, 0.333f, 0f], steps.Select(step => MathF.Round(step, 3)));
        Assert.Equal(2, passes);
        // Stops only the value. The count of 3 at the end shows that stopping does not call ended.
        Tweens.Stop(node, TweenKind.Value);
        Step();
        Assert.True(steps.Count == 6 && Tweens.AnyOn(node, TweenKind.Move) && !move.IsDone);

        node.Active = false;
        // On a hidden node the five seconds are skipped: the node is there at once, ended has been
        // called, and the earlier move is done too.
        Tweens.Move(node, new(3, 4, 5), 5f, ended: () => passes++);
        Assert.Equal(new(3, 4, 5), node.LocalPosition);
        Assert.True(passes == 3 && move.IsDone);
    }
}
