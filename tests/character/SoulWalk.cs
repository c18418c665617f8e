using Tomoshibi.Backend;
using MODE = Tomoshibi.CharacterInfo_Common.MODE;

namespace Tomoshibi.Tests;

/// <summary>Somebody grows: from the page of the person through a soul and a new sheet, and back.</summary>
public sealed class SoulWalk : IDisposable
{
    const string Person = "c02350";

    readonly string device = Directory.CreateTempSubdirectory("tomoshibi-device-").FullName;

    public void Dispose() => Directory.Delete(device, recursive: true);

    static Play UntilWaiting(Play play) => play.Until(() => play.Read<MODE>("SQ_CharacterInfoCtrl.mode") == MODE.INPUT_WAIT_LOOP, "the page waits");

    Play Enter(OwnServer server, Action<Person> change)
    {
        using (var first = server.Play(device, "SQ_Party"))
            first.UntilScene("SQ_Party");
        server.Change<ItemBox>(OwnServer.First, static box => box.Counts = new() { ["itm10001"] = 99, ["itm10002"] = 99, ["itm10003"] = 99, ["itm40001"] = 3 });
        server.Change<Roster>(OwnServer.First, roster => change(roster.People.Find(static person => person.Id == Person)!));
        return UntilWaiting(UntilWaiting(server.Play(device, "SQ_CharacterInfo", "person=" + Person).UntilScene("SQ_CharacterInfo")).Tap("Main/Revise"));
    }

    /// <summary>An answer that is lost is asked for again, and nothing is taken twice.</summary>
    [Fact]
    public void A_soul_is_lit_and_the_next_sheet_opened()
    {
        using var server = new OwnServer();
        using var play = Enter(server, static person => person.Exp = Characters.Levels.StartOf(40));
        UntilWaiting(play.Tap("+40")).Picture("soul");
        server.Game.Trouble.DropNext("/api/chara/revise");
        play.Tap("ReviseRevise/Yes").UntilShows("道がとぎれている").Tap("Paper/Close").UntilShows("灯りがともりました");
        UntilWaiting(UntilWaiting(play).Tap("Production/Next")).Shows("1/6").Picture("souls");
        UntilWaiting(play.Tap("Arrows/Right").Step(40).Tap("ひらく")).Tap("Small/Name").UntilShows("灯心を1こつかいます");
        UntilWaiting(play).Tap("Buttons/Yes").UntilShows("レベルが60まで上がる");
        UntilWaiting(UntilWaiting(play).Tap("Production/Next")).Shows("/12").Back().Until("Status");
        UntilWaiting(play);
        server.Change<ItemBox>(OwnServer.First, static box => Assert.Equal((97, 2), (box.Counts["itm10001"], box.Counts["itm40001"])));
    }
}
