namespace Tomoshibi.Tests;

public sealed class DebugMenuWalk
{
    static Play Home => Play.Start("SQ_MyPage", null, "--debug").UntilShows("灯り祭りのしたく").Tap("Board/Close").UntilShows("引きつぎ").Tap("Paper/Close").UntilGone("Paper/Close");

    static Play Open(Play play, string tool) => play.Tap("DebugMenu(Clone)/Handle").Tap("Drawer/View/Content/" + tool).Step(10).Tap("DebugMenu(Clone)/Handle").Step();

    [Fact]
    public void Every_tool_of_the_drawer_opens()
    {
        using var play = Home.Tap("DebugMenu(Clone)/Handle").Step(2);
        foreach (var tool in play.Texts("Drawer/View"))
        {
            play.Tap("Drawer/View/Content/" + tool).Step(20).Picture("debug-" + tool);
            play.Tap("Drawer/View/Content/" + tool).Step(2);
        }
    }

    [Fact]
    public void A_story_is_read_over_the_page()
    {
        using var play = Open(Home, "物語").Tap("一覧").Step().Tap("c00130/c0013001.txt").Tap("読む").UntilShows("ハルカゼが、地図をさかさに見ている。", 30f);
    }

    [Fact]
    public void Any_fight_begins_at_once()
    {
        using var play = Open(Home, "戦い").Tap("Chapters/Scroll/View/Content/0").Step(5);
        play.Picture("debug-quests", always: true);
        play.Tap("Quests/Scroll/View/Content/0/Battle").UntilScene("SQ_Battle", 60f);
    }

    [Fact]
    public void Somebody_alone_makes_a_room_and_sets_out()
    {
        using var play = Open(Home, "部屋").Tap("広間へ").UntilScene("SQ_Coop", 60f).Until("Body/Create").Step(20);
        play.Picture("debug-lobby", always: true);
        play.Tap("Body/Create").Until("Body/Start").Step(10).Picture("debug-room", always: true);
        play.Tap("Body/Start").UntilScene("SQ_Battle", 60f);
    }

    [Fact]
    public void The_projects_stories_are_found_and_read()
    {
        using var play = Play.Start("ScriptViewer", null, "--debug").Until("Files", 60f).Step(60);
        play.Picture("debug-stories", always: true);
        play.Tap("Folders/Scroll/View/Content/c00130").Step(5).Tap("Files/Scroll/View/Content/c0013001").UntilShows("ハルカゼが、地図をさかさに見ている。", 30f);
    }
}
