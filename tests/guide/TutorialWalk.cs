/*
 * Plays two gallery scenes by touch: help pages, where the first has no way left and the last none
 * right, and a signpost.
 */
namespace Tomoshibi.Tests;

public sealed class TutorialWalk
{
    [Fact]
    public void Help_pages_are_turned_and_closed()
    {
        using var play = Play.Start("Gallery/HelpPages", null, "--installed");
        play.Until("Right").Step(15);
        Assert.False(play.IsShown("Pages/Left"));
        play.Tap("Right").Until("Pages/Left").Drag("Pages/Scroll", -300, 0).UntilGone("Pages/Right");
        play.Picture("tutorial-help-pages");
        play.Back().UntilGone("Scroll");
    }

    [Fact]
    public void A_signpost_speaks_as_long_as_somebody_stands_there()
    {
        using var play = Play.Start("Gallery/Signpost");
        // The words must come, be gone some 120 steps later, and then come again, which shows that
        // the signpost repeats itself.
        play.Until("峠をこえると、灯りのない村です。").Step(60).Shows("灯りのない村").Step(60);
        Assert.False(play.IsShown("峠をこえると、灯りのない村です。"));
        play.Until("峠をこえると、灯りのない村です。", 4f);
    }
}
