/*
 * Walks through the debug drawer of the running game by tapping and typing, and checks what
 * appears on the screen. Home brings the game to its page and closes the two papers that lie over
 * it; Open then picks a tool from the drawer, and the test works in that tool's panel. The chained
 * calls hand the same running game along, so each step depends on what the steps before it left
 * open. The stories of the project are read in ScriptViewer instead, without Home.
 */
namespace Tomoshibi.Tests;

public sealed class DebugMenuWalk
{
    static Play Home =>
        Play.Start("SQ_MyPage", null, "--debug").UntilShows("灯り祭りのしたく").Tap("Board/Close").UntilShows("引きつぎ").Tap("Paper/Close").UntilGone("Paper/Close");

    /// <summary>
    /// The handle is tapped again at the end to put the drawer back while the panel stays, so calls
    /// can follow one another or be nested.
    /// </summary>
    static Play Open(Play play, string tool) => play.Tap("Front/Handle").Tap("Drawer/View/Content/" + tool).Step(10).Tap("Front/Handle").Step();

    [Fact]
    public void Every_tool_of_the_drawer_opens()
    {
        using var play = Home.Tap("Front/Handle").Step(2);
        foreach (var tool in play.Texts("Drawer/View"))
        {
            play.Tap("Drawer/View/Content/" + tool).Step(20).Picture("debug-" + tool);
        }
    }

    [Fact]
    public void Each_does_its_work()
    {
        using var play = Open(Home, "仲間のレベル");
        // The first tap on SetLevel comes before anybody is chosen and has to bring the message
        // about missing input; the second, after a choice and a level, ends the panel.
        play.Tap("SetLevel").UntilShows("入力すべき内容が足りてません").Tap("Paper/Close").Step(20)
            .Tap("c00570").Tap("仲間のレベル/Level").Type("5").Tap("SetLevel").UntilGone("SetLevel");
        Open(play, "仲間の名前").Tap("c00570").Tap("仲間の名前/Name").Type("灯").Tap("SetName").UntilGone("SetName");
        // The list must show the name typed in the step before, so Restore can't come earlier.
        Open(play, "仲間の名前").Shows("灯: LV").Tap("Restore").UntilGone("Restore");
        Open(play, "ふちどり").Tap("ふちどり/Switch").Shows("On").Tap("ふちどり/Close");
        Open(play, "音").Until(() => play.Texts("音/IsBgm")[0] == "True", "music").Tap("StopAllBgm")
            .Until(() => play.Texts("音/IsBgm")[0] == "False", "silence").Tap("Cue").Type("bgm000001").Tap("PlayBgm")
            .Until(() => play.Texts("音/IsBgm")[0] == "True", "music again").Tap("音/Close");
        Open(play, "束を開く").Tap("束を開く/Story").Until("Place").Step(10).Picture("debug-bundle", always: true);
        play.Tap("束を開く/Close").UntilGone("Place");
        // The same tool is picked three times, and its panel must show something else each time:
        // fps, then MB, then cores.
        Open(Open(Open(play, "速さ").Shows("fps"), "速さ").Shows("MB"), "速さ").Shows("cores").Tap("速さ/Close");
        Open(play, "データの束").Tap("Unload").Step(2).Tap("データの束/Close");
        Open(play, "共鳴").Tap("共鳴/Show").Shows("→").Tap("共鳴/Show").Shows("←");
        Open(play, "ヒント").Tap("tips_id_1").Step(30).Picture("debug-tip", always: true);
        play.Tap("ヒント/Close").Step(20).Tap("ヒント/Close").Step(20);
        // This tool comes last because closing its paper leads to SQ_GameStart, away from the page
        // that the other tools were opened on.
        Open(play, "贈りもの").Tap("ぜんぶ受けとる").UntilShows("プレゼントの一括受け取りが完了しました").Tap("Paper/Close").UntilScene("SQ_GameStart", 60f);
    }

    [Fact]
    public void A_story_is_read_over_the_page()
    {
        using var play = Open(Home, "物語").Tap("一覧").Step().Tap("c0013001.txt").Tap("読む").UntilShows("ハルカゼが、地図をさかさに見ている。", 30f);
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
