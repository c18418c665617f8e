/*
 * Checks three small widgets on copies of their prefabs: a title that scrolls when too long, a
 * button with two pictures, and hearts that appear and vanish. The fixed step counts follow the
 * timing of the widgets, so a change of speed or delay there needs new counts here.
 */
namespace Tomoshibi.Tests;

public sealed class StoryWidgetTests : Stage
{
    [Fact]
    public void A_long_title_runs_through_once()
    {
        var telop = Copy<TelopCtrl>("common/telop");
        var line = telop.Node.Find("Line")!;
        line.Get<Text>()!.Value = "短い";
        telop.Play();
        Step(60);
        Assert.False(telop.IsNeedsScroll());
        Assert.Equal(4f, line.AnchoredPosition.X);

        line.Get<Text>()!.Value = new string('灯', 14);
        Step(2);
        Assert.True(telop.IsNeedsScroll());
        Step(40);
        Assert.Equal(TelopCtrl.STATE.MOVE, telop.MoveState);
        Step(60);
        Assert.Equal(TelopCtrl.STATE.END_MOVE, telop.MoveState);
        // The text stops with its end at most 4 short of 300: a width of 400 would give a place
        // between -104 and -100.
        Assert.InRange(line.AnchoredPosition.X, 300f - telop.TextWidth - 4f, 300f - telop.TextWidth);
        Step(60);
        Assert.Equal((TelopCtrl.STATE.END, 4f), (telop.MoveState, line.AnchoredPosition.X));
        telop.Stop();
        Assert.False(telop.IsNeedsScroll());
    }

    [Fact]
    public void A_button_flips_between_its_pictures()
    {
        var button = Copy<Button2ImgCtrl>("story/flip_button");
        var clicks = 0;
        button.SetOnPointerClickCallback(() => clicks++);
        // A disabled button must neither count the click nor shrink or grow under the press.
        button.SetInteractive(false);
        button.OnPointerDown(new());
        button.OnPointerClick(new());
        Assert.Equal((0, Vector3.One), (clicks, button.Node.LocalScale));

        button.SetInteractive(true);
        button.OnPointerDown(new());
        Assert.NotEqual(Vector3.One, button.Node.LocalScale);
        // Flipped between press and click, to show that the click still counts and the scale
        // returns to one.
        button.FlipImages();
        button.OnPointerClick(new());
        Assert.Equal((1, Vector3.One), (clicks, button.Node.LocalScale));
        Assert.Equal((false, true), (button.Node.Find("First")!.Active, button.Node.Find("Second")!.Active));
        Assert.Equal(Color.White, button.Node.Find("First")!.Get<Image>()!.Color);
    }

    [Fact]
    public void Hearts_come_one_by_one_and_go()
    {
        var hearts = Copy<DelayEffectCreater>("story/hearts").Node;
        // Nothing after 8 steps, one heart after 12, and none left 120 steps later.
        Step(8);
        Assert.Empty(hearts.Children);
        Step(4);
        Assert.Single(hearts.Children);
        Step(30 * 4);
        Assert.Empty(hearts.Children);
    }
}
