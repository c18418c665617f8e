/*
 * Checks the numbers that timed battle values pass through on their way from start to end. A value
 * is set up with Init, given a move, and then driven by hand through Update or UpdateManual, so
 * the elapsed time is exact. The result is read from the value itself, from its write callback or
 * from the nodes it moves.
 */
namespace Tomoshibi.Tests;

/// <summary>Values that the battle moves over time.</summary>
public sealed class TimedValueTests : Stage
{
    /// <summary>
    /// Speed is multiplied by accele at each step. With 2, 0.5 and 1.5, three steps weigh 1, 2 and
    /// 4, so 0.75 gives (1 + 1) / 7, and 1.6, past the end, gives 1.
    /// </summary>
    [Theory]
    [InlineData(1f, 0.1f, 2f, 0.5f, 0.25f)]
    [InlineData(2f, 0.5f, 1.5f, 0.5f, 1f / 7f)]
    [InlineData(2f, 0.5f, 1.5f, 0.75f, 2f / 7f)]
    [InlineData(2f, 0.5f, 1.5f, 1f, 3f / 7f)]
    [InlineData(0.5f, 0.25f, 0.5f, 0.25f, 2f / 3f)]
    [InlineData(2f, 0.5f, 1.5f, 1.6f, 1f)]
    public void Speed_grows_from_step_to_step(float accele, float step, float time, float elapsed, float expected)
    {
        var accelerator = new BattleAccele();
        accelerator.Init(accele, step, time);
        for (var i = 0; i < 4; i++)
            accelerator.Update(elapsed / 4f);
        Assert.Equal(expected, accelerator.CurrentRate, 0.001f);
    }

    /// <summary>
    /// Over a time of 2, steps of 0.5 weigh 1, 2, 2 and 1: 0.5 gives 1/6 and 1.5 gives 5/6.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 1f / 6f)]
    [InlineData(1f, 0.5f)]
    [InlineData(1.5f, 5f / 6f)]
    [InlineData(2.1f, 1f)]
    public void What_speeds_up_slows_down_again(float elapsed, float expected)
    {
        var value = new BattleEventObjectFloat();
        value.Init(7f, static _ => { });
        value.AcceleTo(0f, 1f, 2f, 2f, 0.5f, BattleAcceleFlip.ACCELE_TYPE.INOUT);
        value.UpdateManual(elapsed / 2f);
        value.UpdateManual(elapsed / 2f);
        Assert.Equal(expected, value.Current, 0.001f);
        Assert.Equal(elapsed < 2f, value.IsMoving);
    }

    [Fact]
    public void Without_time_the_end_is_written_once()
    {
        var written = new List<Vector3>();
        var value = new BattleEventObjectVector3();
        value.Init(default, written.Add);
        value.AcceleTo(Vector3.One, Vector3.UnitX, 0f, 2f, 0.1f, BattleAcceleFlip.ACCELE_TYPE.LINEAR);
        value.UpdateManual(1f);
        // Neither Init nor the start value Vector3.One is written, and the later update adds
        // nothing.
        Assert.Equal([Vector3.UnitX], written);
        Assert.False(value.IsMoving);
    }

    [Fact]
    public void Turning_goes_the_long_way_and_a_shift_keeps_each_offset()
    {
        var node = new Node("turned");
        var turn = new BattleEventObjectRot();
        turn.Init(node);
        turn.SetRotate(new(0f, 0f, 350f));
        turn.RotateToUpdate(new(0f, 0f, 10f), 2f, 1f);
        turn.UpdateManual(1f);
        // Angles count as plain numbers: halfway from 350 to 10 is 180, not 0.
        Assert.Equal(180f, turn.CurrentRot.Z, 0.001f);

        Node[] parts = [new("a"), new("b")];
        var shift = new BattleEventObjectShift();
        shift.Init(parts);
        shift.SetOffset(0, new(1f, 0f, 0f));
        shift.Set(new(0f, 2f, 0f));
        Assert.Equal((new Vector3(1f, 2f, 0f), new Vector3(0f, 2f, 0f)), (parts[0].LocalPosition, parts[1].LocalPosition));
        // The next change begins where the first part stands, its offset included.
        shift.ShiftToUpdate(new(1f, 4f, 0f), 1f, 2f);
        // A quarter of the way from (1, 2, 0) to (1, 4, 0) is (1, 2.5, 0); part a adds its offset
        // and stands at x 2.
        shift.UpdateManual(0.5f);
        Assert.Equal((new Vector3(2f, 2.5f, 0f), new Vector3(1f, 2.5f, 0f)), (parts[0].LocalPosition, parts[1].LocalPosition));
    }
}
