namespace Tomoshibi.Tests;

public sealed class DebugMenuWalk
{
    [Fact]
    public void Every_tool_of_the_drawer_opens()
    {
        using var play = Play.Start("SQ_MyPage", null, "--debug").UntilShows("灯り祭りのしたく").Tap("Board/Close").UntilShows("引きつぎ").Tap("Paper/Close").UntilGone("Paper/Close").Tap("DebugMenu(Clone)/Handle").Step(2);
        foreach (var tool in play.Texts("Drawer/View"))
        {
            play.Tap("Drawer/View/Content/" + tool).Step(20).Picture("debug-" + tool, always: true);
            play.Tap("Drawer/View/Content/" + tool).Step(2);
        }
    }
}
