/*
 * Plays the help pages in the gallery and checks when their cross appears: hidden at first, shown
 * once the last page is reached, and still there after turning back.
 */
namespace Tomoshibi.Tests;

public sealed class HelpWalk
{
    [Fact]
    public void The_cross_appears_on_the_last_page()
    {
        using var play = Play.Start("Gallery/SpecialHelp");
        play.Until("Right").Step(10);
        Assert.False(play.IsShown("Help/Close"));
        play.Tap("Right").Until("Help/Close").UntilGone("Right").Until("Left").Step(15).Tap("Left").Until("Right");
        Assert.True(play.IsShown("Help/Close"));
        play.Step(15).Tap("Help/Close").UntilGone("Help/Paper");
    }

    /// <summary>
    /// The page is turned by a drag over 30 frames instead of the button.
    /// </summary>
    [Fact]
    public void A_slow_finger_finds_the_cross_too()
    {
        using var play = Play.Start("Gallery/SpecialHelp");
        play.Until("Right").Step(10).Drag("Scroll/View", -500f, 0f, 30).Until("Help/Close");
    }
}
