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

    /// <summary>The last soul of the common sheets brings the special one; its own souls follow one another to the end.</summary>
    [Fact]
    public void The_special_sheet_comes_last()
    {
        using var server = new OwnServer();
        using var play = Enter(server, static person =>
        {
            (person.Exp, person.Rank) = (Characters.Levels.StartOf(40), Characters.HighestRank);
            person.Souls = [.. "s11_attack_1 s12_hp_1 s13_defense_1 s14_speed_1 s15_tech_1 s16_luck_1 s21_attack_1 s22_hp_1 s23_defense_1 s24_attack_2 s25_tech_1 s26_luck_2 s31_attack_2 s33_defense_2 s34_tech_2 s35_speed_2 s36_luck_2".Split(' ')];
        });
        play.Tap("Arrows/Right").Step(40).Tap("Arrows/Right").Step(40);
        Release(play.Tap("+900")).UntilShows("編みあがりました");
        UntilWaiting(UntilWaiting(play).Tap("Production/Next").UntilShows("むすび")).Shows("/19");
        for (var soul = 1; soul <= 6; soul++)
            Release(play.TapIn("Sheets/View", 260f, 350f));
        UntilWaiting(UntilWaiting(play.Until("Revise/Tap")).Tap("Revise/Tap").Step()).Shows("19").Picture("soul-special");
        server.Change<Roster>(OwnServer.First, static roster => Assert.Equal(24, roster.People.Find(static person => person.Id == Person)!.Souls.Count));

        Play Release(Play opened)
        {
            UntilWaiting(opened).Tap("ReviseRevise/Yes").Until("Production/Next");
            UntilWaiting(play.Step(20)).Tap("Production/Next").Step(20);
            return play.Until(() => play.Read<MODE>("SQ_CharacterInfoCtrl.mode") is MODE.INPUT_WAIT_LOOP or MODE.CHARACTER_REVISE_SHEET_COMPLETE_EFFECT_LOOP or MODE.CHARACTER_REVISE_SPECIAL_SHEET_COMPLETE_EFFECT_LOOP, "the page goes on");
        }
    }

    /// <summary>What a soul asks for tells where it lies, and the way leads to that quest.</summary>
    [Fact]
    public void A_material_leads_to_its_quest()
    {
        using var server = new OwnServer();
        using var play = Enter(server, static _ => { });
        UntilWaiting(UntilWaiting(play.Tap("+40")).Tap("いる数").UntilShows("見つかる場所")).Tap("見つかる場所");
        UntilWaiting(play.UntilShows("旅の道").Step(20)).Picture("drop-locations");
        play.Tap("行く").UntilScene("SQ_QuestPage");
    }
}
