/*
 * Walks through the gallery's dialogs and taps at moments when they must not listen.
 */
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

    [Fact]
    public void Dialogs_follow_each_other_whatever_is_tapped_meanwhile()
    {
        using var play = Play.Start("Gallery/DialogAfterDialog");
        // Back and tap come while the dialog is still on its way in, so neither may close it.
        play.Until("はこぶ").Back().TapIn("はこぶ", 20, 10).Step(12).Shows("灯りを峠まで運びますか？");
        play.Tap("はこぶ").Until("みとめる");
        for (var hasty = 0; hasty < 3; hasty++)
            play.TapIn("みとめる", 20, 10).Back();
        play.Step(10).Shows("旅のきまり");

        var place = play.Place("View/Content");
        play.Drag("View", 0, 120).Step(30);
        Assert.True(play.Place("View/Content").Y > place.Y + 60f, "a long message can be drawn up");

        // Two quick Backs may close just the one dialog, and the Back after them comes too early
        // for the next.
        play.Back().Back().Until("はこぶ").Back().Step(20).Shows("灯りを峠まで運びますか？");
        play.Back().UntilGone("はこぶ").Step(20);
        Assert.False(play.IsShown("やめる"));
        // With no dialog left, Back changes nothing.
        play.Back().Step(20).Shows("まだ灯っていない・やめた");
        Assert.False(play.IsShown("やめる"));
    }
}
