/*
 * Plays the game against a server of its own and checks how it gets from scene to scene: by the
 * back key, by the menu, with files missing, after a fault and across the change of day. A walk is
 * a chain of calls on Play, where the Until calls wait for a state and so keep the next tap from
 * coming too early. Trouble is set up on the server, the device's files or its clock.
 */
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

public sealed class SceneWalk
{
    /// <summary>Whoever taps "back" again and again comes home, and can go on from there.</summary>
    [Fact]
    public void From_every_page_of_the_menu_back_leads_home()
    {
        using var server = new OwnServer(AccountStart.Advanced);
        using var play = server.Play(scene: "SQ_MyPage").UntilScene("SQ_MyPage");
        // One play goes through all the pages, so each page also shows that the game can go on
        // after the way home from the one before.
        foreach (var page in (string[])["SQ_Party", "SQ_CharacterList", "SQ_Setting",
            "SQ_ItemBox", "SQ_Notice", "SQ_Archive", "SQ_Gacha", "SQ_Follow", "SQ_UserInfo"])
            play.Go(page).UntilScene(page).Until(() => play.Back().Step(3).Scene == "SQ_MyPage", $"the way home from {page}", 40f);
    }

    [Fact]
    public void Who_goes_by_the_menu_gets_there_whatever_he_presses_on_the_way()
    {
        using var server = new OwnServer(AccountStart.Advanced);
        using var play = server.Play(scene: "SQ_Setting").UntilScene("SQ_Setting").Tap("Common/Menu").Tap("Party");
        // Back is pressed in each frame until the scene changes. The first scene after SQ_Setting
        // must be the one chosen in the menu.
        play.Until(() => play.Back().Step().Scene != "SQ_Setting", "another scene");
        Assert.Equal("SQ_Party", play.Scene);
    }

    /// <summary>A page that ends takes its dialogs along, but the next one waits for the same line.</summary>
    [Theory]
    [InlineData("Archive", "character", "SQ_Accessory", "技を見る")]
    [InlineData("ExternalSounds", "Outgame", "SQ_PresentBox", "まとめて受けとる")]
    public void What_could_not_be_fetched_is_asked_about_until_the_player_answers(string kind, string lost, string page, string opened)
    {
        const string depart = "旅に出る", tryAgain = "Paper/Close";
        using var server = new OwnServer(AccountStart.Advanced);
        using var play = server.Play(scene: "SQ_DataLoad").UntilShows("はじめますか").Tap("はい").Until(depart).Tap(depart).UntilScene("SQ_LoginBonus");
        // The files were fetched during the start. Deleting them here and cutting their paths on
        // the server below leaves the game no way to get them.
        foreach (var file in Directory.EnumerateFiles(Path.Combine(play.DataFolder, kind), "*", SearchOption.AllDirectories))
            if (file.Contains($"/{lost}/", StringComparison.Ordinal))
                File.Delete(file);
        server.Game.Trouble.Cuts = path => path.Contains($"/{lost}/", StringComparison.Ordinal);
        play.Go("SQ_MyPage").UntilScene("SQ_MyPage").Until(tryAgain, 60f).Step(18).Picture("lost-" + lost);
        // The question on the home page is left unanswered, and the next page must put it again.
        play.Go(page).UntilScene(page).Step(30).Until(tryAgain);
        // The line is mended before the answer, so that one tap is enough to bring the page's
        // text.
        server.Game.Trouble.Cuts = null;
        play.Tap(tryAgain).UntilShows(opened, 60f);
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
        // Noon in Japan on 10 May. Four in the morning there is 19:00 in UTC, so the rows lie two
        // minutes before and after it.
        var noon = DateTimeOffset.Parse("2026-05-10T03:00:00Z");
        using var server = new OwnServer();
        server.SetTime(noon);
        // Starting in the shop keeps the home page unvisited until the clock has moved.
        using var play = server.Play(scene: "SQ_Shop");
        play.SetDeviceTime(noon.AddHours(deviceAhead)).UntilScene("SQ_Shop");

        // The device is wrong by the same amount as at the start, when the server said noon, so
        // the game can take the difference off. In the last row the device shows 17:02, and the
        // bonus is due all the same.
        play.SetDeviceTime(DateTimeOffset.Parse(now).AddHours(deviceAhead));
        play.Go("SQ_MyPage").UntilScene(isDue ? "SQ_LoginBonus" : "SQ_MyPage");
    }
}
