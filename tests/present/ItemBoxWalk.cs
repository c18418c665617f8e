/*
 * Plays once through the item box: a bottle is used up, the tabs are changed, and an item leads to
 * the quest page. Both plays share one device folder, so the second goes on as the player of the
 * first, and the server's data is set between them.
 */
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>The trunk with everything that the player has.</summary>
public sealed class ItemBoxWalk : IDisposable
{
    readonly string device = Directory.CreateTempSubdirectory("tomoshibi-device-").FullName;

    public void Dispose() => Directory.Delete(device, recursive: true);

    [Fact]
    public void Things_lie_under_their_tabs_are_used_up_and_lead_to_where_more_can_be_had()
    {
        using var server = new OwnServer(AccountStart.Advanced);
        using (server.Play(device, "SQ_Party").UntilScene("SQ_Party")) { }
        // The counts all differ, so "×1", "×7" and "×12" can each be used to find one thing on the
        // page.
        server.Change<ItemBox>(OwnServer.First, static box => box.Counts = new() { ["itm30001"] = 1, ["itm10002"] = 7, ["itm20001"] = 3, ["itm20013"] = 12 });
        // With no points left, the bottle has something to fill.
        server.Change<Profile>(OwnServer.First, static profile => profile.ActionPoints.Points = 0);
        using var play = server.Play(device, "SQ_ItemBox").UntilScene("SQ_ItemBox").Until("Trunk").Step(40);

        // The last bottle leaves its place empty.
        play.Tap("×1").Until("Way").Step(20).Picture("itembox-bottle");
        play.Tap("Way").UntilShows("油を足しました。").Tap("Frame/Paper/Close").UntilGone("油を足しました。").Step(20).Shows("ここには何もありません。").Picture("itembox-empty");
        play.Tap("贈りもの").Step(30).Shows("×12").Picture("itembox");
        play.Tap("素材").Step(30).Tap("×7").Until("Way").Step(20).Picture("itembox-more");
        play.Tap("Way").UntilShows("行く").Step(30).Picture("itembox-places");
        play.Tap("行く").UntilScene("SQ_QuestPage");
    }
}
