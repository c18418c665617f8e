/*
 * Feeds raw touches and keys to the static Input and steps frame by frame to see how they are
 * dealt out. Events wait between frames, and a Step brings finger 0 at most one new beginning or
 * end. A move needs no frame of its own.
 */
namespace Tomoshibi.Tests;

public sealed class InputTests : Stage
{
    /// <summary>However fast a finger is, the game sees it come, for one frame at least, and go.</summary>
    [Fact]
    public void A_tap_between_two_frames_is_not_lost()
    {
        Input.FeedTouch(0, new(10, 10), TouchPhase.Began);
        Input.FeedTouch(0, new(14, 10), TouchPhase.Moved);
        Input.FeedTouch(0, new(14, 10), TouchPhase.Ended);
        Input.FeedTouch(0, new(90, 90), TouchPhase.Began);
        Input.FeedKey(Key.Escape, true);
        Input.FeedKey(Key.Escape, false);

        var seen = new List<(TouchPhase, float)>();
        var keys = new List<(bool, bool)>();
        for (var i = 0; i < 4; i++)
        {
            // The four touches come out over four frames: the move to 14 joins the Began, its end
            // follows one frame later, and the touch at 90 begins in the third.
            Step();
            seen.Add((Assert.Single(Input.Touches).Phase, Input.Touches[0].Position.X));
            keys.Add((Input.WasPressed(Key.Escape), Input.IsHeld(Key.Escape)));
        }
        Assert.Equal([(TouchPhase.Began, 14), (TouchPhase.Ended, 14), (TouchPhase.Began, 90), (TouchPhase.Stationary, 90)], seen);
        Assert.Equal([(true, true), (false, false), (false, false), (false, false)], keys);

        Input.FeedTouch(0, new(90, 90), TouchPhase.Canceled);
        Step(2);
        Assert.Empty(Input.Touches);
    }

    /// <summary>They have one number.</summary>
    [Fact]
    public void A_finger_on_the_screen_takes_over_from_a_mouse_that_is_held()
    {
        Input.FeedTouch(0, new(10, 10), TouchPhase.Began);
        Step();
        // No end was fed for the touch at 10, so it has to be cancelled for a frame first.
        Input.FeedTouch(0, new(90, 90), TouchPhase.Began);
        var seen = new List<TouchPhase>();
        for (var i = 0; i < 2; i++)
        {
            Step();
            seen.Add(Assert.Single(Input.Touches).Phase);
        }
        Assert.Equal([TouchPhase.Canceled, TouchPhase.Began], seen);
    }
}
