/*
 * Plays the menu and the header buttons in several scenes. The walks wait for the button, open the
 * dialog, choose an entry by its text and wait for the scene or board it leads to. Steps in
 * between let movements end before the next tap.
 */
namespace Tomoshibi.Tests;

/// <summary>The header and the menu, as they go with the player through the game.</summary>
public sealed class MenuWalk
{
    /// <summary>
    /// The button in the header, and a node of the dialog whose presence the walks take as the sign
    /// that the menu is open.
    /// </summary>
    const string Menu = "Common/Menu", MenuIsOpen = "CommonMenu/Dialog/Frame";

    [Fact]
    public void The_menu_leads_to_other_scenes_and_back_closes_only_it()
    {
        using var play = Play.Start("SQ_Setting");
        play.UntilScene("SQ_Setting").Until(Menu).Step(40);

        // Going back with the menu open may close only the menu, so the scene is checked. Further
        // down, with no menu, the same key leaves the archive for SQ_MyPage.
        play.Tap(Menu).Until(MenuIsOpen).Step(10).Back().UntilGone(MenuIsOpen).Step(10);
        Assert.Equal("SQ_Setting", play.Scene);
        play.Tap(Menu).Until(MenuIsOpen).Step(10).Tap("思い出").UntilScene("SQ_Archive");
        play.UntilGone(MenuIsOpen).Step(120).Back().UntilScene("SQ_MyPage");
    }

    /// <summary>The gate has its own button and hides this one.</summary>
    [Fact]
    public void The_workshop_has_a_menu_also_for_whoever_comes_from_the_gate()
    {
        using var play = Play.From("SQ_Gacha");
        play.Until("Top/Menu").Step(60).Tap("Top/Menu").Until(MenuIsOpen).Step(10).Tap("技と装具").UntilScene("SQ_Accessory").Until(Menu);
    }

    [Fact]
    public void The_coin_button_opens_the_shop_over_the_scene()
    {
        using var play = Play.From("SQ_Archive");
        play.Until(Menu).Step(40).Tap("AddGold").UntilShows("金貨を買う").Picture("store-over-scene");
        Assert.Equal("SQ_Archive", play.Scene);
        // The shop is closed once by going back, with a tap on the button before it is gone, and
        // once by its own cross; in between it must open again.
        play.Back().TapIn("AddGold", 20f, 20f).UntilGone("金貨を買う").Step(5).Tap("AddGold").UntilShows("金貨を買う").Tap("Close").UntilGone("金貨を買う");
    }

    [Fact]
    public void Achievements_reach_the_game_services()
    {
        using var play = Play.Start("SQ_Archive");
        play.UntilScene("SQ_Archive").Until(Menu).Step(40).Tap(Menu).Until(MenuIsOpen).Step(10);
        play.Tap("実績").UntilShows("この端末の実績は、1こです");
    }

    /// <summary>Also the letters to the support, which belong to the player.</summary>
    [Fact]
    public void The_support_is_a_tap_away()
    {
        using var play = Play.Start("SQ_Archive");
        play.UntilScene("SQ_Archive").Until(Menu).Step(40);
        // Each entry is paired with a text its board must show. The board has to be gone before
        // the next round, which starts at the menu button again.
        foreach (var (entry, text) in new[] { ("あそびかた", "仲間三人"), ("お問い合わせ", "書いて送ってください"), ("各種表記", "書体"), ("お知らせ", "灯り祭り") })
            play.Tap(Menu).Until(MenuIsOpen).Step(10).Tap(entry).UntilGone(MenuIsOpen).UntilShows(text).Step(20).Tap("Board/Close").UntilGone("Board").Step(10);
    }
}
