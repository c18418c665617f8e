/*
 * Tests how buttons look after presses and switches. The pointer methods are called by hand with
 * null for the event, and no frame is run, so each result must stand as soon as the call returns.
 * Plate is a bare button whose fields are set in code; the last test takes templates of the game.
 */
namespace Tomoshibi.Tests;

public sealed class ButtonTests : Stage
{
    /// <summary>Held, then switched off under the finger, then on again: it stands offset once and comes back.</summary>
    [Fact]
    public void A_button_that_gives_way_comes_back_to_its_place()
    {
        Node.Copy(Templates.Find("scene/root")!.Find("Managers")!);
        var node = new Node("plate") { Active = false, LocalPosition = new(5, 5, 0) };
        var image = node.Add<Image>();
        var button = node.Add<Plate>().Over(image);
        // Switched on only now, when Over has given the button its image and place.
        node.Active = true;
        button.enableDownPosAndShadowDismiss = true;

        button.OnPointerDown(null!);
        button.SetInteractive(false);
        // Moved by (10, -10) from (5, 5). If the press and the switching off each moved it, it
        // would stand at (25, -15).
        Assert.Equal(new(15, -5, 0), node.LocalPosition);
        Assert.Equal("UI/AlphaDismiss", image.Material!.Name);

        button.SetInteractive(true);
        Assert.Equal(new(5, 5, 0), node.LocalPosition);
        Assert.Null(image.Material);
    }

    /// <summary>Most panels are filled before they are seen.</summary>
    [Fact]
    public void A_button_that_was_switched_off_unseen_stays_off()
    {
        var panel = new Node("panel") { Active = false };
        var image = new Node("plate", panel).Add<Image>();
        var button = image.Node.Add<Plate>().Over(image);
        button.SetInteractive(false);
        panel.Active = true;
        Assert.False(button.Interactive);
        button.SetInteractive(true);
        Assert.Equal(Color.White, image.Color);
    }

    /// <summary>Screens show some buttons, or what lies on them, smaller than they were drawn.</summary>
    [Theory]
    [InlineData("common/arrow", "Sign")]
    [InlineData("social/award_shelf", "Icon")]
    public void A_button_is_as_large_after_a_tap_as_before(string template, string picture)
    {
        var button = Copy<ButtonCtrl>(template);
        var seen = button.Node.Find(picture)!;
        // The scale is set before the press, so the button must return to 0.8 and not to 1.
        button.Node.LocalScale = new(0.8f);
        var size = seen.WorldScale;
        button.OnPointerDown(null!);
        Assert.True(seen.WorldScale.X < size.X);
        button.OnPointerUp(null!);
        button.OnPointerClick(null!);
        Assert.Equal(size, seen.WorldScale);
    }

    sealed class Plate : ButtonCtrl
    {
        public Plate Over(Image image)
        {
            (m_RectTransform, m_Image) = (image.Node, image);
            return this;
        }
    }
}
