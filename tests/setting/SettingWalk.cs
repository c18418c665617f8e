/*
 * Turns the settings in a running game and checks that they hold: on the page, after a restart, in
 * other scenes and on the server. Most tests enter the page twice with the same server and device
 * folder, and change something in between or let the first play end. What the second play shows
 * can then only come from what was stored. The page is longer than the screen, so its lower rows
 * need Scroll first.
 */
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>The settings as a player turns them.</summary>
public sealed class SettingWalk : IDisposable
{
    const string On = "入", Off = "切";

    /// <summary>
    /// These rows can be tapped as the page opens, those in "lower" only after Scroll.
    /// </summary>
    static readonly string[] upper = ["Push/Remote", "Push/Oil", "Push/Request", "Motion/Shake", "Motion/Switch", "Home/Return", "Home/Lonely"];
    static readonly string[] lower = ["Home/Propose", "Depth", "Story/Switch"];
    static readonly string[] volumes = ["Music", "Effects", "Voices"];

    /// <summary>
    /// xUnit makes a new object for each test, so each has a folder of its own, which its plays
    /// share and Dispose deletes.
    /// </summary>
    readonly string device = Directory.CreateTempSubdirectory("tomoshibi-device-").FullName;

    public void Dispose() => Directory.Delete(device, recursive: true);

    /// <summary>
    /// Waits for the controls and the title and then some frames more, so that the first tap meets
    /// a page at rest.
    /// </summary>
    Play Enter(OwnServer server) => server.Play(device, "SQ_Setting").UntilScene("SQ_Setting").Until("Sound").UntilShows("設定").Step(10);

    static Play Scroll(Play play) => play.Drag("Sound/Head", 0, 420).Step(40);

    static bool IsOn(Play play, string row) => play.Texts(row).Contains(On);

    [Fact]
    public void Everything_that_is_turned_stays_so()
    {
        using var server = new OwnServer();
        float[] places;
        using (var play = Enter(server))
        {
            // The voices go up and the others down, so volumes that were mixed up or fell back to
            // one value would show.
            foreach (var volume in volumes)
                play.Drag(volume + "/Slider/Knob", volume == "Voices" ? 90 : -110, 0);
            // Read from the knobs after the drag and not worked out from it, as the same places
            // are expected after the restart.
            places = [.. volumes.Select(volume => play.Place(volume + "/Slider/Knob").X)];
            foreach (var row in upper)
                Turn(play, row);

            // Nobody sways who does not move.
            Assert.False(IsOn(play.Tap("Motion/Shake").Step(5), "Motion/Shake"));
            play.Picture("setting-changed");
            Scroll(play);
            foreach (var row in lower)
                Turn(play, row);
            play.Tap("Damage/Small").Picture("setting-changed-lower");
            // Nobody says goodbye.
            play.Step(30).Kill();
        }

        using (var play = Enter(server))
        {
            Assert.Equal(places, volumes.Select(volume => play.Place(volume + "/Slider/Knob").X));
            // These rows were on at first, so one turn leaves them off. The name is passed along
            // to tell which row failed.
            Assert.All(upper, row => Assert.False(IsOn(play, row), row));
            Scroll(play);
            // Story/Switch is the one lower row that starts switched off, so it alone is on after
            // its turn.
            Assert.All(lower, row => Assert.Equal(row == "Story/Switch", IsOn(play, row)));
            var (small, knob) = (play.Place("Damage/Small"), play.Place("Damage/Slider/Knob"));
            // A tap on the small sample moves the slider too; its knob must rest at most 40 to the
            // right of it.
            Assert.InRange(knob.X - small.X, 0, 40);

            // What was chosen holds where it matters.
            play.Enter("SQ_Battle").UntilScene("SQ_Battle")
                .Until(() => play.Read<SettingDamageSizeCtrl.DamageSize>("SQ_BattleCtrl.SettingDamageSize") == SettingDamageSizeCtrl.DamageSize.SMALL,
                    "small numbers");
            server.Change<Deeds>(OwnServer.First, static deeds => deeds.Requests["rt0000101"] = 1);
            play.Enter("SQ_MyPage").UntilShows("旅に出る");
            // Change serves here to read the stored book: with Home/Propose off, the visit to the
            // home page must not have noted a proposal.
            server.Change<RequestBook>(OwnServer.First, static book => Assert.Equal(0, book.ProposedOn));
        }
        // Switching off Push/Remote has to reach the platform as well, where no token may be left.
        Assert.Equal("", PlatformPlayer.Read(server.Game.Store, OwnServer.First)!.PushToken);

        static void Turn(Play play, string row)
        {
            // Remembers the state before the tap, so that it works in both directions, and waits
            // for the change, since a switch may need the server's answer first.
            var before = IsOn(play, row);
            play.Tap(row).Until(() => IsOn(play, row) != before, row + " turned").Step(15);
        }
    }

    [Fact]
    public void A_refused_push_switch_stays_as_it_was_and_can_be_tried_again()
    {
        using var server = new OwnServer();
        using var play = Enter(server);
        // Only the next such request is refused, so the second tap goes through.
        server.RefuseNext("GlimmetFCMPushNotificationGetFCMTokens", "DEVICE_TOKEN_NOT_READY");
        play.Tap("Push/Remote").UntilShows("お知らせが切られています").Tap("Paper/Close").Step(20);
        Assert.True(IsOn(play, "Push/Remote"));
        play.Tap("Push/Remote").Until(() => !IsOn(play, "Push/Remote"), "switched off");
        play.Tap("Push/Remote").Until(() => IsOn(play, "Push/Remote"), "switched on");
        // Off and on again must leave a token with the platform, not just a switch that looks
        // right.
        Assert.NotEqual("", PlatformPlayer.Read(server.Game.Store, OwnServer.First)!.PushToken);
    }

    /// <summary>The store took the money; then either the platform or the game's server never heard of it.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_purchase_that_stopped_halfway_is_found_after_a_restart(bool isPlatformIgnorant)
    {
        using var server = new OwnServer();
        // The first visit makes the player whom the block then reads, and the restart comes after
        // the purchase is written.
        using (Enter(server))
            server.Game.Exclusively(() =>
            {
                var payer = PlatformPlayer.Read(server.Game.Store, OwnServer.First)!;
                // Either the platform has 103 only among the aborted ones, or it has the payment
                // as a success and the game has given nothing for it yet.
                if (isPlatformIgnorant)
                    payer.Aborted.Add(103);
                else
                    payer.Payments.Add(new(103, "SUCCESS", 0));
                payer.Write(server.Game.Store, OwnServer.First);
                return true;
            });

        using var play = Enter(server);
        Scroll(play);
        // The first try fails, and must leave the purchase to be found by the second.
        server.RefuseNext("GlimmetPaymentRecover", "STORE_SERVER_ERROR");
        play.Tap("Recovery").UntilShows("たしかめられませんでした").Tap("Paper/Close").Step(20);
        play.Tap("Recovery").UntilShows("買いものをたしかめました");
        play.Picture("setting-recovered");
        Assert.Contains("660", play.Texts("Gold"));
        // Asking once more must not pay out again: 660 would become 1320.
        play.Tap("Paper/Close").Step(20).Tap("Recovery").UntilShows("買いものをたしかめました");
        Assert.Equal(660, new Player(server.Game.Store, OwnServer.First).Get<Purse>().Gold);
    }

    [Fact]
    public void Replies_of_the_support_are_counted_again_after_its_page()
    {
        using var server = new OwnServer();
        using (Enter(server))
            Write("一通目", "二通目");
        using var play = Enter(server);
        Scroll(play);
        Assert.Contains("2", play.Texts("Inquiry"));
        play.Picture("setting-replies");
        // Empties the letters behind the game's back. The badge still says 2 until the page has
        // been opened and closed.
        Write();
        play.Tap("Inquiry").UntilShows("書いて送ってください").Tap("Board/Close").Until(() => !play.Texts("Inquiry").Contains("2"), "badge gone");

        void Write(params string[] letters) => server.Game.Exclusively(() =>
        {
            var player = PlatformPlayer.Read(server.Game.Store, OwnServer.First)!;
            player.Letters = [.. letters.Select(static letter => new PlatformPlayer.Letter(letter, "返事"))];
            player.Write(server.Game.Store, OwnServer.First);
            return true;
        });
    }
}
