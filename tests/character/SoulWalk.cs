/*
 * Plays the growth of one person through the real pages, with a server of its own and a device
 * folder that outlives the single plays. The constructor makes the account by a first visit and
 * fills the item box; Enter then sets the level on the server, starts the game anew and opens the
 * page of souls. From there the helpers build on each other: TapLamp opens the question, Release
 * answers it, OpenSheet buys the next sheet and Complete goes through its lamps. They hand back
 * the play once the page has gone on, so that the next tap finds it ready. Results are read from
 * the page or, through Change, from the server's store.
 */
using Tomoshibi.Backend;
using MODE = Tomoshibi.CharacterInfo_Common.MODE;

namespace Tomoshibi.Tests;

/// <summary>Somebody grows: from the page of the person through souls and sheets, up to the last, and into a fight.</summary>
public sealed class SoulWalk : IDisposable
{
    const string Person = "c02350";

    /// <summary>
    /// The test framework makes a new object for each test case, so none finds the device or the
    /// account of another.
    /// </summary>
    readonly string device = Directory.CreateTempSubdirectory("tomoshibi-device-").FullName;
    readonly OwnServer server = new();

    public SoulWalk()
    {
        // The visit creates the account and has ended before the box is changed, so no running
        // game is left with the earlier counts.
        using (var first = server.Play(device, "SQ_Party"))
            first.UntilScene("SQ_Party");
        server.Change<ItemBox>(OwnServer.First,
            static box => box.Counts = new() { ["itm10001"] = 99, ["itm10002"] = 99, ["itm10003"] = 99, ["itm40001"] = 7, ["itm40002"] = 5 });
    }

    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(device, recursive: true);
    }

    /// <summary>
    /// Waits for the page's own mode instead of a number of frames, so the walks don't depend on
    /// how long an effect lasts.
    /// </summary>
    static Play UntilWaiting(Play play) => play.Until(() => play.Read<MODE>("SQ_CharacterInfoCtrl.mode") == MODE.INPUT_WAIT_LOOP, "the page waits");

    /// <summary>
    /// Also serves for checks: an Assert inside the action sees the person as the server has stored
    /// them.
    /// </summary>
    void Change(Action<Person> change) => server.Change<Roster>(OwnServer.First, roster => change(roster.People.Find(static person => person.Id == Person)!));

    /// <param name="level">Fights have brought the person there.</param>
    Play Enter(int level)
    {
        // The level is written before the game starts, so the page loads it. The page is waited
        // for twice, on arrival and after the tap that leads to the souls.
        Change(person => person.Exp = Characters.Levels.StartOf(level));
        return UntilWaiting(UntilWaiting(server.Play(device, "SQ_CharacterInfo", "person=" + Person).UntilScene("SQ_CharacterInfo")).Tap("Main/Revise"));
    }

    /// <summary>The lamps hang clockwise, from 0 at the top.</summary>
    static Play TapLamp(Play play, int lamp)
    {
        // The lamps sit on a circle of radius 160 around (260, 350), 60 degrees apart, with y
        // growing upwards. Lamp 0 is at (260, 510), lamp 1 at about (399, 430), lamp 3 at (260,
        // 190).
        var (sine, cosine) = MathF.SinCos(MathF.Tau * lamp / 6f);
        return UntilWaiting(play.TapIn("Sheets/View", 260f + 160f * sine, 350f + 160f * cosine).Until("Answers"));
    }

    /// <summary>Says yes, and goes on from the celebration to what follows it.</summary>
    static Play Release(Play play)
    {
        // Expects the question to be open already, as TapLamp leaves it.
        UntilWaiting(play.Tap("Answers/Yes").Until("Production/Next")).Tap("Production/Next").Step(20);
        // The last soul of a sheet leads into the celebration of the whole sheet, where the page
        // isn't waiting for input. UntilWaiting alone would not get past that, so the two effect
        // modes count as well.
        return play.Until(() => play.Read<MODE>("SQ_CharacterInfoCtrl.mode") is MODE.INPUT_WAIT_LOOP
            or MODE.CHARACTER_REVISE_SHEET_COMPLETE_EFFECT_LOOP or MODE.CHARACTER_REVISE_SPECIAL_SHEET_COMPLETE_EFFECT_LOOP, "the page goes on");
    }

    /// <summary>
    /// Stops at the question before anything is paid, which is where the crash test needs to step
    /// in. The wick names the entry to choose, "Small" or "Large".
    /// </summary>
    static Play AskForSheet(Play play, string wick = "Small")
    {
        UntilWaiting(play.Tap("ひらく").UntilShows("えらんでください")).Picture("growth-choice");
        return UntilWaiting(play.Tap(wick + "/Name").UntilShows("こつかいます"));
    }

    static Play OpenSheet(Play play, string wick = "Small")
    {
        AskForSheet(play, wick).Picture("growth-open");
        UntilWaiting(play.Tap("Answers/Yes").UntilShows("まで上がる"));
        play.Picture("growth-rank");
        // Only what a whole sheet brings waits there.
        Assert.DoesNotContain("贈りもの箱にとどきました", play.Texts("Production"));
        return UntilWaiting(play.Tap("Production/Next").Step(20));
    }

    /// <summary>
    /// Lights the lamps from firstLamp to the sixth and then leaves the celebration. A sheet begun
    /// earlier has to start at its first dark lamp, since Release needs a soul that can still be
    /// bought.
    /// </summary>
    static void Complete(Play play, int firstLamp = 0)
    {
        for (var lamp = firstLamp; lamp < 6; lamp++)
            Release(TapLamp(play, lamp));
        UntilWaiting(play.UntilShows("編みあがりました"));
        play.Picture("growth-complete");
        UntilWaiting(play.Tap("Production/Next").Step(20));
    }

    /// <summary>From the first level to the last: each sheet when the person is ready for it, the special one when all others are complete.</summary>
    [Fact]
    public void Somebody_learns_all_there_is()
    {
        using (var play = Enter(1))
        {
            // At level 1 the first lamp can be lit, while the second opens a paper that says the
            // level is too low.
            TapLamp(play, 0).Picture("growth-soul");
            Release(play).Shows("1/6");
            TapLamp(play, 1).Shows("レベルが足りません").Picture("growth-too-early");
            UntilWaiting(play.Tap("Answers/Close"));
        }
        using (var play = Enter(16))
        {
            // The first lamp was lit in the play before and is kept by the server, so this one
            // goes on from lamp 1.
            Complete(play, 1);
            Complete(OpenSheet(play.Tap("Arrows/Right").Step(40)));
        }
        using (var play = Enter(36))
        {
            // Two turns to the right lead from the first sheet to the third.
            Complete(OpenSheet(play.Tap("Arrows/Right").Step(40).Tap("Arrows/Right").Step(40), "Large"));
            UntilWaiting(play.UntilShows("むすび")).Shows("/19").Picture("growth-special");
            // What invites to the new sheet goes with its button.
            UntilWaiting(play.Back().Until("Main/Guide"));
            UntilWaiting(play.Tap("Menu/Next").UntilGone("Main/Guide"));
        }
        using (var play = Enter(70))
        {
            // The special sheet's souls follow one another, and the next one is tapped in the
            // middle of the circle each time.
            for (var soul = 1; soul <= 6; soul++)
                Release(UntilWaiting(play.TapIn("Sheets/View", 260f, 350f).Until("Answers")));
            UntilWaiting(play.Until("Revise/Tap")).Picture("growth-last");
            UntilWaiting(play.Tap("Revise/Tap").Step()).Shows("<size=26>70</size><size=20>/70</size>").Shows("/19").Picture("growth-end");
        }
        // Four sheets of six souls make 24; the distinct count shows that none was entered twice.
        Change(static person => Assert.Equal((24, 24), (person.Souls.Count, person.Souls.Distinct().Count())));
    }

    /// <summary>The last thread lights the lamp at home; it burns until the story behind it was told, which then stands on the person's page.</summary>
    [Fact]
    public void Who_has_learned_everything_awakens()
    {
        const string Light = "AwakeLight";
        // Gives the person every soul except the last in the order of the table, so that a single
        // purchase completes them all. The rank has to fit as well, or the special sheet would
        // stay shut.
        Change(person => (person.Rank, person.Souls) =
            (Characters.HighestRank, [.. server.Game.Masters.Rows<Tables.chara_soul_sheet_mast_VO>()
                .Where(static sheet => sheet.chara_id == Person).SelectMany(Characters.SoulsOf).SkipLast(1)]));
        // Before the last soul the lamp at home must be dark; otherwise its light further down
        // would prove nothing.
        using (var play = FirstWeekWalk.Rest(server.Play(device, "SQ_MyPage")))
            Assert.False(play.IsShown(Light));

        using (var play = Enter(70))
        {
            Release(UntilWaiting(play.TapIn("Sheets/View", 260f, 350f).Until("Answers")));
            UntilWaiting(UntilWaiting(play.Until("Revise/Tap")).Tap("Revise/Tap").Step()).Back().Until("Status");
            FirstWeekWalk.Rest(UntilWaiting(play).Back().UntilScene("SQ_CharacterList").Step(60).Back()).Until(Light).Picture("awakening-home");
            play.Tap("Mission").UntilScene("SQ_DailyMission").Until("Content/0/Line/Words").Step(60)
                .Tap("灯ひらき").UntilShows("シズクの「むすび」を編みおえる").Step(60).Picture("awakening-mission");
            play.Tap("受けとる").Until("Skip", 40f).UntilShows("日誌が").Step(60).Picture("awakening-story");
            play.PassStory().UntilShows("仲間のページでまた読めます。").Step(30).Picture("awakening-reward");
            play.Back().UntilGone("Received/Slip").UntilShows("受けとりずみ").Step(60).Picture("awakening-done");
            FirstWeekWalk.Rest(play.Back());
            Assert.False(play.IsShown(Light));
        }
        // The story told must be stored with the server, since the next start reads the person
        // anew and finds the story on the page from there.
        Change(static person => Assert.Equal(["c0235031"], person.ReadStories));
        using (var play = UntilWaiting(server.Play(device, "SQ_CharacterInfo", "person=" + Person).UntilScene("SQ_CharacterInfo")))
            UntilWaiting(play.Tap("物語")).Shows("最後の一行").Picture("awakening-page");
    }

    /// <summary>An answer that is lost is asked for again, and nothing is taken twice.</summary>
    [Fact]
    public void A_lost_answer_costs_nothing()
    {
        using var play = Enter(40);
        // The server carries out the next revise call and its answer gets lost, so the game has to
        // ask again.
        server.Game.Trouble.DropNext("/api/chara/revise");
        TapLamp(play, 0).Tap("Answers/Yes").UntilShows("道がとぎれている").Tap("Paper/Close").UntilShows("灯りがともりました");
        UntilWaiting(UntilWaiting(play).Tap("Production/Next")).Shows("1/6").Back().Until("Status");
        // 99 - 3 = 96: the price was taken once, although the call was sent more than once.
        server.Change<ItemBox>(OwnServer.First, static box => Assert.Equal(96, box.Counts["itm10001"]));
    }

    /// <summary>The device's battery is empty after the price was sent: the person has what was paid for, or nothing was paid.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_was_paid_for_is_there_after_a_crash(bool hasArrived)
    {
        // Runs the same crash for a soul and later for a sheet. With hasArrived the server did the
        // work and the answer was lost; without it the call never reached the server. A new start
        // has to show which of the two it was.
        using (var play = Enter(40))
            Crash(TapLamp(play, 0), "/api/chara/revise");
        Expect(souls: hasArrived ? 1 : 0, rank: 1);
        using (var play = Enter(40))
        {
            // If the call had arrived, the lamp says that the soul is made and offers no purchase.
            // If not, the soul is bought now, so both cases go on with one soul.
            if (hasArrived)
                UntilWaiting(TapLamp(play.Shows("1/6"), 0).Shows("編みました").Tap("Answers/Close"));
            else
                Release(TapLamp(play, 0)).Shows("1/6");
            Expect(souls: 1, rank: 1);
            Crash(AskForSheet(play.Tap("Arrows/Right").Step(40)), "/api/chara/rankup");
        }
        Expect(souls: 1, rank: hasArrived ? 2 : 1);
        using (var play = Enter(40))
        {
            play.Tap("Arrows/Right").Step(40);
            // The sheet is bought here if the crash kept the order from the server. Either way the
            // page has to count up to 12, two sheets of six.
            if (!hasArrived)
                OpenSheet(play);
            play.Shows("/12");
        }
        Expect(souls: 1, rank: 2);

        void Crash(Play play, string call)
        {
            if (hasArrived)
                server.Game.Trouble.DropNext(call);
            else
                server.Game.Trouble.Cuts = path => path == call;
            // Waits until the game has noticed the broken way before it is killed, so the call has
            // surely been tried.
            play.Tap("Answers/Yes").UntilShows("道がとぎれている").Kill();
            // The cut lasts until it is taken back, and the next start needs the same call to get
            // through.
            server.Game.Trouble.Cuts = null;
        }

        // Compares the person with what was paid: 3 yarns for a soul, 2 wicks for the step to rank
        // 2. The box starts with 7 wicks at rank 1, hence 9 - 2 * rank, which gives 5 at rank 2.
        void Expect(int souls, int rank)
        {
            Change(person => Assert.Equal((souls, rank), (person.Souls.Count, person.Rank)));
            server.Change<ItemBox>(OwnServer.First, box => Assert.Equal((99 - 3 * souls, 9 - 2 * rank), (box.Counts["itm10001"], box.Counts["itm40001"])));
        }
    }

    /// <summary>What a soul asks for tells where it lies, and the way leads to that quest.</summary>
    [Fact]
    public void A_material_leads_to_its_quest()
    {
        using var play = Enter(1);
        // The way goes from the soul's question through the needed amount to the places where the
        // material is found.
        UntilWaiting(TapLamp(play, 0).Tap("いる数").UntilShows("見つかる場所")).Tap("見つかる場所");
        UntilWaiting(play.UntilShows("旅の道").Step(20)).Picture("drop-locations");
        play.Tap("行く").UntilScene("SQ_QuestPage");
    }

    /// <summary>The same person in the same fight, before the first soul and after the last.</summary>
    [Fact]
    public void Whatever_was_learned_helps_in_the_next_fight()
    {
        // The level is set once for both fights and the rank is left alone, so any difference
        // comes from the souls.
        Change(static person => person.Exp = Characters.Levels.StartOf(40));
        var before = Fight("growth-fight-before");
        Change(person => person.Souls = [.. server.Game.Masters.Rows<Tables.chara_soul_sheet_mast_VO>()
            .Where(static sheet => sheet.chara_id == Person).SelectMany(Characters.SoulsOf)]);
        var after = Fight("growth-fight-after");
        Assert.True(after.Health > before.Health && after.Attack > before.Attack && after.Defence > before.Defence, $"{before} {after}");
        // All souls together raise the skill's power by a fifth and lower the gauge that the great
        // art needs by a tenth.
        Assert.Equal((before.Skill * 1.2f, before.Art * 0.9f), (after.Skill, after.Art));
        Assert.Equal((false, true), (before.IsRush, after.IsRush));

        (float Health, float Attack, float Defence, float Skill, float Art, bool IsRush) Fight(string picture)
        {
            const string Player = "SQ_BattleCtrl.Instance.Player.";
            using var play = server.Play(device, "SQ_Battle", "party=" + Person, "helper=false");
            play.Until(() => play.Scene == "SQ_Battle" && play.Read<string>("SQ_BattleCtrl.Instance.m_Mode") == "BATTLE_LOOP", "the fight", 60f);
            // The blow is struck while the person is still running from the drag, as the rush
            // shows itself in the attack out of a run.
            play.Drag("Stick", 160f, 0f, 2).Step(6).Tap("Attack").Until(() => play.Read<bool>(Player + "IsCommonAttack"), "a blow");
            // Read as soon as the blow begins, before the steps for the picture let the mode move
            // on.
            var isRush = play.Read<string>(Player + "Mode") == "DUSH_ATTACK";
            play.Step(3).Picture(picture);
            return (Of("MaxHp"), Of("Atk"), Of("Def"), Of("Skills.0.Power"), Of("SuperSkillGaugeMax"), isRush);

            float Of(string value) => play.Read<float>(Player + value);
        }
    }
}
