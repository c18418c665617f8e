/*
 * Plays the log-in and the title against an own server while answers, accounts and the device's
 * files are disturbed from outside. The device folder outlives a Play, so the next
 * server.Play(device) comes back as the same player. Trouble and RefuseNext spoil one coming
 * answer, while Change and Exclusively alter what the server has stored. Start is how a good visit
 * ends: the title listens, and a tap on Screen leads to the next scene.
 */
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>From the first picture to the tap that starts, as a player meets it.</summary>
public sealed class TitleWalk : IDisposable
{
    const string Close = "Paper/Close";

    /// <summary>
    /// Holds what a Play leaves on disk, including the platform files that say which account the
    /// device has.
    /// </summary>
    readonly string device = Directory.CreateTempSubdirectory("tomoshibi-device-").FullName;

    public void Dispose() => Directory.Delete(device, recursive: true);

    /// <summary>
    /// SQ_DataLoad is where a player goes who has the tutorial's first scenes behind him. A new
    /// account has to name SQ_NewPlayer.
    /// </summary>
    static void Start(Play play, string scene = "SQ_DataLoad") => play.UntilTitleListens().Tap("Screen").UntilScene(scene);

    [Fact]
    public void A_fresh_device_gets_an_account_and_keeps_it()
    {
        using var server = new OwnServer(AccountStart.New);
        using (var play = server.Play(device))
            Start(play.UntilScene("SQ_Logo").Until("GLIMMET").UntilScene("SQ_GameStart"), "SQ_NewPlayer");

        // At step 26 the new player's scene is over, so the second visit can end in SQ_DataLoad.
        server.Change<Profile>(OwnServer.First, static profile => profile.Tutorials[8001] = 26);
        using (var play = server.Play(device).ToTitle())
        {
            // The id is 10001, filled up to twelve digits and shown in groups of three.
            play.UntilTitleListens().Shows("ID:000,000,010,001");
            Start(play);
        }
        // Still one account, so the second visit has found the first one again.
        Assert.Equal(1L, server.Game.Store.One("SELECT COUNT(*) FROM account"));
    }

    /// <summary>What a damaged disk leaves of the device's identity.</summary>
    [Fact]
    public void A_journey_is_found_again_or_asked_for_and_never_replaced_in_silence()
    {
        using var server = new OwnServer();
        using (var play = server.Play(device).ToTitle())
            Start(play);
        // Only one of the platform files is broken here. The others must be enough to get to the
        // game without a question.
        File.WriteAllText(Path.Combine(device, "platform.json"), "{");
        using (var play = server.Play(device).ToTitle())
            Start(play);

        // Now every copy is empty, and nothing on the device says who the player was.
        foreach (var file in Directory.GetFiles(device, "platform*.json"))
            File.WriteAllText(file, "");
        using (var play = server.Play(device).UntilShows("ひらけませんでした"))
        {
            play.Picture("title-lost-journey");
            // Putting the question off leads to the title but must not create an account, as the
            // count shows.
            play.Tap("あとで").UntilScene("SQ_GameStart").UntilTitleListens();
            Assert.Equal(1L, server.Game.Store.One("SELECT COUNT(*) FROM account"));
            // The tap on Screen brings the question back. Only the consent makes a second account,
            // seen by its id ending in 002.
            play.Tap("Screen").UntilShows("ひらけませんでした").Tap("はじめる").Until("ID:000,000,010,002").Step(60);
            Start(play);
        }
    }

    /// <summary>The platform's answer has a member of another kind.</summary>
    [Fact]
    public void An_answer_that_makes_no_sense_is_told()
    {
        using var server = new OwnServer();
        // An object stands where a yes or no belongs, and a list where the id belongs. The game
        // has to show a dialog and still reach the title once it is closed.
        server.Game.Trouble.AnswerNext("/sdk/GlimmetUserTokenGetPlayerStatus", """{"ok":{"is_created":{"no":1},"player_id":[]}}""");
        using var play = server.Play(device).Until("Paper/Close");
        play.Picture("title-senseless").ToString();
        play.Tap("Paper/Close").UntilScene("SQ_GameStart");
    }

    [Fact]
    public void Maintenance_leaves_the_news_and_one_tap_starts_after_it()
    {
        using var server = new OwnServer();
        // The line break is sent as two characters, a backslash and an n. The waits below look for
        // words of the second line.
        server.Game.Maintenance = "灯りをみがいています。\\n朝までお待ちください。";
        using var play = server.Play(device).ToTitle();
        play.UntilShows("朝までお待ちください");
        play.Picture("title-maintenance", always: true);
        Assert.False(play.IsShown("Takeover") || play.IsShown("Cache"));
        // While maintenance lasts, the tap on Screen brings the same news again instead of
        // starting.
        play.Tap("とじる").Step(15).Tap("Screen").UntilShows("朝までお待ちください").Tap("とじる").Step(15);

        // Lifted while the Play is running: the next tap must ask the server anew and needs no
        // restart.
        server.Game.Maintenance = null;
        play.Tap("Screen").UntilScene("SQ_DataLoad");
    }

    [Fact]
    public void A_program_that_is_too_old_is_sent_to_the_store()
    {
        // The server asks for a newer version than the program has, so the title offers the way to
        // the store.
        using var server = new OwnServer(requiredVersion: "5.7.0");
        using var play = server.Play(device).ToTitle();
        play.UntilShows("新しい版があります").Shows("ストアへ");
        play.Picture("title-update");
    }

    /// <summary>
    /// Status 1 lets the player go on once the message is closed. Status 4 leaves a title without
    /// Screen and Takeover.
    /// </summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(4, false)]
    public void A_restricted_account_reads_why(int status, bool plays)
    {
        using var server = new OwnServer();
        // The first visit gives the device its account, so that the restriction meets this same
        // player on the second.
        using (var play = server.Play(device).ToTitle())
            play.UntilTitleListens();
        server.Change<Restriction>(OwnServer.First,
            restriction => (restriction.Status, restriction.Title, restriction.Message) = (status, "おしらせ", "しばらく、おやすみください。"));

        using (var play = server.Play(device).ToTitle())
        {
            play.UntilShows("しばらく、おやすみください");
            play.Picture("title-restricted");
            if (plays)
            {
                // A page that comes at the second try is closed once, like any other.
                server.RefuseNext("GlimmetSupportSiteGetCommonTemplateURL", "");
                play.Tap("利用規約").UntilShows("道がとぎれて").Tap("はい").UntilShows("だれにも教えない").Back().Step(60);
            }
            play.Tap("とじる").Step(20);
            Assert.Equal(plays, play.IsShown("Screen"));
            Assert.Equal(plays, play.IsShown("Takeover"));
            // With status 4 there is nothing left to tap, so the rest is for those who may play.
            if (!plays)
                return;
            play.Tap("Screen").UntilScene("SQ_DataLoad");
            // Once it is lifted, the next title has nothing to say.
            server.Change<Restriction>(OwnServer.First, static restriction => restriction.Status = 0);
            // The title is entered again within the same Play, so it has to fetch the restriction
            // anew and not keep the old one.
            play.Go("SQ_GameStart").UntilScene("SQ_GameStart").UntilTitleListens().Step(20);
            Assert.False(play.IsShown("とじる"));
        }
    }

    /// <summary>The answer to each step of the log-in is lost once.</summary>
    [Theory]
    [InlineData("/api/common/getstaticdata", 1)]
    [InlineData("/api/auth/uuid", 1)]
    [InlineData("/api/auth/session", 2)]
    [InlineData("/api/auth/updateglimmettoken", 2)]
    [InlineData("/api/member/getuserdata", 2)]
    [InlineData("/api/achievement/eventlist", 1)]
    [InlineData("/sdk/GlimmetUserTokenGetPlayerStatus", 2)]
    [InlineData("/sdk/GlimmetUserTokenCreatePlayer", 1)]
    [InlineData("/sdk/GlimmetGameServerLinkageGetLinkagePlayerToken", 1)]
    [InlineData("/sdk/GlimmetPaymentGetPurchasingStatus", 1)]
    public void A_lost_answer_is_asked_for_again(string path, int visit)
    {
        using var server = new OwnServer();
        // For paths marked 2 the device gets through to the title once before, so the loss meets a
        // player who already has an account.
        if (visit == 2)
            using (var first = server.Play(device).ToTitle())
                first.UntilTitleListens();
        // Comes after the first visit, which would otherwise use up the loss.
        server.Game.Trouble.DropNext(path);
        using var play = server.Play(device);
        // Somewhere on the way the game says so, and goes on from there.
        var asked = 0;
        // Looks every twelve steps and answers what is shown, since the notice comes at another
        // place for each path. The notice goes before all else, and Screen is not tapped while one
        // of the covers is shown.
        while (play.Step(12).Scene != "SQ_DataLoad")
            if (play.IsShown(Close))
            {
                asked++;
                play.Shows("もう一度").Step(12).Tap(Close);
            }
            else if (play.IsShown("ButtonPlane"))
            {
                play.Tap("ButtonPlane");
            }
            else if (play.IsShown("Screen") && !play.IsShown("ChangeCover") && !play.IsShown("WaitCover"))
            {
                play.Tap("Screen");
            }
        // The player is told once, and the request that follows gets its answer.
        Assert.Equal(1, asked);
        // Creating an account may be among the lost answers. Asking again must not leave a second
        // one behind.
        Assert.Equal(1L, server.Game.Store.One("SELECT COUNT(*) FROM account"));
    }

    /// <summary>Somebody who has seen the title paid for something that has not arrived.</summary>
    void LeavePurchaseOpen(OwnServer server)
    {
        // The payer read below exists only once the title has been reached.
        using (var play = server.Play(device).ToTitle())
            play.UntilTitleListens();
        server.Game.Exclusively(() =>
        {
            var payer = PlatformPlayer.Read(server.Game.Store, OwnServer.First)!;
            payer.Aborted.Add(103);
            // Read, change and write happen within one Exclusively call, so the open purchase is
            // in the store before the next Play begins.
            payer.Write(server.Game.Store, OwnServer.First);
            return true;
        });
    }

    [Fact]
    public void A_purchase_that_was_paid_for_arrives_before_the_game_starts()
    {
        using var server = new OwnServer();
        LeavePurchaseOpen(server);

        // The store refuses first: the game starts all the same, and the purchase stays open.
        server.RefuseNext("GlimmetPaymentRecover", "STORE_SERVER_ERROR");
        using (var play = server.Play(device).ToTitle())
            play.UntilTitleListens().Tap("Screen").UntilShows("とどいていなかった買いもの").Tap(Close)
                .UntilShows("いまは、買いものをたしかめられません").Step(15).Tap(Close).UntilScene("SQ_DataLoad");

        using (var play = server.Play(device).ToTitle())
        {
            play.UntilTitleListens().Tap("Screen").UntilShows("とどいていなかった買いもの");
            play.Picture("title-purchase");
            play.Tap(Close).UntilShows("買いものを、おとどけしました").Tap(Close).Step(15);
            // After the delivery the player is still at the title, and a further tap starts the
            // game.
            play.Tap("Screen").UntilScene("SQ_DataLoad");
        }
        Assert.Equal(660, new Player(server.Game.Store, OwnServer.First).Get<Purse>().Gold);
    }

    /// <summary>The platform settles a purchase without naming it, and then the line breaks before the game's server has heard of it.</summary>
    [Fact]
    public void A_settled_purchase_is_credited_at_the_next_start()
    {
        using var server = new OwnServer();
        LeavePurchaseOpen(server);
        // The platform says that something is open, but its list is empty, so the game can't learn
        // from this answer which product it is.
        server.Game.Trouble.AnswerNext("/sdk/GlimmetPaymentGetPurchasingStatus", """{"ok":{"aborted_transaction_exists":true,"recoverable_products":[]}}""");
        // The product list is refused as well. The game stops at the store's notice, and Kill ends
        // it there, with the purchase settled but not yet credited.
        server.RefuseNext("GlimmetPaymentGetProducts", "STORE_SERVER_ERROR");
        using (var play = server.Play(device).ToTitle())
            play.UntilTitleListens().Tap("Screen").UntilShows("とどいていなかった買いもの").Tap(Close).UntilShows("ストアがお休み").Kill();

        // Nothing is spoiled on this visit, so the delivery has to be made up for from what the
        // visit before left behind.
        using (var play = server.Play(device).ToTitle())
            play.UntilTitleListens().Tap("Screen").UntilShows("とどいていなかった買いもの").Tap(Close).UntilShows("買いものを、おとどけしました");
        // The same 660 as after an undisturbed recovery: the purchase is neither lost nor credited
        // twice.
        Assert.Equal(660, new Player(server.Game.Store, OwnServer.First).Get<Purse>().Gold);
    }

    /// <summary>Two ways lead there: a finger that rests on the logos, and the title's menu.</summary>
    [Fact]
    public void Downloaded_data_goes_when_the_player_says_so_twice()
    {
        // Renamed, the folder makes the paths below it longer than the system can name: nobody can delete them.
        var movies = Path.Combine(device, "Movies");
        var (named, unnamed) = (Path.Combine(movies, "a"), Path.Combine(movies, new('a', 250)));
        var below = named;
        // Each turn adds 201 characters, so the path ends between 3800 and 4000 and can still be
        // created. The new name then adds 249 more.
        while (below.Length < 3800)
            below = Path.Combine(below, new('b', 200));
        Directory.CreateDirectory(below);
        Directory.Move(named, unnamed);

        using var server = new OwnServer();
        // Resting on the logo for a little over two seconds opens the question, so the press has
        // to come while SQ_Logo is still there.
        using var play = server.Play(device).Expect("downloaded data").UntilScene("SQ_Logo").Step(5).Press("ButtonPlane", 2.1f).Release();
        // Two consents, and then the message that some data could not be deleted. The title must
        // come even so.
        play.UntilShows("受けとりなおします").Tap("はい").UntilShows("本当に消して").Step(15).Tap("はい").UntilShows("消しきれないデータ").Step(15).Tap(Close).UntilScene("SQ_GameStart");

        // With its short name back, the folder can be deleted in the second half.
        Directory.Move(unnamed, named);
        // A No to the first question must leave the folder as it is.
        play.UntilTitleListens().Tap("Cache").UntilShows("受けとりなおします").Tap("いいえ").Step(20);
        Assert.True(Directory.Exists(movies));
        play.Tap("Cache").UntilShows("受けとりなおします").Tap("はい").UntilShows("本当に消して").Step(15).Tap("はい").UntilShows("きれいになりました").Step(15).Tap(Close).Step(20);
        Assert.False(Directory.Exists(movies));
        play.Tap("Screen").UntilScene("SQ_DataLoad");
    }

    [Fact]
    public void An_account_that_is_gone_or_has_moved_says_so()
    {
        using var server = new OwnServer();
        using (var play = server.Play(device).ToTitle())
            play.UntilTitleListens();

        // Kept so that the account can get its own uuid back further down.
        var uuid = server.Game.Store.One("SELECT uuid FROM account");
        // From here on the server knows no account by the uuid that the device holds.
        server.Game.Exclusively(() => { server.Game.Store.Run("UPDATE account SET uuid = 'lost'"); return true; });
        using (var play = server.Play(device).ToTitle())
        {
            play.UntilShows("この端末の旅が見つかりません").Tap(Close);
            play.UntilTitleListens().Tap("Screen").UntilShows("ほかの端末に引きつがれました").Tap(Close).Step(15);
            // Takeover must still be offered, being the player's way to another journey.
            Assert.True(play.IsShown("Takeover"));
        }

        // The uuid fits again but the salt doesn't: the account is found, and the device no longer
        // belongs to it. This is told before the title listens, and after OK the game can be
        // started.
        server.Game.Exclusively(() => { server.Game.Store.Run("UPDATE account SET uuid = $0, salt = 'x'", uuid); return true; });
        using (var play = server.Play(device).ToTitle())
            Start(play.UntilShows("ほかの端末に引きつがれました").Tap("OK"));
    }
}
