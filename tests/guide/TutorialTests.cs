/*
 * Checks how large the tutorial balloon gets for its text, and how the tutorial manager lifts a
 * button above a shaded page and undoes it.
 */
namespace Tomoshibi.Tests;

public sealed class TutorialTests : Stage
{
    /// <summary>
    /// Each line adds 47.5 to a base of 62.5, so four lines need 252.5. A written-out \n breaks
    /// like a real one, and a break at the end adds no line. Only an extended balloon with a long
    /// line grows wider than 714.
    /// </summary>
    [Theory]
    [InlineData("一行だけ", false, 714f, 110f)]
    [InlineData("一行目\\n二行目\n", false, 714f, 157.5f)]
    [InlineData("一\n二\n三\n四", true, 714f, 252.5f)]
    [InlineData("十文字の行ですから短い\\n二十文字あるのでこの行だけが広くなります", true, 854f, 157.5f)]
    [InlineData("二十文字あるのでこの行だけが広くなります", false, 714f, 110f)]
    public void A_balloon_fits_its_lines(string text, bool isExtend, float width, float height) =>
        Assert.Equal(new(width, height), TutorialGuideWindowCtrl.SizeFor(text, isExtend));

    [Fact]
    public void What_is_taught_stands_before_the_shade_and_goes_back()
    {
        var page = new Node("Page");
        page.Add<Canvas>().SortingLayer = "UI";
        var (root, menu) = (new Node("Root", page), new Node("Menu", page));
        var button = new Node("Button", root);
        var manager = Copy<TutorialManager>("Tutorial/TutorialManager", page);
        Assert.Same(manager, SA.m_TutorialManager);

        manager.AddCanvasWithMyPage(root, null);
        manager.AddCanvasButtonWithMyPage(button);
        var (back, front) = (root.Get<Canvas>()!, button.Get<Canvas>()!);
        // The root falls behind and loses its touches, while the button stays at 0 in the page's
        // own layer and can still be tapped.
        Assert.Equal(("UI", -100, false), (back.SortingLayer, back.SortingOrder, back.TakesTouches));
        Assert.Equal(("UI", 0, true), (front.SortingLayer, front.SortingOrder, front.TakesTouches));
        manager.RemoveCanvasWithMyPage(root, null, button);
        Assert.True(root.Get<Canvas>() == null && button.Get<Canvas>() == null);

        // Noted before the icon moves, because the reset must restore its place among its siblings
        // as well as its parent.
        var place = manager.TutorialTapIcon.Node.SiblingIndex;
        manager.TutorialTapIcon.SetParent(menu, false);
        manager.ResetTutorialTapIconParent();
        Assert.Equal((manager.Node, place), (manager.TutorialTapIcon.Node.Parent, manager.TutorialTapIcon.Node.SiblingIndex));

        EngineObject.Destroy(page);
        Step();
        Assert.Null(SA.m_TutorialManager);
    }
}
