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
}
