/*
 * Walks through the list of people on a running game with its own server: sorting, filtering,
 * leaving and scrolling. The steps tap and drag as a player would, then read the list's People and
 * the texts on the screen. Each step waits for a scene or a control before the next, since a tap
 * needs its target to be there.
 */
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

public sealed class CharacterListWalk
{
    static string NameOf(Play play, int place) => play.Read<string>($"SortableCharaListCtrl.People.{place}.m_chara_mast_VO.chara_name")!;

    [Fact]
    public void What_the_player_chose_orders_the_list_and_is_remembered()
    {
        using var server = new OwnServer(AccountStart.Advanced);
        using var play = server.Play(scene: "SQ_CharacterList").UntilScene("SQ_CharacterList").Until("Top/Sort").Step(40);
        play.Picture("people");
        // Going back out of the dialog throws the choice away: still 12 people, sorted by level.
        play.Tap("Top/Sort").Step(12).Tap("総合力").Tap("Element3").Back().Until(() => !play.IsShown("Element3"), "a closed dialog").Step(8);
        Assert.Equal((12, "Lv."), (play.Read<int>("SortableCharaListCtrl.People"), play.Texts("SortType")[0]));

        play.Tap("Top/Sort").Step(12).Tap("総合力").Tap("Element3").Picture("people-sort");
        play.Tap("これにする").Step(20).Picture("people-few");
        Assert.Equal((10, "総合"), (play.Read<int>("SortableCharaListCtrl.People"), play.Texts("SortType")[0]));
        // Place 9 is the last of ten in descending order, so the same name must come first once
        // the order is turned.
        var weakest = NameOf(play, 9);
        play.Tap("Descending").Until("Ascending");
        Assert.Equal(weakest, NameOf(play, 0));
        play.Step(10).Back().UntilScene("SQ_MyPage").Go("SQ_CharacterList").UntilScene("SQ_CharacterList")
            .Until("Ascending").Step(40).Tap("ゲンサイ").UntilScene("SQ_CharacterInfo");
        Assert.Equal("c00910", play.Read<string>("SVO.on_view_chara.chara_id"));
    }

    /// <summary>Wherever the player stops, the list is whole; at its end it says that some are hidden.</summary>
    [Fact]
    public void Three_hundred_people_can_be_drawn_through_to_the_end()
    {
        using var server = new OwnServer(AccountStart.Advanced);
        using var play = server.Play(null, "SQ_CharacterList", "people=300").UntilScene("SQ_CharacterList").Until("Top/Sort").Step(40);
        Assert.Equal(300, play.Read<int>("SortableCharaListCtrl.People"));
        play.Tap("Top/Sort").Step(12).Tap("Element2").Tap("これにする").Step(20);
        // The drags stop when More is shown, or after 40, so a list that never ends fails at the
        // next check instead of hanging.
        for (var i = 0; i < 40 && !play.IsShown("More"); i++)
            play.Drag("List/View", 0f, 500f, frames: 3).Step(4);
        play.Step(40).Shows("しぼりこみで\nかくれ中").Picture("people-end");
        play.Shows(NameOf(play, play.Read<int>("SortableCharaListCtrl.People") - 1));
    }
}
