/*
 * Walks through the party page and the refilling of oil in the running game, by tapping and
 * reading what is shown. The first walk needs only the gallery, the second a server of its own
 * that can drop a call.
 */
namespace Tomoshibi.Tests;

/// <summary>What players do before a battle: choose a party, refill the lantern.</summary>
public sealed class SortieWalk
{
    const string Retry = "Paper/Close", Row = "Oil/Frame/Body/Scroll/View/Content/0";

    [Fact]
    public void A_page_turns_and_its_people_come_when_it_rests()
    {
        using var play = Play.Start("Gallery/Party", null, "--installed").Until("Right/Sign").Step(60);
        Assert.StartsWith("ミオ", play.Texts("Cards")[0]);
        play.Picture("party");
        // Five steps after the tap the first party is still shown; its ガンテツ must be gone once the
        // second has come to rest.
        play.Tap("Right").Step(5).Shows("一番隊").Shows("ガンテツ");
        play.UntilShows("二番隊").Step(60).Picture("party_second");
        Assert.Equal(["ハルカゼ", "仲間をえらぶ", "ミオ"], play.Texts("Cards").Intersect(["ハルカゼ", "仲間をえらぶ", "ミオ", "ガンテツ"]));
        play.Tap("Boost").Step(2).Shows("学びの灯 つけない");
    }

    [Fact]
    public void One_bottle_is_poured_however_often_the_line_breaks()
    {
        using var server = new OwnServer();
        using var play = server.Play(null, "SQ_QuestPage").UntilScene("SQ_QuestPage").Step(60);
        server.Game.Trouble.DropNext("/api/itembox/questkey");
        play.Go("SQ_ActPointRecover", onTop: true).Until(Row).Step(20).Picture("oil");
        var before = play.Read<int>("SVO.user_data.quest_key.curr");

        // Left declines and pours nothing. The confirmed call is dropped and repeated, and the
        // total must rise by 30, not 60.
        play.Tap(Row).UntilShows("油を30足しますか？").Tap("Left").Until(Row);
        play.Tap(Row).UntilShows("油を30足しますか？").Tap("Right").UntilShows("もう一度", 60f).Tap(Retry).UntilShows("油が30ふえました。");
        Assert.Equal(before + 30, play.Read<int>("SVO.user_data.quest_key.curr"));
        play.Tap(Retry).UntilGone("Oil");
        Assert.DoesNotContain("SQ_ActPointRecover", play.Scenes);

        play.Go("SQ_ActPointRecover", onTop: true).Until(Row).Step(20);
        Assert.Contains("4", play.Texts(Row));
    }
}
