/*
 * Turns the gallery's help pages once by button and once by dragging. The first page has no Left,
 * the last has no Right, and Back closes them.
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
}
