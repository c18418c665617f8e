namespace Tomoshibi.Tests;

public sealed class SceneWalk
{
    static readonly string[] scenes = ["SQ_Shop", "SQ_Follow", "SQ_Request"];

    [Fact]
    public void Every_scene_leads_to_every_other_and_back_alone_and_on_top()
    {
        using var server = new OwnServer();
        using var play = server.Play(scene: scenes[0]).UntilScene(scenes[0]);
        foreach (var from in scenes)
            foreach (var to in scenes.Where(to => to != from))
            {
                play.Go(from).UntilScene(from).Step(3);
                play.Go(to, onTop: true).Until(() => play.Scenes.Contains(to), $"{to} on top").Step(3);
                Assert.Contains(from, play.Scenes);
                play.Back().Until(() => !play.Scenes.Contains(to), $"{to} left");
                Assert.Equal(from, play.Scene);
                play.Go(to).UntilScene(to).Step(3);
                play.Back().UntilScene(from);
            }

        play.Picture("unbuilt");
        play.Go("SQ_GameStart").UntilScene("SQ_GameStart").Until("Start");
    }

    [Fact]
    public void A_scene_that_goes_on_failing_gives_way_to_the_title_with_a_word()
    {
        using var play = Play.Start("Gallery/Broken").Expect("a fault on purpose").UntilScene("SQ_GameStart").UntilShows("やりなおしますね");
        play.Picture("broken");
        play.Tap("Paper/Close").Until("Start");
    }

    /// <summary>The game's day begins at four in the morning in Japan, whatever the device's clock says.</summary>
    [Theory]
    [InlineData("2026-05-10T18:58:00Z", 0, false)]
    [InlineData("2026-05-10T19:02:00Z", 0, true)]
    [InlineData("2026-05-10T18:58:00Z", 2, false)]
    [InlineData("2026-05-10T19:02:00Z", -2, true)]
    public void The_first_visit_to_the_home_page_after_four_leads_to_the_login_bonus(string now, int deviceAhead, bool isDue)
    {
        var noon = DateTimeOffset.Parse("2026-05-10T03:00:00Z");
        using var server = new OwnServer();
        server.SetTime(noon);
        using var play = server.Play(scene: "SQ_Shop");
        play.SetDeviceTime(noon.AddHours(deviceAhead)).UntilScene("SQ_Shop");

        play.SetDeviceTime(DateTimeOffset.Parse(now).AddHours(deviceAhead));
        play.Go("SQ_MyPage").UntilScene(isDue ? "SQ_LoginBonus" : "SQ_MyPage");
    }
}
