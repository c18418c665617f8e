/*
 * Plays the gallery's tabs as one walk: text typed, an entry chosen from the dropdown, another tab
 * opened.
 */
namespace Tomoshibi.Tests;

public sealed class InputWalk
{
    [Fact]
    public void A_player_writes_chooses_and_turns_to_another_tab()
    {
        using var play = Play.Start("Gallery/Tabs");
        play.Until("名前で探す").Tap("input").Type("ミオ").Shows("ミオ");
        play.Tap("dropdown").Until("星の多い順").Tap("星の多い順").UntilGone("古い順").Shows("星の多い順");
        play.Tap("おとどけもの").Shows("2つ目の見出し");
    }
}
