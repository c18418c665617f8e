namespace Tomoshibi.Tests;

public sealed class CommonDialogWalk
{
    [Fact]
    public void A_tap_counts_once_and_the_dialog_goes()
    {
        using var play = Play.Start("Gallery/DialogSmall");
        play.Until("ためす").Step(10).Tap("ためす").UntilGone("ためす").Step(10);
        Assert.False(play.IsShown("ためす"));
    }
}
